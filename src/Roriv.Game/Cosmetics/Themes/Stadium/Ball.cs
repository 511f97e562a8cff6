/*
 * Drives a tappable ball through a rigid body and draws its shadow, rolling and squash separately
 * from the physics. The body turns the component's node, while view turns back against it, so the
 * picture can spin and still be squashed along the screen's axes. Kick pushes the body and raises
 * OnTap, from which TapOnBallAction counts its progress. Bounce answers the body's collisions, and
 * two checks set a resting ball rolling where it would be hard to reach.
 */
using Roriv.Engine.Physics;
using Roriv.Engine.Sound;

namespace Roriv.Game.Cosmetics.Themes.Stadium;

/// <summary>A ball that bounces around the screen, and flies off in any direction when it is tapped.</summary>
public sealed class Ball(Node shadow) : Component
{
    public const float Radius = 46;

    private const float ForceAmount = 15;
    private const float MaxSquashAmount = 0.4f, SquashDuration = 0.15f;
    private const float HeroHalfWidth = 2.5f * Toys.UnitsPerMetre;
    private const float RestingSpeed = 0.2f, RollingSpeed = 2;

    public event Action? OnTap;

    private readonly RigidBody rigidbody = new() { Radius = Radius, Bounciness = 0.68f, Damping = 0.45f, IsKinematic = true };
    private readonly AudioSource kickSource = new(), hitSource = new();
    private readonly Rig picture = Toys.Rig("ball");

    /// <summary>It stays upright while the body rolls, so that a squash is always along a wall.</summary>
    private readonly Node view = new();

    private PointerArea touch = null!;

    /// <summary>
    /// The body starts kinematic, so the ball stays put while ScreenBoundsCollider waits for the
    /// next frame to build its walls.
    /// </summary>
    public void MakeBallIntractiove() => Tween.After(0.1f, () => rigidbody.IsKinematic = false).For(this);

    public void KeepInside(Rect room)
    {
        // The position is the ball's centre, so the room shrinks by a radius on each side: a left
        // wall at -960 lets the centre go no further than -914.
        var inside = room.Grown(-Radius);
        if (!inside.Contains(Node.Position))
            rigidbody.Place(Vector2.Clamp(Node.Position, inside.Min, inside.Max));
    }

    protected override Node Build()
    {
        rigidbody.Collided += Bounce;
        touch = Toys.Touch(2.6f * Radius, 2.6f * Radius, Kick).Named("Football");
        return Group(view.Holding(picture, touch)).With(rigidbody).With(kickSource).With(hitSource);
    }

    protected override void OnCreated() => Repeat(LeaveCover, firstDelay: 1, period: 1);

    protected override void OnFrame()
    {
        // On the floor the centre is 46 above the shadow, which gives 1; at 460 it gives 0.1,
        // where the alpha follows but the scale stops at 0.3. The lower bound on the divisor also
        // rules out division by zero.
        var nearness = Radius / Math.Max(Node.Y - shadow.Y, Radius);
        (shadow.X, shadow.Scale, shadow.Alpha) = (Node.X, new(Math.Max(nearness, 0.3f)), nearness);
        (view.Rotation, picture.FindBone("ball")!.Rotation) = (-Node.Rotation, Node.Rotation);
        if (Math.Abs(Node.X) < HeroHalfWidth)
            RollIfResting(RollingSpeed);
    }

    /// <summary>Behind one of the lobby's buttons it could never be kicked again.</summary>
    private void LeaveCover()
    {
        // The centre of the touch area is tested, and the push is towards the middle: at X = 500
        // the speed becomes -2.
        if (IsActiveAndEnabled && Math.Abs(Node.X) >= HeroHalfWidth
            && Control.At(touch.Node.ScreenRect().Center) is { } cover && cover != touch)
            RollIfResting(-Math.Sign(Node.X) * RollingSpeed);
    }

    private void RollIfResting(float speed)
    {
        // A ball that already moves sideways is left alone, and the vertical speed is kept in
        // either case.
        if (Math.Abs(rigidbody.Velocity.X) < RestingSpeed)
            rigidbody.Velocity = rigidbody.Velocity with { X = speed };
    }

    private void Kick()
    {
        rigidbody.Push(Chance.InsideUnitCircle * ForceAmount);
        kickSource.Play("SFX_Toy_Kick");
        // A squash cut off halfway would leave the view deformed, so the scale is restored by
        // hand. With no tween left, the next collision can squash it afresh.
        view.KillTweens();
        view.Scale = Vector2.One;
        OnTap?.Invoke();
    }

    private void Bounce(Collision collision)
    {
        // Contacts during a squash are dropped along with their sound, since a second tween would
        // start from a deformed scale.
        if (view.IsTweening())
            return;

        var strength = Math.Min(collision.RelativeVelocity.Length() / 10, 1);
        hitSource.Play("SFX_Toy_Bounce", strength);
        // An impact at speed 5 has strength 0.5 and a widening of 0.2: on the floor the scale goes
        // to (1.2, 0.8), against a side wall to (0.8, 1.2).
        var widening = strength * MaxSquashAmount * (Math.Abs(collision.Normal.X) > Math.Abs(collision.Normal.Y) ? -1 : 1);
        view.ScaleTo(new Vector2(1 + widening, 1 - widening), SquashDuration).Eased(Ease.Linear).Looped(2, LoopType.Yoyo);
    }
}

/// <summary>Kicking the ball often enough.</summary>
public sealed class TapOnBallAction(Ball ball, int requiredTaps) : SecretAction
{
    private int currentTaps;

    protected override bool IsMet => currentTaps >= requiredTaps;

    protected override void OnCreated() => ball.OnTap += () => currentTaps++;

    protected override void ClearProgress() => currentTaps = 0;
}
