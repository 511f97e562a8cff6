namespace Roriv.Game.Framework;

/// <summary>The game's way into the log. Errors are faults of ours or of the server's, and tests fail on them.</summary>
public static class Logger
{
    public static void Log(object? message)
    {
        if (Runtime.Local<Switch>().IsOn)
            Engine.Log.Info($"{message}");
    }

    public static void LogWarning(object? message) => Engine.Log.Warning($"{message}");

    public static void LogError(object? message) => Engine.Log.Error($"{message}");

    /// <summary>Switches the informative lines on or off. Warnings and errors are always kept.</summary>
    public static void SetLogState(bool state) => Runtime.Local<Switch>().IsOn = state;

    private sealed class Switch
    {
        public bool IsOn = true;
    }
}
