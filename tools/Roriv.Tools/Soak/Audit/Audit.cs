using Roriv.Game.Lobby;

namespace Roriv.Tools.Soak;

/// <summary>Holds what the client believes the player to own against the server's record.</summary>
internal static partial class Audit
{
    public static void Check(Playtest game)
    {
        var (believed, stored) = (OnClient().ToList(), OnServer(game.Account).ToList());
        believed.AddRange(TrophiesOnClient());
        stored.AddRange(TrophiesOnServer(game.Account));
        believed.AddRange(FriendsOnClient());
        stored.AddRange(FriendsOnServer(game));
        believed.AddRange(EventOnClient());
        stored.AddRange(EventOnServer(game.Account));
        believed.Add(ClanOnClient());
        stored.Add(ClanOnServer(game));
        believed.AddRange(PartyOnClient());
        stored.AddRange(PartyOnServer(game));
        believed.AddRange(TutorialsOnClient());
        stored.AddRange(TutorialsOnServer(game.Account));
        if (believed.Order().SequenceEqual(stored.Order()))
            return;
        throw game.Failure($"The client has [{string.Join(", ", believed.Except(stored))}] "
            + $"where the server has [{string.Join(", ", stored.Except(believed))}].");
    }

    private static IEnumerable<string> OnClient()
    {
        var player = Data.Instance.SPlayerProfile.player;
        yield return Balances(player.gold, player.gem, player.rewardToken, player.GetCash());
        yield return Counters(Shown(CurrencyType.Gold), Shown(CurrencyType.Gem));
        yield return $"hero {player.selectedHero} selected";
        yield return LookOnClient();
        foreach (var hero in player.heroes)
        {
            yield return Progress($"hero {hero.heroid}", hero.level, hero.cards);
            foreach (var (key, item) in hero.Items)
                yield return Progress($"item {key} of hero {hero.heroid}", item.Level, item.Cards);
        }

        foreach (var fact in RoadsOnClient())
            yield return fact;
        foreach (var chest in Data.Instance.SBattleRewards.battleRewards)
            yield return $"{chest.chestType} {chest.id}";
        foreach (var fact in CosmeticsOnClient())
            yield return fact;
        foreach (var skin in SkinsOnClient())
            yield return skin;
    }

    private static IEnumerable<string> OnServer(Server.Accounts.Player player)
    {
        yield return Balances(player.Gold, player.Gems, player.RewardTokens, player.Cash);
        yield return Counters($"{player.Gold}", $"{player.Gems}");
        yield return $"hero {player.SelectedHero} selected";
        yield return LookOnServer(player);
        foreach (var (id, hero) in player.Heroes)
        {
            yield return Progress($"hero {id}", hero.Level, hero.Cards);
            foreach (var (key, item) in hero.Items)
                yield return Progress($"item {key} of hero {id}", item.Level, item.Cards);
        }

        foreach (var fact in RoadsOnServer(player))
            yield return fact;
        foreach (var chest in player.Chests.Waiting)
            yield return $"{chest.Type} {chest.Id}";
        foreach (var fact in CosmeticsOnServer(player))
            yield return fact;
        foreach (var skin in SkinsOnServer(player))
            yield return skin;
    }

    private static string Balances(int gold, int gems, int tokens, int cash) =>
        $"{gold} gold + {gems} gems + {tokens} tokens + {cash} cash";

    private static string Shown(CurrencyType type) => CurrenciesManager.Instance.CounterOf(type).value.Text;

    private static string Counters(string gold, string gems) => $"counters at {gold} gold + {gems} gems";

    private static string Progress(string what, int level, int cards) => $"{what} at level {level} with {cards} cards";
}
