namespace Roriv.Rules.Status;

/// <summary>Where a hero or pet is by the server's word, and how it moves on. A movement frame is a list of these.</summary>
public struct MovementEvent : IWireRecord
{
    public byte pid;

    /// <summary>The lower-left corner of the box.</summary>
    public Vector2 position;

    public Vector2 velocity;

    /// <summary>Seconds for which the velocity holds.</summary>
    public float velocityLifeTime;

    /// <summary>A knock-back or dash, which the player does not steer.</summary>
    public bool isForceMove;

    public bool hasDestroy;

    /// <summary>Rises with each record of one participant; a client applies only newer ones.</summary>
    public ushort movementId;

    public void Transfer(Wire wire)
    {
        var alsoDestroys = false;
        wire.Byte(ref pid);
        wire.Flag(ref isForceMove);
        wire.Flag(ref hasDestroy);
        wire.Spare(1);
        wire.Flag(ref alsoDestroys);
        wire.Spare(4);
        hasDestroy |= alsoDestroys;
        wire.Point(ref position, MirrorForm.Character);
        wire.Velocity(ref velocity);
        wire.Signed(ref velocityLifeTime);
        if (velocityLifeTime == 0)
            velocityLifeTime = 0.05f;
        wire.UInt16(ref movementId);
    }
}
