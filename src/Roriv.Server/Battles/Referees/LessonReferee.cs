namespace Roriv.Server.Battles.Referees;

/// <summary>The first tutorial battle. It leads the pupil through the stages, and the client follows.</summary>
public sealed class LessonReferee(World world) : Referee(world)
{
    private const float CellsToWalk = 6;

    /// <summary>More than one of the first hero's bursts takes, and less than two do.</summary>
    private const float DummyHealth = 3000;

    /// <summary>The client needs this long to explain the tap and to change its stick.</summary>
    private const float SecondDummiesAfter = 4;

    /// <summary>Targets appear this far from the pupil: within the reach of both his weapons, and on his screen.</summary>
    private const float TargetDistance = 4.5f;

    /// <summary>Behind an ornament a target must be so much better placed than one in a clear line.</summary>
    private const float ClearLine = 8;

    private readonly List<PetFighter> dummies = [];
    private Vector2 lastPlace;
    private float walked;
    private bool hasUnleashed;

    public event Action<LessonStage>? StageBegan;

    public LessonStage Stage { get; private set; }

    public override float CapsuleSeconds => 0;
    public override bool Respawns => false;
    public override bool HoldsBotsBack => !hasUnleashed;

    private HeroFighter Pupil => World.Heroes[0];
    private HeroFighter Rival => World.Heroes[1];

    public override void Begin() => (Stage, lastPlace) = (LessonStage.Move, Pupil.Centre);

    public override void OnDeath(HeroFighter victim, HeroFighter killer) => AddPoint(1 - victim.Team);

    /// <summary>The stage travels in the place of the pupil's score.</summary>
    public override void Describe(StatusFrame frame) => frame.status.points = [new TeamData { point = (byte)Stage }];

    protected override void Play()
    {
        if (World.Steps == 1)
            StageBegan?.Invoke(Stage);
        Pupil.Health = Math.Max(Pupil.Health, Pupil.MaxHealth / 2);

        if (Stage == LessonStage.Ultimate)
            WatchUltimate();
        else if (Stage == LessonStage.Move ? HasWalked() : HasFelledDummies())
            NextStage();

        // A charge at any other time would make the client lock all controls for a lesson that never comes.
        Pupil.Charge = Stage == LessonStage.Ultimate && !hasUnleashed ? 1 : 0;
    }

    private bool HasWalked()
    {
        walked += Vector2.Distance(lastPlace, Pupil.Centre);
        lastPlace = Pupil.Centre;
        return walked >= CellsToWalk;
    }

    private bool HasFelledDummies()
    {
        // One whose lifetime has run out was not felled.
        for (var i = 0; i < dummies.Count; i++)
        {
            if (dummies[i] is { IsAlive: false, Health: > 0 } expired)
                dummies[i] = AddDummy(expired.Centre);
        }

        return dummies.Count > 0 && !dummies.Exists(dummy => dummy.IsAlive);
    }

    private void NextStage()
    {
        Stage++;
        dummies.Clear();
        if (Stage == LessonStage.Ultimate)
            Rival.Respawn(PlacesForTargets().First());
        else
            World.After(Stage == LessonStage.Tap ? SecondDummiesAfter : 0, RaiseDummies);
        StageBegan?.Invoke(Stage);
    }

    private void WatchUltimate()
    {
        if (hasUnleashed)
            return;
        hasUnleashed = Pupil.Charge < 1;
        if (hasUnleashed)
            Rival.Conditions.Remove(EffectKind.Immortal);
        else
            Rival.Conditions.Add(EffectKind.Immortal, seconds: 1);
    }

    private void RaiseDummies()
    {
        var places = PlacesForTargets().ToList();
        dummies.Add(AddDummy(places[0]));
        dummies.Add(AddDummy(places.Find(place => MathF.Abs(place.Y - places[0].Y) >= 2)));
    }

    private PetFighter AddDummy(Vector2 place)
    {
        var body = World.Content.Companions[TryReferee.DummyBody];
        return World.AddPet(Rival, body, place, place.Towards(Pupil.Centre), new Potency(DummyHealth / body.Health));
    }

    /// <summary>
    /// The open cells, the best first: in a clear line from the pupil, and beside him, where no bubble covers them. From some of
    /// the garden's corners a clear line leads to none.
    /// </summary>
    private IEnumerable<Vector2> PlacesForTargets() => World.Map.Places('.')
        .OrderBy(place => 2 * MathF.Abs(Vector2.Distance(place, Pupil.Centre) - TargetDistance)
            + MathF.Abs(place.Y - Pupil.Centre.Y) + (place.X < Pupil.Centre.X ? 2 : 0)
            + (World.Terrain.IsClear(RaycastType.bullet, Pupil.Centre, place, Fighter.Radius) ? 0 : ClearLine));
}
