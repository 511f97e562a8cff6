namespace Roriv.Server.Battles.Referees;

/// <summary>Everyone against everyone, and a point for each kill.</summary>
public sealed class HuntReferee(World world) : Referee(world)
{
    public override float CapsuleSeconds => 0;

    public override void OnDeath(HeroFighter victim, HeroFighter killer)
    {
        if (killer != victim)
            AddPoint(killer.Team);
    }

    /// <summary>The spawn point farthest from everyone else.</summary>
    public override Vector2 RespawnPlace(HeroFighter hero) => World.Map.Places('S').MaxBy(spawn => World.Heroes
        .Where(other => other != hero && other.State != PlayerStatusType.Dead)
        .Min(other => (float?)Vector2.Distance(other.Centre, spawn)));

    public override int PlaceOf(HeroFighter hero) => 1 + World.Heroes
        .OrderByDescending(other => (other.Team == Winner, Points[other.Team], -other.Tally.Deaths, other.Tally.Damage))
        .ToList()
        .IndexOf(hero);

    /// <summary>The place that the result would give; at nil all the last, so that nobody wears the leader's star.</summary>
    protected override int RankOf(int team) =>
        Points.Max() == 0 ? Points.Length : PlaceOf(World.Heroes.Find(hero => hero.Team == team)!);
}

/// <summary>Three against three. A downed enemy is only a point once he can no longer be revived.</summary>
public sealed class KillPointReferee(World world) : Referee(world)
{
    public override float CapsuleSeconds => 5;

    public override void OnDeath(HeroFighter victim, HeroFighter killer) => AddPoint(1 - victim.Team);
}

/// <summary>Three against three with one life each: the last team standing wins. In overtime all cover falls.</summary>
public sealed class OutLastReferee(World world) : Referee(world)
{
    private bool isCoverGone;

    public override float CapsuleSeconds => 15;
    public override bool Respawns => false;

    /// <summary>With one life and the usual health, the first skirmish would be the whole battle.</summary>
    public override float Toughness => 3;

    protected override bool WinsOnScore => false;

    /// <summary>Clients are shown no score; the points only say who is ahead when time is up.</summary>
    protected override void Play()
    {
        Array.Clear(Points);
        World.Heroes.ForEach(hero => Points[hero.Team] += hero.IsAlive ? 1 : 0);
        if (Points.Contains(0))
        {
            End(Leader);
        }
        else if (IsOvertime && Leader is null && !isCoverGone)
        {
            isCoverGone = true;
            World.Terrain.BreakAll();
        }
    }
}

/// <summary>A try-out without a score: dummies to hit, a sparring partner, and an ultimate that charges quickly.</summary>
public sealed class TryReferee(World world) : Referee(world)
{
    internal const int DummyBody = 104;
    private const float DummySeconds = 3;

    private readonly List<Vector2> stands = world.Map.Places('T');

    public override float CapsuleSeconds => 0;
    public override float ChargeSeconds => 6;

    /// <summary>The first dummies are there before the clock starts.</summary>
    public override void Begin()
    {
        if (World.Heroes.Find(hero => hero.Team == 1) is not { } trainer)
            return;

        foreach (var stand in stands)
            Keep(stand, World.AddPet(trainer, World.Content.Companions[DummyBody], stand, -Vector2.UnitX, new Potency(1)));
    }

    private void Keep(Vector2 stand, PetFighter dummy) => World.After(DummySeconds, () =>
        Keep(stand, dummy.IsAlive ? dummy : World.AddPet(dummy.Owner, dummy.Body, stand, dummy.Aim, new Potency(1))));
}
