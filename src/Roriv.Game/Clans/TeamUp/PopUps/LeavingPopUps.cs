using Roriv.Game.Lobby;

namespace Roriv.Game.Clans.TeamUp.PopUps;

/// <summary>Asks before a teammate is removed, and stays until the server has answered.</summary>
public sealed class TeamUpKickPlayerPopUp : PopUpPage
{
    private readonly Label description = Kit.Paragraph("", 36).Verbatim().Wide(720);
    private KickData kick = new();

    /// <summary>A teammate who leaves by himself takes the question with him.</summary>
    public override void SetPageEvents() => this.Listen(
        SocketIOController.Instance, socket => ref socket.GetFriendsListComplete, (FriendsListAnswer)((_, team, _) =>
        {
            if (!team.Lists(kick.userData.playerId))
                Dismiss();
        }));

    public override void ShowPage(object? data)
    {
        kick = data as KickData ?? kick;
        description.Phrase =
            Strings.Entry("UI", "Are you sure you want to kick player from teamUp?").With("{name}", kick.userData.name);
    }

    public override void Back() => BackWithSound();

    public void Kick()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        var (connection, user) = (SocketIOController.Instance, kick.userData);
        var change = TeamUpRequests.Change(this, "KickTeamupPlayer", () => connection.KickTeamupPlayer(user.playerId));
        change.On(socket => ref socket.KickTeamupPlayerComplete,
            (_, _, error) => change.Finish(error, user.name, OnAnswer)).Start();
    }

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("UI", "TeamUpKickTitle"), onClose: Back,
        Kit.Emblem("person"),
        description,
        Kit.Answers(Strings.Entry("UI", "Cancel"), Back, Strings.Entry("UI", "ActionKick"), Kick));

    private void OnAnswer()
    {
        kick.callBack?.Invoke();
        Dismiss();

        // By the stored party: a refusal carries an empty one, which would close an open request.
        Utility.Instance.GetUIManager()?.TeamUpUIMenu.CheckJoinInTeamUp(Party.Team);
    }
}

/// <summary>Asks before the player leaves, and stays until the server has answered.</summary>
public sealed class TeamUpLeavePopUp : PopUpPage
{
    private readonly TeamUpLeave TeamUpLeave = new();

    public override void Back() => BackWithSound();

    public void Accept() => TeamUpLeave.Leave(_ =>
    {
        AudioManager.Sfx("SFX_Back_Menu");
        Dismiss();
    });

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("UI", "TeamUpLeaveTitle"), onClose: Back,
        Kit.Emblem("leave"),
        Kit.Paragraph(Strings.Entry("UI", "TeamUpLeaveText"), 36).Wide(720),
        Kit.Answers(Strings.Entry("UI", "Cancel"), Back, Strings.Entry("UI", "TeamUpLeave"), Accept)).With(TeamUpLeave);
}

/// <summary>Asks before the player leaves his party for a friend's.</summary>
public sealed class TeamUpConfirmJoinAfterLeaveTeamPopUp : QuestionPopUp
{
    protected override string ConfirmSound => "SFX_Back_Menu";

    protected override Node BuildView() => Question("UI", "TeamUpSwitch", Kit.Emblem("team-up"));
}
