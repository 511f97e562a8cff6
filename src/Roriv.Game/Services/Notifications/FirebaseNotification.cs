namespace Roriv.Game.Services.Notifications;

/// <summary>A push-messaging service. The desktop has none.</summary>
public interface IPushMessaging
{
    event Action<string> TokenReceived;

    /// <summary>Raised with the sender.</summary>
    event Action<string> MessageReceived;
}

/// <summary>Registers with the push-messaging service; what comes from there is only noted.</summary>
public sealed class FirebaseNotification : Singleton<FirebaseNotification>
{
    public void Init()
    {
        if (Runtime.OptionalService<IPushMessaging>() is not { } service)
        {
            Logger.Log("Push messages are not available");
            return;
        }

        // Whoever has the token can send messages to this device, so it stays out of the log.
        service.TokenReceived += _ => Logger.Log("Received Registration Token");
        service.MessageReceived += sender => Logger.Log($"Received a new message from: {sender}");
    }
}
