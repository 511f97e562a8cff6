namespace Roriv.Engine.Tests;

/// <summary>A running engine with an empty scene, in English. An error that the test did not take fails it.</summary>
public abstract class EngineTest : IDisposable
{
    private readonly List<string> errors = [];

    protected EngineTest()
    {
        Log.WrittenHere += Record;
        Strings.Locale = Locale.English;
    }

    protected Runtime Game { get; } = new(new StoppedTime(), new Random(1));

    public void Dispose()
    {
        Game.Dispose();
        Log.WrittenHere -= Record;
        Assert.Empty(errors);
    }

    /// <summary>Frames of a sixtieth of a second.</summary>
    protected void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++)
            Game.Step(1f / 60);
    }

    protected void Seconds(float seconds) => Frames(Maths.RoundToInt(seconds * 60));

    protected string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    private void Record(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            errors.Add(message);
    }

    private sealed class StoppedTime : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => new(2026, 3, 2, 12, 0, 0, TimeSpan.Zero);

        public override long GetTimestamp() => 0;
    }
}
