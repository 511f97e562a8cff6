namespace Roriv.Game.Shop;

/// <summary>The furniture of the shop's cards.</summary>
public static class ShopLook
{
    public const float Gap = 24;

    /// <summary>Four of these stand side by side in a tab.</summary>
    public static readonly Vector2 TallCard = new(352, 856);

    /// <summary>Two rows of three lie under a tab's heading.</summary>
    public static readonly Vector2 WideCard = new(476, 388);

    public static Phrase ShopText(string key) => Strings.Entry("Shop", key);

    /// <summary>A card's ground, with an edge in its colour.</summary>
    public static Box Ground(Tone tone) => Kit.PanelGround().Set(ground => (ground.Edge, ground.EdgeWidth) = (tone, 4));

    public static Node Card(Tone tone, Vector2 size, params IEnumerable<IElement?> children) =>
        Column(gap: 8, children).Padded(15, 10, 15, 16).Justified(Align.Start).Sized(size.X, size.Y).With(Ground(tone));

    /// <summary>A pointed arch full of light, with the goods standing in it.</summary>
    public static Node TallNiche(Tone tone, IElement goods) =>
        Niche(Picture.Load("menu/shop/niche-tall"), tone, goods.At(0, -44));

    public static Node WideNiche(Tone tone, IElement goods) =>
        Niche(Picture.Load("menu/shop/niche-wide"), tone, goods.At(0, -10));

    /// <summary>It may be given another size, and stretches.</summary>
    public static Node SquareNiche(Tone tone, IElement goods) => Niche(Picture.Load("menu/shop/niche-square"), tone,
        Group(Sparkle.Twinkles(110, 140, rate: 2, size: 40), goods).At(0, -16));

    /// <summary>A red, tilted label: a discount, a bonus, a recommendation.</summary>
    public static Node Tag(params IEnumerable<IElement?> words) => Row(gap: 6, words).Padded(14, 0).Tall(44)
        .With(new Box(Palette.Pomegranate, radius: 12) { Edge = Palette.Night, EdgeWidth = 3 }).Turned(-7);

    /// <summary>A clock and a countdown, after what it counts down to.</summary>
    public static Node Countdown(Phrase caption, TimerManager timer, float height = 52) =>
        Kit.Pill(height, Kit.Icon("clock", height * 0.7f), Kit.Caption(caption, height * 0.46f), timer);

    private static Node Niche(Picture arch, Tone tone, IElement goods) =>
        new Image(arch.InTone(tone)) { Fit = ImageFit.Stretch }.Sized(arch.Size.X, arch.Size.Y).Holding(goods);
}
