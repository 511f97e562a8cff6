namespace Roriv.Server.Bots;

/// <summary>Where the mode wants a bot.</summary>
/// <param name="IsUrgent">It goes there even under fire; otherwise it first fights whoever is near.</param>
public readonly record struct Errand(Vector2 Place, bool IsUrgent = false)
{
    public bool HoldsFire { get; init; }

    /// <summary>Where to kick the ball now.</summary>
    public Vector2? Kick { get; init; }
}

/// <summary>How bots play each mode's objective. Without an errand they simply look for a fight.</summary>
public static class Errands
{
    /// <summary>The sparring partner of a try-out leaves the player alone until he comes this near its corner.</summary>
    private const float SparringDistance = 7;

    public static Errand? For(HeroFighter hero) => hero.World.Referee switch
    {
        FuseReferee fuses => ForFuses(hero, fuses),
        FlagReferee flags => ForFlags(hero, flags),
        FootballReferee football => ForFootball(hero, football),
        TryReferee when hero.World.NearestHero(hero.Home, SparringDistance, other => other != hero) is null =>
            new Errand(hero.Home, IsUrgent: true) { HoldsFire = true },
        _ => null,
    };

    /// <summary>Whether a fighter holds something that makes him the one to stop.</summary>
    public static bool IsCarrier(Fighter fighter) => fighter is HeroFighter hero && hero.World.Referee switch
    {
        FuseReferee fuses => fuses.ScoreOf(hero) >= 4,
        FlagReferee flags => flags.Carries(hero),
        FootballReferee football => football.Carrier == hero,
        _ => false,
    };

    private static Errand? ForFuses(HeroFighter hero, FuseReferee referee)
    {
        if (referee.Counting == hero.Team && referee.ScoreOf(hero) >= 3)
            return new Errand(hero.Home, IsUrgent: true);

        var lying = referee.OnGround.OrderBy(place => Vector2.Distance(place, hero.Centre)).ToList();
        if (lying.Count > 0 && IsNearestOfTeam(hero, lying[0]))
            return new Errand(lying[0], IsUrgent: hero.HealthShare > 0.4f);

        // While the enemy counts down there is nothing to do but hunt them.
        return referee.Counting == 1 - hero.Team ? null : new Errand(Beside(referee.TowerPlace, hero));
    }

    private static Errand? ForFlags(HeroFighter hero, FlagReferee referee)
    {
        var (own, enemy) = (referee.Bases[hero.Team], referee.Bases[1 - hero.Team]);
        if (enemy.Thief == hero)
            return new Errand(own.DropArea, IsUrgent: true);
        if (own.Thief is { } thief)
            return Chase(hero, thief);
        if (enemy.Thief is { } mate)
            return new Errand(Beside(mate.Centre, hero));

        var isOpen = enemy.Tower.value != 0 && hero.HealthShare > 0.5f && IsNearestOfTeam(hero, enemy.Stand);
        return new Errand(
            enemy.Stand, IsUrgent: isOpen && (Vector2.Distance(hero.Centre, enemy.Stand) < 8 || HasUpperHand(hero)));
    }

    private static Errand? ForFootball(HeroFighter hero, FootballReferee referee)
    {
        var goal = referee.GoalOf(1 - hero.Team);
        var ownGoal = referee.GoalOf(hero.Team);
        var keepsGoal = referee.Carrier?.Team != hero.Team && IsNearestOfTeam(hero, ownGoal)
            && !IsNearestOfTeam(hero, referee.Ball);
        return referee.Carrier switch
        {
            _ when keepsGoal => new Errand(Vector2.Lerp(ownGoal, referee.Ball, 0.4f), IsUrgent: true),

            // The ball may lie closer to a wall than a hero can stand.
            null => new Errand(hero.World.Terrain.NearestFree(referee.Ball), IsUrgent: IsNearestOfTeam(hero, referee.Ball)),
            var carrier when carrier == hero => new Errand(goal, IsUrgent: true) { HoldsFire = true, Kick = KickFor(hero, goal) },
            var carrier when carrier.Team == hero.Team => new Errand(Beside(Vector2.Lerp(carrier.Centre, goal, 0.4f), hero)),
            var carrier => Chase(hero, carrier),
        };
    }

    /// <summary>A shot when the goal is open, and under fire a pass to a teammate who is further on.</summary>
    private static Vector2? KickFor(HeroFighter hero, Vector2 goal)
    {
        var range = (hero.IsUltimateReady ? BallFlight.PowerKickRange : BallFlight.KickRange) - 1;
        if (Vector2.Distance(hero.Centre, goal) < range && IsOpen(goal))
            return goal;

        if (hero.SinceHurt > 0.5f)
            return null;

        return hero.World.NearestHero(hero.Centre, BallFlight.KickRange, mate => mate.Team == hero.Team
            && Vector2.Distance(mate.Centre, goal) < Vector2.Distance(hero.Centre, goal) - 2 && IsOpen(mate.Centre))?.Centre;

        bool IsOpen(Vector2 place) => hero.World.Terrain.IsClear(RaycastType.ball, hero.Centre, place, BallFlight.Radius);
    }

    /// <summary>Everyone is shown where the flag and the ball are, so their carrier can be chased even through bushes.</summary>
    private static Errand Chase(HeroFighter hero, HeroFighter carrier) =>
        new(carrier.Centre, IsUrgent: hero.DistanceTo(carrier) > hero.Gun.Weapon.Range * 0.7f);

    private static bool HasUpperHand(HeroFighter hero) =>
        hero.World.Heroes.Sum(other => !other.IsAlive ? 0 : other.Team == hero.Team ? 1 : -1) > 0;

    private static bool IsNearestOfTeam(HeroFighter hero, Vector2 place) =>
        hero.World.NearestHero(place, float.PositiveInfinity, mate => mate.Team == hero.Team) == hero;

    /// <summary>Spreads a team out around a place.</summary>
    private static Vector2 Beside(Vector2 place, HeroFighter hero) =>
        place + new Vector2(hero.Team == 0 ? -1.5f : 1.5f, (hero.TeamIndex - 1) * 2.5f);
}
