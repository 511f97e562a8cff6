namespace Roriv.Rules.Status;

/// <summary>A team's score. Only Hunt has ranks.</summary>
public record struct TeamData
{
    public byte teamid;
    public byte point;
    public byte rank;
}

/// <summary>An entry of the kill feed. The server repeats it for a while under the same index.</summary>
public record struct DeathLog : IWireRecord
{
    public byte logIndex;
    public byte killerPid;
    public byte victimPid;

    public void Transfer(Wire wire)
    {
        wire.Byte(ref logIndex);
        wire.Byte(ref killerPid);
        wire.Byte(ref victimPid);
    }
}

/// <summary>An entry of the revive feed.</summary>
public record struct ReviveLog : IWireRecord
{
    public byte logIndex;
    public byte reviverPid;
    public byte revivedPid;

    public void Transfer(Wire wire)
    {
        wire.Byte(ref logIndex);
        wire.Byte(ref reviverPid);
        wire.Byte(ref revivedPid);
    }
}

/// <summary>A fuse, known by its place in the list. A holder that is no participant is a tower.</summary>
public record struct FuseData : IWireRecord
{
    /// <summary>Not on the wire: the receiver numbers the list.</summary>
    public int idx;

    public byte ownerPid;

    /// <summary>Where a fuse on the ground is drawn, half a cell short of its place on the grid.</summary>
    public float xPos, yPos;

    public readonly bool isOnGround => ownerPid == 0;

    public void Transfer(Wire wire)
    {
        wire.Byte(ref ownerPid);
        if (isOnGround)
            wire.Point(ref xPos, ref yPos, MirrorForm.Tile, shift: 0.5f);
    }

    public override readonly string ToString() => $"[idx : {idx}] [pid : {ownerPid}] [xPos : {xPos}] [yPos : {yPos}]";
}

/// <summary>A ball. While it is carried only its carrier is known.</summary>
public record struct BallData : IWireRecord
{
    public int idx;
    public byte ownerPid;
    public float xPos, yPos;
    public float xVel, yVel;
    public float friction;

    public readonly bool isOnGround => ownerPid == 0;

    public void Transfer(Wire wire)
    {
        wire.Byte(ref idx);
        wire.Byte(ref ownerPid);
        if (!isOnGround)
            return;

        wire.Point(ref xPos, ref yPos, MirrorForm.Tile);
        wire.Velocity(ref xVel, ref yVel);
        wire.Scaled16(ref friction, 255);
    }

    public override readonly string ToString() => $"[idx : {idx}] [pid : {ownerPid}] [xPos : {xPos}] [yPos : {yPos}]";
}
