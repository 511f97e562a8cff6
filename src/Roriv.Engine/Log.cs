namespace Roriv.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The engine's log. An error is a fault in our own code or content: players never see it, tests fail on it.</summary>
public static class Log
{
    private static readonly AsyncLocal<Action<LogLevel, string>?> Here = new();

    /// <summary>Raised for every line of the process, on the thread that logs it.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>
    /// The same for the lines of this thread, and of the work that it has others do: what one of many games logs.
    /// </summary>
    public static event Action<LogLevel, string>? WrittenHere
    {
        add => Here.Value += value;
        remove => Here.Value -= value;
    }

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    public static void Error(Exception failure) => Error(failure.ToString());

    /// <summary>Runs somebody else's code, so that its failure is logged and goes no further.</summary>
    public static void Guard(Action? work)
    {
        if (work is not null)
            Guard(static work => work(), work);
    }

    /// <inheritdoc cref="Guard(Action)"/>
    public static void Guard<T>(Action<T>? work, T argument)
    {
        try
        {
            work?.Invoke(argument);
        }
        catch (Exception failure)
        {
            Error(failure);
        }
    }

    /// <summary>Lets a task run on by itself. Its failure is logged; its cancellation is not a failure.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception failure)
        {
            Error(failure);
        }
    }

    private static void Write(LogLevel level, string message)
    {
        Written?.Invoke(level, message);
        Here.Value?.Invoke(level, message);
    }
}
