using static Roriv.Rules.Events.StatusEventType;

namespace Roriv.Server.Tests.Battles;

public class ModeTests
{
    private readonly BattleRig rig = new();

    private void Fell(int victim, int killer) => rig[victim].Wound(99_999, rig[killer]);

    private static IEnumerable<StatusEventType> LifeOf(ScriptedClient client, int pid) =>
        client.Events.OfType<PlayerEvent>().Where(happened => happened.pid == pid).Select(happened => happened.eventType);

    private static int[] Score(ScriptedClient client) => [.. client.Status.points!.Select(team => team.point)];

    [Fact]
    public void A_downed_teammate_is_revived_or_costs_a_point()
    {
        var client = rig.Stage(GameMode.KillPoint, "killpoint-rose-walk", 1);
        Fell(2, 4);
        Fell(3, 4);
        rig[1].Motion.PlaceAt(rig[2].Centre + Vector2.UnitX);
        rig.Run(0.2f);
        Assert.Equal((true, 2), (client.Status.players[1].canRevive, client.Snapshots[^1].deaths.Count));

        client.Sticks.isRevive = true;
        rig.RunUntil(() => client.Status.players[1].revivingId == 2, within: 0.2f);
        rig.Run(10);
        Assert.Equal([Event_Player_Capsule, Event_Player_Alive], LifeOf(client, 2));
        Assert.Equal([Event_Player_Capsule, Event_Player_Dead, Event_Player_Respawning, Event_Player_Alive], LifeOf(client, 3));
        Assert.Equal([0, 1], Score(client));
        Assert.Single(client.Snapshots.SelectMany(frame => frame.revives).Distinct());
    }

    [Fact]
    public void Two_kills_at_once_score_no_more_than_the_win()
    {
        rig.Start(GameMode.Hunt, [1]).BotsPlay = false;
        rig.World.Referee.Points[0] = 7;
        Fell(2, 1);
        Fell(3, 1);
        rig.Jump(0.1);
        Assert.Equal((8, 1), (rig.Settled[0].Seats[0].TeamPoints, rig.Settled[0].Seats[0].Place));
    }

    [Fact]
    public void A_tie_goes_to_overtime_where_the_first_lead_wins()
    {
        rig.Start(GameMode.Hunt, [1]).BotsPlay = false;
        rig.Jump(rig.World.Referee.ModeTime + 10);
        Assert.False(rig.Battle.IsOver);
        Fell(2, 5);
        rig.Jump(0.1);
        Assert.Equal([2, 6, 3, 4, 1, 5], rig.Settled[0].Seats.Select(seat => seat.Place));
        Assert.Equal(5, rig.Settled[0].MvpPid);

        rig.Start(GameMode.KillPoint, [1]).BotsPlay = false;
        rig.Jump(200);
        Assert.All(rig.Settled[1].Seats, seat => Assert.Equal(0, seat.Place));
    }

    [Fact]
    public void A_hunter_is_told_the_place_that_the_result_would_give_him()
    {
        var client = rig.Stage(GameMode.Hunt, "hunt-orchard", 1);
        Assert.All(client.Status.points!, team => Assert.Equal(6, team.rank));

        Fell(2, 1);
        Fell(3, 4);
        rig.Run(0.2f);

        Assert.Equal([1, 5, 6, 2, 3, 4], client.Status.points!.Select(team => (int)team.rank));
        Assert.Equal(rig.World.Heroes.Select(rig.World.Referee.PlaceOf), client.Status.points!.Select(team => (int)team.rank));
    }

    [Fact]
    public void Fuses_start_a_countdown_that_a_fall_cancels()
    {
        var client = rig.Stage(GameMode.Fuse, "fuse-fountain", 1);
        var referee = (FuseReferee)rig.World.Referee;
        foreach (var fuse in referee.Fuses.TakeLast(10))
            fuse.Carrier = rig[2];
        rig.Run(1.5f);
        Assert.Equal(
            (true, 14, 25),
            (client.Snapshots[^1].countdownStarted, client.Snapshots[^1].countdownValue, client.Snapshots[^1].fuses.Count));

        Fell(2, 4);
        rig.Run(0.1f);
        Assert.Equal((false, 0), (client.Snapshots[^1].countdownStarted, client.Snapshots[^1].countdownValue));
        foreach (var place in referee.OnGround.ToList())
        {
            rig[4].Motion.PlaceAt(place);
            rig.Run(0.6f);
        }

        rig.RunUntil(() => rig.Battle.IsOver, within: 15);
        Assert.Equal(1, referee.Winner);
    }

    [Fact]
    public void A_flag_is_carried_home_or_goes_back()
    {
        var client = rig.Stage(GameMode.CaptureTheFlag, "flag-twin-ponds", 1);
        var bases = ((FlagReferee)rig.World.Referee).Bases;
        rig[1].Motion.PlaceAt(bases[1].Stand);
        rig[4].Motion.PlaceAt(bases[0].Stand);
        rig.Run(5);
        Assert.InRange(client.Status.players[1].score, 180, 200);
        Assert.All(client.Status.towers.Where(tower => tower.towerType == TowerType.Flag), tower => Assert.Equal(0, tower.value));

        Fell(4, 1);
        rig[1].Motion.PlaceAt(bases[0].DropArea);
        rig.Run(3);
        Assert.Equal([1, 0], Score(client));
        Assert.Equal(
            (0, 1),
            (client.Status.players[1].score, client.Status.towers.Single(tower => tower.id == bases[0].Tower.id).value));
    }

    [Fact]
    public void A_kick_scores_and_everyone_lines_up_again()
    {
        var client = rig.Stage(GameMode.Football, "football-meadow", 1);
        var referee = (FootballReferee)rig.World.Referee;
        rig[1].Motion.PlaceAt(referee.Ball);
        rig.RunUntil(() => client.Snapshots[^1].balls[0].ownerPid == 1);
        rig[1].Motion.PlaceAt(referee.GoalOf(1) - new Vector2(2, 1.5f));
        client.Press(PressedButton.Fire, Vector2.UnitX);
        rig.RunUntil(() => client.Snapshots[^1] is { countdownStarted: true, countdownValue: 1 });

        Assert.Equal([1, 0], Score(client));
        Assert.Single(client.Events.OfType<FootballGoalScoreEvent>());
        Assert.Empty(client.Events.OfType<BulletSpawnEvent>());
        Assert.Equal((rig[1].Home, true, rig.World.Map.Centre), (rig[1].Centre, rig[1].IsAlive, referee.Ball));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Neither_a_shot_that_waits_for_the_gun_nor_a_held_trigger_kicks_the_ball_that_comes_meanwhile(bool isHeld)
    {
        var client = rig.Stage(GameMode.Football, "football-meadow", 1);
        var referee = (FootballReferee)rig.World.Referee;
        while (!rig[1].Gun.IsReloading)
            rig[1].Gun.Spend();
        rig.Run(0.8f);

        client.Press(PressedButton.Fire, Vector2.UnitX);
        client.Sticks.pressedButton = isHeld ? PressedButton.Fire : PressedButton.None;
        rig.Run(0.05f);
        rig[1].Motion.PlaceAt(referee.Ball);
        rig.Run(0.5f);

        Assert.Equal(rig[1], referee.Carrier);
    }

    [Fact]
    public void The_last_team_standing_wins_and_nobody_respawns()
    {
        rig.Start(GameMode.OutLast, [1]).BotsPlay = false;
        rig.Jump(7);
        Fell(4, 1);
        Fell(5, 1);
        rig.Jump(40);
        Assert.Equal((PlayerStatusType.Dead, false), (rig[4].State, rig.Battle.IsOver));
        Fell(6, 1);
        rig.Jump(0.1);
        Assert.Equal([1, 1, 1, 2, 2, 2], rig.Settled[0].Seats.Select(seat => seat.Place));
    }

    [Fact]
    public void Health_drops_are_left_for_the_wounded()
    {
        var client = rig.Stage(GameMode.KillPoint, "killpoint-rose-walk", 1);
        rig[1].Motion.PlaceAt(rig.World.Map.Places('H')[0]);
        rig.Run(16);
        Assert.Empty(client.Events.OfType<BoostItemGrabEvent>());
        rig[1].Wound(3000, rig[4]);
        rig.Run(0.1f);
        Assert.Equal("Health_0", Assert.Single(client.Events.OfType<BoostItemGrabEvent>()).id);
        Assert.Equal(rig[1].MaxHealth - rig[1].Health, client.Status.players[1].damage);
    }
}
