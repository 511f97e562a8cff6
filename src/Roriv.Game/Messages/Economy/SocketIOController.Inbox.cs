/*
 * Reads the inbox and its badge, claims rewards from it and redeems gift codes. The request
 * methods send, and ListenToInbox hands the answers to the callback fields. Bundles and messages
 * arrive as separate lists, which ReadInbox merges into one, newest first.
 */
namespace Roriv.Game.Messages;

public delegate void InboxBadgeAnswer(int notificationCount, bool hasReward);

public delegate void InboxClaimAnswer(
    int itemIndex, string bundleId, List<BaseRewardModel> rewards, int gem, int gold, int? rewardToken);

// The inbox and gift codes.
public sealed partial class SocketIOController
{
    public InboxBadgeAnswer? GetInboxNotificationsComplete;
    public Action<Models.Inbox>? GetInboxComplete;
    public InboxClaimAnswer? ClaimInboxRewardComplete;
    public Action? SeeMessagesComplete;

    /// <summary>Gets no bundle for a code that is invalid or used.</summary>
    public Action<BundleInboxModel?>? ClaimGiftCodeComplete;

    public bool GetInboxNotifications() => Send("GetInboxNotifications");

    public bool GetInbox() => Send("GetInbox");

    /// <summary>
    /// The hero and item are sent even when the caller chooses none, as -1 and an empty string.
    /// </summary>
    public bool ClaimInboxReward(string bundleId, int itemIndex, int selectedHeroId = -1, string selectedItemId = "") =>
        Send("ClaimInboxReward", new()
        {
            ["ItemIndex"] = itemIndex,
            ["SelectedHeroId"] = selectedHeroId,
            ["SelectedItemId"] = selectedItemId,
            ["BundleId"] = bundleId,
        });

    public bool SeeMessages() => Send("SeeMessages");

    public bool ClaimGiftCode(string giftCode) => Send("ClaimGiftCode", new() { ["GiftCode"] = giftCode.ToLowerInvariant() });

    private void ListenToInbox()
    {
        On("GetInboxNotificationsComplete", () => GetInboxNotificationsComplete,
            (done, json) => done(json["Notifications"].Int, json["HasReward"].IsTrue));
        On("GetInboxComplete", () => GetInboxComplete, (done, json) => done(ReadInbox(json)));
        OnSuccess("ClaimInboxRewardComplete", () => ClaimInboxRewardComplete, (done, json) => done(
            json["ItemIndex"].Int, json["BundleId"].Text, json.OptionalItems("Rewards").Rewards(),
            json["Gem"].Number, json["Gold"].Number, json.Balance("RewardToken")));
        On("SeeMessagesComplete", () => SeeMessagesComplete, (done, _) => done());

        // Here "already" means that the code was used before.
        On("ClaimGiftCodeComplete", () => ClaimGiftCodeComplete,
            (done, json) => done(json["Status"].Text == "ok" ? json["Bundle"].Bundle(Place.GiftCode) : null));
    }

    /// <summary>
    /// OfType both drops the bundles that were read as null and gives the two lists a common type.
    /// Two bundles, one of them of an unknown type, and three messages make four entries. The sort
    /// is stable, so at equal times bundles stay ahead of messages.
    /// </summary>
    private static Models.Inbox ReadInbox(Json json)
    {
        var bundles = json["Bundles"].Items.Select(ReadInboxBundle).OfType<BaseInboxModel>();
        var messages = json["Messages"].Items.Select(ReadInboxMessage);
        return new() { inboxData = [.. bundles.Concat(messages).OrderByDescending(entry => entry.Time)] };
    }

    /// <summary>
    /// The type number selects the reader. One that isn't listed gives null, so an unfamiliar
    /// bundle is left out and the rest of the inbox still loads.
    /// </summary>
    private static BundleInboxModel? ReadInboxBundle(Json json) => (Place)json["Type"].Int switch
    {
        (Place.GiftCode or Place.ShopBundle or Place.GiftBundle or Place.Tournament) and var place => json.Bundle(place),
        Place.Gift => ReadGift(json),
        _ => null,
    };

    /// <summary>
    /// A gift is read as a bundle with the place ShopBundle, not Gift, and into its own model,
    /// which has room for the description.
    /// </summary>
    private static GiftInboxModel ReadGift(Json json)
    {
        var gift = json.Bundle<GiftInboxModel>(Place.ShopBundle);
        gift.Description = json["Description"].Localized();
        return gift;
    }

    private static MessageInboxModel ReadInboxMessage(Json json)
    {
        var message = json.GetBaseBundleInbox<MessageInboxModel>();
        message.Description = json["Description"].Localized();
        message.Seen = json["Seen"].Bool;
        return message;
    }
}
