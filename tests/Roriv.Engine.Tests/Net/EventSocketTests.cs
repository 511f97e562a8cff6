/*
 * Drives an EventSocket through a network held in memory. The constructor opens channels at once
 * and records in sent what the client writes, while Receive delivers packets to the newest channel
 * and steps one frame, in which the socket polls them. ChannelOpened has to be set before the
 * socket is created, or its first channel would be missed.
 */
using Roriv.Engine.Device;
using Roriv.Engine.Net;

namespace Roriv.Engine.Tests.Net;

public sealed class EventSocketTests : EngineTest
{
    private const string Greeting = """0{"sid":"a","pingInterval":2000,"pingTimeout":1000}""";

    private readonly List<MemoryChannel> channels = [];
    private readonly List<string> sent = [];
    private readonly EventSocket socket;

    public EventSocketTests()
    {
        ((MemoryNetwork)Machine.Network).ChannelOpened = channel =>
        {
            channels.Add(channel);
            channel.State = ChannelState.Open;
            channel.Sent += sent.Add;
        };
        socket = new EventSocket(new Uri("ws://127.0.0.1/socket.io/"));
        Runtime.On(FramePhase.Network, socket.Poll);
    }

    [Fact]
    public void An_early_event_waits_until_the_server_has_accepted_the_client()
    {
        socket.Emit("Early", """{"i":0}""");
        Receive(Greeting);
        Assert.Equal(["40"], sent);
        Assert.False(socket.IsConnected);

        Receive("""40{"sid":"b"}""", "2");
        socket.Emit("Late");
        Assert.Equal(["40", """42["Early",{"i":0}]""", "3", """42["Late"]"""], sent);
    }

    [Fact]
    public void Malformed_packets_and_failing_handlers_do_not_keep_later_events_from_arriving()
    {
        var numbers = new List<long>();
        socket.On("Number", payload => numbers.Add(payload.GetProperty("n").GetInt64()));

        Receive(Greeting, "40", "", "4", "42", "42[", "42{}", "42[]", "42[7]", "0[]", "0{}");
        // The second event has no payload, so its handler throws and causes the single logged
        // error; the third must still arrive. Its number is above 2^53, so passing it through a
        // double would lose the last digit.
        Receive("""42["Unknown"]""", """42["Number"]""", """42["Number",{"n":639000000000000001}]""");

        Assert.Equal([639000000000000001], numbers);
        Assert.Single(TakeErrors());
        Assert.True(socket.IsConnected);
    }

    [Fact]
    public void It_reconnects_after_a_hang_up_and_after_silence_but_not_once_disposed()
    {
        var heardLastWords = false;
        socket.On("Bye", _ => heardLastWords = true);
        channels[0].State = ChannelState.Closed;
        Receive(Greeting, "40", """42["Bye"]""");
        Assert.True(heardLastWords);
        Assert.False(socket.IsConnected);

        Seconds(1.1f);
        Receive(Greeting, "40");
        // The greeting allows 2,000 + 1,000 ms of silence: 2.9 s is still in time, while 4.2 s
        // leaves room to give up and open a third channel.
        Seconds(2.9f);
        Assert.True(socket.IsConnected);
        Seconds(1.3f);
        Assert.Equal(3, channels.Count);

        socket.Dispose();
        Seconds(30);
        Assert.Equal(3, channels.Count);
    }

    private void Receive(params string[] packets)
    {
        Array.ForEach(packets, channels[^1].Deliver);
        Frames();
    }
}
