namespace Roriv.Game.Messages;

// Inviting others to the game, and naming one's own inviter.
public sealed partial class SocketIOController
{
    public Action<ReferralFriendsModel>? GetReferralFriendsDataComplete;
    public Action<SendReferralFriendCodeModel>? SendReferralFriendInviteCodeComplete;

    public bool GetReferralFriendsData() => Send("GetReferralFriendsData");

    public bool SendReferralFriendInviteCode(string friendPublicId) =>
        Send("SendReferralFriendInviteCode", new() { ["FriendPublicId"] = friendPublicId });

    private void ListenToReferrals()
    {
        On("GetReferralFriendsDataComplete", () => GetReferralFriendsDataComplete, (done, json) => done(new()
        {
            HasInviter = json["HasInviter"].IsTrue,
            TotalIncome = json["TotalIncome"].Number,
            MaxTrophyIncome = json["MaxTrophyIncome"].Number,
            SetInviterExpiretime = json["SetInviterRemainingTime"].SecondsFromNow(),
            Invites = [.. json["Invites"].Members.Select(ReadInvitedPlayer)],
            Terms = json.Find("Terms") is { } terms ? ReadReferralTerms(terms) : null,
        }));
        On("SendReferralFriendInviteCodeComplete", () => SendReferralFriendInviteCodeComplete, (done, json) => done(new()
        {
            Status = json.Find("Status")?.String ?? "",
            Reward = json["Reward"].GetRewardModel(),
            Gem = json.Balance("Gem"),
            Coin = json.Balance("Coin"),
            RewardToken = json.Balance("RewardToken"),
            Cash = json.Balance("Cash"),
        }));
    }

    private static ReferralTerms ReadReferralTerms(Json json) => new(
        json["Gems"].Number, json["TrophiesPerCredit"].Number, json["PhoneIncome"].Number, json["CommissionPercent"].Number);

    private static ReferralInviteModel ReadInvitedPlayer(Json json) => new()
    {
        PlayerId = json.Key,
        MetaData = json["MetaData"].GetPlayerMetaData(),
        TrophyIncome = json["TrophyIncome"].Number,
        PurchaseCommision = json["PurchaseCommision"].Number,
        TelIncome = json["TelIncome"].Number,
    };
}
