namespace Roriv.Game.Battle;

/// <summary>An instant shot: a line from the shooter to the point that the server reports, which fades at once.</summary>
public sealed class LaserBullet(BulletLook look) : Bullet(look)
{
    private const float fadeDuration = 0.2f, BoostedWidth = 1.9f;

    private readonly DrawLine lineRenderer = new("bullets/lightning", 0.75f) { Overlap = 0.14f };
    private readonly DrawLine sideGlow = new("bullets/beam-middle", 0.75f);
    private readonly Image fadeoutVFX = FieldArt.Sprite("bullets/lightning-end", 1.3f);
    private float fadeLeft;

    public override void OnImpact(BulletPositionEvent impact)
    {
        base.OnImpact(impact);
        if (impact.eventType == StatusEventType.Event_Bullet_Explode)
            return;

        // The delete event may come in the same batch, before the line was ever seen.
        SetBulletPosition(PlaceOf(impact));
        (fadeLeft, IsBusy) = (fadeDuration, true);
    }

    protected override Node Build() => base.Build().Holding(Group(sideGlow, lineRenderer, fadeoutVFX).At(0, Lift));

    protected override void SetBulletData()
    {
        (IsFlying, fadeLeft) = (false, 0);
        sideGlow.Color = Side.Tone().Base;
        sideGlow.Alpha = lineRenderer.Alpha = fadeoutVFX.Alpha = 0;
        sideGlow.widthMultiplier = lineRenderer.widthMultiplier = bulletData.hasDamageBooster ? BoostedWidth : 1;
    }

    protected override void OnLateFrame()
    {
        if (!IsBusy)
            return;

        var start = (playerManager?.Node.Position ?? bulletData.position - FieldArt.HalfCell) - Node.Position;
        var left = fadeLeft / fadeDuration;
        var muzzle = Maths.MoveTowards(start, Vector2.Zero, 0.5f);
        lineRenderer.Draw(muzzle, Vector2.Zero);
        sideGlow.Draw(muzzle, Vector2.Zero);
        lineRenderer.Alpha = fadeoutVFX.Alpha = Maths.Clamp01(2 * left);
        sideGlow.Alpha = 0.7f * lineRenderer.Alpha;
        fadeoutVFX.Node.Position = start * left * left;
        fadeLeft -= Clock.DeltaTime;
        if (fadeLeft <= 0)
            Finish();
    }
}

/// <summary>One shot of a continuous beam. It only moves the end of its owner's beam, and shows the hits.</summary>
public sealed class LaserBeamBullet(BulletLook look) : Bullet(look)
{
    private const float Reach = 14.8f;

    protected override void SetBulletData()
    {
        IsFlying = false;
        if (playerManager is not { } owner)
            return;

        var end = bulletData.position - FieldArt.HalfCell + Reach * bulletData.velocity.Direction();
        BulletManager.Instance.GetDrawer(owner).UpdatePosition(Battle.mapParent.ToWorld(end));
    }
}

/// <summary>An owner's beam, whose end glides towards where the last shot went. Between bursts it is a thin thread.</summary>
public sealed class LaserBeamDrawer(Color color) : Component
{
    private const float lerpTime = 5;
    private const float SecondsUntilIdle = 0.45f, IdleStrength = 0.2f;

    private readonly DrawLine lineRenderer = new("bullets/beam-middle", 0.7f) { Color = color };
    private readonly DrawLine core = new("bullets/beam-middle", 0.2f);
    private readonly Node source = FieldArt.Sprite("bullets/beam-start", 1.4f).Tinted(color);
    private readonly Node tip = FieldArt.Sprite("bullets/beam-end", 1.4f).Tinted(color);
    private Vector2? newpos;
    private float lastShotAt;
    private float strength = 1;

    /// <summary>In the world.</summary>
    public Vector2 endpos { get; private set; }

    public void UpdatePosition(Vector2 lastPosition)
    {
        if (newpos is null)
            endpos = lastPosition;
        (newpos, lastShotAt) = (lastPosition, Clock.Time);
    }

    protected override Node Build() => Group(lineRenderer, source, tip, core).At(0, 0.3f).Sorted(SortingLayer.Effects);

    protected override void OnLateFrame()
    {
        endpos = Maths.Lerp(endpos, newpos ?? endpos, Clock.DeltaTime * lerpTime);
        tip.Position = endpos - Node.Parent!.WorldPosition;
        source.Position = tip.Position.ClampedTo(0.5f);
        source.Rotation = tip.Rotation = tip.Position.Angle();
        lineRenderer.Draw(source.Position, tip.Position);
        core.Draw(source.Position, tip.Position);

        // A beam that does no harm must not look as if it did.
        var wanted = Clock.Time - lastShotAt < SecondsUntilIdle ? 1 : IdleStrength;
        strength = Maths.MoveTowards(strength, wanted, 8 * Clock.DeltaTime);
        core.widthMultiplier = lineRenderer.widthMultiplier = strength * (1 + 0.15f * MathF.Sin(40 * Clock.Time));
        source.Scale = tip.Scale = new(strength);
    }
}
