using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Inboxes;

/// <summary>
/// What has been posted to a player, the oldest first. Posting pays nothing: he claims each reward himself.
/// Posting what the client couldn't show is a fault of the caller, and throws.
/// </summary>
public sealed class Inbox
{
    private const int MessagesKept = 50;

    /// <summary>The kinds for which the client's inbox has a row.</summary>
    private static readonly HashSet<RewardType> Postable =
    [
        RewardType.Gold, RewardType.Gem, RewardType.RewardToken, RewardType.PassTokenDoubler,
        RewardType.HeroPowerPoint, RewardType.ItemPowerPoint, RewardType.ChoosablePowerPoint,
        RewardType.ChoosableItemPowerPointCommon, RewardType.ChoosableItemPowerPointRare, RewardType.ChoosableItemPowerPointEpic,
        RewardType.Hero, RewardType.RandomHero, RewardType.Skin, RewardType.Chest, RewardType.MysteryBox,
        RewardType.Avatar, RewardType.Banner, RewardType.LobbyTheme,
    ];

    public List<InboxMessage> Messages { get; init; } = [];

    /// <summary>The bundles and gifts that still hold something.</summary>
    public List<Bundle> Bundles { get; init; } = [];

    /// <summary>Counts every bundle ever posted, so that no id comes twice.</summary>
    public int BundlesPosted { get; set; }

    /// <summary>The last season whose beginning was broadcast to him.</summary>
    public int SeasonAnnounced { get; set; }

    public static bool CanHold(RewardType type) => Postable.Contains(type);

    public void PostMessage(Place type, Localized title, Localized text, DateTimeOffset now)
    {
        if (type is not (Place.SystemMessage or Place.BroadcastMessage or Place.PersonalMessage))
            throw new ArgumentException($"{type} is no kind of message.", nameof(type));

        Messages.Add(new InboxMessage(type, title, text, now));
        Messages.RemoveRange(0, Math.Max(0, Messages.Count - MessagesKept));
    }

    public Bundle PostGift(Localized title, Localized text, DateTimeOffset now, params IEnumerable<Reward> rewards) =>
        Post(Place.Gift, title, text, now, [.. rewards]);

    public Bundle PostBundle(Place type, Localized title, DateTimeOffset now, params IEnumerable<Reward> rewards) =>
        type is Place.GiftCode or Place.ShopBundle or Place.GiftBundle or Place.Tournament
            ? Post(type, title, text: null, now, [.. rewards])
            : throw new ArgumentException($"{type} is no kind of bundle.", nameof(type));

    /// <returns>Null once it has been emptied.</returns>
    public Bundle? Find(string? bundleId) => Bundles.Find(bundle => bundle.Id == bundleId);

    /// <summary>This hero, skin or theme is his already, though he has not taken it out.</summary>
    public bool Holds(Reward goods) => Bundles.Exists(bundle => bundle.Rewards.Index().Any(each =>
        each.Item == goods && !bundle.Claimed.Contains(each.Index)));

    /// <summary>True also once it has been emptied.</summary>
    public bool WasPosted(string bundleId) => Enumerable.Range(1, BundlesPosted).Any(number => IdOf(number) == bundleId);

    /// <summary>Marks a reward as claimed, for the caller to pay. The bundle goes with its last one.</summary>
    /// <returns>Null when there is no such reward, or it was taken before.</returns>
    public Reward? Take(string bundleId, int index)
    {
        if (Find(bundleId) is not { } bundle || index < 0 || index >= bundle.Rewards.Count || !bundle.Claimed.Add(index))
            return null;

        if (bundle.Claimed.Count == bundle.Rewards.Count)
            Bundles.Remove(bundle);
        return bundle.Rewards[index];
    }

    private static string IdOf(int number) => $"bundle-{number}";

    private Bundle Post(Place type, Localized title, Localized? text, DateTimeOffset now, List<Reward> rewards)
    {
        if (rewards.Count == 0)
            throw new ArgumentException("An empty bundle would never leave the inbox.", nameof(rewards));
        if (rewards.Find(reward => !CanHold(reward.Type)) is { } unfit)
            throw new ArgumentException($"The inbox cannot show a reward of the kind {unfit.Type}.", nameof(rewards));

        var bundle = new Bundle(IdOf(++BundlesPosted), type, title, now, rewards) { Description = text };
        Bundles.Add(bundle);
        return bundle;
    }
}
