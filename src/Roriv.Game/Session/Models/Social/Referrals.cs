namespace Roriv.Game.Session.Models;

/// <summary>Whom the player has invited to the game, and whether an inviter can still be named.</summary>
public sealed class ReferralFriendsModel
{
    public bool HasInviter;
    public DateTime SetInviterExpiretime;
    public int TotalIncome;
    public List<ReferralInviteModel> Invites = [];
    public int MaxTrophyIncome;

    /// <summary>None from a server that doesn't tell them.</summary>
    public ReferralTerms? Terms;
}

/// <summary>The gems for naming an inviter, and the rates at which he earns credits.</summary>
public sealed record ReferralTerms(int Gems, int TrophiesPerCredit, int PhoneIncome, int CommissionPercent);

/// <summary>What one invited player has brought in.</summary>
public sealed class ReferralInviteModel
{
    public string PlayerId = "";
    public MetaDataModel MetaData = new();
    public int TrophyIncome;
    public int PurchaseCommision;
    public int TelIncome;
}

/// <summary>The answer to naming an inviter.</summary>
public sealed class SendReferralFriendCodeModel
{
    public string Status = "";
    public BaseRewardModel? Reward;
    public int? Gem;
    public int? Coin;
    public int? Cash;
    public int? RewardToken;
}
