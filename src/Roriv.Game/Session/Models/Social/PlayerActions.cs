namespace Roriv.Game.Session.Models;

/// <summary>The player that an action or a report is about.</summary>
public sealed class UserData
{
    public string playerId = "";
    public string name = "";
    public int clanRole;
}

/// <summary>A button in the box beside a player's row.</summary>
public enum BoxPopUpItemTypes
{
    Add,
    Report,
    Delete,
    Message,
    Profile,
    Accept,
    Friend,
    Invited,
    KickTeamUpPlayer,
    Promote,
    Demote,
    KickClanPlayer,
    ClanDetail,
}

/// <summary>A button to show in that box, and what it does.</summary>
public sealed class BoxPopUpItemTypeState
{
    public BoxPopUpItemTypes type;
    public bool state;
    public Action? callback;
}

/// <summary>Which way that box points.</summary>
public enum BoxPopUpArrow
{
    Up,
    Down,
}

/// <summary>Asks before a friend or a request is removed; the value is the name shown.</summary>
public sealed class DeleteFriendCallBacks
{
    public Action? confirmCallback;
    public string value = "";
}

/// <summary>Asks before a player is removed from the party or the clan.</summary>
public sealed class KickData
{
    public UserData userData = new();
    public Action? callBack;
}

/// <summary>Asks before a clan member is promoted (+1) or demoted (-1).</summary>
public sealed class ChangeRole
{
    public UserData userData = new();
    public int roleChnageAmount;
    public Action? callBack;
}
