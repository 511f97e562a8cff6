namespace Roriv.Game.Battle;

public partial class Bullet
{
    /// <summary>Bullets fly at the height of the heroes' weapons.</summary>
    public const float Lift = 0.3f;

    private const float ShadowDrop = 0.25f, BoostedSize = 1.35f;

    private Node? body;
    private Image? halo;
    private Image? tail;
    private Image? shadow;
    private Node? boostStar;
    private Vector2 firedFrom;

    /// <summary>The visible, turning part. It is drawn for a radius of half a cell, and scaled to the kind's.</summary>
    protected Node bulletRoot { get; } = new();

    private float Diameter =>
        (bulletConfig.radius > 0 ? 2 * bulletConfig.radius : 0.5f) * (bulletData.hasDamageBooster ? BoostedSize : 1);

    protected override Node Build()
    {
        var node = new Node().Sorted(look.LiesOnFloor ? SortingLayer.Floor : SortingLayer.Effects);
        if (look.Picture is null)
            return node;

        if (!look.LiesOnFloor)
            shadow = node.Add(FieldArt.Sprite("bullets/shadow").Sorted(SortingLayer.Floor, 2));
        halo = bulletRoot.Add(Part("bullets/side-halo", look.Halo * 0.8f));
        if (look.Tail > 0)
            tail = bulletRoot.Add(Part("bullets/trail", look.Tail));
        if (!look.LiesOnFloor)
        {
            bulletRoot.Add(Part("bullets/halo", look.Halo * 0.45f).Tinted(look.Glow));
            boostStar = bulletRoot.Add(Part("bullets/boost", 2.3f).With(new Spin(540)));
        }

        body = bulletRoot.Add(Part(look.Picture, look.Length).Tinted(look.Tint));
        return node.Holding(bulletRoot);

        static Image Part(string name, float width) =>
            FieldArt.Sprite(name, width * FieldArt.UnitsPerCell / FieldArt.Load(name).Size.X);
    }

    /// <summary>Hides or shows the projectile, but not what its kind adds to it.</summary>
    protected void ShowProjectile(bool isShown)
    {
        bulletRoot.SetActive(isShown);
        shadow?.Node.SetActive(isShown);
    }

    /// <summary>Stops the flight with the projectile at that place of the map.</summary>
    protected void SetBulletPosition(Vector2 place)
    {
        IsFlying = false;
        Node.Position = place;
        bulletRoot.Position = new(0, Lift);
        tail?.Node.Scale = Vector2.Zero;
    }

    private void Dress()
    {
        firedFrom = bulletData.position - FieldArt.HalfCell;
        ShowProjectile(true);
        boostStar?.SetActive(bulletData.hasDamageBooster);
        halo?.Color = Side.Tone().Base;
        tail?.Color = Side.Tone().Base;
        shadow?.Color = Side.Tone().Dark;
        shadow?.Node.Scale = new(Diameter * 1.8f);
        shadow?.Node.Position = new(0, -ShadowDrop);
    }

    private void Fly()
    {
        if (bulletData.isTrap)
            ShowProjectile(IsVisibleToMe);

        Node.Position = physics.Ground;
        bulletRoot.Position = physics.Position - physics.Ground + glide.Offset + new Vector2(0, look.LiesOnFloor ? 0 : Lift);
        bulletRoot.Rotation = look.IsUpright ? 0 : physics.Velocity.Angle();
        var flip = look.flipState && physics.Velocity.X < 0 ? -1 : 1;
        bulletRoot.Scale = new Vector2(1, flip) * Diameter * physics.Growth;
        body?.Rotation = look.Spin * Battle.gameTime % 360 + look.Wobble * MathF.Sin(30 * Battle.gameTime);

        // The tail grows out of the muzzle, rather than starting behind the shooter.
        tail?.Node.Scale = new(Maths.Clamp01(Vector2.Distance(firedFrom, physics.Ground) / (look.Tail * Diameter)), 1);
    }
}
