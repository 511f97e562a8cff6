namespace Roriv.Game.Session.Models;

/// <summary>A party of friends who search for a match together. Without players it stands for no party.</summary>
public sealed class TeamUpModel
{
    public string Id = "";
    public string Leader = "";
    public TeamState State;
    public List<TeamPlayer> TeamPlayers = [];

    /// <summary>The party's rank in the list of friends' parties: those that can be joined come first.</summary>
    public int GetOrder()
    {
        if (TeamPlayers.Count > TeamLimits.MaxPlayers)
            return 4;

        var busy = State == TeamState.Menu ? 0 : 2;
        var full = TeamPlayers.Count == TeamLimits.MaxPlayers ? 1 : 0;
        return busy + full;
    }
}

/// <summary>A member of a party, or a player invited to it.</summary>
public sealed class TeamPlayer
{
    public string Id = "";
    public MetaDataModel TeamMetaData = new();
    public int HeroId;
    public int SkinId;
    public int Trophy;
    public int HeroLevel;
    public bool IsReady;
    public bool Joined = true;
    public string? InviterId;
    public bool IsInvite = true;
    public Dictionary<string, int> ItemLevels = [];
    public int LobbyThemeId;
}

/// <summary>A team-mate's answer to playing again.</summary>
public enum TeamUpPlayAgainValue
{
    None,
    Accept,
    Cancel,
}

/// <summary>The button on a friend's row of the team-up page.</summary>
public enum TeamUpFriendState
{
    Invite,
    TeamedUp,
    Closed,
    Kick,
    Busy,
    TeamFull,
    Inviting,
    Offline,
}
