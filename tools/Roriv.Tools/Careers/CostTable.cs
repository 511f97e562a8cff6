using Roriv.Server.Heroes;
using Catalogue = Roriv.Server.Catalogues.Content;
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Careers;

/// <param name="Item">Null for the hero himself.</param>
internal sealed record Upgrade(int HeroId, string? Item, int Level, int Gold);

/// <summary>What upgrades cost, and which one a player wants next.</summary>
internal sealed class CostTable(Catalogue catalogue)
{
    /// <summary>The one he plays comes first, and whoever can't grow any more comes last.</summary>
    public IEnumerable<KeyValuePair<int, OwnedHero>> ByMerit(Player player) => player.Heroes
        .OrderBy(hero => IsComplete(hero.Key, hero.Value)).ThenByDescending(hero => Merit(hero.Value));

    /// <summary>How far a hero has been levelled up.</summary>
    public static int Merit(OwnedHero hero) => 2 * hero.Level + hero.Items.Sum(item => item.Value.Level);

    /// <summary>The cheapest that he has the cards for, once he has the gold. His favourite's go before all others'.</summary>
    public Upgrade? NextUpgrade(Player player)
    {
        var favourite = player.Heroes.MaxBy(hero => Merit(hero.Value));
        var next = Wishes(favourite.Key, favourite.Value).MinBy(wish => wish.Gold)
            ?? player.Heroes.SelectMany(hero => Wishes(hero.Key, hero.Value)).MinBy(wish => wish.Gold);
        return next?.Gold <= player.Gold ? next : null;
    }

    /// <summary>What of a hero is furthest from its top level: an item's key, or null for himself.</summary>
    public string? Laggard(int heroId, OwnedHero hero) =>
        Parts(heroId, hero).MinBy(part => (float)part.Thing.Level / part.Levels.Length).Item;

    /// <summary>His gold beyond what all his cards could use at once.</summary>
    public int IdleGold(Player player) =>
        Math.Max(0, player.Gold - player.Heroes.Sum(hero => Wishes(hero.Key, hero.Value).Sum(wish => wish.Gold)));

    private bool IsComplete(int heroId, OwnedHero hero) =>
        Parts(heroId, hero).All(part => part.Thing.Level == part.Levels.Length);

    private IEnumerable<(string? Item, Upgradable Thing, LevelRow[] Levels)> Parts(int heroId, OwnedHero hero) => hero.Items
        .Select(item => ((string?)item.Key, (Upgradable)item.Value, catalogue.ItemLevels(heroId, item.Key)))
        .Append((null, hero, catalogue.HeroLevels));

    private IEnumerable<Upgrade> Wishes(int heroId, OwnedHero hero) =>
        from part in Parts(heroId, hero)
        where part.Thing.Level < part.Levels.Length
        let next = part.Levels[part.Thing.Level]
        where next.CardRequired <= part.Thing.Cards
        select new Upgrade(heroId, part.Item, part.Thing.Level + 1, next.GoldRequired);
}
