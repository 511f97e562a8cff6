namespace Roriv.Server.Bots;

// Where a bot walks.
public sealed partial class Bot
{
    /// <summary>An enemy nearer than this is worth leaving an unhurried errand for.</summary>
    private const float EngageDistance = 9;

    /// <summary>A downed teammate is left alone while an enemy is this near, or half of it when it is already on its way.</summary>
    private const float RescueDistance = 4;

    /// <summary>It keeps on closing in for so long, or it would strafe out of its line to the enemy again at once.</summary>
    private const float ApproachSeconds = 0.45f;

    /// <summary>
    /// Once it has set out for an enemy or a drop, they may be so much further off. Without that it would waver on the spot
    /// where its reasons balance.
    /// </summary>
    private const float Persistence = 4;

    private const float ArrivalDistance = 0.4f;
    private const float DawdlePeriod = 2.5f;

    /// <summary>Nobody's thumb turns ten times a second: so long it keeps to its way after a turn, and stands after a stop.</summary>
    private const float TurnSeconds = 0.25f, StopSeconds = 0.35f;

    /// <summary>Not by its number, or one team would dawdle at the kick-off and the other after it.</summary>
    private readonly float dawdlesAt = hero.World.Random.NextSingle() * DawdlePeriod;

    private bool isDuelling;
    private bool isRescuing;
    private float approachesUntil;
    private DropStation? wantedDrop;
    private float strafeSide = 1;
    private float strafeUntil;
    private Vector2 roamTo = hero.World.Map.Centre;
    private (Vector2 Earlier, Vector2 Last) places;
    private int blockedSteps;
    private Vector2 course;
    private float side;
    private float steadyUntil;
    private (Vector2 Direction, float Until) detour;

    private Vector2 Here => hero.Motion.Destination;

    private Vector2 ChooseWay(Errand? errand)
    {
        JudgeHealth();
        var way = Dodge() ?? Plan(errand);

        // Beginners' opponents dawdle now and then, or they would run off with every objective.
        if ((World.Time + dawdlesAt) % DawdlePeriod < BySkill(0.7f, -0.8f) && errand is not null)
            way = Vector2.Zero;

        // Before a wall it may also slide to and fro, and be where it was two steps ago.
        var isBlocked = way != Vector2.Zero && hero.CanWalk && Vector2.Distance(Here, places.Earlier) < 0.1f;
        blockedSteps = isBlocked ? blockedSteps + 1 : 0;
        places = (places.Last, Here);
        if (blockedSteps >= 4)
            detour = (Vector2.UnitX.Turned(Between(0, 360)), World.Time + 0.4f);
        return Steady(World.Time < detour.Until ? detour.Direction : way);
    }

    /// <summary>Puts off a turn, a turn of the face or a start that comes too soon after the last.</summary>
    private Vector2 Steady(Vector2 way)
    {
        if (way == Vector2.Zero ? course == Vector2.Zero : Vector2.Dot(way, course) > 0 && way.X * side >= 0)
            return course = way;
        if (way != Vector2.Zero && World.Time < steadyUntil)
            return course;

        steadyUntil = World.Time + (way == Vector2.Zero ? StopSeconds : TurnSeconds);
        side = way.X == 0 ? side : MathF.Sign(way.X);
        return course = way;
    }

    private Vector2 Plan(Errand? errand)
    {
        var threat = target is null ? float.PositiveInfinity : hero.DistanceTo(target);
        if (errand is { IsUrgent: true } urgent)
            return WalkTo(urgent.Place);
        var patient = threat > RescueDistance * (isRescuing ? 0.5f : 1) ? DownedMate() : null;
        isRescuing = patient is not null;
        if (isRescuing)
            return Revive(patient!);
        if ((wantedDrop = WantedDrop(threat)) is not null)
            return WalkTo(wantedDrop.Place);
        if (isFleeing)
            return Retreat(threat);
        isDuelling = target is not null && (errand is null || threat < EngageDistance + (isDuelling ? Persistence : 0));
        if (isDuelling)
            return Duel(target!);
        if (errand is { } unhurried)
            return WalkTo(unhurried.Place);

        if (Vector2.Distance(Here, roamTo) < 1.5f || blockedSteps > 0 || WalkTo(roamTo) == Vector2.Zero)
            roamTo = World.Terrain.NearestFree(World.Map.Centre * new Vector2(Between(0.2f, 1.8f), Between(0.2f, 1.8f)));
        return WalkTo(roamTo);
    }

    private Vector2 WalkTo(Vector2 place) =>
        Vector2.Distance(Here, place) < ArrivalDistance ? Vector2.Zero : navigator.Steer(hero, place);

    /// <summary>Keeps the distance that suits its weapon, with one life the edge of its range, and circles.</summary>
    private Vector2 Duel(Fighter enemy)
    {
        var weapon = hero.Gun.Weapon;
        var share = (weapon.MaxAngle > 10 ? 0.5f : 0.7f) + (IsWary ? 0.2f : 0);
        var wanted = weapon.Range * share + (hero.Gun.IsReloading ? (IsWary ? 3 : 1.5f) : 0);
        var excess = hero.DistanceTo(enemy) - wanted;
        if (excess > 1.5f || !HasLineTo(hero, weapon, enemy) || IsOffScreenOf(enemy))
            approachesUntil = World.Time + ApproachSeconds;
        if (World.Time < approachesUntil)
            return WalkTo(enemy.Centre);

        var towards = Here.Towards(enemy.Centre);
        bool HasRoom(float cells) => navigator.IsWalkable(Here, Here + towards.Across() * strafeSide * cells);

        // With less than two cells to go back, it would run to and fro between two walls.
        if (World.Time >= strafeUntil || (!HasRoom(1) && HasRoom(-2)))
            (strafeSide, strafeUntil) = (-strafeSide, World.Time + Between(0.5f, 1.5f));

        // Beginners' opponents often stand still, which makes them fair targets. So does whoever has got to a wall.
        var rests = MathF.Abs(excess) < 1.5f && (strafeUntil - World.Time < BySkill(0.7f, -0.5f) || !HasRoom(1));
        return rests ? Vector2.Zero : (towards * Math.Clamp(excess, -1.2f, 1.2f) + towards.Across() * strafeSide).Direction();
    }

    private HeroFighter? DownedMate() => World.Heroes.Find(mate =>
        mate.State == PlayerStatusType.Capsule && mate.Team == hero.Team
            && hero.DistanceTo(mate) < mate.SecondsInState * hero.Speed * 0.6f);

    private Vector2 Revive(HeroFighter mate)
    {
        input.isRevive = hero.DistanceTo(mate) < HeroFighter.ReviveRadius - 0.3f;
        return input.isRevive ? Vector2.Zero : WalkTo(mate.Centre);
    }

    private DropStation? WantedDrop(float threat)
    {
        foreach (var station in World.Stations)
        {
            var worthWalking = !station.GivesHealth ? MathF.Min(threat - 2, BySkill(2, 7)) : hero.HealthShare < 0.55f ? 7 : 0;
            worthWalking += station == wantedDrop && worthWalking > 0 ? Persistence : 0;
            if (station.Item is not null && Vector2.Distance(Here, station.Place) < worthWalking)
                return station;
        }

        return null;
    }

    /// <summary>A step out of the way of a bullet that it has noticed.</summary>
    private Vector2? Dodge()
    {
        foreach (var bullet in World.Projectiles)
        {
            // Whether it notices a bullet must not change from one look to the next.
            var isNoticed = (bullet.Id * 37 + hero.Pid * 11) % 100 < BySkill(8, 45);
            if (!isNoticed || bullet.IsSpent || bullet.Volley.Shooter.Team == hero.Team)
                continue;

            if (bullet is Shell shell && Vector2.Distance(shell.Target, Here) < shell.Volley.BlastRadius + 0.3f)
                return shell.Target == Here ? hero.Motion.Heading : shell.Target.Towards(Here);

            var course = bullet.Velocity.Direction();
            var offset = Here - bullet.Position;
            var aside = Vector2.Dot(offset, course.Across());
            if (bullet is Missile && Vector2.Dot(offset, course) is > 0 and < 4.5f && MathF.Abs(aside) < 0.9f)
                return course.Across() * (aside < 0 ? -1 : 1);
        }

        return null;
    }
}
