/*
 * Builds the cover: picture, logo, caption and progress bar, all under one root that the other
 * part of the class shows and hides. The bar comes from Bar, which Loading uses too, so both bars
 * stand at the same place.
 */
namespace Roriv.Game.StartUp;

public sealed partial class SplashScreen
{
    /// <summary>
    /// The keys have no spaces or capitals, because SetLogoPosition reduces its text to that form:
    /// "Top Right" becomes "topright".
    /// </summary>
    private static readonly Dictionary<string, Vector2> LogoPositions = new()
    {
        ["topleft"] = Anchor.TopLeft,
        ["left"] = Anchor.Left,
        ["bottomleft"] = Anchor.BottomLeft,
        ["topright"] = Anchor.TopRight,
        ["right"] = Anchor.Right,
        ["bottomright"] = Anchor.BottomRight,
        ["top"] = Anchor.Top,
        ["center"] = Anchor.Center,
        ["bottom"] = Anchor.Bottom,
    };

    private Canvas canvas = null!;
    private Node root = null!;
    private Node logoBase = null!;
    private Image splashImage = null!;
    private Label loading = null!;
    private ProgressBar progressBar = null!;

    /// <summary>The bar at its place on the cover.</summary>
    public static ProgressBar Bar() => new ProgressBar(Palette.Saffron, height: 52).Wide(900).Pin(Anchor.Bottom, 0, 64);

    /// <summary>Takes a word such as "Top Right". An unknown one leaves the logo where it is.</summary>
    public void SetLogoPosition(string text)
    {
        // The invariant form matters for capitals: under a Turkish culture "RIGHT" would get a
        // dotless i and match no key.
        if (LogoPositions.TryGetValue(text.Replace(" ", "").ToLowerInvariant(), out var anchor))
            logoBase.Pin(anchor);
    }

    /// <summary>
    /// autoActive must be set before this runs, as it picks the layer: behind Loading's bar, or
    /// over the scene. The cover's own bar starts hidden and is switched on by Show.
    /// </summary>
    protected override Node Build() =>
        (canvas = new Canvas(autoActive ? SortingLayer.Background : SortingLayer.Overlay, order: 100)).Holding(
            root = Group(
                splashImage = new Image(Picture.Load("menu/splash")) { Fit = ImageFit.Cover }.Fill(),
                Group(logoBase = Logo().Pin(Anchor.Top)).Fill(80, 50, 80, 200),
                loading = Kit.Title("", 34).Pin(Anchor.Bottom, 0, 128),
                progressBar = Bar().Hidden()).Fill().Blocking());

    private static Node Logo()
    {
        // The store's default language decides this, not the player's choice. For English, the
        // column gets null in place of the Persian name.
        var isEnglish = MarketplaceManager.Instance.marketPlaceData.storeConfig.defaultLanguageType == LanguageType.English;
        var persianName = Kit.Title(Strings.Get("SignUp", "Roriv", Locale.Persian), 64).Tinted(Palette.Saffron.Light);
        return Column(gap: -22, new Image(Picture.Load("menu/logo")).Sized(800, 309), isEnglish ? null : persianName);
    }
}
