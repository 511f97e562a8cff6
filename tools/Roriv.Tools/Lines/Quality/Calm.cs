using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines.Quality;

/// <summary>
/// Knows who has lately been moved by something other than his own legs. Whatever he does then is no fault of the line.
/// </summary>
internal sealed class Calm(Scene scene)
{
    private const float SettlingSeconds = 0.6f;

    private readonly Dictionary<byte, float> movedAt = [];

    public void Look()
    {
        foreach (var fighter in scene.World.Fighters)
        {
            if (!fighter.IsAlive || scene.World.IsFrozen || fighter.Motion.IsDisplaced || !movedAt.ContainsKey(fighter.Pid))
                movedAt[fighter.Pid] = scene.World.Time;
        }
    }

    /// <summary>After a break everybody may have been anywhere.</summary>
    public void Forget() => movedAt.Clear();

    public bool Has(Fighter fighter) => movedAt.TryGetValue(fighter.Pid, out var time)
        && time < scene.World.Time - SettlingSeconds - scene.Line.TripSeconds;
}
