using Roriv.Game.Battle;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines.Quality;

/// <summary>Holds the shots that the player has seen against those that were fired.</summary>
internal sealed class Shots(Scene scene, Figures figures)
{
    /// <summary>Seconds by which the two may part, besides the line's delay: the wait for a gun, and some snapshots.</summary>
    private const float Slack = 0.35f;

    /// <summary>Seconds by which a clock may be ahead of the other.</summary>
    private const float Hair = 0.05f;

    private readonly List<(byte Pid, float Time)> shown = [], fired = [];
    private readonly List<float> refusals = [];
    private readonly Dictionary<byte, (Gun Gun, float SinceShot)> guns = [];
    private readonly HashSet<PlayerManager> heard = [];
    private bool isCounting;

    private float Reach => scene.Line.TripSeconds + Slack;

    public void Look()
    {
        if (!scene.Me.CanAct || scene.Me.Gun.IsReloading)
            refusals.Add(scene.World.Time);
        foreach (var hero in scene.World.Heroes)
        {
            if (guns.TryGetValue(hero.Pid, out var gun) && gun.Gun == hero.Gun && hero.Gun.SinceShot < gun.SinceShot)
                fired.Add((hero.Pid, scene.World.Time));
            guns[hero.Pid] = (hero.Gun, hero.Gun.SinceShot);
            if (scene.BodyOf(hero) is { } body && heard.Add(body))
                body.OnFire += _ => Note(hero.Pid);
        }
    }

    public void Resume() => isCounting = true;

    /// <summary>The last shots may never have reached the server.</summary>
    public void Pause()
    {
        isCounting = false;
        shown.RemoveAll(shot => shot.Time > scene.World.Time - Reach);
    }

    /// <summary>Only at the end it is known which were fired.</summary>
    public void Judge()
    {
        foreach (var (pid, time) in shown.Where(shot => !Take(shot.Pid, shot.Time)))
            figures.Add(Hitch.FalseShot, time, $"Hero {pid} seems to fire");
    }

    /// <summary>
    /// The player sees his own shots before they are fired, and afterwards those that he didn't foresee and all others'. One that he
    /// wanted before he knew that he was stunned or out of shots is nobody's fault.
    /// </summary>
    private bool Take(byte pid, float time)
    {
        var isOwn = pid == scene.Me.Pid;
        var latest = time + (isOwn ? Reach : Hair);
        var match = fired.FindIndex(shot => shot.Pid == pid && shot.Time >= time - Reach && shot.Time <= latest);
        if (match < 0)
            return isOwn && refusals.Exists(refusal => refusal >= time - Hair && refusal <= latest);

        fired.RemoveAt(match);
        return true;
    }

    private void Note(byte pid)
    {
        if (isCounting)
            shown.Add((pid, scene.World.Time));
    }
}
