namespace Roriv.Game.Session.Catalogues;

/// <summary>What builds the avatar or clan icon with an id.</summary>
public sealed record AvatarVisualModel(int ID, AssetReference playerAvatar);

/// <summary>What builds the player or clan banner with an id.</summary>
public sealed record BannerVisualModel(int ID, AssetReference reference);

/// <summary>The players' avatars.</summary>
public sealed class AvatarData
{
    public List<AvatarVisualModel> Avatars =
        [.. Enumerable.Range(0, Art.Avatars + 1).Select(id => new AvatarVisualModel(id, Art.Template(Art.Avatar(id))))];

    public AvatarVisualModel? GetAvatar(int id) =>
        Avatars.FindLast(avatar => avatar.ID == id).OrLog($"AvatarVisualData - GetAvatar - No Avatar with id : {id} found");

    public Node? InstantiateAvatar(int id, Node parent) => GetAvatar(id)?.playerAvatar.BuildUnder(parent);
}

/// <summary>The players' banners.</summary>
public sealed class BannerData
{
    public List<BannerVisualModel> Banners =
        [.. Enumerable.Range(0, Art.Banners + 1).Select(id => new BannerVisualModel(id, Art.Template(Art.Banner(id))))];

    public BannerVisualModel? GetBanner(int id) => Banners.FindLast(banner => banner.ID == id);

    public Node? InstantiateBanner(int id, Node parent) => GetBanner(id)?.reference.BuildUnder(parent);
}

/// <summary>What the catalogues of avatars, icons and banners share.</summary>
internal static class PictureEntries
{
    public static T? OrLog<T>(this T? entry, string complaint)
        where T : class
    {
        if (entry is null)
            Logger.LogError(complaint);
        return entry;
    }

    public static Node? BuildUnder(this AssetReference template, Node parent) => AssetCatalogue.Instantiate(template, parent);
}
