using Roriv.Game.Clans.TeamUp.PopUps;

namespace Roriv.Game.Clans.TeamUp;

// The invitations and join requests that the player has to answer.
public sealed partial class TeamUpUIMenu
{
    /// <summary>Opens the pop-up that the party's record asks for, in case its signal was missed.</summary>
    public void CheckJoinInTeamUp(TeamUpModel team)
    {
        if (!IsUnlocked)
            return;

        if (team.TeamPlayers.Count == 0)
        {
            PageManager.Instance.GetPageByName(nameof(TeamUpInvitePopUp))?.Dismiss();
            PageManager.Instance.GetPageByName(nameof(TeamUpRequestPopUp))?.Dismiss();
        }

        // A record from before the player's answer must not ask him again.
        if (AccountChange.IsUnderWay(TeamUpInvitePopUp.Request) || AccountChange.IsUnderWay(TeamUpRequestPopUp.Request))
            return;

        foreach (var pending in team.TeamPlayers.Where(member => !member.Joined))
        {
            var askedId = string.IsNullOrEmpty(pending.InviterId) ? team.Leader : pending.InviterId;
            if (pending.IsInvite && pending.IsMe && InviterOf(pending, team) is { } inviter)
                ShowTeamUpInvitePopUp(team.Id, inviter);
            else if (!pending.IsInvite && !pending.IsMe && askedId == Teammates.MyId)
                ShowTeamUpRequestPopUp(team.Id, pending);
        }
    }

    public void ShowTeamUpInvitePopUp(string teamId, TeamPlayer teamPlayer) =>
        ShowCall(nameof(TeamUpInvitePopUp), teamId, teamPlayer);

    public void ShowTeamUpRequestPopUp(string teamId, TeamPlayer teamPlayer) =>
        ShowCall(nameof(TeamUpRequestPopUp), teamId, teamPlayer);

    private static void ShowCall(string pageName, string teamId, TeamPlayer caller)
    {
        if (!IsUnlocked)
            return;

        if (PageManager.Instance.GetPageByName(pageName) is not TeamUpCallPopUp popUp)
            PageManager.Instance.ShowPageByName(pageName, saveLast: true, caller);
        else if (!popUp.isActivated || popUp.teamPlayer.Id != teamId)
            popUp.SetPage(caller);
    }
}
