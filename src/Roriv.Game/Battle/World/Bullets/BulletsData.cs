using static Roriv.Game.Palette;

namespace Roriv.Game.Battle;

/// <summary>A template, and the tag of the pool that its copies wait in.</summary>
public sealed record BulletTemplate(string Tag, Func<Bullet> Make);

/// <summary>A kind of bullet, by its id in the server's table.</summary>
/// <param name="extraEffect">Its look when it was charged to the full, if that differs.</param>
public sealed record BulletData(
    int id, string bulletName, BulletLook look, Func<BulletLook, Bullet> make, BulletLook? extraEffect);

/// <summary>The look of every kind of bullet.</summary>
public sealed class BulletsData
{
    private static readonly Color Amethyst = Color.Hex(0xC98BFF);
    private static readonly Color Foam = Turquoise.Light.Lighter(0.6f);

    private static readonly BulletLook Pellet = new("bullets/pellet", 1.45f) { Tail = 3.6f, Pitch = 1.15f };
    private static readonly BulletLook Arrow = new("bullets/arrow", 3) { Tail = 4.5f, shakeOnHit = ShakeMeasure.Medium };
    private static readonly BulletLook Harpoon = new("bullets/harpoon", 1.9f) { Halo = 2.2f, Pitch = 0.85f };
    private static readonly BulletLook Roped =
        Harpoon with { bulletDoneClip = "SFX_Bullet_Done", shakeOnFire = ShakeMeasure.Small };
    private static readonly BulletLook Whirlwind = new("bullets/whirlwind", 1.7f) { IsUpright = true, Wobble = 9, Halo = 2.2f };

    public readonly List<BulletData> bullets =
    [
        Kind(1, "Pellet", Pellet),
        Kind(2, "Pomegranate", Lob("bullets/pomegranate", 2.2f, Cream, "fx/petal")),
        Kind(3, "Bolt", new("bullets/bolt", 2.3f) { Tail = 3, Pitch = 1.25f }),
        Kind(4, "Thunderclap", Blast(3.2f, Sky.Base, "bullets/lightning-end")),
        Kind(5, "Knife", new("bullets/knife", 2.5f) { Tail = 3.6f, flipState = true, Pitch = 1.3f }),
        Kind(6, "Shadow", Lob("fx/smoke", 1.6f, Amethyst, "fx/smoke")),
        Kind(7, "Arrow", Arrow, extraEffect: Arrow with { Halo = 4.5f, Tail = 7 }),
        Kind(8, "Thorns", Lob("bullets/thorn", 1.5f, Pistachio.Dark, "bullets/thorn") with { Length = 2 }),
        Kind(9, "Rock", Lob("bullets/boulder", 1.3f, Brick, "fx/chip-brick") with { Pitch = 0.9f }),
        Kind(10, "Boulder", Lob("bullets/boulder", 2, Brick, "fx/chip-stone") with { Pitch = 0.7f }),
        Kind(11, "Star", new("bullets/star", 1.35f) { Tail = 3, Spin = -720, Pitch = 1.2f }),
        Kind(12, "Wingbeat", Blast(2.4f, Saffron.Dark, "fx/flame-1")),
        Kind(13, "Harpoon", Harpoon with { Tail = 3 }),
        Kind(14, "Hook", Roped, look => new HookBullet(look)),
        Kind(15, "Grapnel", Roped, look => new PullBullet(look)),
        Kind(16, "Whirlwind", Whirlwind),
        Kind(17, "Storm", Whirlwind with { Pitch = 0.75f, shakeOnFire = ShakeMeasure.Medium }),
        Kind(18, "Lightning", new() { Pitch = 1.4f }, look => new LaserBullet(look)),
        Kind(19, "Gun", Deployed(), look => new MachineGunBullet(look)),
        Kind(20, "Gun pellet", Pellet with
        {
            IsFromGun = true, Pitch = 1.35f, Miss = default, shakeOnHit = ShakeMeasure.None,
        }),
        Kind(21, "Icicle", new("bullets/frost-shard", 2.2f) { Glow = Sky.Light.Lighter(0.6f), Tail = 3.2f, Pitch = 1.35f }),
        Kind(22, "Frost", Lob("bullets/frost-ring", 2.6f, Sky.Base, "bullets/frost-shard") with { Length = 1.6f, Pitch = 1.2f }),
        Kind(23, "Mace wave", new("bullets/mace-wave", 1.05f) { Glow = Saffron.Light, Halo = 2, Pitch = 0.8f }),
        Kind(24, "Fireball", new("bullets/fireball", 2) { Glow = Saffron.Light, Wobble = 4, Pitch = 0.85f }),
        Kind(25, "Water", new("fx/water-drop", 1.7f) { Glow = Foam, Tail = 2.8f, Spin = 300, Pitch = 1.2f }),
        Kind(26, "Song", new("fx/stun-star", 1.3f) { Glow = Pistachio.Light, Tail = 2.4f, Spin = 400, Pitch = 1.5f }),
        Kind(27, "Flask", Lob("bullets/flask", 1.4f, Amethyst, "fx/poison-bubble") with { Pitch = 1.3f }),
        Kind(28, "Fire flask", Lob("bullets/flask", 2.8f, Saffron.Dark, "fx/flame-2") with { Tint = Saffron.Light }),
        Kind(29, "Curse", Blast(4, Amethyst, "fx/curse")),
        Kind(30, "Trap", Trap()),
        Kind(31, "Lullaby", Blast(3, Iris.Light, "fx/sleep") with { Pitch = 1.4f }),
        Kind(32, "Hush", Blast(3.5f, Turquoise.Base, "fx/silence") with { Pitch = 1.2f }),
        Kind(33, "Beam", new() { Miss = default, shakeOnHit = ShakeMeasure.None }, look => new LaserBeamBullet(look)),
    ];

    private readonly Dictionary<(int Kind, Color? Dye, bool Extra), BulletTemplate?> templates = [];
    private readonly Dictionary<(PlayerType Side, float Radius), Burst> blastRings = [];

    public Burst BlastRing(PlayerType side, float radius)
    {
        if (!blastRings.TryGetValue((side, radius), out var ring))
        {
            blastRings[(side, radius)] = ring = Burst.Flash("fx/glow", 2.6f * radius, 0.3f, side.Tone().Base)
                + Burst.Flash("fx/ring", 2.15f * radius, 0.42f, side.Tone().Base);
        }

        return ring;
    }

    /// <summary>None for an unknown kind.</summary>
    /// <param name="dye">The colour of the shooter's skin, which the bullet's core takes.</param>
    public BulletTemplate? Find(int bulletId, Color? dye, bool extraEffect)
    {
        if (!templates.TryGetValue((bulletId, dye, extraEffect), out var template))
            templates[(bulletId, dye, extraEffect)] = template = Describe(bulletId, dye, extraEffect);
        return template;
    }

    private BulletTemplate? Describe(int bulletId, Color? dye, bool extraEffect)
    {
        if (bullets.Find(entry => entry.id == bulletId) is not { } kind)
            return null;
        if (extraEffect && kind.extraEffect is null)
            return Find(bulletId, dye, extraEffect: false);
        var look = extraEffect ? kind.extraEffect! : kind.look;
        var dyed = dye is { } color ? look with { Glow = color.Lighter(0.15f) } : look;
        return new($"bullet{bulletId}Skin{dye}{(extraEffect ? "_ExtraEffect" : "")}", () => kind.make(dyed));
    }

    private static BulletData Kind(
        int id, string name, BulletLook look, Func<BulletLook, Bullet>? make = null, BulletLook? extraEffect = null) =>
        new(id, name, look, make ?? (plain => new Bullet(plain)), extraEffect);

    private static Reaction Explosion(float radius, Color color, string debris) => new(
        "SFX_Bullet_Explode",
        Burst.Scatter("fx/puff", 4 + (int)(2 * radius), radius * 0.85f, 1, 0.45f, color.Lighter(0.7f))
        + Burst.Flash("fx/hit-star", Math.Min(1.2f * radius, 2.4f), 0.2f)
        + Burst.Scatter(debris, 5 + (int)(3 * radius), radius, 0.8f, 0.6f),
        radius);

    private static BulletLook Lob(string picture, float radius, Color color, string debris) => new(picture, 1.25f)
    {
        Glow = color.Lighter(0.6f),
        Halo = 2.4f,
        Spin = -420,
        Explode = Explosion(radius, color, debris),
        shakeOnDestroy = radius >= 2 ? ShakeMeasure.Large : ShakeMeasure.Small,
    };

    private static BulletLook Blast(float radius, Color color, string debris) => new()
    {
        bulletMovable = false,
        Pitch = 0.8f,
        Explode = Explosion(radius, color, debris),
        shakeOnDestroy = ShakeMeasure.Large,
    };

    private static BulletLook Deployed() => new("fx/chip-stone", 1.7f)
    {
        Spin = -420,
        Explode = new("SFX_Bullet_HitBlock", Burst.Scatter("fx/dust", 7, reach: 1.1f, size: 0.8f)),
        bulletDoneClip = "SFX_Bullet_Done",
    };

    private static BulletLook Trap() => new("fx/root", 1.3f)
    {
        LiesOnFloor = true,
        IsUpright = true,
        fireAudio = "SFX_Toy_Stick",
        Miss = default,
        Explode = Explosion(1.2f, Pistachio.Dark, "fx/chip-leaf"),
    };
}
