/*
 * Reads a match-making record in stages that depend on its status. A cancelled search ends after
 * the status, a running one adds the party and the mode, and a found one also gets server, game
 * and teams from ReadGame. NoteOwnSeat then copies the player's seat into the shared battle store,
 * so reading a found match changes state outside the record.
 */
namespace Roriv.Game.Messages;

/// <summary>The match-making record, which searches, spectating and the login share.</summary>
internal static class MatchFormats
{
    /// <summary>Reading a match that is found also notes the player's own seat in the battle store.</summary>
    public static Models.MatchMake GetMatchMake(this Json json)
    {
        var match = new Models.MatchMake { status = json["Status"].Text };
        // Only the status is set by now. Leaving here lets a cancelled record come without the
        // keys that are required below.
        if (match.IsCanceled)
            return match;

        match.playersCount = json["PlayersCount"].Int;
        match.playerRequired = json["PlayerRequired"].Int;
        match.hasTeam = json["HasTeam"].Bool;
        // Counts as true when the key is absent or null.
        match.canCancel = json.Find("CanCancel")?.Bool ?? true;
        match.teammates = [.. json.OptionalItems("Teammates").Select(Teammate)];
        match.mode = (GameMode)(json.Find("Mode")?.Int ?? 0);
        // ReadGame replaces the mode with the game's own, so the tutorial modes can only be
        // exchanged after this block.
        if (match.IsFound)
        {
            ReadGame(json, match);
            // Needs myPid and teams, which ReadGame has just filled.
            NoteOwnSeat(match);
        }

        // The last two tutorial battles are ordinary hunts to the client.
        if (match.mode is GameMode.Tutorial3 or GameMode.Tutorial4)
            match.mode = GameMode.Hunt;
        return match;
    }

    private static void ReadGame(Json json, Models.MatchMake match)
    {
        match.addr = json["Server"]["Addr"].Text;
        match.port = json["Server"]["Port"].Int;
        match.gameId = json["Game"]["GameId"].Text;
        match.mode = (GameMode)json["Game"]["Mode"].Int;
        match.myPid = json["MyPid"].Byte;
        match.theme = (ThemeType)json["Theme"].Int;
        // Teams are keyed by their number. The checked cast makes a key like "300" throw instead
        // of wrapping round to 44.
        match.teams =
        [
            .. json["Teams"].Members.Select(team =>
                new Team { teamid = checked((byte)team.IntKey), players = [.. team.Items.Select(Participant)] }),
        ];
    }

    /// <summary>
    /// If no team holds the player's pid, myPid is still stored, but team and hero keep their
    /// earlier values.
    /// </summary>
    private static void NoteOwnSeat(Models.MatchMake match)
    {
        var battle = Data.Instance.SBattleData;
        battle.myPid = match.myPid;
        foreach (var team in match.teams)
        {
            if (team.players.Find(player => player.pid == match.myPid) is not { } own)
                continue;

            battle.myTeamid = team.teamid;
            battle.myHeroId = own.heroId;
        }
    }

    /// <summary>
    /// Key lookup minds upper and lower case, and these keys start in lower case, so Teammate and
    /// Participant can't stand in for each other.
    /// </summary>
    private static MatchMakePlayer Teammate(Json json) => new()
    {
        playerMetaData = json["metaData"].GetPlayerMetaData(),
        playerId = json["playerId"].Text,
        trophy = json["trophy"].Int,
        heroId = json["heroId"].Int,
        skinId = json["skinId"].Int,
        heroLevel = json["heroLevel"].Int,
        itemLevels = json["itemLevels"].PlayerItemLevels(),
    };

    /// <summary>
    /// The pid must fit a byte, or the record fails. A hero level written as 7.0 is accepted as 7.
    /// </summary>
    private static MatchMakePlayer Participant(Json json) => new()
    {
        pid = json["Pid"].Byte,
        playerMetaData = json["MetaData"].GetPlayerMetaData(),
        heroId = json["HeroId"].Int,
        trophy = json["Trophy"].Int,
        skinId = json["SkinId"].Int,
        heroLevel = json["HeroLevel"].Number,
        playerId = json.Find("PlayerId")?.Text ?? "",
        itemLevels = json["ItemLevels"].PlayerItemLevels(),
        isAI = json.Find("IsAI")?.Bool ?? false,
    };
}
