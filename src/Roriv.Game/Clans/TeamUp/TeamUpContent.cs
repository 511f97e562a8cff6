using Roriv.Game.Clans.TeamUp.Chat;
using Roriv.Game.Clans.TeamUp.PopUps;
using Roriv.Game.Clans.TeamUp.Roster;

namespace Roriv.Game.Clans.TeamUp;

/// <summary>The party's page, its chats and its questions.</summary>
public static class TeamUpContent
{
    public static void Define()
    {
        PageTemplates.Define(TeamUpManager.PageName, () => new TeamUpManager());
        PageTemplates.Define(TeamUpMiniChatPanel.PageName, () => new TeamUpMiniChatPanel());
        PageTemplates.Define<TeamUpMessagesPopUp>();
        PageTemplates.Define<TeamUpInvitePopUp>();
        PageTemplates.Define<TeamUpRequestPopUp>();
        PageTemplates.Define<TeamUpKickPlayerPopUp>();
        PageTemplates.Define<TeamUpLeavePopUp>();
        PageTemplates.Define<TeamUpConfirmJoinAfterLeaveTeamPopUp>();
    }
}
