namespace Roriv.Game.Cosmetics.Themes;

/// <summary>A theme that the client can show. Its icon lies in its folder of <c>content/pictures/themes</c>.</summary>
public sealed record ThemeEntry(int Id, string Folder, Func<Node> Build)
{
    public Picture Icon => Picture.Load($"themes/{Folder}/icon");
}

/// <summary>All themes, in the order in which the choosers list them. Names, prices and rewards are the server's.</summary>
public static class ThemeList
{
    public static IReadOnlyList<ThemeEntry> All { get; } =
    [
        new(0, "garden", Garden.Build),
        new(1, Funfair.FunfairTheme.Folder, Funfair.FunfairTheme.Build),
        new(2, Stadium.StadiumTheme.Folder, Stadium.StadiumTheme.Build),
        new(3, Orchard.OrchardTheme.Folder, Orchard.OrchardTheme.Build),
        new(4, Ruins.RuinsTheme.Folder, Ruins.RuinsTheme.Build),
        new(5, Stall.StallTheme.Folder, Stall.StallTheme.Build),
        new(6, Stars.StarsTheme.Folder, Stars.StarsTheme.Build),
        new(7, Lair.LairTheme.Folder, Lair.LairTheme.Build),
        new(8, "tulips", FestivalGarden.Tulips),
        new(9, "lanterns", FestivalGarden.Lanterns),
    ];
}
