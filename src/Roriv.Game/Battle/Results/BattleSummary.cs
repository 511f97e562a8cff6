namespace Roriv.Game.Battle;

/// <summary>How a battle ended for one side, with the numbers that the server uses in team modes.</summary>
public enum Outcome { Draw, Victory, Defeat }

/// <summary>All that the result pages show. It is a copy, because a new search clears the stores under the open page.</summary>
/// <param name="Mine">The player's own record; an empty one when the result lacks it.</param>
/// <param name="Heroes">By participant. One without a hero gets no row.</param>
public sealed record BattleSummary(
    Models.MatchMake Match, GameResult Result, GameResultPlayers Mine, BattleModeModel Mode,
    IReadOnlyDictionary<byte, MenuHeroAsset> Heroes)
{
    public byte MyPid { get; } = Data.Instance.SBattleData.myPid;
    public byte MyTeamId { get; } = Data.Instance.SBattleData.myTeamid;

    public bool IsTournament => Mine.tournamentResultData is { tournamentState: true };

    /// <summary>Everyone fought alone, and a place is a rank.</summary>
    public bool IsRanked => Mode.sortResultStatByPlace;

    public Outcome Outcome =>
        Result.Teams.Exists(team => team.players.Any(player => player.PId == MyPid)) ? OutcomeOf(Mine.place) : Outcome.Draw;

    /// <summary>He lost where his side did not, because he had left his hero to a bot for too long.</summary>
    public bool WasAway => !IsRanked && Outcome == Outcome.Defeat
        && Result.Teams.Exists(team => team.teamid == MyTeamId && team.players.Any(player => player.place != Mine.place));

    /// <summary>Without the best player's bonus, which is shown apart.</summary>
    public int TrophyChange => (int)Mine.trophyNew - (int)Mine.trophyPrevious - (int)Mine.mvpTrophy;

    public IEnumerable<MatchMakePlayer> Players => Match.teams.SelectMany(team => team.players);

    public Outcome OutcomeOf(int place)
    {
        if (IsRanked)
            return ModeRules.Of(Result.mode).IsVictory(place, IsTournament) ? Outcome.Victory : Outcome.Defeat;
        return Enum.IsDefined((Outcome)place) ? (Outcome)place : Outcome.Draw;
    }

    public bool IsMvp(byte pid) => Mode.mvpStateInResult && pid == Result.mvpPid;

    public MatchMakePlayer? Find(byte pid) => Players.FirstOrDefault(player => player.pid == pid);

    public Tone ToneOf(byte pid)
    {
        if (pid == MyPid)
            return SideColors.Own;
        var isTeammate = Match.teams.Exists(team => team.teamid == MyTeamId && team.players.Exists(player => player.pid == pid));
        return isTeammate ? SideColors.Teammate : SideColors.Enemy;
    }
}
