using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;
using Roriv.Server.Storage;

namespace Roriv.Server.Accounts;

/// <summary>What a client puts in its connection's URL to act as a player.</summary>
public sealed record Credentials(string PlayerId, string PublicId, string Code)
{
    public string Query => $"EIO=4&transport=websocket&pid={PlayerId}&auth={Code}";

    /// <summary>Leaves the code out, so that printing credentials can't leak it.</summary>
    public override string ToString() => PlayerId;
}

/// <summary>What a new account owns.</summary>
internal sealed record StartingKit(
    int Gold, int Gems, int RewardTokens, int Cash, int HeroLevel, int HeroCards, int HeroTrophies);

/// <summary>The rules for making and renaming accounts.</summary>
/// <param name="RenameCosts">The gems for each rename in turn, from the name step of sign-up. The last repeats.</param>
/// <param name="Cosmetics">The ids of the emojis, sprays, avatars and banners that everyone has.</param>
internal sealed record AccountRules(
    int FirstHero, int[] Cosmetics, StartingKit Newcomer, StartingKit Veteran, int[] RenameCosts, TimeSpan RenameWait);

/// <summary>Makes accounts.</summary>
internal sealed class NewPlayers(Content content, ServerSettings settings, Random random, Action<string> log)
{
    /// <summary>Without the characters that are mistaken for each other when a public id is read aloud or typed.</summary>
    private const string IdAlphabet = "abcdefghjkmnpqrstuvwxyz23456789";

    /// <summary>An account that a client has asked for. Only such a one begins with the tutorials.</summary>
    public Credentials SignUp(Store store, string name, DateTimeOffset now)
    {
        var credentials = Create(store, name, now);
        if (settings.StartAs == StartAs.Newcomer && settings.Happenings.HasFlag(Happenings.Tutorials))
            store.Get(credentials.PlayerId).Tutorials.Begin();
        return credentials;
    }

    public Credentials Create(Store store, string name, DateTimeOffset now)
    {
        var player = new Player
        {
            Id = FreeId(20, store.Find),
            PublicId = FreeId(8, store.FindByPublicId),
            Name = name,
            JoinedAt = now,
            StartedAs = settings.StartAs,
        };
        Equip(player);
        store.Add(player);
        settings.ArrangeNewPlayer?.Invoke(player);

        log($"Signed up {player.PublicId}");
        return new Credentials(player.Id, player.PublicId, AuthCodes.Issue(store.Database, player.Id));
    }

    private void Equip(Player player)
    {
        var rules = content.Accounts;
        bool veteran = player.StartedAs == StartAs.Veteran;
        var kit = veteran ? rules.Veteran : rules.Newcomer;

        (player.Gold, player.Gems, player.RewardTokens, player.Cash) = (kit.Gold, kit.Gems, kit.RewardTokens, kit.Cash);
        player.SelectedHero = rules.FirstHero;
        foreach (int heroId in content.Heroes.Keys.Where(id => veteran || id == rules.FirstHero))
        {
            var hero = player.AddHero(heroId, kit.HeroLevel);
            hero.Cards = kit.HeroCards;
            hero.Trophies = kit.HeroTrophies;
            player.Trophies += kit.HeroTrophies;
        }

        if (veteran)
            MakeVeteran(player, kit);
    }

    private void MakeVeteran(Player player, StartingKit kit)
    {
        player.UnlockEverything();
        foreach (var (heroId, hero) in player.Heroes)
        {
            // One skin each is enough to wear one, and leaves the others to be won.
            foreach (int skinId in content.Heroes[heroId].Skins.Keys.Take(1))
                player.AddSkin(heroId, skinId);
            content.TrainItems(heroId, hero, content.Residents.ItemLevelAt(player.Trophies));
            foreach (var item in hero.Items.Values)
                item.Cards = kit.HeroCards;
        }

        // The road is claimed as far as its last feature. The rewards after that wait to be tried.
        int lastFeature = content.Trophies.Road.Last(stop => stop.Reward.Type == RewardType.Event).Milestone;
        player.Road.Claimed.UnionWith(content.Trophies.Road.Select(stop => stop.Milestone).Where(at => at <= lastFeature));
    }

    private string FreeId(int length, Func<string, Player?> owner)
    {
        while (true)
        {
            string id = random.GetString(IdAlphabet, length);
            if (owner(id) == null)
                return id;
        }
    }
}
