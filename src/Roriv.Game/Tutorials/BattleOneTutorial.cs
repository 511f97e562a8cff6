namespace Roriv.Game.Tutorials;

// Not built yet: the first tutorial battle.
public abstract class BattleOneTutorial : BaseTutorial
{
    /// <summary>The player used a stick: "Move", "AimShoot", "AutoAimShoot" or "Rage".</summary>
    public void TabOnJoyStick(string name) { }

    public void FinishBattle() { }
}
