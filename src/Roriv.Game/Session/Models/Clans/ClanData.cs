namespace Roriv.Game.Session.Models;

/// <summary>A clan, the player's own or another.</summary>
public sealed class ClanData
{
    public string ID = "";
    public string OwnerID = "";
    public ClanInfo Info = new();
    public int ClanTotalScore;
    public List<ClanMember> Members = [];
    public List<JoinRequestData> JoinRequests = [];

    public int NumberOfMembers => Members.Count;
}

/// <summary>The settings of a clan.</summary>
public sealed class ClanInfo
{
    public string Description = "";
    public MembershipType MembershipStatus;
    public int MinimumScoreRequired;
    public string Name = "";
    public int IconId;
    public int BannerId;
    public int MembersLimit;
    public int LocationId;
}

/// <summary>How players get into a clan. The names are the words on the wire.</summary>
public enum MembershipType
{
    open,
    request,
    closed,
}

/// <summary>A member of a clan.</summary>
public sealed class ClanMember
{
    public string Id = "";
    public int Score;
    public int RoleID;
    public MetaDataModel MetaData = new();
}

/// <summary>A player who asks to join a clan.</summary>
public sealed class JoinRequestData
{
    public string Id = "";
    public DateTime RequestDate;
    public MetaDataModel MetaData = new();
}

/// <summary>A clan in a list.</summary>
public sealed class ClanOveralDataModel
{
    public string Id = "";
    public int Score;
    public int MemberCount;
    public ClanInfo Info = new();
}

/// <summary>The form that creates or edits a clan.</summary>
public sealed class ClanCreateData
{
    public string name = "";
    public int minimumRequiredTrophy;
    public string description = "";
    public string membershipType = nameof(MembershipType.open);
    public int locationId;
    public int iconId;
    public int BannerId;
}

/// <summary>How a request of the clan service ended.</summary>
public enum Result
{
    Success,
    Fail,
}
