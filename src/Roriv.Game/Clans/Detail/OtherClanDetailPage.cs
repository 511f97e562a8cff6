/*
 * Shows a clan that was handed over and offers to join it or to ask for admission, whichever the
 * clan allows. A click goes to ClanManager.JoinToClan, and the answer comes back as a status text
 * to OnJoinComplete, which opens the chat, marks the request as sent or shows a warning.
 * FollowOwnClan refreshes the page when the player's own clan changes.
 */
using Roriv.Game.Shop;
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Detail;

/// <summary>The details of any clan, and the way into it. It is opened with the <see cref="ClanData"/>.</summary>
public sealed class OtherClanDetailPage : ClanDetailPage
{
    public const string PageName = "OtherClanDetail";

    private Button joinButton = null!, requestButton = null!;
    private Node requestSendLabel = null!;

    /// <summary>The clan that this page has asked to join; it may show another by the time of the answer.</summary>
    private ClanData? asked;

    private static string PlayerId => Data.Instance.SPlayerProfile.player.id;

    public override void SetPageEvents()
    {
        this.Listen(ClanManager.Instance, clans => ref clans.OnJoinClan, OnJoinComplete);
        this.Listen(ClanManager.Instance, clans => ref clans.OnClanChanaged, (Result _) => FollowOwnClan());
    }

    public override void ShowPage(object? data)
    {
        // Anything but a ClanData keeps the clan of the last visit.
        _clan = data as ClanData ?? _clan;
        if (_clan.ID == "")
        {
            base.Back();
            return;
        }

        Init();
    }

    public override void Back() => BackWithSound();

    /// <summary>The board of clans leads here before clans are unlocked.</summary>
    public void OnClickJoinButton()
    {
        // The field asked is replaced only if JoinToClan returns true; otherwise it still names
        // the clan of an earlier request, whose answer may be to come.
        if (!Data.Instance.SPlayerData.PlayerData.UnlockedEvents.Clan)
            FeatureLock.Explain(EventType.Clan);
        else if (ClanManager.Instance.JoinToClan(_clan.ID))
            asked = _clan;
    }

    protected override void InitializeButtons()
    {
        // At most one of the three is shown. A member of a clan sees none, and a sent request
        // hides both buttons.
        var (isFree, hasAsked) = (!ClanManager.HasClan(), _clan.JoinRequests.Exists(request => request.Id == PlayerId));
        requestSendLabel.SetActive(isFree && hasAsked);
        joinButton.SetActive(isFree && !hasAsked && _clan.Info.MembershipStatus == MembershipType.open);
        requestButton.SetActive(isFree && !hasAsked && _clan.Info.MembershipStatus == MembershipType.request);
    }

    protected override Node BuildView()
    {
        var buttons = Row(gap: 0,
            joinButton = Kit.PrimaryButton(ClanText("Join"), OnClickJoinButton, 84).Wide(480).Named("Join"),
            requestButton = Kit.PrimaryButton(ClanText("Request"), OnClickJoinButton, 84).Wide(480).Named("Request"),
            requestSendLabel = Kit.Pill(72, Kit.Icon("hourglass", 44), Kit.Text(ClanText("RequestSent"))).Named("RequestSent"));
        return Kit.FullPage(ClanText("Title"), Back, Sheet(buttons), Kit.Subtitle(ClanText("ClanDetail"))).AtDusk();
    }

    /// <summary>The board leads here for the player's own clan too, and an accepted request makes it his own.</summary>
    private void FollowOwnClan()
    {
        if (ClanManager.Clan is { } own && own.ID == _clan.ID)
        {
            // Compared before _clan is replaced, since afterwards own would be compared with
            // itself and the rows would not be rebuilt.
            var hasOtherMembers = ClanManager.HasLeaderboardChanged(_clan, own);
            _clan = own;
            UpdateClanInfo();
            if (hasOtherMembers)
                SetLeaderBoardItem();
        }

        // Runs for a foreign clan too: joining or leaving one elsewhere decides whether this one
        // can be joined.
        InitializeButtons();
    }

    private void OnJoinComplete(string status, ClanData? clan)
    {
        switch (status)
        {
            // The guard covers both texts. Once the page is closed no other case fits, so the
            // player is not pulled into the chat.
            case "ok" or "already" when isActivated:
                PageManager.Instance.ShowPageByName(ClanPage.PageName, data: new ClanPageData("Chat"));
                break;
            case "request sended":
                // The request is noted on the clan that was asked, so the label appears without
                // another fetch. If the page shows another clan by now, its buttons stay as they
                // were.
                asked?.JoinRequests.Add(new() { Id = PlayerId });
                InitializeButtons();
                WarnOf("RequestSentMessage");
                break;
            case "more scores required":
                WarnOf("more scores required message");
                break;
            case "clan is closed" or "clan is full" or "clan not found":
                WarnOf(status);
                break;
        }
    }
}
