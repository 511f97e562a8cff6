using System.Runtime;
using SkiaSharp;

namespace Roriv.Tools.Bench;

/// <summary>A frame's milliseconds on the game's thread, what lengthened it, and whether it lacked a picture.</summary>
internal readonly record struct MeteredFrame(
    double Whole, double Drawing, long MethodsCompiled, bool HasCollected, bool HasHoles);

/// <summary>Draws and times the frames of a <see cref="Playtest"/> at 144 Hz, on a canvas that fills no pixels.</summary>
internal sealed class FrameMeter
{
    private const float FrameSeconds = 1f / 144;

    public static readonly Vector2 Pixels = new(2560, 1440);

    private readonly ThreadTime watch = new();
    private readonly SKNoDrawCanvas nowhere = new(8192, 8192);
    private readonly List<Task> works = [];

    /// <summary>Does what the program does behind its splash screen.</summary>
    public void WarmUp()
    {
        using var game = Playtest.Empty();
        Desktop.Launch.WarmUp.Start().ForEach(thread => thread.Join());
        Measure(game, () => game.WaitUntil(() => Stage.Find<Desktop.Launch.Rehearsal>() is null));
    }

    /// <summary>Gives a new game workers, as a window's game has them.</summary>
    public Playtest Equip(Playtest game)
    {
        Runtime.Provide(new Workers(work => works.Add(Task.Run(work)), watch));
        return game;
    }

    /// <summary>Lets the workers finish first, for one may be saving a picture into the game's folder.</summary>
    public void End(Playtest? game)
    {
        Task.WaitAll(works);
        game?.Dispose();
    }

    /// <summary>The frames that pass during <paramref name="play"/>. Others are not drawn.</summary>
    public List<MeteredFrame> Measure(Playtest game, Action play)
    {
        var (frames, usualSeconds) = (new List<MeteredFrame>(), game.FrameSeconds);
        (game.FrameSeconds, game.AroundFrame) = (FrameSeconds, step => frames.Add(Measure(step)));
        play();
        (game.FrameSeconds, game.AroundFrame) = (usualSeconds, null);
        return frames;
    }

    /// <summary>Runs one frame, and draws it.</summary>
    public MeteredFrame Measure(Action step)
    {
        var (start, compiledBefore) = (watch.GetTimestamp(), JitInfo.GetCompiledMethodCount(currentThread: true));
        var collections = GC.CollectionCount(0);
        step();
        var (stepped, packedBefore) = (watch.GetTimestamp(), Renderer.PackingTime);
        Renderer.Draw(nowhere);
        var drawing = watch.GetElapsedTime(stepped) - (Renderer.PackingTime - packedBefore);
        var whole = watch.GetElapsedTime(start, stepped) + drawing;
        var compiled = JitInfo.GetCompiledMethodCount(currentThread: true) - compiledBefore;
        var frame = new MeteredFrame(
            whole.TotalMilliseconds, drawing.TotalMilliseconds, compiled, GC.CollectionCount(0) > collections, Renderer.HasHoles);

        // Game time runs as fast as it can here, so the workers are given the frame's real time.
        works.RemoveAll(work => work.IsCompleted);
        if (works.Count > 0)
            Task.WaitAll([.. works], TimeSpan.FromSeconds(FrameSeconds));
        return frame;
    }
}
