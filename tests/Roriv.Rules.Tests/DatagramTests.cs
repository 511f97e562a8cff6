using static Roriv.Rules.Tests.Bytes;

namespace Roriv.Rules.Tests;

public class DatagramTests
{
    private readonly Wire wire = new();

    [Fact]
    public void Join_requests_are_counted_text()
    {
        Assert.Equal(Of(1, U16(8), "p42,g7,2"u8.ToArray()), ClientDatagrams.Join(wire, new("p42", "g7", 2)));
        Assert.Equal(Of(4, U16(10), "p42,g7,2,5"u8.ToArray()), ClientDatagrams.Join(wire, new("p42", "g7", 2, 5)));
        Assert.Equal(Of(3, U16(4), 77u), ClientDatagrams.Acknowledge(wire, 77));
        Assert.Equal(new JoinRequest("p42", "g7", 2, 5), JoinRequest.Parse("p42,g7,2,5"u8, asViewer: true));
        Assert.Null(JoinRequest.Parse("p42,g7,-1"u8, asViewer: false));
    }

    [Fact]
    public void An_input_is_mirrored_and_its_magnitudes_are_clamped()
    {
        var input = new InputDatagram
        {
            velocity = new(1, 2), aimDirection = new(-0.5f, 0.5f), pressedButton = PressedButton.Fire, isRevive = true,
            tick = 300, magnitude = 0.5f, holdStep = 2,
            pets =
            {
                new PetInput { pid = 20, velocity = new(3, 4), aimDirection = new(1, 1), magnitude = 1.7f, firePressed = true },
                new PetInput { pid = 21, velocity = new(3, 4), aimDirection = new(1, 1), magnitude = -0.2f },
            },
        };
        wire.Mirror = Mirrored30;
        Assert.Equal(
            Of(2, U16(60), -1f, 2f, 0.5f, 0.5f, 0x81, U16(300), 127, 2, 2,
                20, -3f, 4f, -1f, 1f, 255, 1, 21, -3f, 4f, -1f, 1f, 0, 0),
            ClientDatagrams.Input(wire, input));
    }

    [Theory]
    [InlineData("0200 02AA 0100 09", "02AA 09", 0)]
    [InlineData("0400 02AA | BBCC 0100 04", "02AABBCC 04", 0)]
    [InlineData("0100 04 1200 0102030405060708", "04", 0)]
    [InlineData("0100 04 0500 02AA | BBCCDD", "04 02AABBCCDD", 0)]
    [InlineData("0100 04 0500", "04", 0)]
    [InlineData("0100 04 05", "04", 1)]
    [InlineData("05", "", 0)]
    [InlineData("0100 04 0100 FF 0100 05", "04", 0)]
    public void The_splitter_carries_over_only_what_can_still_become_a_frame(string datagrams, string frames, int kept)
    {
        List<string> seen = [];
        var splitter = new FrameSplitter((type, body) =>
            seen.Add((int)type == 0xFF ? throw new InvalidDataException() : $"{(int)type:X2}{Convert.ToHexString(body.Span)}"));
        foreach (var datagram in datagrams.Split('|'))
            splitter.Feed(Of(datagram));
        Assert.Equal((frames, kept), (string.Join(' ', seen), splitter.remainData.Length));
    }

    [Fact]
    public void A_movement_record_is_fourteen_bytes()
    {
        List<MovementEvent> records = [];
        var bytes = Of(1, 3, 0x08, U16(1020), U16(510), U16(32768 + 1310), U16(32768 - 655), U16(32768), U16(9));
        new Wire(bytes) { Mirror = Mirrored30 }.List(records);

        var record = Assert.Single(records);
        Assert.Equal(
            (3, false, true, 0.05f, 9),
            (record.pid, record.isForceMove, record.hasDestroy, record.velocityLifeTime, record.movementId));
        Near(new(25.09999f, 2), record.position);
        Near(new(-2, -1), record.velocity);
        Assert.Throws<InvalidDataException>(() => new Wire(bytes[..^1]).List(records));
    }

    [Fact]
    public void A_result_carries_quests_and_a_tournament()
    {
        var bytes = Of(
            2, 1, 7, 1,
            2, 0, 1, 100u, 112u, 1u, 2u, 3u, 4u, 20u, 1, 10u, 2u, 3u, 5u, 6u, 50u, 4u, uint.MaxValue, 1,
            1, 9, 2, 2, "ic"u8.ToArray(), 1, "t"u8.ToArray(), 60u, U16(2), "é"u8.ToArray(),
            1, 2, U16(5), U16(3), 1, 10);
        var result = new Wire(bytes).Transfer(new ResultFrame());

        var player = Assert.Single(Assert.Single(result.teams).players);
        Assert.Equal(
            (2, 7, 2, 1, GameMode.Football),
            (result.mvpPid, result.teams[0].teamid, player.pid, player.place, result.mode));
        var expected = new PlayerRewards
        {
            TrophyPrevious = 100, TrophyNew = 112, ArenaPrevious = 1, ArenaNew = 2,
            HighestArenaPrevious = 3, MvpTrophy = 4, PassTokens = 20,
            Quests = player.rewards.Quests, Chest = -1, HasCalendarEventBox = true, Tournament = new(9, 2, "ic", "t", 60, "é"),
        };
        Assert.Equal(expected, player.rewards);
        Assert.Equal([new QuestProgress(10, 2, 3, GameMode.Hunt, 6, 50, 4)], player.rewards.Quests);
        Assert.Equal((5, 3), (result.resultPlayers[0].killCount, result.resultPlayers[0].deathCount));
        Assert.Equal(bytes, Wire.ToBytes(result));
    }
}
