using System.Text.Json.Nodes;
using Roriv.Server.Heroes;
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Careers;

/// <param name="Item">Null for the hero himself.</param>
internal sealed record Upgrade(int HeroId, string? Item, int Level, int Gold);

/// <summary>What upgrades cost, and which one a player wants next.</summary>
internal sealed class CostTable
{
    private readonly JsonNode levels = Catalogue.Read("levels"), heroes = Catalogue.Read("heroes");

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

    /// <summary>What of a hero is furthest from its top level: an item's key, or "" for himself.</summary>
    public string Laggard(int heroId, OwnedHero hero) => hero.Items
        .Select(item => (item.Key, Share: Share(item.Value, RowsOf(heroId, item.Key))))
        .Append((Key: "", Share: Share(hero, Rows(0)))).MinBy(each => each.Share).Key;

    /// <summary>His gold beyond what all his cards could use at once.</summary>
    public int IdleGold(Player player) =>
        Math.Max(0, player.Gold - player.Heroes.Sum(hero => Wishes(hero.Key, hero.Value).Sum(wish => wish.Gold)));

    private bool IsComplete(int heroId, OwnedHero hero) => hero.Level == Rows(0).Count
        && hero.Items.All(item => item.Value.Level == RowsOf(heroId, item.Key).Count);

    private static float Share(Upgradable thing, JsonArray rows) => (float)thing.Level / rows.Count;

    private JsonArray Rows(int rarity) => levels[$"{rarity}"]!.AsArray();

    private JsonArray RowsOf(int heroId, string? item) =>
        Rows(item == null ? 0 : (int)heroes[$"{heroId}"]!["Items"]![item]!["Rarity"]!);

    private IEnumerable<Upgrade> Wishes(int heroId, OwnedHero hero) =>
        hero.Items.Select(item => Wish(heroId, item.Key, item.Value)).Append(Wish(heroId, null, hero)).OfType<Upgrade>();

    private Upgrade? Wish(int heroId, string? item, Upgradable thing)
    {
        var rows = RowsOf(heroId, item);
        return thing.Level < rows.Count && (int)rows[thing.Level]!["CardRequired"]! <= thing.Cards
            ? new Upgrade(heroId, item, thing.Level + 1, (int)rows[thing.Level]!["GoldRequired"]!)
            : null;
    }
}
