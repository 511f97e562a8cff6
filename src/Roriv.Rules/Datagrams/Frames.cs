using System.Buffers.Binary;

namespace Roriv.Rules.Datagrams;

/// <summary>The first byte of a frame from the battle server.</summary>
public enum FrameType
{
    Pong = 0,
    JoinPart = 1,
    Status = 2,
    WaitForResult = 4,
    Result = 5,
    EndTutorialBattle = 6,
    Events = 7,
    Movement = 8,
    Restart = 254,
}

/// <summary>Why the server ends a client's battle.</summary>
public enum RestartReason
{
    Disconnect = 14410,
    AFK = 28780,
    Ban = 57011,
}

/// <summary>The body of a restart frame.</summary>
public record struct RestartFrame(RestartReason Reason) : IWireRecord
{
    public void Transfer(Wire wire)
    {
        var number = (int)Reason;
        wire.UInt16(ref number);
        Reason = (RestartReason)number;
    }
}

/// <summary>The body of the frame that ends a tutorial battle or a try-out.</summary>
public record struct TutorialEndFrame(bool IsWin) : IWireRecord
{
    public void Transfer(Wire wire) => IsWin = wire.Count(IsWin ? 1 : 0) != 0;
}

/// <summary>Writes the server's frames: a 16-bit length, then a type byte and the body. A datagram may hold several.</summary>
public static class Frames
{
    /// <summary>Datagrams stay below this size, so that no network cuts them up.</summary>
    public const int MaxDatagram = 1200;

    public const int HeaderSize = 3;

    /// <summary>Starts a frame and returns the mark that <see cref="EndFrame"/> wants.</summary>
    public static int BeginFrame(this Wire wire, FrameType type)
    {
        wire.Write([0, 0, (byte)type]);
        return wire.Position - HeaderSize;
    }

    public static void EndFrame(this Wire wire, int start) =>
        BinaryPrimitives.WriteUInt16LittleEndian(wire.Written[start..], (ushort)(wire.Position - start - sizeof(ushort)));

    public static void WriteFrame(this Wire wire, FrameType type, IWireRecord? body = null)
    {
        var start = wire.BeginFrame(type);
        body?.Transfer(wire);
        wire.EndFrame(start);
    }
}
