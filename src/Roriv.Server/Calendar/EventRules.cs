using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Calendar;

/// <summary>The calendar events: one begins every period, and the seasons take turns.</summary>
/// <param name="Most">Keys and slots come back by themselves only up to this.</param>
/// <param name="Boxes">By rarity.</param>
internal sealed record EventRules(
    TimeSpan Period,
    TimeSpan Length,
    TimeSpan RefillEvery,
    EventStock Start,
    EventStock Most,
    BoxRule[] Boxes,
    KeyPack SmallPack,
    KeyPack BigPack,
    EndGift Gift,
    EventSeason[] Seasons)
{
    /// <summary>The goods that are had once, and nowhere else.</summary>
    public IEnumerable<Reward> Exclusives =>
        Seasons.SelectMany(season => season.Goods.Values).Where(good => good.IsSingle).Select(good => good.Reward);

    public int SeasonIdOf(int run) => run % Seasons.Length + 1;

    public EventSeason SeasonOf(int run) => Seasons[SeasonIdOf(run) - 1];
}

internal sealed record EventStock(int Keys, int Slots, int Boxes = 0);

internal sealed record BoxRule(int Weight, Reward[] Rewards);

internal sealed record KeyPack(int Count, Price Price, int Limit);

/// <summary>For whoever fought in an event, when it is over.</summary>
internal sealed record EndGift(int Gold, int GoldPerBox, Localized Text);

/// <param name="Button">A file of the server's pictures.</param>
internal sealed record EventSeason(Localized Name, GameMode Mode, string Button, Dictionary<string, EventGood> Goods);

/// <summary>One thing in an event's shop. Hero cards name no hero: he is drawn when they are paid.</summary>
internal sealed record EventGood(Reward Reward, Price Price1, Price? Price2 = null)
{
    /// <summary>A look can be owned, and then counts as purchased.</summary>
    public bool IsSingle => Reward is { Type: RewardType.Skin } or { Id: not null };
}
