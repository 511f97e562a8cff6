using Roriv.Server.Bots;

namespace Roriv.Server.Tests.Battles;

public class BotBattleTests
{
    private static readonly BattleContent Content = new BattleRig().Host.Content;

    public static TheoryData<string> Maps =>
        [.. Content.Maps.Where(map => !ModeRules.Of(map.Mode).IsPractice).Select(map => map.Name)];

    [Theory]
    [MemberData(nameof(Maps))]
    public void BotsPlayEveryMapToAResult(string name)
    {
        var map = Content.Maps.Single(map => map.Name == name);
        var rig = new BattleRig();
        var (kills, points) = (new int[ModeRules.Of(map.Mode).Teams], 0);
        for (var round = 0; round < 3; round++)
        {
            var battle = rig.Start(map.Mode, [.. BattleRig.HeroIds.Skip(4 * round).Concat(BattleRig.HeroIds)], map: name);
            var navigator = new Navigator(rig.World.Terrain);
            Assert.All(
                "SHBFDPG".SelectMany(mark => map.Places(mark)),
                place => Assert.True(navigator.Connects(rig[1].Home, place)));
            var lastBusy = new Loitering[rig.World.Heroes.Count];
            while (!battle.IsOver)
            {
                rig.Jump(0.1);
                rig.World.Heroes.ForEach(hero => AssertNotStuck(hero, ref lastBusy[hero.Pid - 1]));
                Assert.All(rig.World.Fighters, fighter => Assert.True(rig.World.Terrain.Fits(fighter.Motion.Destination)));
            }

            Assert.InRange(rig.World.Time, 15, 500);
            points += rig.World.Referee.Points.Sum();
            foreach (var seat in battle.Outcome!.Seats)
                kills[seat.Seat.Team] += seat.Kills;
        }

        Assert.Equal(3, rig.Settled.Count);
        Assert.DoesNotContain(0, kills);
        Assert.True(points >= 3, $"Only {points} points were scored.");
    }

    [Theory]
    [InlineData(0, 1200)]
    [InlineData(1200, 5000)]
    public void BotsPlayBetterAllAlongTheTrophyRoad(int weaker, int stronger)
    {
        var rig = new BattleRig();
        for (var round = 0; round < 15; round++)
        {
            var seats = Enumerable.Range(0, 6)
                .Select(i => new Seat("", i / 3, BattleRig.HeroIds[(round + i % 3) % 13]) { Trophies = i < 3 ? weaker : stronger });
            rig.Host.Start(new BattleSetup(GameMode.KillPoint, [.. seats]));
            rig.Jump(200);
        }

        Assert.InRange(rig.Settled.Count(outcome => outcome.Seats[^1].Won), 11, 15);
    }

    [Fact]
    public void AHurtBotRunsOffAndRestsUntilItHasHealed()
    {
        var rig = new BattleRig();
        rig.Stage(GameMode.KillPoint, "killpoint-rose-walk", 1);
        var (bot, enemy) = (new Bot(rig[4], new Navigator(rig.World.Terrain)), rig[1]);
        enemy.Motion.PlaceAt(new Vector2(12.5f, 9.5f));
        bot.Hero.Motion.PlaceAt(new Vector2(18.5f, 9.5f));
        bot.Hero.Wound(bot.Hero.Health - 100, enemy);

        Play(seconds: 3);
        var refuge = bot.Hero.Centre;
        Assert.InRange(bot.Hero.DistanceTo(enemy), 7.5, 20);
        for (var look = 0; look < 30; look++)
        {
            Play(seconds: 0.1f);
            Assert.Equal(refuge, bot.Hero.Centre);
        }

        var dealt = bot.Hero.Tally.Damage;
        Play(seconds: 8);
        Assert.True(bot.Hero.Tally.Damage > dealt, "It never came back.");

        void Play(float seconds)
        {
            for (var step = 0; step < seconds * World.StepsPerSecond; step++)
            {
                bot.Step();
                rig.Run(World.StepSeconds);
            }
        }
    }

    [Fact]
    public void ABotDoesNotRunToAndFroBetweenTwoWalls()
    {
        var rig = new BattleRig();
        rig.Stage(GameMode.KillPoint, "killpoint-rose-walk", 1);
        var (bot, enemy, turns, way) = (new Bot(rig[4], new Navigator(rig.World.Terrain)), rig[1], 0, Vector2.Zero);
        enemy.Motion.PlaceAt(new Vector2(19.5f, 9.5f));
        bot.Hero.Motion.PlaceAt(new Vector2(15.5f, 9.5f));

        for (var end = rig.World.Time + 6; rig.World.Time < end; enemy.Health = enemy.MaxHealth)
        {
            bot.Step();
            rig.Run(World.StepSeconds);
            turns += Vector2.Dot(bot.Hero.Motion.Velocity, way) < 0 ? 1 : 0;
            way = bot.Hero.Motion.Velocity == Vector2.Zero ? way : bot.Hero.Motion.Velocity;
        }

        Assert.InRange(turns, 0, 9);
    }

    [Fact]
    public void ABotTakesABallThatLiesCloserToAPostThanItCanStand()
    {
        var rig = new BattleRig();
        rig.Start(GameMode.Football, [1], map: "football-meadow").BotsPlay = false;
        rig.Jump(7);
        var (bot, referee) = (new Bot(rig[1], new Navigator(rig.World.Terrain)), (FootballReferee)rig.World.Referee);
        referee.Release(new Vector2(28.8f, 7.1f), Vector2.Zero);
        rig[1].Motion.PlaceAt(new Vector2(25, 7));

        for (var end = rig.World.Time + 3; referee.Carrier is null; rig.Jump(World.StepSeconds))
        {
            Assert.True(rig.World.Time < end, $"It stands at {rig[1].Centre}.");
            bot.Step();
        }
    }

    [Fact]
    public void ABotKicksTheBallAtAnOpenGoal()
    {
        var rig = new BattleRig();
        rig.Start(GameMode.Football, [1], map: "football-meadow").BotsPlay = false;
        rig.Jump(7);
        var (bot, referee) = (new Bot(rig[1], new Navigator(rig.World.Terrain)), (FootballReferee)rig.World.Referee);
        rig[1].Motion.PlaceAt(referee.GoalOf(1) - new Vector2(5, 0));
        referee.Release(rig[1].Centre, Vector2.Zero);
        rig.RunUntil(() => referee.Carrier == rig[1]);

        for (var end = rig.World.Time + 0.8f; referee.Carrier == rig[1]; rig.Jump(World.StepSeconds))
        {
            Assert.True(rig.World.Time < end, "It keeps the ball.");
            bot.Step();
        }
    }

    [Fact]
    public void ABotGetsIntoAGapThatIsOneCellWide()
    {
        var rig = new BattleRig();
        rig.Stage(GameMode.KillPoint, "killpoint-rose-walk", 1);
        var (terrain, walker, goal) = (rig.World.Terrain, rig[4], new Vector2(19.5f, 9.5f));
        terrain.Build(walker, BlockType.Hard, terrain.Under([new(19, 8), new(20, 8), new(19, 10), new(20, 10)]), seconds: 60);
        walker.Motion.PlaceAt(new Vector2(17.3f, 11.1f));

        var navigator = new Navigator(terrain);
        for (var step = 0; step < 20 && Vector2.Distance(walker.Motion.Destination, goal) > 0.4f; step++)
            walker.Motion.Walk(navigator.Steer(walker, goal));
        Assert.Equal(0, Vector2.Distance(walker.Motion.Destination, goal), 0.4);
    }

    [Fact]
    public void BotsDontTurnMoreOftenThanPeople()
    {
        var rig = new BattleRig();
        var battle = rig.Start(GameMode.Hunt, BattleRig.HeroIds);
        var headings = rig.World.Heroes.ConvertAll(hero => new List<Vector2> { hero.Motion.Heading });
        for (; !battle.IsOver; rig.Jump(0.1))
            rig.World.Heroes.ForEach(hero => headings[hero.Pid - 1].Add(hero.Motion.Heading));

        Assert.All(headings, ways =>
        {
            var turns = ways.Zip(ways.Skip(1), (before, after) => Vector2.Dot(before, after) < 0 ? 1 : 0).ToList();
            Assert.InRange(turns.Sum(), 10, 400);
            Assert.All(Enumerable.Range(0, turns.Count - 10), start => Assert.InRange(turns.GetRange(start, 10).Sum(), 0, 4));
        });
    }

    /// <summary>A bot may stand to heal, or at home through a fuse countdown; it may not tread on the spot.</summary>
    private static void AssertNotStuck(HeroFighter hero, ref Loitering since)
    {
        if (!hero.CanWalk || hero.Gun.SinceShot < 1 || Vector2.Distance(since.Place, hero.Centre) > 2)
            since = new(hero.Centre, hero.World.Time);
        since.Walked += hero.Motion.Velocity.Length() * 0.1f;
        Assert.True(hero.World.Time - since.Time < 16, $"A bot is stuck at {hero.Centre}.");
        Assert.True(since.Walked < 18, $"A bot dithers at {hero.Centre}.");
    }

    private record struct Loitering(Vector2 Place, float Time, float Walked = 0);
}
