namespace Roriv.Rules.Events;

/// <summary>What can be picked up from the ground.</summary>
public enum BoostType
{
    Bullet = 0,
    Rage = 1,
    Speed = 2,
    Health = 100,

    /// <summary>Not an item: the pad that one appears on.</summary>
    DropStation = 101,
}

/// <summary>Names items. Health items and boosts are numbered apart, so an item's id is its family and its number.</summary>
public static class ItemIds
{
    public static string Of(int number, bool health) => $"{(health ? "Health" : "Boost")}_{number}";

    internal static void Transfer(Wire wire, ref string id, bool health) =>
        id = Of(wire.Count(wire.IsReading ? 0 : int.Parse(id.AsSpan(id.IndexOf('_') + 1))), health);
}

/// <summary>
/// An item appears. The join answer lists those already lying there in the same form, without type, id or time.
/// </summary>
public sealed class BoostItemSpawnEvent(StatusEventType kind = default) : StatusEvent(kind)
{
    public BoostType type;
    public int typeIndex;
    public string id = "";
    public float positionX;
    public float positionY;

    internal void Transfer(Wire wire, bool health)
    {
        ItemIds.Transfer(wire, ref id, health);
        if (health)
        {
            type = BoostType.Health;
            wire.Byte(ref typeIndex);
        }
        else
        {
            wire.Enum(ref type);
        }

        wire.Point(ref positionX, ref positionY, MirrorForm.Bullet);
    }

    private protected override void TransferBody(Wire wire) =>
        Transfer(wire, eventType == StatusEventType.Event_HealthItem_Spawn);
}

/// <summary>A hero picks an item up.</summary>
public sealed class BoostItemGrabEvent(StatusEventType type) : StatusEvent(type)
{
    public string id = "";
    public byte pid;

    private protected override void TransferBody(Wire wire)
    {
        ItemIds.Transfer(wire, ref id, health: eventType == StatusEventType.Event_HealthItem_Grab);
        wire.Byte(ref pid);
    }
}
