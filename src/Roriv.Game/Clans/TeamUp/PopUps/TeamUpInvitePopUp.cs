namespace Roriv.Game.Clans.TeamUp.PopUps;

/// <summary>A friend invites the player. However it goes away unanswered, that is one rejection.</summary>
public sealed class TeamUpInvitePopUp : TeamUpCallPopUp
{
    public const string Request = "AcceptRejectTeamupInvite";

    private const float Patience = 15;

    /// <summary>Until a rejection is answered, a slow line may still bring records that list the player as invited.</summary>
    private const float SlowestAnswer = 7;

    private readonly Node timeLeft = new Box(Palette.Saffron.Face, radius: 5).Fill();

    protected override Phrase Title => Strings.Entry("UI", "TeamUpInviteTitle");
    protected override Phrase Question => Strings.Entry("UI", "AcceptTeamUpInvite?");

    public override void SetPageProperty()
    {
        timeLeft.ScaleTo(new Vector2(0, 1), Patience).Eased(Ease.Linear);
        After(Patience, SetAutoReject);
    }

    public override void HidePage(object? data) => SetAutoReject();

    public override void DestroyPopUp() => SetAutoReject();

    public void SetAutoReject()
    {
        if (IsAnswered || SocketIOController.Existing is not { } connection)
            return;

        IsAnswered = true;
        var deny = denyReceiveFromInviter;
        new AccountChange(this, Request, () => connection.AcceptRejectTeamupInvite(accept: false, deny))
        {
            WhenBusy = WhenBusy.Queue,
            SurvivesReconnection = () => false,
            GiveUpAfter = SlowestAnswer,
            Failed = Dismiss,
        }.Start(socket => ref socket.AcceptRejectTeamupInviteComplete, teamPlayer.TeamMetaData.Name, Dismiss);
    }

    protected override void Send(bool accept, bool deny)
    {
        var connection = SocketIOController.Instance;
        TeamUpRequests.Change(this, Request, () => connection.AcceptRejectTeamupInvite(accept, deny), WhenBusy.Queue)
            .Start(socket => ref socket.AcceptRejectTeamupInviteComplete, teamPlayer.TeamMetaData.Name, Dismiss);
        if (accept)
            EventManager.Instance.SendGlobalEvent("AcceptTeamupInvite");
    }

    protected override Node Countdown() => Group(timeLeft).Sized(680, 10).With(Kit.Well(5));
}
