namespace Roriv.Game.Events.Calendar.Seasons;

/// <summary>
/// What one season's content shows. Prices and amounts are the server's, but it sends a purchased item without its reward,
/// so the looks on sale are named here too.
/// </summary>
/// <param name="Name">Of its pictures and texts, and the beginning of its items' ids.</param>
public sealed record EventSeason(int Id, string Name, Tone Tone, SkinValueModel Skin, int AvatarId, int BannerId, int ThemeId)
{
    private static readonly string[] Buttons = ["skin", "avatar", "banner", "theme", "chest", "gold", "gems", "cards"];

    public static IReadOnlyList<EventSeason> All { get; } =
    [
        new(1, "tulips", Palette.Pomegranate, new(HeroId: 2, SkinId: 2), AvatarId: 13, BannerId: 13, ThemeId: 8),
        new(2, "lanterns", Palette.Saffron, new(HeroId: 4, SkinId: 2), AvatarId: 14, BannerId: 14, ThemeId: 9),
    ];

    public static IEnumerable<CalendarEventPurchaseButtonData> PurchaseButtons =>
        from season in All
        from button in Buttons
        select new CalendarEventPurchaseButtonData(season.ButtonId(button), $"{season.Name}-{button}");

    /// <summary>The key of a season's content, and the label of its files on the asset host.</summary>
    public static string LabelOf(int seasonId) => $"CalendarEvent_{seasonId}";

    public static bool Sells(int heroId, int skinId) => All.Any(season => season.Skin == new SkinValueModel(heroId, skinId));

    public string ButtonId(string button) => $"{Id}/{button}";
}
