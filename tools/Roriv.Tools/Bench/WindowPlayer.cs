using System.Diagnostics;
using System.Runtime.CompilerServices;
using Roriv.Desktop;
using Roriv.Game.Clans.TeamUp.PopUps;
using SkiaSharp;

namespace Roriv.Tools.Bench;

/// <summary>What one frame cost, in milliseconds and in bytes allocated on the game's thread.</summary>
internal readonly record struct FrameCost(double Whole, double Drawing, long Allocated);

/// <summary>Plays the game in its real window, and times every frame. What it does between frames is not counted.</summary>
internal sealed class WindowPlayer(GameLoop loop)
{
    public const string BattleButton = "BattleButton";

    private const float PatienceSeconds = 40;

    public FrameCost Frame()
    {
        var (start, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        loop.Advance();
        return new(
            Stopwatch.GetElapsedTime(start).TotalMilliseconds, loop.DrawingTime.TotalMilliseconds,
            GC.GetAllocatedBytesForCurrentThread() - allocated);
    }

    public List<FrameCost> Play(float seconds, Action? betweenFrames = null)
    {
        var (frames, end) = (new List<FrameCost>(), Clock.Time + seconds);
        while (Clock.Time < end)
        {
            frames.Add(Frame());
            betweenFrames?.Invoke();
        }

        return frames;
    }

    public void PlayUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var end = Clock.Time + PatienceSeconds; !condition(); Frame())
        {
            if (Clock.Time > end)
                throw new TimeoutException($"Waited in vain for {what}.");

            // A bot may call at any moment.
            if (PageManager.Existing?.GetActivePage() is TeamUpCallPopUp)
                Press(Key.Escape);
        }
    }

    public static Vector2? ClickPoint(string name) => Stage.Root.Branch()
        .Where(node => node.Name == name && node.ActiveInTree)
        .Select(node => node.ClickPoint).FirstOrDefault(point => point != null);

    /// <summary>The click takes effect in the next frame.</summary>
    public void Click(string name)
    {
        PlayUntil(() => ClickPoint(name) != null, name);
        InputFeed.Current.MouseMove(ClickPoint(name)!.Value);
        Press(Key.MouseLeft);
    }

    public static void Press(Key key)
    {
        InputFeed.Current.KeyDown(key);
        InputFeed.Current.KeyUp(key);
    }

    /// <summary>
    /// The milliseconds that it takes to show the present frame from a recording, with none of our code running.
    /// </summary>
    public double Replay()
    {
        using var recorder = new SKPictureRecorder();
        Renderer.Draw(recorder.BeginRecording(SKRect.Create(Screen.Size.X, Screen.Size.Y)));
        using var recording = recorder.EndRecording();
        var start = Stopwatch.GetTimestamp();
        loop.Window.Draw(canvas => canvas.DrawPicture(recording));
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
