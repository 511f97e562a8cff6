namespace Roriv.Game.Services.Device;

/// <summary>A motor that the host may provide. A desktop has none.</summary>
public interface IVibrator
{
    void Vibrate(float seconds);
}

/// <summary>Shakes the device, unless the player has switched that off.</summary>
public sealed class Vibration : Singleton<Vibration>
{
    public bool IsEnabled { get; set; } = true;

    public static bool HasMotor => Runtime.OptionalService<IVibrator>() is not null;

    public void Vibrate(float seconds = 0.05f)
    {
        if (IsEnabled && !OldNews.IsTold)
            Runtime.OptionalService<IVibrator>()?.Vibrate(seconds);
    }
}
