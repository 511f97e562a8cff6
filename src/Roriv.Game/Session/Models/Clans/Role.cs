namespace Roriv.Game.Session.Models;

/// <summary>What the members of one role may do in their clan.</summary>
public sealed class Role
{
    public int RoleId;
    public bool Edit;
    public bool InvitePlayer;
    public bool AcceptJoinRequest;
    public bool KickMembers;
    public List<int> rolesAllowedToKick = [];
    public bool ChangeRole;
    public List<ChangeRoleData> ChangeRolePermission = [];

    public bool CanKickMemeber(int roleId) => KickMembers && rolesAllowedToKick.Contains(roleId);

    public bool CanChangeRole(int from, int to) => ChangeRole && ChangeRolePermission.Contains(new ChangeRoleData(from, to));
}

/// <summary>A change of a member's role that is allowed.</summary>
public sealed record ChangeRoleData(int FromRole, int ToRole);

/// <summary>The limits of the clan form, and the roles, price and prizes that the server names at start-up.</summary>
public sealed class ClanGeneralSetting
{
    public List<Role> Roles = [];
    public int MaxClanMember = ClanLimits.MaxClanMember;
    public int maxDescriptionCharacterLimit = ClanLimits.DescriptionCharacterLimit;
    public int RequiredScoreSteps = ClanLimits.RequiredScoreSteps;
    public int MaxRequiredScore = ClanLimits.MaxRequiredScore;
    public PurchasePrice CreateClanPrice = new();
    public List<ClanLeaderBoardRewards> RewardsData = [];

    public Role? GetRole(int roleId) => Roles.Find(role => role.RoleId == roleId);
}
