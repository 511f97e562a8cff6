namespace Roriv.Game.Battle.World.Bullets;

public partial class Bullet
{
    /// <summary>Bullets fly at the height of the heroes' weapons.</summary>
    public const float Lift = 0.3f;

    private const float ShadowDrop = 0.25f, BoostedSize = 1.35f;

    private Node? body;
    private Node? tail;
    private Node? shadow;
    private Node? boosterGlow;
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
        {
            shadow = node.Add(FieldArt.Sprite("bullets/shadow").Sorted(SortingLayer.Floor, 2));
            boosterGlow = bulletRoot.Add(Part("bullets/halo", 3.6f).Tinted(Palette.Pomegranate.Base));
            bulletRoot.Add(Part("bullets/halo", look.Halo).Tinted(look.Glow));
        }

        if (look.Tail > 0)
            tail = bulletRoot.Add(Part("bullets/trail", look.Tail).Tinted(look.Glow));
        body = bulletRoot.Add(Part(look.Picture, look.Length).Tinted(look.Tint));
        return node.Holding(bulletRoot);

        static Image Part(string name, float width) =>
            FieldArt.Sprite(name, width * FieldArt.UnitsPerCell / FieldArt.Load(name).Size.X);
    }

    /// <summary>Hides or shows the projectile, but not what its kind adds to it.</summary>
    protected void ShowProjectile(bool isShown)
    {
        bulletRoot.SetActive(isShown);
        shadow?.SetActive(isShown);
    }

    /// <summary>Stops the flight with the projectile at that place of the map.</summary>
    protected void SetBulletPosition(Vector2 place)
    {
        IsFlying = false;
        Node.Position = place;
        bulletRoot.Position = new(0, Lift);
        tail?.Scale = Vector2.Zero;
    }

    private void Dress()
    {
        firedFrom = bulletData.position - FieldArt.HalfCell;
        ShowProjectile(true);
        boosterGlow?.SetActive(bulletData.hasDamageBooster);
        shadow?.Scale = new(Diameter * 1.8f);
        shadow?.Position = new(0, -ShadowDrop);
    }

    private void Fly()
    {
        if (bulletData.isTrap)
            ShowProjectile(IsVisibleToMe);

        Node.Position = physics.Ground;
        bulletRoot.Position = physics.Position - physics.Ground + new Vector2(0, look.LiesOnFloor ? 0 : Lift);
        bulletRoot.Rotation = look.IsUpright ? 0 : physics.Velocity.Angle();
        var flip = look.flipState && physics.Velocity.X < 0 ? -1 : 1;
        bulletRoot.Scale = new Vector2(1, flip) * Diameter * physics.Growth;
        body?.Rotation = look.Spin * Battle.gameTime % 360 + look.Wobble * MathF.Sin(30 * Battle.gameTime);

        // The tail grows out of the muzzle, rather than starting behind the shooter.
        tail?.Scale = new(Maths.Clamp01(Vector2.Distance(firedFrom, physics.Ground) / (look.Tail * Diameter)), 1);
    }
}
