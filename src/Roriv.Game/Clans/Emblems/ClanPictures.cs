/*
 * Holds the two catalogues that turn an emblem id into a node. A lookup finds the entry by id and
 * builds its picture under the given parent; an unknown id is logged, and then a banner falls back
 * to the first entry while an icon yields null.
 */
namespace Roriv.Game.Clans.Emblems;

/// <summary>The clans' banners. An id without one gets the first.</summary>
public sealed class ClanBannerData
{
    public List<BannerVisualModel> Banners = ClanBanner.All();

    public BannerVisualModel? GetBanner(int id) =>
        Banners.Find(banner => banner.ID == id).OrLog($"ClanBannerData - GetIBanner - No banner with id : {id} found")
        ?? Banners.FirstOrDefault();

    public Node? InstantiateBanner(int id, Node parent) => GetBanner(id)?.reference.BuildUnder(parent);
}

/// <summary>The clans' icons.</summary>
public sealed class ClanIconData
{
    public List<AvatarVisualModel> Icons = ClanIcon.All();

    public AvatarVisualModel? GetIcon(int id) =>
        Icons.Find(icon => icon.ID == id).OrLog($"ClanIconData - GetIcon - No icon with id : {id} found");

    public Node? InstantiateIcon(int id, Node parent) => GetIcon(id)?.playerAvatar.BuildUnder(parent);
}
