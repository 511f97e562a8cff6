using Roriv.Game.Cosmetics.Choosing;

namespace Roriv.Game.Progression.Profile.Pictures;

/// <summary>All that tells avatars from banners. Picture 0 of each is everyone's.</summary>
/// <param name="Tag">Its tag on a player's card, and the word in the names of its request and its pop-up.</param>
public sealed record PictureKind(string Tag, RewardsType RewardKind, Vector2 EntrySize, int Columns)
{
    public static readonly PictureKind Avatar = new("Avatar", RewardsType.Avatar, new(190, 190), Columns: 6)
    {
        Picture = Art.Avatar,
        Drawn = () => Data.Instance.AvatarsData.Avatars.Select(entry => entry.ID),
        Owned = () => Player.avatrs,
        Chosen = () => Player.profile.profileData.PlayerMetaData.GetAvatarId(),
        Entry = id => Data.Instance.SAvatars.avatarLookup.GetValueOrDefault(id),
        IdIn = reward => (reward as AvatarRewardModel)?.Value.AvatarId,
        AskOwned = socket => socket.GetPlayerAvatars(),
        OwnedComplete = socket => ref socket.GetPlayerAvatarsComplete,
        Set = (socket, id) => socket.SetAvatar(id),
        SetComplete = socket => ref socket.SetAvatarComplete,
    };

    public static readonly PictureKind Banner = new("Banner", RewardsType.Banner, new(440, 120), Columns: 3)
    {
        Picture = Art.Banner,
        Drawn = () => Data.Instance.BannersData.Banners.Select(entry => entry.ID),
        Owned = () => Player.banners,
        Chosen = () => Player.profile.profileData.PlayerMetaData.GetBannerId(),
        Entry = id => Data.Instance.SBanners.BannerLookup.GetValueOrDefault(id),
        IdIn = reward => (reward as BannerRewardModel)?.Value.BannerId,
        AskOwned = socket => socket.GetPlayerBanners(),
        OwnedComplete = socket => ref socket.GetPlayerBannersComplete,
        Set = (socket, id) => socket.SetBanner(id),
        SetComplete = socket => ref socket.SetBannerComplete,
    };

    public required Func<int, Picture> Picture { get; init; }
    public required Func<IEnumerable<int>> Drawn { get; init; }
    public required Func<List<int>> Owned { get; init; }
    public required Func<int> Chosen { get; init; }
    public required Func<int, CosmeticDataModel?> Entry { get; init; }
    public required Func<BaseRewardModel?, int?> IdIn { get; init; }
    public required Action<SocketIOController> AskOwned { get; init; }
    public required CallbackOf<SocketIOController, Action> OwnedComplete { get; init; }
    public required Func<SocketIOController, int, bool> Set { get; init; }
    public required CallbackOf<SocketIOController, ChoiceAnswer> SetComplete { get; init; }

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public bool IsLocked(int id) => id != 0 && !Owned().Contains(id);

    /// <summary>The default, the owned ones, and then those that can still be had, the newest first.</summary>
    public IEnumerable<int> Listed() => [0, .. Owned().Concat(Drawn().Reverse().Where(IsLocked)).Where(IsOffered)];

    internal RewardSources SourcesOf(int id) => new(RewardKind, reward => IdIn(reward) == id);

    internal void Store(int id) => Player.tags[Tag] = Player.profile.profileData.PlayerMetaData.Tags[Tag] = $"{id}";

    private bool IsOffered(int id) =>
        SourcesOf(id) is { IsBattlePassReward: true } or { IsCalendarEventReward: true }
        || (Entry(id) is { IsActive: true } entry && (entry.IsSalable || !IsLocked(id)));
}
