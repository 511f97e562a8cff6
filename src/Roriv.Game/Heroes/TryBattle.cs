namespace Roriv.Game.Heroes;

/// <summary>The practice battle in which a hero or the controls are tried.</summary>
public static class TryBattle
{
    public static void Enter(Models.MatchMake match, int heroId, int skinId, PreviousSceneState from)
    {
        SaveManager.Save("ComeFromTryHeroId", heroId);
        SaveManager.Save("ComeFromTrySkinId", skinId);
        Data.Instance.SBattleData.matchMake = match;
        PreviousSceneTracker.Instance.SetPreviousScene(from);
        Stage.Load("Battle");
    }
}
