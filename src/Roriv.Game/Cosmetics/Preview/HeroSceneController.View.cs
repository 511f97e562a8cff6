namespace Roriv.Game.Cosmetics.Preview;

public sealed partial class HeroSceneController
{
    /// <summary>A battle figure is measured in cells.</summary>
    private const float UnitsPerCell = 300;

    private readonly KitDropDown heroDropDown = new(), skinDropDown = new();
    private readonly Node animationBtnsContent = Column(gap: 10);
    private readonly Node battleHeroContent = Group().Scaled(UnitsPerCell);
    private readonly ColorPaletteController colorPalette = new() { OnColorChange = OnColorPalletChangeColor };
    private readonly HeroSceneHeroItemCotroller heroRow = new();
    private List<HeroSceneAnimationTabController> tabs = [];

    protected override Node Build()
    {
        heroDropDown.Changed += _ => OnHeroDropDownChangeValue();
        skinDropDown.Changed += _ => ShowHero();
        tabs = [new(MenuTab, ChangeHeroAnimationTab), new(BattleTab, ChangeHeroAnimationTab)];
        Camera.Main.Background = colorPalette.selectedColor;
        var paletteButton = Kit.RoundButton("theme", OpenColorPalletClick).Named("PaletteButton");
        return new Canvas().Holding(
            Kit.Glow(Palette.Cream.WithAlpha(0.22f), 1100),
            Group(new Box(Palette.Shadow, Box.Round).Sized(420, 44), holder, battleHeroContent).At(0, -250),
            heroRow.Pin(Anchor.Bottom, 0, 90),
            paletteButton.Pin(Anchor.BottomLeft, Kit.Margin, Kit.Margin),
            colorPalette.Pin(Anchor.BottomLeft, 130, 130).Hidden(),
            Row(gap: 20, heroDropDown.Wide(340).Named("Hero"), skinDropDown.Wide(240).Named("Skin")).Unmirrored()
                .Pin(Anchor.TopLeft, Kit.Margin, Kit.Margin),
            Kit.Panel(Kit.TabBar(tabs), animationBtnsContent).Padded(24).Pin(Anchor.TopRight, Kit.Margin, Kit.Margin));
    }
}
