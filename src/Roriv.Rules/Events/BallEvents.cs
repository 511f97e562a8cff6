namespace Roriv.Rules.Events;

/// <summary>A ball bounced off a wall.</summary>
public sealed class BallBounceEvent() : StatusEvent(StatusEventType.Event_Ball_Bounce)
{
    public byte ballId;
    public Vector2 position;
    public Vector2 velocity;

    private protected override void TransferBody(Wire wire)
    {
        wire.Byte(ref ballId);
        wire.Point(ref position, MirrorForm.Tile);
        wire.Velocity(ref velocity);
    }
}

/// <summary>A ball was picked up or, with an owner of 0, kicked or dropped.</summary>
public sealed class BallChangeStatusEvent() : StatusEvent(StatusEventType.Event_Ball_ChangeStatus)
{
    public byte ballId;
    public byte owner;
    public Vector2 position;
    public Vector2 velocity;

    private protected override void TransferBody(Wire wire)
    {
        wire.Byte(ref ballId);
        wire.Byte(ref owner);
        wire.Point(ref position, MirrorForm.Tile);
        wire.Velocity(ref velocity);
    }
}

/// <summary>A goal, with the score after it.</summary>
public sealed class FootballGoalScoreEvent() : StatusEvent(StatusEventType.Event_Football_Goal_Score)
{
    public byte teamScore_0;
    public byte teamScore_1;

    private protected override void TransferBody(Wire wire)
    {
        wire.Byte(ref teamScore_0);
        wire.Byte(ref teamScore_1);
    }
}
