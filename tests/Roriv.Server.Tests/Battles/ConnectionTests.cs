namespace Roriv.Server.Tests.Battles;

public class ConnectionTests
{
    private const string Map = "killpoint-rose-walk";

    private readonly BattleRig rig = new();

    [Fact]
    public void TheClockWaitsForEveryPersonButNotForEver()
    {
        rig.Start(GameMode.KillPoint, [1, 16, 6], people: 2, Map);
        var first = rig.Connect(BattleRig.KeyOf(1));
        rig.Run(14);
        Assert.Equal(0, first.Status.gameTime);

        first.Sticks.velocity = Vector2.UnitX;
        rig.Run(6.5f);
        Assert.Equal(5.5f, first.Status.gameTime, 0.1f);
        Assert.All(rig.World.Heroes, hero => Assert.Equal(hero.Home, hero.Centre));

        var data = first.Answer!.initialData;
        Assert.Equal<byte>([1, 2, 3, 4, 5, 6], data.players.Keys);
        Assert.Equal((0.098f, 156), (data.interpolationInterval, data.modeTime));
        Assert.Equal([12, 23, 24], data.bullets.Where(kind => kind.ownerId == 2).Select(kind => kind.bulletId).Order());
        Assert.Equal((116, 102), (data.transformHeroes[0].heroId, data.playerPet[0].petId));
    }

    [Fact]
    public void OnlyASeatsOwnKeyJoinsAndOnlyItsEndpointPlays()
    {
        var owner = rig.Stage(GameMode.KillPoint, Map, 1);
        rig.Battle.AddViewer(new SeatKey("watcher", "pass"));
        var guesser = rig.Connect(new SeatKey("player1", "secret2"));
        var viewerAsPlayer = rig.Connect(new SeatKey("watcher", "pass"));
        var viewer = rig.Connect(new SeatKey("watcher", "pass"), asViewer: true);
        rig.Run(1.5f);
        foreach (var stranger in new[] { guesser, viewer })
            stranger.Send(new InputDatagram { tick = 30000, velocity = Vector2.UnitX, pressedButton = PressedButton.Fire });
        guesser.Send(ClientDatagrams.Ping);
        owner.Send(ClientDatagrams.Ping);
        rig.Run(0.5f);

        Assert.Empty(guesser.FrameTypes.Concat(viewerAsPlayer.FrameTypes));
        Assert.Contains(FrameType.Pong, owner.FrameTypes);
        Assert.Equal(owner.Status.gameTime, viewer.Status.gameTime);
        Assert.Equal(rig[1].Home, rig[1].Centre);
        Assert.Empty(owner.Events);

        owner.Press(PressedButton.Emoji1);
        rig.Run(0.1f);
        Assert.IsType<PlayerSendEmojiEvent>(Assert.Single(viewer.Events));
    }

    [Fact]
    public void MalformedDatagramsChangeNothing()
    {
        var client = rig.Stage(GameMode.KillPoint, Map, 1);
        var random = new Random(3);
        var valid = ClientDatagrams.Input(new Wire(), new InputDatagram { tick = 900, velocity = Vector2.UnitX }).ToArray();
        for (var length = 0; length < valid.Length; length++)
            client.Send(valid.AsSpan(0, length));
        client.Send([.. valid[..^1], 3]);
        client.Send(new InputDatagram { tick = 900, velocity = new Vector2(float.NaN, 1) });
        client.Send(ClientDatagrams.Acknowledge(new Wire(), uint.MaxValue));
        for (byte type = 0; type < 6; type++)
            client.Send([type, 9, 0, .. random.GetItems<byte>([0, 44, 48, 255], 9)]);
        client.Press(PressedButton.Emoji1);
        rig.Run(0.2f);

        Assert.Equal(rig[1].Home, rig[1].Centre);
        Assert.IsType<PlayerSendEmojiEvent>(Assert.Single(client.Events));
    }

    [Fact]
    public void ALossyLineDeliversEveryEventOnceAndThenTheResult()
    {
        rig.Loss = 0.2;
        rig.Start(GameMode.KillPoint, [1, 2, 9, 3, 7, 18], people: 1).KicksIdlers = false;
        var client = rig.Connect(BattleRig.KeyOf(1));
        rig.RunUntil(() => client.Result is not null, within: 220);

        Assert.Equal(
            Enumerable.Range(1, rig.World.Events.Entries.Count),
            client.Events.Select(happened => (int)happened.eventId));
        Assert.Equal(
            client.Events.Count(happened => happened.eventType == StatusEventType.Event_Bullet_Spawn),
            client.Events.Count(happened => happened.eventType == StatusEventType.Event_Bullet_Delete));
        Assert.True(client.Status.gameEndState);
        Assert.InRange(client.FrameTypes.IndexOf(FrameType.WaitForResult), 0, client.FrameTypes.IndexOf(FrameType.Result));
        Assert.Equal([123u, 800u, 800u], client.Result!.teams[0].players.Select(player => player.rewards.TrophyNew));
        Assert.Equal([1, 2], client.Result.teams.Select(team => (int)team.players[0].place).Order());
        Assert.Single(rig.Settled);
        Assert.Null(rig.Host.RunningBattleOf("player1"));
    }

    [Fact]
    public void ABotStandsInForASilentPlayerUntilHeRejoins()
    {
        var first = rig.Stage(GameMode.KillPoint, Map, 1);
        rig.Battle.BotsPlay = first.IsSilent = true;
        rig.Run(7);
        Assert.True(Vector2.Distance(rig[1].Home, rig[1].Centre) > 3);

        var second = rig.Connect(BattleRig.KeyOf(1));
        rig.Run(0.5f);
        rig.Battle.BotsPlay = false;
        Assert.Equal(first.Sticks.tick, second.Answer!.initialData.players[1].playerTick);
        Assert.Equal(second.Sticks.tick, second.Status.playerTick, 1.0);
        Assert.Equal(0, Vector2.Distance(rig[1].Motion.Corner, second.Moves.Last(record => record.pid == 1).position), 0.01);
    }

    [Fact]
    public void WhoJoinsAnewIsToldOfTheBulletsThatAreStillThere()
    {
        var first = rig.Stage(GameMode.KillPoint, Map, 4, 1);
        rig[1].Charge = 1;
        rig.Run(0.5f);
        first.Press(PressedButton.Rage, Vector2.UnitY);
        rig.RunUntil(() => rig.World.Projectiles.Exists(bullet => bullet is Trap));
        first.Press(PressedButton.Fire, Vector2.UnitY);
        rig.Run(3);

        var second = rig.Connect(BattleRig.KeyOf(1));
        rig.Run(0.5f);
        Assert.Equal(
            rig.World.Projectiles.ConvertAll(trap => trap.Id),
            second.Events.OfType<BulletSpawnEvent>().Select(shot => shot.battleBullet.uniqueID));
    }

    [Fact]
    public void AnIdlerIsWarnedAndThenKicked()
    {
        var client = rig.Stage(GameMode.KillPoint, Map, 1);
        rig.RunUntil(() => client.Status.players[1].isAFK);
        rig.RunUntil(() => client.Restart == RestartReason.AFK);
        Assert.Null(rig.Host.RunningBattleOf("player1"));

        rig.World.Referee.End(winner: 0);
        rig.Run(0.1f);
        Assert.Equal([2, 1, 1, 2, 2, 2], rig.Settled[0].Seats.Select(rig.Settled[0].PlaceOf));
    }

    [Fact]
    public void WhoStaysMovesUpPastTheDesertersAndHisResultFitsADatagram()
    {
        rig.Start(GameMode.Hunt, [1], people: 6).BotsPlay = false;
        var client = rig.Connect(BattleRig.KeyOf(2));
        rig.RunUntil(() => client.Snapshots.Count > 0 && !rig.World.IsFrozen);

        rig.World.Referee.End(winner: 0);
        rig.RunUntil(() => client.Result is not null);

        Assert.Equal([6, 1, 6, 6, 6, 6], client.Result!.resultPlayers.Select(player => (int)player.place));
        Assert.Equal(2, client.Result.mvpPid);
        Assert.Equal([2], client.Result.teams.SelectMany(team => team.players)
            .Where(player => player.rewards.Tournament is not null).Select(player => (int)player.pid));
    }

    [Theory]
    [InlineData(4, 14, 0.2f, true)]
    [InlineData(1, 30, 14, false)]
    public void WhoLeavesHisBattleToABotNowAndThenIsNotPaidButWhoCrashesAndPlaysItsEndIs(
        int times, float away, float back, bool hasDeserted)
    {
        var client = rig.Stage(GameMode.KillPoint, Map, 1);
        for (var i = 0; i < times; i++)
        {
            client.IsSilent = true;
            rig.Run(away);
            client.IsSilent = false;
            rig.Run(back);
        }

        rig.World.Referee.End(winner: 0);
        rig.Run(0.1f);
        Assert.Equal(hasDeserted, rig.Settled[0].Seats[0].Deserted);
    }

    [Fact]
    public void WhoComesOnlyForTheEndOfHisBattleIsNotPaid()
    {
        rig.Start(GameMode.KillPoint, [1], people: 1, Map);
        rig.Run(45);
        rig.Connect(BattleRig.KeyOf(1));
        rig.Run(5);

        rig.World.Referee.End(winner: 0);
        rig.Run(0.1f);
        Assert.True(rig.Settled[0].Seats[0].Deserted);
    }

    [Fact]
    public void ATryOutHasDummiesAndEndsWithoutAResult()
    {
        var client = rig.Stage(GameMode.Try, "try-yard", 1);
        Assert.Equal(3, client.Answer!.initialData.pets.Count);
        rig.World.Fighters[^1].Wound(99_999, rig[1]);
        rig.RunUntil(() => client.Events.OfType<PetSpawnEvent>().Any());

        client.Press(PressedButton.ExitTryMode);
        rig.Run(5);
        Assert.Contains(FrameType.EndTutorialBattle, client.FrameTypes);
        Assert.Null(client.Result);
        Assert.Empty(rig.Settled);
    }
}
