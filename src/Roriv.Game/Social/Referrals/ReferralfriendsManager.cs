/*
 * Asks the server for the referral data whenever the page is shown, and fills the terms, the total
 * and the rows from the first answer. Whether the invitation panel is open depends on that data
 * and on the clock, so it is decided anew on showing, on the answer and once an inviter has been
 * named. The button opens the pop-up for the inviter's code, whose confirm callback comes back
 * here to mark the inviter as set.
 */
using Roriv.Game.Lobby;

namespace Roriv.Game.Social.Referrals;

/// <summary>The page "ReferralFriends": what the player has earned by inviting, and the way to name his inviter.</summary>
public sealed partial class ReferralfriendsManager : Page
{
    public const string PageName = "ReferralFriends";

    /// <summary>What the invitation promises while the server has named no terms.</summary>
    private const int UsualGems = 200;

    private readonly RepeatedRequest request = new();
    private ReferralFriendsModel? data;

    private static SocketIOController Socket => SocketIOController.Instance;

    public override void SetPageEvents() =>
        this.Listen(Socket, socket => ref socket.GetReferralFriendsDataComplete, GetReferralFriendsDataComplete);

    public override void ShowPage(object? data)
    {
        CurrenciesManager.Instance.Show();
        ShowInviterPanel();
        request.Start(this, () => Socket.GetReferralFriendsData());
    }

    public override void Back() => BackWithSound();

    public void SetInviterButton_Click()
    {
        if (data is null)
            Utility.Instance.SetWarningDescription();
        else if (data.HasInviter)
            invitationPanel.SetActive(false);
        else
            _ = PageManager.Instance.ShowPageByName(
                nameof(SetInviterPlayerPopUp), saveLast: true, new CallBacks { confirmCallback = OnInviterNamed },
                changeBeforePageState: false);
    }

    public void ShareInvite()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Invitation.Share(data?.Terms?.Gems ?? UsualGems);
    }

    private void OnInviterNamed()
    {
        // The pop-up may confirm when this page is gone, so the model is marked in any case and
        // the panel is touched only while the page exists.
        data?.HasInviter = true;
        if (Exists)
            ShowInviterPanel();
    }

    private void GetReferralFriendsDataComplete(ReferralFriendsModel answer)
    {
        request.Stop();
        // A repeated request can bring several answers. A later one would replace the model, and
        // with it an inviter marked here in the meantime.
        if (data is not null)
            return;

        data = answer;
        if (answer.Terms is { } terms)
            ShowTerms(terms);
        txtTotalIncome.Text = Utility.Instance.GroupDigits(answer.TotalIncome);
        invitesPanel.Refill(answer.Invites,
            invite => new ReferralfriendItem().Set(row => row.Initial(invite, answer.MaxTrophyIncome)));
        emptyNote.SetActive(answer.Invites.Count == 0);
        ShowInviterPanel();
    }

    private void ShowInviterPanel()
    {
        // Without data the pattern fails, so the panel stays hidden until the answer comes. A
        // deadline equal to the present moment already counts as over.
        var isOpen = data is { HasInviter: false } && data.SetInviterExpiretime > Clock.Now;
        invitationPanel.SetActive(isOpen);
        if (isOpen)
            invitationExpireTime.Show(data!.SetInviterExpiretime, TimerType.Auto, () => invitationPanel.SetActive(false));
    }
}
