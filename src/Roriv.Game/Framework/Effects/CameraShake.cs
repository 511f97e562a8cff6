namespace Roriv.Game.Framework.Effects;

/// <summary>Turns the shake requests of one frame into a single shake of the camera.</summary>
public sealed class CameraShake : Component
{
    /// <summary>A shake has been requested in this frame.</summary>
    public bool shakeState { get; private set; }

    /// <summary>Shakes by up to <paramref name="shakeAmount"/> world units. Every kind of shake looks the same.</summary>
    public void ShakeCamera(ShakeType shakeType, float shakeDuration, float shakeAmount, bool flag = false)
    {
        if (OldNews.IsTold)
            return;
        if (!shakeState)
            (Node.Get<Camera>() ?? Camera.Main).Shake(shakeAmount, shakeDuration);
        ShakeCamera();
    }

    /// <summary>Uses up this frame's shake without moving the camera.</summary>
    public void ShakeCamera() => shakeState = true;

    protected override void OnFrame() => shakeState = false;
}

/// <summary>The shakes that a battle chooses from, one for each strength.</summary>
public sealed class ShakeData
{
    public readonly List<Shake> Shakes =
    [
        Preset(ShakeMeasure.None, seconds: 0, amount: 0),
        Preset(ShakeMeasure.Small, seconds: 0.12f, amount: 0.04f),
        Preset(ShakeMeasure.Medium, seconds: 0.2f, amount: 0.09f),
        Preset(ShakeMeasure.Large, seconds: 0.3f, amount: 0.16f),
        Preset(ShakeMeasure.Intense, seconds: 0.45f, amount: 0.26f),
    ];

    private static Shake Preset(ShakeMeasure measure, float seconds, float amount) =>
        new() { shakeMeasure = measure, shakeType = ShakeType.Directions, shakeDuration = seconds, shakeAmount = amount };
}
