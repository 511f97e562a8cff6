namespace Roriv.Game.Battle;

/// <summary>What the battle and result screens show in each mode. The numbers are those that the server plays by.</summary>
public sealed class BattleModeData
{
    public readonly List<BattleModeModel> battleMode =
        [.. Enum.GetValues<GameMode>().Where(mode => mode != GameMode.None).Select(Describe)];

    /// <summary>A mode without an entry is shown as Hunt.</summary>
    public BattleModeModel Of(GameMode mode)
    {
        foreach (var entry in battleMode)
        {
            if (entry.modeType == mode)
                return entry;
        }

        return Of(GameMode.Hunt);
    }

    private static BattleModeModel Describe(GameMode mode)
    {
        var rules = ModeRules.Of(mode);
        var isContest = ModeRules.Competitive.Contains(rules.Mode);
        var hasTeammates = rules.TeamSize > 1;
        return new BattleModeModel
        {
            modeType = mode,
            requirePoint = rules.RequirePoint,
            maxPoint = mode == GameMode.Fuse ? Rules.Join.Tower.maxCount : (byte)rules.RequirePoint,
            teammateModeState = rules.Mirrored,
            skipShowCameraTransition = rules.SkipsFlyOver,
            cameraStartFromCenter = rules.IsFreeForAll,
            sortResultStatByPlace = rules.IsFreeForAll,
            spawnPointState = hasTeammates,
            showIndicator = isContest,
            voiceState = hasTeammates,
            mvpStateInResult = isContest,
            playerRankStateInResult = rules.IsFreeForAll,
            lastKillState = rules.Mode is GameMode.Hunt or GameMode.KillPoint,
            deathTimerState = mode != GameMode.OutLast,
            timerState = isContest,
            logInfoState = isContest,
            playersInfoState = ModeRules.Competitive.Contains(mode),
            addFriendStateInResult = ModeRules.Competitive.Contains(mode),
        };
    }
}
