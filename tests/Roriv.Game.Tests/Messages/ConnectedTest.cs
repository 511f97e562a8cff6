/*
 * Gives tests a real SocketIOController whose channel ends in memory, so they can push raw frames
 * and read what the client sends. The constructor hooks Accept to the network and then connects,
 * and Accept plays the server's side of the Engine.IO and Socket.IO handshake. After that, Push
 * delivers an event, Watch records the calls of a callback field in calls, and client events other
 * than pings gather in sent.
 */
using System.Linq.Expressions;
using System.Text.Json.Nodes;
using Roriv.Engine.Net;

namespace Roriv.Game.Tests.Messages;

/// <summary>A game whose event connection ends at the test, which plays the server word for word.</summary>
public abstract class ConnectedTest : IDisposable
{
    /// <summary>
    /// Maps answers to callback fields whose names differ from the event; an answer not listed here
    /// must have a field of exactly its own name, or Watch fails.
    /// </summary>
    private static readonly Dictionary<string, string> FieldsNamedOtherwise = new()
    {
        ["LoginComplete"] = nameof(SocketIOController.loginComplete),
        ["SignupComplete"] = nameof(SocketIOController.signupComplete),
        ["GetSignal"] = nameof(SocketIOController.GetSignalComplete),
        ["GetSignalsComplete"] = nameof(SocketIOController.GetSignalComplete),
        ["ClaimAchievementComplete"] = nameof(SocketIOController.ClaimPlayerAchievementComplete),
        ["ClaimResetTrophyRoadRewardsComplete"] = nameof(SocketIOController.ClaimResetTrophyRoadRewardComplete),
        ["SendGameResultMessageComplete"] = nameof(SocketIOController.SendGameResultMessagesComplete),
        ["ChangeClanMemberRoleComplete"] = nameof(SocketIOController.ChangeClanMemeberRoleComplete),
        ["GetClanLeaderboardComplete"] = nameof(SocketIOController.GetClansLeaderboardComplete),
        ["OpenCalendarEventBoxComplete"] = nameof(SocketIOController.OpenCalendarEventChestComplete),
    };

    protected readonly Playtest game = Playtest.Empty();

    /// <summary>The arguments of each call of a watched callback.</summary>
    protected readonly List<JsonNode?> calls = [];

    /// <summary>Every event that the client has sent but its pings, as the array on the wire.</summary>
    protected readonly List<string> sent = [];

    protected ConnectedTest()
    {
        // Must be set before Init, since the channel opened from there needs the handshake.
        game.Wires.Network.ChannelOpened = Accept;
        Data.Instance.SPlayerProfile.player = new() { id = "me", name = "Mina" };
        Socket.Init("127.0.0.1", 7350, "me", "secret");
        game.Frames(2);
    }

    protected static SocketIOController Socket => SocketIOController.Instance;

    protected MemoryChannel Channel { get; private set; } = null!;

    protected bool AnswersPings { get; set; } = true;

    protected int Pings { get; private set; }

    public void Dispose() => game.Dispose();

    protected void Push(string name, string notation)
    {
        // The 4 marks an Engine.IO message and the 2 a Socket.IO event, followed by the event's
        // name and its data.
        Channel.Deliver($"42[\"{name}\",{Notation.ToJson(notation)}]");
        game.Frames(1);
    }

    /// <summary>Notes every call of the callback field that belongs to an answer.</summary>
    protected void Watch(string answer)
    {
        var field = typeof(SocketIOController).GetField(FieldsNamedOtherwise.GetValueOrDefault(answer, answer))!;
        // The callback fields have different delegate types, so a listener of the matching
        // signature is compiled at run time; it boxes its arguments and hands them to note.
        var arguments = field.FieldType.GetMethod("Invoke")!.GetParameters()
            .Select(parameter => Expression.Parameter(parameter.ParameterType))
            .ToList();
        Action<object?[]> note = values => calls.Add(Notation.Describe(values));
        var boxed = Expression.NewArrayInit(typeof(object), arguments.Select(value => Expression.Convert(value, typeof(object))));
        var listener = Expression.Lambda(field.FieldType, Expression.Invoke(Expression.Constant(note), boxed), arguments);
        // Replaces whatever listener the field held.
        field.SetValue(Socket, listener.Compile());
    }

    /// <summary>The answer calls its callback once, with arguments like these; with none expected, it calls nothing.</summary>
    protected void AssertAnswer(string name, string answer, string? expected)
    {
        Watch(name + "Complete");
        Push(name + "Complete", answer);
        // An empty expectation means one call without arguments, unlike null, which means no call.
        Notation.AssertLike(expected is null ? "[]" : $"[[{expected}]]", calls);
    }

    /// <summary>
    /// Both sides are parsed and written again, so spacing does not matter, but the order of
    /// messages and fields does.
    /// </summary>
    protected void AssertSent(params string[] expected) => Assert.Equal(
        expected.Select(message => JsonNode.Parse(Notation.ToJson($"[{message}]"))!.ToJsonString()),
        sent.Select(message => JsonNode.Parse(message)!.ToJsonString()));

    private void Accept(MemoryChannel channel)
    {
        Channel = channel;
        channel.State = ChannelState.Open;
        // The intervals are a minute each, so no heartbeat falls due in a short test.
        channel.Deliver("""0{"pingInterval":60000,"pingTimeout":60000}""");
        channel.Sent += frame =>
        {
            // The client asks to join the default namespace and has to be told that it did.
            if (frame == "40")
            {
                channel.Deliver("40{}");
            }
            else if (frame == """42["SendPing",{"i":0}]""")
            {
                Pings++;
                if (AnswersPings)
                    channel.Deliver("""42["Pong"]""");
            }
            else if (frame.StartsWith("42"))
            {
                // Drops the type digits, which leaves the JSON array that AssertSent parses.
                sent.Add(frame[2..]);
            }
        };
    }
}
