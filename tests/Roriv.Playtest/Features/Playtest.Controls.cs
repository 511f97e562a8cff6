using Roriv.Game.Battle;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Playtesting;

// Playing a battle with the real keys and mouse. Directions and offsets are as the player sees them, in cells.
public sealed partial class Playtest
{
    public HeroFighter Teammate => Match.World.Heroes.First(hero => hero.Team == ServerHero.Team && hero != ServerHero);

    /// <summary>The practice ground, reached from the settings. A login does not lead back to it as to other battles.</summary>
    public static Playtest InPractice(Setup? setup = null)
    {
        var game = InLobby(setup).Open("Setting").Click("Controls").WaitForBattle();
        return game.WaitUntil(() => BattleManager.Instance.camera_Battle.cameraTransitionDoneState).Wait(0.6f);
    }

    /// <summary>Holds the keys for that direction, or the nearest of the eight.</summary>
    public Playtest Walk(float x, float y, float seconds)
    {
        Key[] keys = [.. new (float Push, Key Key)[] { (x, Key.D), (-x, Key.A), (y, Key.W), (-y, Key.S) }
            .Where(way => way.Push > 0.38f * new Vector2(x, y).Length()).Select(way => way.Key)];
        return Hold(keys).Wait(seconds).Release(keys);
    }

    /// <summary>Holds a mouse button down with the pointer that far from the hero. <c>Release</c> fires.</summary>
    public Playtest Aim(float x, float y, Key button = Key.MouseLeft) => PointBesideHero(x, y, button).Hold(button).Frames(2);

    /// <summary>The shortest possible click with the pointer that far from the hero.</summary>
    public Playtest Fire(float x, float y, Key button = Key.MouseLeft) => PointBesideHero(x, y, button).Press(button).Frames(2);

    /// <summary>Has the server knock a hero out, and waits until the client knows.</summary>
    public Playtest KnockOut(HeroFighter victim, HeroFighter by)
    {
        WaitUntil(() => victim.Wound(victim.MaxHealth, by) >= 0 && !victim.IsAlive);
        return Wait(0.3f);
    }

    /// <summary>As a player does, it points at the height at which the shot will fly.</summary>
    private Playtest PointBesideHero(float x, float y, Key button)
    {
        var body = Hero.initialData.battleHeroStatus;
        var height = AimCone.HeightOf(button == Key.MouseRight ? body.ultimateWeapon : body.defaultWeapon);
        return MoveMouse(Camera.Main.WorldToScreen(Hero.Node.WorldPosition + new Vector2(x, y + height)));
    }
}
