namespace Roriv.Game.Session.Stores;

/// <summary>The catalogue of achievements.</summary>
public sealed class SAchievement
{
    public Dictionary<string, AchievementModel> AchievementsLookup = [];

    public void SetAchievements(List<AchievementModel> achievements) =>
        AchievementsLookup = Lookup.Of(achievements, achievement => achievement.id);
}

/// <summary>The catalogue of avatars.</summary>
public sealed class SAvatars
{
    public List<AvatarDatalModel> Avatars = [];
    public Dictionary<int, AvatarDatalModel> avatarLookup = [];

    /// <summary>Replaces the catalogue.</summary>
    public void SetAvatars(List<AvatarDatalModel> avatars)
    {
        Avatars = avatars;
        avatarLookup = Lookup.Of(avatars, avatar => avatar.ID);
    }
}

/// <summary>The catalogue of banners.</summary>
public sealed class SBanners
{
    public List<BannerDataModel> banners = [];
    public Dictionary<int, BannerDataModel> BannerLookup = [];

    /// <summary>Replaces the catalogue.</summary>
    public void AddToBannerList(List<BannerDataModel> list)
    {
        banners = [.. list];
        BannerLookup = Lookup.Of(list, banner => banner.ID);
    }
}

/// <summary>The catalogue of lobby themes.</summary>
public sealed class SLobbyThemes
{
    public Dictionary<int, LobbyThemeModel> themesLookup = [];

    public void Initialize(List<LobbyThemeModel> themes) => themesLookup = Lookup.Of(themes, theme => theme.Id);

    /// <summary>The theme with that id. Theme 0, which everyone has, needs no entry.</summary>
    public LobbyThemeModel? GetLobbyThemeData(int id) => themesLookup.GetValueOrDefault(id) ?? (id == 0 ? new() : null);
}

file static class Lookup
{
    /// <summary>Of two entries with one key, the later wins.</summary>
    public static Dictionary<TKey, T> Of<TKey, T>(List<T> entries, Func<T, TKey> keyOf)
        where TKey : notnull =>
        entries.GroupBy(keyOf).ToDictionary(group => group.Key, group => group.Last());
}
