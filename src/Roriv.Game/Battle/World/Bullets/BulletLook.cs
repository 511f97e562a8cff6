namespace Roriv.Game.Battle;

/// <summary>What is heard and seen at one moment of a bullet's life.</summary>
/// <param name="BlastRadius">How far an explosion reaches, which a ring in the shooter's colour shows.</param>
public readonly record struct Reaction(string? Sound, Burst? Burst = null, float BlastRadius = 0);

/// <summary>How a kind of bullet looks and sounds. Lengths are in diameters of the bullet.</summary>
/// <param name="Picture">It points to the right. None for what is only its effects, such as a blast.</param>
public sealed record BulletLook(string? Picture = null, float Length = 1.5f)
{
    private static readonly Burst Fizzle = Burst.Flash("fx/puff", 0.55f, 0.22f, Color.White.WithAlpha(0.8f));
    private static readonly Burst Sparks = Burst.Scatter("fx/spark", 5, reach: 0.9f, size: 0.55f, seconds: 0.22f);
    private static readonly Burst Wound = Sparks + Burst.Flash("fx/hit-star", 1.15f);
    private static readonly Burst Clang = Sparks + Burst.Flash("fx/hit-wall", 0.9f);
    private static readonly Burst Shards =
        Burst.Chips("shield-shard", 5, 0.4f) + Burst.Flash("fx/ring", 1.2f, tint: Palette.Turquoise.Light);

    /// <summary>Of its core. Halo, tail and shadow have the colour of its shooter's side.</summary>
    public Color Glow { get; init; } = Color.White;
    public Color Tint { get; init; } = Color.White;
    public float Halo { get; init; } = 2.8f;
    public float Tail { get; init; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; init; }

    /// <summary>Degrees to each side.</summary>
    public float Wobble { get; init; }

    /// <summary>It does not turn the way it flies.</summary>
    public bool IsUpright { get; init; }
    public bool LiesOnFloor { get; init; }
    public bool bulletMovable { get; init; } = true;

    /// <summary>A gun that its owner has set up fires it, and not he himself.</summary>
    public bool IsFromGun { get; init; }

    /// <summary>It is mirrored rather than upside down while it flies to the left.</summary>
    public bool flipState { get; init; }

    /// <summary>Of all its sounds: small things ring high and heavy ones low.</summary>
    public float Pitch { get; init; } = 1;
    public string? fireAudio { get; init; }
    public string? bulletDoneClip { get; init; }

    public Reaction Miss { get; init; } = new("SFX_Bullet_Miss", Fizzle);
    public Reaction HitPlayer { get; init; } = new("SFX_Bullet_HitPlayer", Wound);
    public Reaction HitBlock { get; init; } = new("SFX_Bullet_HitBlock", Clang);
    public Reaction HitShield { get; init; } = new("SFX_Bullet_HitShield", Shards);
    public Reaction Bounce { get; init; } = new("SFX_Bullet_Bounce", Clang);
    public Reaction Block { get; init; } = new("SFX_Bullet_Blocked", Clang);
    public Reaction Explode { get; init; } = new("SFX_Bullet_Explode", Wound);

    public ShakeMeasure shakeOnFire { get; init; }
    public ShakeMeasure shakeOnHit { get; init; } = ShakeMeasure.Small;
    public ShakeMeasure shakeOnDestroy { get; init; } = ShakeMeasure.Medium;
}
