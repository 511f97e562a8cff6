using Roriv.Game.Social;

namespace Roriv.Game.Clans.TeamUp.PopUps;

/// <summary>A friend wants to team up. The player accepts or rejects, and may refuse more of the same from him.</summary>
public abstract class TeamUpCallPopUp : PopUpPage
{
    private const float TickOff = 0.5f;

    private readonly Label description = Kit.Paragraph("", 36).Verbatim().Wide(720);
    private readonly HeroPortrait heroIcon = new(150);
    private readonly Node tik = Kit.Icon("check", 40).Faded(TickOff).Set(tick => tick.Node.Grey = 1);

    /// <summary>The inviter, or the one who asks to join.</summary>
    public TeamPlayer teamPlayer { get; private set; } = new();

    protected bool denyReceiveFromInviter { get; private set; }
    protected bool IsAnswered { get; set; }

    protected abstract Phrase Title { get; }
    protected abstract Phrase Question { get; }

    public override void ShowPage(object? data) => SetPage(data);

    public void SetPage(object? data)
    {
        if (data is not TeamPlayer caller)
            return;

        teamPlayer = caller;
        description.Phrase = Question.With("{name}", caller.TeamMetaData.Name);
        heroIcon.Show(caller.HeroId);
    }

    public void Select()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        denyReceiveFromInviter = !denyReceiveFromInviter;
        tik.Grey = denyReceiveFromInviter ? 0 : 1;
        tik.FadeTo(denyReceiveFromInviter ? 1 : TickOff, 0.1f);
    }

    public void Accept() => Answer(accept: true);

    public void Reject() => Answer(accept: false);

    protected abstract void Send(bool accept, bool deny);

    protected virtual Node? Countdown() => null;

    protected override Node BuildView() => Kit.PopUp(Title, onClose: Back,
        heroIcon,
        description,
        Kit.Pressable(
            Row(gap: 16,
                new Box(Palette.Night, radius: 14) { Edge = Palette.Edge, EdgeWidth = 3 }.Sized(56).Holding(tik),
                Kit.Caption(Strings.Entry("UI", "TeamUpDeny"), 28)).Named("Deny"),
            Select),
        Countdown(),
        Kit.Answers(Strings.Entry("UI", "ActionReject"), Reject, Strings.Entry("UI", "ActionAccept"), Accept));

    private void Answer(bool accept)
    {
        if (IsAnswered)
            return;

        AudioManager.Sfx("SFX_Correct_Button");
        IsAnswered = true;
        Send(accept, deny: !accept && denyReceiveFromInviter);
    }
}

/// <summary>A friend asks to join the player's party. Closing it answers nothing.</summary>
public sealed class TeamUpRequestPopUp : TeamUpCallPopUp
{
    public const string Request = "AcceptRejectTeamupJoinRequest";

    protected override Phrase Title => Strings.Entry("UI", "TeamUpRequestTitle");
    protected override Phrase Question => Strings.Entry("UI", "AcceptTeamUpRequest?");

    protected override void Send(bool accept, bool deny)
    {
        var (connection, asker) = (SocketIOController.Instance, teamPlayer);
        bool Ask() => connection.AcceptRejectTeamupJoinRequest(accept, deny, asker.Id);
        TeamUpRequests.Change(this, Request, Ask, WhenBusy.Queue)
            .Start(socket => ref socket.AcceptRejectTeamupJoinRequestComplete, asker.TeamMetaData.Name, Dismiss);
    }
}
