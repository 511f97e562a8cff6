namespace Roriv.Game.Session;

/// <summary>The player's stored team-up party, as the lobby and the result pages read and keep it.</summary>
public static class Party
{
    public static TeamUpModel Team
    {
        get => Data.Instance.STeamUp.Team;
        set => Data.Instance.STeamUp.Team = value;
    }

    /// <summary>A party of one is none, nor is one that the player is only invited to or has asked to join.</summary>
    public static bool Exists => Data.Instance.STeamUp.receiveData && Team.TeamPlayers.Count > 1 && Me is { Joined: true };

    /// <summary>The player has asked to join it, and waits for the answer.</summary>
    public static bool IsAskedFor => Data.Instance.STeamUp.receiveData && Me is { Joined: false, IsInvite: false };

    /// <summary>True, with a toast, while he waits for that answer. A search for a battle would cost him his place.</summary>
    public static bool RefusesSearch()
    {
        if (IsAskedFor)
            Utility.Instance.SetWarningDescription("UI", "you are waiting to join teamUp state");

        return IsAskedFor;
    }

    public static TeamPlayer? Me => MeIn(Team);

    /// <summary>The player is ready, which locks the lobby.</summary>
    public static bool IsLocked => Exists && Me is { IsReady: true };

    public static TeamPlayer? MeIn(TeamUpModel team) =>
        team.TeamPlayers.Find(member => member.Id == Data.Instance.SPlayerProfile.player.id);

    public static TeamPlayer? Member(string id) => Team.TeamPlayers.Find(member => member.Id == id);

    /// <summary>Takes in the answer to cancelling the party's search, which carries no party.</summary>
    public static void OnSearchCancelled(string status)
    {
        if (status != "ok" || Team.TeamPlayers.Count < 2)
            return;

        Team.State = TeamState.Menu;
        Me?.IsReady = false;
    }

    /// <summary>The server's error words are keys of the table, but it may know newer ones than this client.</summary>
    public static void ShowError(string error) => Utility.Instance.SetWarningDescription(
        "ErrorTable", Strings.Find("ErrorTable", error) is null ? "something wrong, try again" : error);

    /// <summary>Takes in an answer of the party's search. False when it says nothing about the party.</summary>
    public static bool TakeSearchAnswer(TeamUpModel? myTeam, string error)
    {
        if (!string.IsNullOrEmpty(error))
        {
            // A party that stayed in the search's state would send the player straight back into it.
            ShowError(error);
            myTeam = Team.State == TeamState.MatchMake ? new() : Team;
        }

        Team = myTeam ?? Team;
        return myTeam is not null;
    }
}
