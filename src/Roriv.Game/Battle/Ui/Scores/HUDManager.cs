namespace Roriv.Game.Battle;

/// <summary>Puts up the score display of the battle's mode.</summary>
public sealed class HUDManager : Component
{
    public BaseModeHUD? currentModeHUD;

    protected override Node Build() => Group().Fill();

    protected override void OnFirstFrame() =>
        this.Listen(BattleManager.Instance, battle => ref battle.OnJoinCompleteEvent, OnJoinComplete);

    private void OnJoinComplete()
    {
        currentModeHUD ??= BattleManager.Instance.Store.map.gameMode switch
        {
            GameMode.KillPoint => new KillPointModeHUD(),
            GameMode.Fuse or GameMode.Tutorial2 => new BaseTeammateModeHUD(),
            GameMode.Football => new FootballModeHUD(),
            GameMode.OutLast => new OutLastModeHUD(),
            GameMode.CaptureTheFlag => new CaptureTheFlagHUD(),
            GameMode.Hunt => new HuntModeHUD(),
            GameMode.Try => new TryModeHUD(),
            _ => null,
        };
        Node.Holding(currentModeHUD);
    }
}
