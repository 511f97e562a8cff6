namespace Roriv.Game.Inbox.Bundles;

/// <summary>
/// The page on which a bundle is unpacked card by card. It can be left only when nothing remains, or when a claim was refused:
/// the rest then waits in the inbox.
/// </summary>
public sealed partial class BundleRewardManager : Page
{
    public const string PageName = "BundleReward";

    private const float CompletionDelay = 1;

    private BundleInboxModel bundleInbox = new();
    private List<BundleRewardCard> bundleRewardList = [];
    private bool bundleRewardDone;
    private bool canLeave;

    /// <summary>Opens it over whatever is shown, which comes back afterwards.</summary>
    public static void Open(BundleInboxModel bundle) => PageManager.Instance.ShowPageByName(PageName, saveLast: true, bundle);

    /// <summary>Coming back from the reward page brings no data, and keeps the cards.</summary>
    public override void ShowPage(object? data)
    {
        showBundleParticle.SetActive(false);
        if (data is not null)
            Unwrap(data as BundleInboxModel ?? new());
        if (bundleRewardList.Find(card => card.state) is { } next)
            BringIntoView(next);
        else
            CheckCompletion();
        if (!canLeave)
            PhysicalBack.Hold(this);
    }

    public override void Back() => BackWithSound();

    private void Unwrap(BundleInboxModel bundle)
    {
        (bundleInbox, bundleRewardDone, canLeave) = (bundle, false, false);
        bundleRewardList = content.Refill(bundle.MergeBundleRewards(), group => new BundleRewardCard(group, Claim));
        hint.Phrase = Strings.Entry("Inbox", bundleRewardList.Count == 1 ? "UnpackOne" : "Unpack");
        ShowExit(false);
        Deal();
        showBundleParticle.SetActive(true);
    }

    private void Claim(BundleRewardCard card)
    {
        InboxClaims.Claim(this, bundleInbox, card, OnClaimed, onRefused: () => LetGo("Waiting", "Later"));

        void OnClaimed(List<BaseRewardModel> paid)
        {
            BundleAnalytics.Report(card.Reward, paid);
            if (!card.Exists)
                return;
            card.SetData();
            CallLater(CheckCompletion, CompletionDelay);
        }
    }

    private void CheckCompletion()
    {
        if (bundleRewardDone || bundleRewardList.Exists(card => card.state))
            return;
        bundleRewardDone = true;
        LetGo("Unpacked", "Done");
        InboxClaims.Finish(bundleInbox);
    }

    private void LetGo(string comment, string answer)
    {
        canLeave = true;
        (hint.Phrase, exitText.Phrase) = (Strings.Entry("Inbox", comment), Strings.Entry("Inbox", answer));
        PhysicalBack.Release(this);
        ShowExit(true);
    }
}
