namespace Roriv.Rules.Status;

/// <summary>Where a hero or pet is by the server's word, and how it moves on. A movement frame is a list of these.</summary>
public struct MovementEvent : IWireRecord
{
    /// <summary>
    /// So many samples are told apart, which is more than a client has under way. They divide the ticks' circle of 65,535.
    /// </summary>
    public const int SampleNumbers = 15;

    public byte pid;

    /// <summary>The lower-left corner of the box.</summary>
    public Vector2 position;

    public Vector2 velocity;

    /// <summary>Seconds for which the velocity holds.</summary>
    public float velocityLifeTime;

    /// <summary>A knock-back or dash, which the player does not steer.</summary>
    public bool isForceMove;

    public bool hasDestroy;

    /// <summary>
    /// Which of his owner's samples begins at <see cref="position"/>, as <see cref="NumberOf"/> gives it; 0 where that isn't said.
    /// </summary>
    public int sample;

    /// <summary>Rises with each record of one participant; a client applies only newer ones.</summary>
    public ushort movementId;

    /// <summary>The number of the sample with this tick, from 1 on.</summary>
    public static int NumberOf(int tick) => (tick % SampleNumbers + SampleNumbers) % SampleNumbers + 1;

    public void Transfer(Wire wire)
    {
        var alsoDestroys = false;
        wire.Byte(ref pid);
        wire.Flag(ref isForceMove);
        wire.Flag(ref hasDestroy);
        wire.Spare(1);
        wire.Flag(ref alsoDestroys);
        wire.Bits(ref sample, 4);
        hasDestroy |= alsoDestroys;
        wire.Point(ref position, MirrorForm.Character);
        wire.Velocity(ref velocity);
        wire.Signed(ref velocityLifeTime);
        if (velocityLifeTime == 0)
            velocityLifeTime = 0.05f;
        wire.UInt16(ref movementId);
    }
}
