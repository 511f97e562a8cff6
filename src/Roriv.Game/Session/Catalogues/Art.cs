namespace Roriv.Game.Session.Catalogues;

/// <summary>
/// The numbered pictures. Avatars and banners count from 0, the others from 1. A number that has no picture gets the first.
/// </summary>
public static class Art
{
    public const int Avatars = 14, Banners = 14, Sprays = 12, Arenas = 10, Leagues = 6;

    /// <summary>A square with round corners.</summary>
    public static Picture Avatar(int id) => Numbered("avatars/", id, Avatars, first: 0);

    /// <summary>Four times as wide as high, and calm in the middle, where a name can stand.</summary>
    public static Picture Banner(int id) => Numbered("banners/", id, Banners, first: 0);

    public static Picture Spray(int id) => Numbered("sprays/", id, Sprays);

    public static Picture ArenaBadge(int number) => Numbered("badges/arena-", number, Arenas);

    public static Picture LeagueBadge(int number) => Numbered("badges/league-", number, Leagues);

    /// <summary>Builds an image that covers its parent.</summary>
    internal static AssetReference Template(Picture picture) =>
        new(picture.Name, () => new Image(picture) { Fit = ImageFit.Cover }.Fill());

    internal static List<SprayIcon> SprayIcons() => [.. Enumerable.Range(1, Sprays).Select(id => new SprayIcon(id, Spray(id)))];

    private static Picture Numbered(string prefix, int number, int last, int first = 1) =>
        Picture.Load($"{prefix}{(number >= first && number <= last ? number : first)}");
}
