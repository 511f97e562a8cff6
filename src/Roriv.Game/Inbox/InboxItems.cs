using Roriv.Game.Inbox.Bundles;

namespace Roriv.Game.Inbox;

/// <summary>One entry of the inbox: its kind, title, date and time over a body that depends on the kind.</summary>
public abstract class BaseInboxItem(BaseInboxModel entry) : Component
{
    public BaseInboxModel inboxData => entry;

    /// <summary>None for a kind that the inbox doesn't show, and for a gift with nothing in it.</summary>
    public static BaseInboxItem? Of(BaseInboxModel entry) => entry switch
    {
        GiftInboxModel gift => gift.MergeBundleRewards() is [_, ..] groups ? new GiftInboxItem(gift, groups) : null,
        BundleInboxModel bundle => new BundleInboxItem(bundle),
        MessageInboxModel message when IsMessage(message) => new MessageInboxItem(message),
        _ => null,
    };

    public static bool IsMessage(BaseInboxModel entry) => entry.Type is >= Place.SystemMessage and <= Place.PersonalMessage;

    protected static Label Description(LocalizeName text) =>
        Kit.Paragraph(new(() => text.Text), 30).AlignedTo(TextAlign.Start).FillWidth();

    /// <summary>The content, and at its end the button that leads to the rewards.</summary>
    protected static Node WithButton(Node content, KitButton button) =>
        Row(gap: 28, content.FillWidth(), button.Wide(250).Named("Select")).FillWidth();

    protected abstract Node Body();

    protected sealed override Node Build()
    {
        var title = Kit.Title(new(() => entry.Title.Text), 40).AlignedTo(TextAlign.Start).FillWidth();
        return EntryLook.Frame(EntryLook.Plate(entry.Type), Row(gap: 14, title, EntryLook.Moment(entry.Time)), Body())
            .Named($"{entry.Type}Item");
    }
}

/// <summary>A text, which grows with its length.</summary>
public sealed class MessageInboxItem(MessageInboxModel messageInbox) : BaseInboxItem(messageInbox)
{
    private const float LeastHeight = 112;

    protected override Node Body() =>
        Row(gap: 0, new Node().Sized(0, LeastHeight), Description(messageInbox.Description)).Aligned(Align.Start).FillWidth();
}

/// <summary>A bundle with all its rewards, which are claimed on the bundle page.</summary>
public sealed class BundleInboxItem(BundleInboxModel bundleInbox) : BaseInboxItem(bundleInbox)
{
    private const int InALine = 4;

    protected override Node Body()
    {
        var rows = bundleInbox.MergeBundleRewards().Select(group => new InboxRewardRow(group, height: 96, width: 306));
        return WithButton(
            Column(gap: 10, rows.Chunk(InALine).Select(line => Row(gap: 10, line))).Padded(0, 8).Aligned(Align.Start),
            Kit.PrimaryButton(Strings.Entry("Inbox", "Open"), Select));
    }

    private void Select()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        BundleRewardManager.Open(bundleInbox);
    }
}

/// <summary>A few words with a present. One reward is claimed on the spot; several open the bundle page.</summary>
public sealed class GiftInboxItem(GiftInboxModel giftInbox, List<BaseBundleRewardDataType> giftBundleRewards)
    : BaseInboxItem(giftInbox)
{
    private readonly InboxRewardRow giftReward = new(giftBundleRewards[0], height: 112, width: 320);

    private bool IsClaimedHere => giftBundleRewards is [not BundleMysteryBoxRewardDataType] && giftReward.Items.Count == 1;

    protected override Node Body() => WithButton(
        Row(gap: 28, giftReward, Description(giftInbox.Description)),
        IsClaimedHere
            ? Kit.ClaimButton(Strings.Entry("Inbox", "Claim"), Select)
            : Kit.PrimaryButton(Strings.Entry("Inbox", "Open"), Select));

    private void Select()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        if (IsClaimedHere)
            InboxClaims.Claim(this, giftInbox, giftReward, _ => InboxClaims.Finish(giftInbox));
        else
            BundleRewardManager.Open(giftInbox);
    }
}
