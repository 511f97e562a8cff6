/*
 * Records real traffic, damages it with Noise and feeds it back in, then checks that the account
 * is unchanged and the game can go on. AfterShopping records the requests and answers of the lobby
 * and sets channel; AfterFighting records the datagrams of a battle and sets socket, address and
 * both lists. A test must call one of them first, since these fields are empty until then. Noise
 * has a fixed seed, so the choice of damage repeats from run to run.
 */
using System.Net;
using System.Text.Json;
using Roriv.Engine.Net;
using Roriv.Server;

namespace Roriv.Game.Tests.Faults;

/// <summary>
/// Noise and spoilt copies of real traffic, into both sides. The client may log what it cannot read; the server must not fail.
/// </summary>
public sealed class NoiseTests
{
    private readonly Noise noise = new();
    private readonly List<byte[]> fromClient = [];
    private readonly List<byte[]> fromServer = [];
    private MemoryChannel channel = null!;
    private MemoryDatagramSocket socket = null!;
    private IPEndPoint address = null!;

    [Fact]
    public void Spoilt_requests_fail_nothing_and_change_no_account()
    {
        using var game = AfterShopping();
        var requests = FramesOf(game.Wires.Requests);
        // The snapshot is taken after the new player is added and before any noise.
        var (other, before) = (game.Server.AddPlayer("Other"), Stored(game));
        // The impostor names this player's id with the other player's code, so nothing it sends
        // may touch this account. The stranger signs in properly as the other player.
        var (impostor, stranger) = (Connect($"pid={game.PlayerId}&auth={other.Code}"), Connect(other.Query));
        var own = Connect(channel.Url.Query);

        for (var i = 0; i < 3000; i++)
        {
            var request = noise.OneOf(requests);
            // The player's own connection gets only what cannot be a whole request: Cut leaves out
            // at least the last character, and the other is random text after an event's prefix.
            own.Receive(noise.Cut(request));
            own.Receive("42" + noise.Text());

            // A spoilt request may still be a good one, so these come from others.
            impostor.Receive(noise.Spoil(request));
            stranger.Receive(noise.Spoil(request));
        }

        Assert.True(own.IsOpen && stranger.IsOpen);
        Assert.Equal(before, Stored(game.Frames()));
        // The stranger's spoilt requests may still be valid and spend the other player's money, so
        // only its lower bound is checked.
        Assert.True(game.Server.Read(other.PlayerId) is { Gold: >= 0, Gems: >= 0 });

        Server.Hosting.Connection Connect(string query)
        {
            var connection = game.Server.Open(query, _ => { }, () => { })!;
            // In Socket.IO, 40 joins the namespace; events, marked 42, come after it.
            connection.Receive("40");
            return connection;
        }
    }

    [Fact]
    public void Spoilt_answers_leave_the_account_and_the_next_start_as_they_were()
    {
        using var game = AfterShopping().Allow("");
        var (answers, before) = (FramesOf(game.Wires.Answers), Stored(game));
        for (var i = 0; i < 600; i++)
        {
            var answer = noise.OneOf(answers);
            channel.Deliver(noise.Spoil(answer));
            channel.Deliver(noise.Cut(answer));
            // Of these prefixes 0 opens an Engine.IO session, 42 marks an event and 9 is no packet
            // type, so the noise reaches different branches of the reader.
            channel.Deliver(noise.OneOf(["0", "42", "9"]) + noise.Text());
            game.Frames();
        }

        // Draws a picture once, so that anything broken that only drawing would touch fails here.
        Renderer.Capture().Dispose();
        // Proves that the client did meet answers it could not read; otherwise the test would say
        // nothing.
        Assert.Contains(game.LogLines, line => line.Contains("GetError"));
        Assert.Equal(before, Stored(game.Restart().WaitForLobby()));
        Assert.True(game.CanClick("BattleButton"));
    }

    [Fact]
    public void Spoilt_datagrams_do_not_fail_the_servers_battle()
    {
        using var game = AfterFighting(GameMode.Football);
        var (before, stranger) = (Stored(game), new IPEndPoint(IPAddress.Loopback, 9));
        for (var i = 0; i < 6000; i++)
        {
            game.Server.ReceiveDatagram(address, noise.Spoil(noise.OneOf(fromClient)));
            game.Server.ReceiveDatagram(noise.OneOf([address, stranger]), noise.Bytes());
            // A frame runs in every twentieth round, 300 in all, so the server has to cope with 40
            // bad datagrams between two frames.
            game.Frames(i % 20 == 0 ? 1 : 0);
        }

        Assert.Contains(game.Match, game.Server.Battles.Running);
        // The length is finite only if both coordinates are, so a NaN or infinity taken over from
        // a spoilt input would show.
        Assert.True(float.IsFinite(game.ServerHero.Centre.Length()));
        Assert.Equal(before, Stored(game));
    }

    [Theory]
    [InlineData(GameMode.Fuse)]
    [InlineData(GameMode.CaptureTheFlag)]
    [InlineData(GameMode.Football)]
    public void Spoilt_frames_do_not_end_the_client_and_a_new_start_rejoins(GameMode mode)
    {
        using var game = AfterFighting(mode).Allow("");
        var (before, frames) = (Stored(game), fromServer.SelectMany(Split).ToList());
        game.Match.BotsPlay = false;
        for (var i = 0; i < 3000; i++)
        {
            // The frame keeps its true type and gets a new, correct envelope, so the damage gets
            // past the splitter to the code that reads this type. Every tenth round adds pure
            // noise under a random type.
            var (type, body) = noise.OneOf(frames);
            socket.Deliver(Framed(type, noise.Spoil(body)));
            if (i % 10 == 0)
                socket.Deliver(Framed(noise.OneOf(Enum.GetValues<FrameType>()), noise.Bytes()));
            game.Frames(i % 20 == 0 ? 1 : 0);
        }

        // Last, because the client keeps a frame's torn end and joins the next datagrams to it.
        fromServer.ToList().ForEach(datagram => socket.Deliver(noise.OneOf([noise.Spoil(datagram), noise.Bytes()])));
        game.Wait(0.5f);
        Renderer.Capture().Dispose();

        // The battle still runs on the server, so the restarted client must find its way back into
        // it and not to the lobby.
        Assert.Equal(before, Stored(game.Restart().WaitForBattle()));
    }

    [Fact]
    public void A_spoilt_join_answer_is_read_or_refused_as_damaged()
    {
        using var game = AfterFighting(GameMode.CaptureTheFlag);
        var parts = fromServer.SelectMany(Split).Where(frame => frame.Type == FrameType.JoinPart);
        // The join answer comes in parts: the first byte of a body tells them apart, and the
        // content starts after the second. A part that was sent again is taken once.
        byte[] answer = [.. parts.DistinctBy(part => part.Body[0]).SelectMany(part => part.Body[2..])];
        // The undamaged answer must be readable first, or the refusals below would prove nothing.
        Assert.Equal(6, JoinAnswer.Read(answer, false).initialData.players.Count);

        for (var i = 0; i < 1500; i++)
        {
            // An answer may be read in spite of the damage, but if it is refused, then with
            // InvalidDataException. An index or overflow error from within the reader fails the
            // test.
            if (Record.Exception(() => JoinAnswer.Read(noise.Spoil(answer), i % 2 == 0)) is { } failure)
                Assert.True(failure is InvalidDataException, $"{failure}");
        }
    }

    /// <summary>
    /// The server's account as text, so that two states can be compared as a whole.
    /// </summary>
    private static string Stored(Playtest game) => JsonSerializer.Serialize(game.Account);

    /// <summary>
    /// Rebuilds the Socket.IO text of each event, such as 42["SendPing",{"i":0}]. An event without
    /// payload has an Undefined element, on which GetRawText would throw. Repeats are dropped so
    /// that frequent events do not crowd out the rare ones.
    /// </summary>
    private static List<string> FramesOf(List<WireEvent> events) =>
    [
        .. events.Select(each => each.Payload.ValueKind == JsonValueKind.Undefined
            ? $"42[\"{each.Name}\"]"
            : $"42[\"{each.Name}\",{each.Payload.GetRawText()}]").Distinct(),
    ];

    private static List<(FrameType Type, byte[] Body)> Split(byte[] datagram)
    {
        // Each datagram gets a fresh splitter, so no torn end is carried over from the one before.
        // The bodies are copied because the list outlives the callback.
        List<(FrameType, byte[])> frames = [];
        new FrameSplitter((type, body) => frames.Add((type, body.ToArray()))).Feed(datagram);
        return frames;
    }

    /// <summary>
    /// The reverse of Split for one frame: EndFrame needs the start that BeginFrame gave in order
    /// to complete it.
    /// </summary>
    private static byte[] Framed(FrameType type, byte[] body)
    {
        var wire = new Wire();
        var start = wire.BeginFrame(type);
        wire.Write(body);
        wire.EndFrame(start);
        return wire.Written.ToArray();
    }

    /// <summary>In the lobby, with all of start-up and the requests that change an account on record.</summary>
    private Playtest AfterShopping()
    {
        var game = Playtest.LoggingIn(
            player => player.Chests.Add(ChestType.BigBox), new Setup { StartAs = StartAs.Veteran });
        // Subscribed before the lobby is reached, so that the channel of the login is caught.
        // After a reconnection the field holds the newest one.
        game.Wires.Network.ChannelOpened += opened => channel = opened;
        game.WaitForLobby();

        // The requests are called directly and not through the pages, which puts many kinds on
        // record quickly. The wait at the end lets their answers arrive.
        var connection = SocketIOController.Instance;
        connection.OpenBattleRewardsChest("chest-1");
        connection.PutInQueueBattleRewardChest("chest-1");
        connection.ClaimBattleRewardsChest("chest-1", true);
        connection.UpgradeHero(1, 12, true);
        connection.UpgradeHeroItem(1, "MainWeapon", 2, true);
        connection.ChangeHero(2, 1, isInTeam: false);
        connection.Rename("Deniz");
        connection.SetAvatar(2);
        connection.SetBanner(2);
        connection.ChangeEmojiAndSprayDeck(2, 0, "Emoji");
        connection.SetPhoneNumber("09121234567", "");
        connection.SaveJoystickConfig(Data.Instance.SCostumeInput.JoystickDefaultConfig);
        connection.PurchaseBattlePass(isDeluxe: false, MarketplaceType.InGame);
        connection.SkipBattlePassTier(1);
        connection.ClaimTrophyRoadReward(20);
        connection.GetPlayerMatchData(game.Account.PublicId);
        return game.Wait(1);
    }

    private Playtest AfterFighting(GameMode mode)
    {
        var game = Playtest.LoggingIn(setup: new Setup { StartAs = StartAs.Veteran });
        // Both recorders are attached before the battle starts, since the join and its answer are
        // among the first datagrams.
        game.Wires.Network.DatagramsOpened += opened => (socket = opened).Sent += fromClient.Add;
        game.Server.SendDatagram += (receiver, datagram) =>
        {
            address = receiver;
            fromServer.Add(datagram);
        };
        game.Arrange(new Fight(mode) { BotsPlay = true }).WaitForBattle().WaitForOpening();
        // Walking, shooting, the ultimate and the key give the recording different kinds of input
        // and answer to spoil.
        return game.Walk(1, 0, seconds: 3).Fire(2, 1).ChargeUltimate().Press(Key.F).Wait(4);
    }
}
