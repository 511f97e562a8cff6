using Roriv.Game.Shop;

namespace Roriv.Game.Cosmetics.Choosing;

public sealed partial class ThemePopupItem
{
    public const float Width = 336, Height = 322;

    private const float ButtonHeight = 72, ButtonWidth = 280;

    private readonly ItemPriceLabel priceLabel = new(ButtonHeight);
    private readonly Node lockObject = Kit.Icon("lock", 64);
    private Image icon = null!;
    private Node selectedObject = null!;
    private KitButton selectButton = null!;

    protected override Node Build()
    {
        icon = Kit.Image(VisualDataMenu.Instance.lobbyVisualData.GetLobbyVisualModel(Id)?.icon, 160);
        selectButton = Kit.PrimaryButton(Strings.Entry("Themes", "Select"), OnClickSelectButton, ButtonHeight);
        selectedObject = Group(
            new Box(Color.Clear, 30) { Edge = Palette.Saffron, EdgeWidth = 7 }.Fill(-4),
            Kit.Pill(ButtonHeight - 8, Kit.Icon("check", 44), Kit.Title(Strings.Entry("Themes", "Selected"), 30))
                .Wide(ButtonWidth).Pin(Anchor.Bottom, 0, 24)).Fill();
        var marks = Column(gap: 8,
            themeModel.HasReward ? Mark("chest-small", 54) : null,
            themeModel.HasMusic ? Mark("music", 54) : null);
        var name = Id == 0 ? Strings.Entry("Themes", "Roriv") : (Phrase)themeModel.Name.Text;
        return Group(
                Kit.Title(name, 32).Sized(Width - 32, 48).Pin(Anchor.Top, 0, 8),
                Group(Kit.Glow(Palette.Lilac.WithAlpha(0.45f), 270), icon, lockObject.At(74, 50).Mirrored()).At(0, 20),
                marks.Pin(Anchor.TopLeft, 12, 62).Mirrored(),
                selectedObject,
                selectButton.Wide(ButtonWidth).Pin(Anchor.Bottom, 0, 18).Named("Select"),
                priceLabel.Wide(ButtonWidth).Pin(Anchor.Bottom, 0, 18))
            .Sized(Width, Height).With(Kit.Card(26)).Named($"Theme {Id}");
    }

    /// <summary>Says that a theme has a hidden reward, or a tune of its own.</summary>
    internal static Node Mark(string picture, float size) =>
        Group(Kit.Icon(picture, size * 0.76f)).Sized(size).With(Kit.Well(Box.Round));
}
