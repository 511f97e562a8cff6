/*
 * Lays out the emoji and spray events, whose details follow the participant id that PlayerEvent
 * transfers first.
 */
namespace Roriv.Rules.Events;

/// <summary>A hero shows an emoji.</summary>
public sealed class PlayerSendEmojiEvent() : PlayerEvent(StatusEventType.Event_Player_SendEmoji)
{
    public byte emojiId;
    public float cooldown;

    private protected override void TransferDetails(Wire wire)
    {
        wire.Byte(ref emojiId);
        // Travels in steps of 1/127, so 5 becomes 635.
        wire.Measure(ref cooldown);
    }
}

/// <summary>A hero sprays a picture on the floor.</summary>
public sealed class PlayerSprayEvent() : PlayerEvent(StatusEventType.Event_Player_Spray)
{
    public byte sprayId;
    public Vector2 position;
    public float cooldown;

    private protected override void TransferDetails(Wire wire)
    {
        // Mirrored as a one-cell tile: on a map 30 wide, x 4 becomes 25.
        wire.Point(ref position, MirrorForm.Tile);
        wire.Byte(ref sprayId);
        wire.Measure(ref cooldown);
    }
}
