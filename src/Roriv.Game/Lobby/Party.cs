namespace Roriv.Game.Lobby;

/// <summary>Questions about the player's stored team-up party.</summary>
public static class Party
{
    public static TeamUpModel Team => Data.Instance.STeamUp.Team;

    /// <summary>A party of one is none.</summary>
    public static bool Exists => Data.Instance.STeamUp.receiveData && Team.TeamPlayers.Count > 1;

    public static TeamPlayer? Me => MeIn(Team);

    /// <summary>The player has joined and is ready, which locks the lobby.</summary>
    public static bool IsLocked => Exists && Me is { Joined: true, IsReady: true };

    public static TeamPlayer? MeIn(TeamUpModel team) =>
        team.TeamPlayers.Find(member => member.Id == Data.Instance.SPlayerProfile.player.id);

    public static TeamPlayer? Member(string id) => Team.TeamPlayers.Find(member => member.Id == id);
}
