/*
 * Turns a type of chest into a list of rewards, which the caller still has to hand out; on the
 * player, Fill itself changes only the count of opened chests. Gold always comes first, then cards
 * from Deal, then gems by chance, and last a hero if NewHero finds one.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Chests;

/// <summary>Rolls what a chest holds for a player, the most exciting last.</summary>
internal sealed class ChestFiller(Content content, Random random)
{
    public List<Reward> Fill(Player player, ChestType type)
    {
        var kind = content.Chests.Kinds[type];
        // Counted before NewHero compares it, so the chest being filled counts towards
        // SecondHeroByChest.
        player.Chests.Opened++;

        var heroCards = player.Heroes.Where(hero => hero.Value.NeedsCards(content.HeroLevels))
            .Select(hero => new Reward(RewardType.HeroPowerPoint) { HeroId = hero.Key });
        var itemCards = content.ItemsNeedingCards(player)
            .Select(item => new Reward(RewardType.ItemPowerPoint) { HeroId = item.HeroId, ItemId = item.ItemKey });

        List<Reward> inside =
        [
            Reward.Gold(kind.Gold.Roll(random)),
            .. Deal(heroCards, kind.HeroCards, kind.Stacks),
            .. Deal(itemCards, kind.ItemCards, kind.Stacks),
        ];
        if (random.NextDouble() < kind.GemChance)
            inside.Add(new Reward(RewardType.Gem) { Count = kind.Gems.Roll(random) });
        if (NewHero(player, kind) is { } heroId)
            inside.Add(new Reward(RewardType.Hero) { HeroId = heroId });
        return inside;
    }

    /// <summary>Shares a rolled number of cards evenly among a few of those who can use them.</summary>
    private IEnumerable<Reward> Deal(IEnumerable<Reward> candidates, Spread cards, int stacks)
    {
        int total = cards.Roll(random);
        // No more stacks than cards, so none is empty. Adding i before dividing spreads the
        // remainder: 10 cards in 3 stacks give 3, 3 and 4. With no cards or no candidates the list
        // is empty and nothing is divided.
        Reward[] chosen = [.. random.Shuffled(candidates).Take(Math.Min(stacks, total))];
        return chosen.Select((stack, i) => stack with { Count = (total + i) / chosen.Length });
    }

    private int? NewHero(Player player, ChestKind kind)
    {
        int arena = content.Trophies.ArenaOf(player.Road.Highest);
        int[] missing =
        [
            .. from hero in content.Heroes
            let drop = hero.Value.ChestConfig
            where drop.IsAvailable && drop.MinimumRequiredArena <= arena && !player.Heroes.ContainsKey(hero.Key)
                && !player.Awaits(hero.Key)
            select hero.Key,
        ];

        // An owed hero skips the roll, but even he must be among the missing ones that the
        // player's highest arena allows.
        bool isOwed = player.Heroes.Count == 1 && player.Chests.Opened >= content.Chests.SecondHeroByChest;
        return missing.Length > 0 && (isOwed || random.NextDouble() < kind.HeroChance) ? random.Pick(missing) : null;
    }
}
