namespace Roriv.Game.Session.Models;

/// <summary>A language of the game.</summary>
public enum LanguageType
{
    English,
    Persian,
    Turkish,
}

/// <summary>A language with the code of its locale.</summary>
public sealed class LanguageData
{
    public LanguageType languageType;
    public string Code = "";
}

/// <summary>The switch and volume of one kind of sound.</summary>
public sealed class MixerData
{
    public AudioType audioType;
    public bool IsActive = true;
    public float DefaultValue;
}

/// <summary>A way of telling the player something while the game is away.</summary>
public enum OnlineNotificationType
{
    LocalNotification,
    PushNotification,
}

/// <summary>The switch of one kind of notification.</summary>
public sealed class NotificationData
{
    public OnlineNotificationType type;
    public bool IsActive = true;
}

/// <summary>The vibration switch.</summary>
public sealed class VibrationData
{
    public bool IsActive = true;
}
