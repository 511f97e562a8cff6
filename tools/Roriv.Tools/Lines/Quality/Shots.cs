using Roriv.Game.Battle;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines.Quality;

/// <summary>Holds the shots and ultimates that the player has seen against those that were fired.</summary>
internal sealed class Shots(Scene scene, Figures figures)
{
    /// <summary>Seconds by which the two may part, besides the line's delay: the wait for a gun, and some snapshots.</summary>
    private const float Slack = 0.35f;

    /// <summary>Seconds by which a clock may be ahead of the other.</summary>
    private const float Hair = 0.05f;

    private readonly List<Shot> shown = [], fired = [], refused = [];
    private readonly Dictionary<byte, (float FiredAt, float Charge)> weapons = [];
    private readonly HashSet<PlayerManager> heard = [];
    private bool isCounting;

    private float Reach => scene.Line.TripSeconds + Slack;

    public void Look()
    {
        var me = scene.Me;
        if (!me.CanAct || me.Gun.IsReloading)
            Note(refused, me, isUltimate: false);
        if (!me.CanAct)
            Note(refused, me, isUltimate: true);
        foreach (var hero in scene.World.Heroes)
        {
            var (before, firedAt) = (weapons.GetValueOrDefault(hero.Pid), scene.World.Time - hero.Gun.SinceShot);
            if (firedAt > before.FiredAt + Hair)
                Note(fired, hero, isUltimate: false);
            if (hero.Charge < before.Charge)
                Note(fired, hero, isUltimate: true);
            weapons[hero.Pid] = (firedAt, hero.Charge);
            if (scene.BodyOf(hero) is { } body && heard.Add(body))
            {
                body.OnFire += _ => NoteShown(hero, isUltimate: false);
                body.OnRage += _ => NoteShown(hero, isUltimate: true);
            }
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
        foreach (var shot in shown.Where(shot => !Take(shot)))
            figures.Add(Hitch.FalseShot, shot.Time, $"Hero {shot.Pid} seems to {(shot.IsUltimate ? "use his ultimate" : "fire")}");
    }

    /// <summary>
    /// The player sees his own shots before they are fired, and afterwards those that he didn't foresee and all others'. One that he
    /// wanted before he knew that he was stunned or out of shots is nobody's fault.
    /// </summary>
    private bool Take(Shot seen)
    {
        var latest = seen.Time + (seen.Pid == scene.Me.Pid ? Reach : Hair);
        var match = fired.FindIndex(shot => IsAlike(shot) && shot.Time >= seen.Time - Reach);
        if (match < 0)
            return refused.Exists(shot => IsAlike(shot) && shot.Time >= seen.Time - Hair);

        fired.RemoveAt(match);
        return true;

        bool IsAlike(Shot shot) => (shot.Pid, shot.IsUltimate) == (seen.Pid, seen.IsUltimate) && shot.Time <= latest;
    }

    private void NoteShown(HeroFighter hero, bool isUltimate)
    {
        if (isCounting)
            Note(shown, hero, isUltimate);
    }

    private void Note(List<Shot> list, HeroFighter hero, bool isUltimate) => list.Add(new(hero.Pid, isUltimate, scene.World.Time));

    private readonly record struct Shot(byte Pid, bool IsUltimate, float Time);
}
