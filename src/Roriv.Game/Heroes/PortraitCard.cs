namespace Roriv.Game.Heroes;

/// <summary>A card in a rarity's colour: a picture in a sunburst, with room for a few facts under it.</summary>
public static class PortraitCard
{
    public const float PortraitHeight = 236;

    /// <param name="face">Lies over the whole card, for its <see cref="Facts"/> and marks.</param>
    public static Node Of(Tone tone, Color edge, IElement picture, Node face)
    {
        var portrait = Group(Kit.Rays(Color.White.WithAlpha(0.4f), 460), picture)
            .With(new Box(new Gradient(tone.Dark, tone.Base), radius: 18))
            .Tall(PortraitHeight).FillWidth(9).Pin(Anchor.Top, 0, 9).Clipped(18);
        return Group(new Box(Palette.Indigo, radius: 24) { Edge = edge, EdgeWidth = 5 }.Fill(3), portrait, face.Fill())
            .With(new Box(Palette.Night, radius: 27));
    }

    /// <summary>A hero's bust, which fills the window.</summary>
    public static Image Bust(Image portrait) => portrait.Set(_ => portrait.Fit = ImageFit.Cover).Fill();

    public static Node Facts(params IEnumerable<IElement?> lines) => Column(gap: 6, lines).Fill(20, PortraitHeight + 14, 20, 14);

    public static Node Level(UiItemManagerModel progress) =>
        Kit.StarBadge(Kit.Title($"{progress.level}", 30), progress.LevelColor, 66).Pin(Anchor.TopLeft, 12, 12).Mirrored();
}
