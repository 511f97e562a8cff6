using System.Diagnostics.CodeAnalysis;

namespace Roriv.Engine.Net;

public enum ChannelState
{
    Opening,
    Open,
    Closed,
}

/// <summary>One WebSocket connection: whole texts, in order. What arrived before it closed can still be received.</summary>
public interface ITextChannel : IDisposable
{
    ChannelState State { get; }

    void Send(string text);

    bool TryReceive([NotNullWhen(true)] out string? text);
}
