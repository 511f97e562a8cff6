/*
 * Lays out one statistic as a line, with a spacer that pushes the value and the gain to the far
 * end. Both labels start empty, so whoever creates a row writes them afterwards; the two factories
 * only settle the picture and the name.
 */
namespace Roriv.Game.Heroes;

/// <summary>An icon, a name, a value and, where the next level adds to it, the gain.</summary>
public class StatRow(string picture, Phrase name, float height = 60) : Component
{
    public Label Value { get; } = Kit.Title("", height * 0.52f).Named("Value");

    public Label Gain { get; } = Kit.Title("", height * 0.48f).Tinted(Palette.Pistachio.Light).Named("Gain");

    public static StatRow Health(float height = 60) =>
        new StatRow("menu/icons/heart", Strings.Entry("Upgrade", "Health"), height).Named("Health");

    public static StatRow Speed(float height = 60) =>
        new("battle/items/boost-speed", Strings.Entry("Upgrade", "MovementSpeed"), height);

    protected override Node Build() =>
        Row(gap: 14,
                Kit.Image(Picture.Load(picture), height * 0.78f),
                Kit.Text(name, Math.Max(24, height * 0.42f)),
                Spacer(), Value, Gain)
            .Padded(14, 0).Tall(height).FillWidth().With(Kit.Well());
}
