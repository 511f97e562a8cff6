/*
 * Sends the requests for getting into a battle and hands the answers to the callback fields.
 * ListenToMatchMaking registers one handler for each answer; the searches go through ReadSearch,
 * which separates a refusal from a match record. Because GetMatchMake stands behind them, an
 * answer with a found match has already updated the battle store when its callback runs.
 */
namespace Roriv.Game.Messages;

/// <summary>The state of a search. The party comes only with a cancelled party search; a refusal has an empty record.</summary>
public delegate void SearchAnswer(Models.MatchMake match, TeamUpModel? team, string error);

/// <summary>
/// For searches without a party; the error is empty when there is none.
/// </summary>
public delegate void SoloMatchAnswer(Models.MatchMake match, string error);

public delegate void HeroChoiceAnswer(int heroId, int skinId);

// Getting into a battle, alone or with the party, and choosing the hero for it.
public sealed partial class SocketIOController
{
    /// <summary>
    /// Callbacks are plain fields and null until someone assigns them.
    /// </summary>
    public SearchAnswer? FindMatchComplete;
    public SearchAnswer? FindTeamMatchComplete;
    public Action<string>? CancelFindMatchComplete;
    public Action<string>? CancelFindTeamMatchComplete;
    public SoloMatchAnswer? FindTryMatchComplete;
    public SoloMatchAnswer? FindTutorialMatchComplete;
    public HeroChoiceAnswer? ChangeHeroComplete;
    public Action<Models.MatchMake>? GetPlayerMatchDataComplete;

    /// <summary>A battle that the player had left has ended, and his trophies have changed.</summary>
    public Action? BattleSettled;

    /// <summary>
    /// A missing tournament is sent as an empty text, not as null, and the tournament mode goes
    /// along even then.
    /// </summary>
    public bool FindMatch(
        bool defaultMode, bool firstRequest, string? tournamentId, GameMode tournamentMode, bool isCalendarEventMatch) =>
        Send("FindMatch", new()
        {
            ["Default"] = defaultMode,
            ["FirstRequest"] = firstRequest,
            ["TournamentId"] = tournamentId ?? "",
            ["TournamentMode"] = (int)tournamentMode,
            ["IsCalendarEventMatch"] = isCalendarEventMatch,
        });

    public bool CancelFindMatch() => Send("CancelFindMatch");

    public bool FindTeamMatch() => Send("FindTeamMatch");

    public bool CancelFindTeamMatch() => Send("CancelFindTeamMatch");

    public bool FindTryMatch(int heroId, int skinId) => Send("FindTryMatch", new() { ["HeroId"] = heroId, ["SkinId"] = skinId });

    public bool FindTutorialMatch() => Send("FindTutorialMatch");

    public bool ChangeHero(int heroId, int skinId, bool isInTeam) =>
        Send("ChangeHero", new() { ["HeroId"] = heroId, ["SkinId"] = skinId, ["IsInTeam"] = isInTeam });

    /// <summary>Asks for the running match of the player with that public id, in order to watch it.</summary>
    public bool GetPlayerMatchData(string playerId) => Send("GetPlayerMatchData", new() { ["PlayerPublicId"] = playerId });

    /// <summary>
    /// Each field is wrapped in a lambda, which reads it when run, so the field's value at
    /// registration isn't frozen in.
    /// </summary>
    private void ListenToMatchMaking()
    {
        On("FindMatchComplete", () => FindMatchComplete, (done, json) => done(ReadSearch(json), null, json.Error() ?? ""));
        On("FindTeamMatchComplete", () => FindTeamMatchComplete, (done, json) =>
        {
            var match = ReadSearch(json);
            // The party is read only for a cancelled search; in other states the callback gets
            // null, even if "Team" was sent.
            done(match, match.IsCanceled ? GetTeamUpData(json.Find("Team")) : null, json.Error() ?? "");
        });
        On("CancelFindMatchComplete", () => CancelFindMatchComplete, (done, json) => done(json["Status"].Text));
        On("CancelFindTeamMatchComplete", () => CancelFindTeamMatchComplete, (done, json) => done(json["Status"].Text));
        On("FindTryMatchComplete", () => FindTryMatchComplete, (done, json) => done(ReadSearch(json), json.Error() ?? ""));
        On("FindTutorialMatchComplete", () => FindTutorialMatchComplete,
            (done, json) => done(ReadSearch(json), json.Error() ?? ""));
        On("BattleSettled", () => BattleSettled, (done, _) => done());
        // Reports the hero and skin that the server has selected, which need not be taken from the
        // request.
        On("ChangeHeroComplete", () => ChangeHeroComplete,
            (done, json) => done(json["SelectedHeroId"].Int, json["SelectedSkinId"].Int));
        On("GetPlayerMatchDataComplete", () => GetPlayerMatchDataComplete, (done, json) =>
        {
            // A failure reaches only the log: the callback isn't called. On success, a found match
            // has noted its seat in the battle store before the copy is marked as a viewer's.
            if (json.Succeeded())
                done(json.GetMatchMake() with { isViewer = true });
            else
                Logger.Log("No Match Found");
        });
    }

    /// <summary>
    /// The key "Error" alone marks a refusal, even with a null value. It is tested first because
    /// GetMatchMake requires a "Status" and would throw without one.
    /// </summary>
    private static Models.MatchMake ReadSearch(Json json) => json.Has("Error") ? new() : json.GetMatchMake();
}
