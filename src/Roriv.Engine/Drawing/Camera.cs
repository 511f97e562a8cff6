namespace Roriv.Engine.Drawing;

/// <summary>Shows the world around its node. The one enabled last is in use; without any, the origin is shown.</summary>
public sealed class Camera : Component
{
    private Vector2 shakeOffset;
    private float shakeStrength;
    private float shakeLength;
    private float shakeLeft;

    public static Camera Main => Runtime.Local<Cameras>().Enabled[^1];

    /// <summary>
    /// The zoom: world units from the middle of the screen to its top. By default one is 100 canvas units at 16:9.
    /// </summary>
    public float HalfHeight { get; set; } = 5.4f;

    public Color Background { get; set; } = Color.Hex(0x1B1740);

    /// <summary>What it moves after, late in each frame.</summary>
    public Node? Follow { get; set; }

    public Vector2 FollowOffset { get; set; }

    /// <summary>How quickly it catches up; infinity keeps it fixed on the target.</summary>
    public float FollowSharpness { get; set; } = 10;

    /// <summary>
    /// While following, the view stays inside this part of the world, or centred on it where that is too small.
    /// </summary>
    public Rect? Limits { get; set; }

    /// <summary>The part of the world that is shown.</summary>
    public Rect View => Rect.Around(Node.WorldPosition + shakeOffset, new Vector2(Screen.Aspect, 1) * 2 * HalfHeight);

    public float PixelsPerUnit => Screen.Size.Y / (2 * HalfHeight);

    public Matrix3x2 WorldToScreenMatrix => Matrix3x2.CreateTranslation(-View.Min) * Matrix3x2.CreateScale(PixelsPerUnit);

    public Vector2 WorldToScreen(Vector2 point) => (point - View.Min) * PixelsPerUnit;

    public Vector2 ScreenToWorld(Vector2 point) => point / PixelsPerUnit + View.Min;

    /// <summary>
    /// Shakes the view by up to that many world units, dying away. A weaker shake does not cut a stronger one short.
    /// </summary>
    public void Shake(float strength, float seconds = 0.25f)
    {
        if (seconds > 0 && (shakeLeft <= 0 || strength >= shakeStrength * shakeLeft / shakeLength))
            (shakeStrength, shakeLength, shakeLeft) = (strength, seconds, seconds);
    }

    protected override void OnEnabled() => Runtime.Local<Cameras>().Enabled.Add(this);

    protected override void OnDisabled() => Runtime.Local<Cameras>().Enabled.Remove(this);

    protected override void OnLateFrame()
    {
        if (Follow.IsAlive())
        {
            var goal = WithinLimits(Follow.WorldPosition + FollowOffset);
            var share = float.IsInfinity(FollowSharpness) ? 1 : Maths.Damping(FollowSharpness, Clock.DeltaTime);
            Node.WorldPosition = Vector2.Lerp(Node.WorldPosition, goal, share);
        }

        shakeLeft -= Clock.DeltaTime;
        shakeOffset = shakeLeft > 0 ? Chance.InsideUnitCircle * shakeStrength * shakeLeft / shakeLength : Vector2.Zero;
    }

    private Vector2 WithinLimits(Vector2 center)
    {
        if (Limits is not { } limits)
            return center;
        var play = Vector2.Max(Vector2.Zero, limits.Size - View.Size) / 2;
        return Vector2.Clamp(center, limits.Center - play, limits.Center + play);
    }

    private sealed class Cameras
    {
        public List<Camera> Enabled { get; } = [new()];
    }
}
