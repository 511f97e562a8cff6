namespace Roriv.Game.Services.Device;

public enum SignInPrompt { Always, Once }

public enum SignInStatus { Success, Canceled, Failed, NotAvailable }

public sealed record GamesAccount(string Id, string Email);

public sealed record SignInConfiguration(bool RequestsEmail);

/// <summary>A platform's games account service. The desktop has none.</summary>
public interface IGamesService
{
    GamesAccount? Account { get; }

    /// <summary>Answers on the main thread.</summary>
    void Authenticate(SignInConfiguration configuration, SignInPrompt prompt, Action<SignInStatus> answer);

    void SignOut();
}

/// <summary>Signs in to the games service. The callback runs whatever the outcome; <see cref="Account"/> tells it.</summary>
public sealed class GoogleGameServices : MonoSingleton<GoogleGameServices>
{
    private SignInConfiguration? clientConfiguration;
    private Action? connectingCallback;

    /// <summary>The signed-in account, if there is one.</summary>
    public GamesAccount? Account => Service?.Account;

    private static IGamesService? Service => Runtime.OptionalService<IGamesService>();

    /// <summary>May prompt the player every time.</summary>
    public void SignIn(Action? callback) => Authenticate(clientConfiguration ?? Initial(), SignInPrompt.Always, callback);

    /// <summary>Prompts the player at most once.</summary>
    public void SignUp(Action? callback) => Authenticate(Initial(), SignInPrompt.Once, callback);

    public SignInConfiguration Initial() => clientConfiguration = new(RequestsEmail: true);

    public void SignOut()
    {
        Service?.SignOut();
        Logger.Log("GoogleGameServices - SignOut: ");
    }

    private void Authenticate(SignInConfiguration configuration, SignInPrompt prompt, Action? callback)
    {
        connectingCallback = callback;
        if (Service is { } service)
            service.Authenticate(configuration, prompt, OnAnswer);
        else
            After(Wait.NextFrame, () => OnAnswer(SignInStatus.NotAvailable));
    }

    private void OnAnswer(SignInStatus status)
    {
        Logger.Log($"GoogleGameServices - Authenticate: {status}");
        connectingCallback?.Invoke();
    }
}
