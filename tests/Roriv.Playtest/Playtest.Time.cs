using System.Runtime.CompilerServices;
using Roriv.Game.Services.Notifications;

namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    public float FrameSeconds { get; set; } = 1f / 60;

    /// <summary>Frames then move neither the wall clock nor <see cref="Played"/>. What is on a slow wire stays there.</summary>
    public bool IsClockStopped { get; set; }

    /// <summary>Is handed the client's part of each frame, to run it and to time or draw it.</summary>
    public Action<Action>? AroundFrame { get; set; }

    /// <summary>The time of all frames so far, across restarts.</summary>
    public TimeSpan Played { get; private set; }

    /// <summary>Plays frames, each of <see cref="FrameSeconds"/>.</summary>
    public Playtest Frames(int count = 1) => Frames(count, FrameSeconds);

    public Playtest Frames(int count, float seconds)
    {
        if (Runtime.Current != client)
            throw new InvalidOperationException("It is another game's turn: see Hall.As.");
        for (var i = 0; i < count; i++)
        {
            Hall.PassTime(IsClockStopped ? TimeSpan.Zero : TimeSpan.FromSeconds(seconds));
            PlayFrame(seconds);
            if (!IsClockStopped)
                Hall.PlayOthers(seconds);
        }

        return this;
    }

    internal void PlayFrame(float seconds)
    {
        Played += IsClockStopped ? TimeSpan.Zero : TimeSpan.FromSeconds(seconds);
        if (AroundFrame is { } around)
            around(StepOf(seconds));
        else
            client.Step(seconds);
        FailOnErrors();
    }

    /// <summary>Does the game's work at once, or in the next frame if <see cref="AroundFrame"/> is there to time it.</summary>
    public Playtest InFrame(Action work)
    {
        if (AroundFrame is null)
            work();
        else
            client.Post(work);
        return this;
    }

    public Playtest Wait(float seconds) => Frames(FramesIn(seconds));

    /// <summary>Asks at once and after every frame, and fails when the seconds have run out.</summary>
    public Playtest WaitUntil(
        Func<bool> condition, float seconds = 20, [CallerArgumentExpression(nameof(condition))] string what = "") =>
        TryWaitUntil(condition, seconds) ? this : throw Failure($"Waited {seconds} s in vain for {what}.");

    /// <summary>Plays until a task of the game has ended, and gives its result.</summary>
    public T Await<T>(Task<T> task, float seconds = 20, [CallerArgumentExpression(nameof(task))] string what = "")
    {
        WaitUntil(() => task.IsCompleted, seconds, what);
        return task.GetAwaiter().GetResult();
    }

    public Playtest WaitForPage(string pageName, float seconds = 20) =>
        WaitUntil(() => TopPage == pageName && ActivePage!.Root.ActiveInTree, seconds, $"the page {pageName}");

    public Playtest WaitForScene(string scene, float seconds = 30) =>
        WaitUntil(() => Scene == scene, seconds, $"the scene {scene}");

    /// <summary>Waits for a visible text that contains this one.</summary>
    public Playtest WaitForText(string text, float seconds = 20) => WaitUntil(() => Shows(text), seconds, $"the text \"{text}\"");

    /// <summary>Moves the wall clock of client and server on at once, as for a chest's hours. Game time does not move.</summary>
    public Playtest Skip(TimeSpan span)
    {
        Hall.PassTime(span);
        return Frames();
    }

    /// <summary>Sets the computer's clock, and no time passes.</summary>
    public Playtest SetClock(TimeSpan ahead)
    {
        Hall.Time.Set(ahead);
        return Frames();
    }

    /// <summary>Minimises the window for that long, and brings it back. Meanwhile only the others play.</summary>
    public Playtest Minimise(TimeSpan span)
    {
        client.SetBackground(true);
        var steps = (int)Math.Clamp(span.TotalSeconds * 10, 1, 3000);
        for (var i = 0; i < steps; i++)
        {
            Hall.PassTime(span / steps);
            Hall.PlayOthers((float)(span / steps).TotalSeconds);
            NotificationCenter.Current.ShowDue();
        }

        client.SetBackground(false);
        return Frames();
    }

    private Action StepOf(float seconds) => () => client.Step(seconds);

    private int FramesIn(float seconds) => (int)MathF.Ceiling(seconds / FrameSeconds - 0.001f);

    private bool TryWaitUntil(Func<bool> condition, float seconds)
    {
        for (var left = FramesIn(seconds); !condition(); left--)
        {
            if (left == 0)
                return false;
            Frames();
        }

        return true;
    }
}
