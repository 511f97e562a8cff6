namespace Roriv.Server.Chests;

/// <summary>A chest won in battle that waits in the lobby.</summary>
public sealed record Chest(string Id, ChestType Type)
{
    /// <summary>Set when its timer is started.</summary>
    public DateTimeOffset? OpensAt { get; set; }

    public DateTimeOffset? QueuedAt { get; set; }
}

/// <summary>A player's waiting chests, and the counts that decide the next ones.</summary>
public sealed class ChestSlots
{
    public List<Chest> Waiting { get; init; } = [];
    public int Won { get; set; }
    public int Opened { get; set; }
    public int BattlesWithoutChest { get; set; }

    public Chest Add(ChestType type)
    {
        Waiting.Add(new Chest($"chest-{++Won}", type));
        return Waiting[^1];
    }

    internal Chest? Running(DateTimeOffset now) => Waiting.Find(chest => chest.OpensAt > now);

    internal Chest? NextInQueue() => Waiting.Where(chest => chest.QueuedAt != null).MinBy(chest => chest.QueuedAt);
}
