namespace Roriv.Game.Clans.Emblems;

/// <summary>A half of a clan's emblem. It fills the node that it is made under.</summary>
public abstract class ClanEmblem(string picture) : Component
{
    public readonly Image icon = new(Picture.Load($"clans/{picture}"));

    protected static IEnumerable<int> Ids => Enumerable.Range(0, ClanLimits.Emblems);

    protected override Node Build() => icon.Fill();
}

/// <summary>A clan's shield.</summary>
public sealed class ClanIcon(int id) : ClanEmblem($"icon-{id}")
{
    internal static List<AvatarVisualModel> All() =>
        [.. Ids.Select(id => new AvatarVisualModel(id, new($"ClanIcons/{id}", () => new ClanIcon(id))))];
}

/// <summary>The cloth behind a clan's shield.</summary>
public sealed class ClanBanner(int id) : ClanEmblem($"banner-{id}")
{
    internal static List<BannerVisualModel> All() =>
        [.. Ids.Select(id => new BannerVisualModel(id, new($"ClanBanners/{id}", () => new ClanBanner(id))))];
}

/// <summary>A place for a clan's icon. An id that the catalogue lacks leaves it empty.</summary>
public sealed class ClanIconSetter : Component
{
    private int lastIconId = -1;

    public void SetIcon(int Id)
    {
        if (Id == lastIconId)
            return;

        lastIconId = Id;
        Node.DestroyChildren();
        var catalogue = VisualDataMenu.Instance.ClanIconData;
        if (catalogue.Icons.Exists(entry => entry.ID == Id))
            catalogue.InstantiateIcon(Id, Node);
    }
}
