using Roriv.Server.Rewards;

namespace Roriv.Server.Calendar;

/// <summary>What a player has of the calendar events. The two resources outlast a run.</summary>
public sealed class EventRecord
{
    public int ResourceA { get; set; }

    public int ResourceB { get; set; }

    /// <summary>The last one that he has seen, which may be over.</summary>
    public EventRun? Run { get; set; }

    /// <summary>The latest purchases, the oldest first, to answer their repeats.</summary>
    public List<EventSale> Sales { get; init; } = [];
}

/// <summary>One player's part in one run of an event.</summary>
public sealed class EventRun
{
    public int Number { get; init; }

    public DateTimeOffset EndsAt { get; init; }

    public DateTimeOffset NextRefill { get; set; }

    public int Keys { get; set; }

    /// <summary>How many battles can still win a box.</summary>
    public int FreeSlots { get; set; }

    /// <summary>Won, and not yet opened.</summary>
    public int Boxes { get; set; }

    public OpenedBox? LastBox { get; set; }

    public int SmallPacks { get; set; }

    public int BigPacks { get; set; }

    public bool HasFought { get; set; }

    public bool HasGift { get; set; }
}

/// <summary>
/// A box and what it paid. Their ids go on counting from run to run, so that no late repeat opens a box of the next one.
/// </summary>
public sealed record OpenedBox(int Id, int Rarity, IReadOnlyList<Reward> Contents)
{
    /// <summary>Unlike a chest, it has its "Details" inside its "Value".</summary>
    internal object ToWire() => new
    {
        Type = "CalendarEventBox",
        Value = new { BoxType = Rarity, Details = Contents.Select(reward => reward.ToWire()) },
    };
}

public sealed record EventSale(string IdempotencyKey, Reward Paid);
