using Roriv.Game.Social.Referrals;

namespace Roriv.Game.Social.Leaderboards;

/// <summary>The leaderboards, and the pages that spread the word.</summary>
public static class BoardsContent
{
    public static void Define()
    {
        PageTemplates.Define(LeaderBoardManager.PageName, () => new LeaderBoardManager());
        PageTemplates.Define(ReferralfriendsManager.PageName, () => new ReferralfriendsManager());
        PageTemplates.Define<SetInviterPlayerPopUp>();
        PageTemplates.Define(InstagramManager.PageName, () => new InstagramManager());
    }
}
