namespace Roriv.Game.Battle;

/// <summary>A gain or a loss that counts up to its size.</summary>
public sealed class StatUiItem : NumberCounter
{
    private readonly Label number = Kit.Title("0", 56);

    /// <summary>With its sign; a loss in red.</summary>
    public static void Write(Label label, int value)
    {
        label.Text = value > 0 ? $"+{value}" : $"{value}";
        label.Color = value < 0 ? Palette.Pomegranate.Light : Palette.Cream;
    }

    public void Init(int value) => Write(number, value);

    public Tween Init(int currentValue, int endValue) => Count(currentValue, endValue, Init);

    protected override Node Build() => number;
}
