using System.Security.Cryptography;
using System.Text.Json;
using Roriv.Server.Accounts;
using Roriv.Server.Requests;

namespace Roriv.Server.Hosting;

/// <summary>One client's event connection: Engine.IO 4 and Socket.IO over a wire that carries text frames.</summary>
public sealed class Connection
{
    /// <summary>The longest frame a client may send. The largest honest one, the control layout, is about 1,200 bytes.</summary>
    public const int MaxFrameLength = 8192;

    private const string Close = "1", Ping = "2", Pong = "3", Connect = "40", Disconnect = "41", Event = "42", Refuse = "44";
    private static readonly TimeSpan PingInterval = TimeSpan.FromSeconds(25);
    private static readonly TimeSpan PingTimeout = TimeSpan.FromSeconds(20);
    private static readonly JsonDocumentOptions Bounds = new() { MaxDepth = 8 };

    private readonly PracticeServer server;
    private readonly Action<string> send;
    private readonly Action hangUp;
    private DateTimeOffset lastPing;
    private bool awaitsPong;
    private bool joined;

    internal Connection(PracticeServer server, string host, Action<string> send, Action hangUp)
    {
        this.server = server;
        this.send = send;
        this.hangUp = hangUp;
        Host = host;
    }

    public bool IsOpen { get; private set; } = true;

    /// <summary>The player that the connection's URL proved, if any.</summary>
    public string? PlayerId { get; internal init; }

    /// <summary>The URL named a player, rightly or not.</summary>
    internal bool NamesPlayer { get; init; }

    /// <summary>The address under which this client reaches us, and so the one to name in links and battle invitations.</summary>
    internal string Host { get; }

    /// <summary>The timestamp of its first request. On a slow line that comes seconds after it was opened.</summary>
    internal long? InUseSince { get; set; }

    /// <summary>The client sends one a second, so they tell his time even when the line holds his requests up.</summary>
    internal int Pings { get; private set; }

    /// <summary>The timestamp of the last purchase without a token.</summary>
    internal long? LastSaleAt { get; set; }

    /// <summary>The count of <see cref="Pings"/> when a purchase without a token last arrived.</summary>
    internal int PingsAtLastSale { get; set; }

    /// <summary>The account made over this connection, kept so that a repeated sign-up gets the same one.</summary>
    internal Credentials? SignedUp { get; set; }

    /// <summary>Takes one text frame from the client. If that fails, he is sent away: he would ask again for ever.</summary>
    public void Receive(string frame) => server.Guarded(() =>
    {
        try
        {
            if (IsOpen && frame.Length <= MaxFrameLength)
                Read(frame);
        }
        catch (Exception) when (IsOpen)
        {
            send(Disconnect);
            End();
            throw;
        }
    });

    /// <summary>Ends the connection, from either side. Ending it twice is harmless.</summary>
    public void End() => server.Guarded(() =>
    {
        if (!IsOpen)
            return;

        IsOpen = false;
        hangUp();
        server.Part(this);
    });

    internal void Greet(DateTimeOffset now)
    {
        lastPing = now;
        send("0" + JsonSerializer.Serialize(new
        {
            sid = NewId(),
            upgrades = Array.Empty<string>(),
            pingInterval = (int)PingInterval.TotalMilliseconds,
            pingTimeout = (int)PingTimeout.TotalMilliseconds,
            maxPayload = MaxFrameLength,
        }));
    }

    internal static string FrameOf(string name, object body) => Event + JsonSerializer.Serialize(new[] { name, body }, Json.Wire);

    internal void Emit(string name, object body) => Send(FrameOf(name, body));

    internal void Send(string? frame)
    {
        if (frame != null && IsOpen && joined)
            send(frame);
    }

    internal void AnswerPing()
    {
        Pings++;
        Emit("Pong", Answer.Empty);
    }

    internal void KeepAlive(DateTimeOffset now)
    {
        if (awaitsPong && now - lastPing >= PingTimeout)
        {
            End();
        }
        else if (now - lastPing >= PingInterval)
        {
            lastPing = now;
            awaitsPong = true;
            send(Ping);
        }
    }

    private void Read(string frame)
    {
        // Any frame shows that the client is alive.
        awaitsPong = false;

        if (frame is Close or Disconnect)
            End();
        else if (frame == Ping)
            send(Pong);
        else if (frame.StartsWith(Connect, StringComparison.Ordinal))
            Join(frame[Connect.Length..]);
        else if (joined && frame.StartsWith(Event, StringComparison.Ordinal))
            ReadEvent(frame[Event.Length..]);
    }

    private void Join(string packet)
    {
        string space = packet.StartsWith('/') ? packet.Split(',')[0] : "/";
        if (space != "/")
        {
            send($$"""{{Refuse}}{{space}},{"message":"Invalid namespace"}""");
            return;
        }

        send($$"""{{Connect}}{"sid":"{{NewId()}}"}""");
        if (joined)
            return;

        joined = true;
        server.Meet(this);
    }

    private void ReadEvent(string packet)
    {
        // Digits before the array ask for an acknowledgement, which no request of the game needs.
        using var document = Parse(packet.AsMemory().TrimStart("0123456789"));
        if (document?.RootElement is not { ValueKind: JsonValueKind.Array } parts || parts.GetArrayLength() == 0)
            return;

        if (Payload.ReadText(parts[0]) is { } name)
            server.Handle(this, name, parts.GetArrayLength() > 1 ? parts[1] : default);
    }

    private static JsonDocument? Parse(ReadOnlyMemory<char> text)
    {
        try
        {
            return JsonDocument.Parse(text, Bounds);
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            return null;
        }
    }

    private static string NewId() => RandomNumberGenerator.GetHexString(20, lowercase: true);
}
