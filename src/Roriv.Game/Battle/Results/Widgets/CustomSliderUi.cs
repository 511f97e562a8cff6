namespace Roriv.Game.Battle;

/// <summary>A bar over a range of numbers, which counts along it and shines when it is full.</summary>
public sealed class CustomSliderUi(Tone tone, float height) : NumberCounter
{
    private readonly ProgressBar bar = new(tone, height);
    private readonly Box shine = new(Palette.Cream.WithAlpha(0.45f), height * 0.4f);
    private (int Min, int Max, bool IsEndless) range;
    private bool isShining;

    public int value { get; private set; }
    public bool isFull => value >= range.Max && value > range.Min;

    /// <param name="isEndless">The number goes on past the full bar, and the label tells no maximum.</param>
    public void SetCurrentValue(int min, int max, int value, bool isEndless = false)
    {
        range = (min, max, isEndless);
        Show(value);
    }

    public Tween SetValueWithCounter(int from, int to) => Count(from, to, Show);

    protected override Node Build()
    {
        bar.Node.Add(shine.Fill().Faded(0)).Node.SiblingIndex = 0;
        return bar;
    }

    private void Show(int number)
    {
        value = Math.Clamp(number, range.Min, range.IsEndless ? int.MaxValue : Math.Max(range.Min, range.Max));
        bar.Value = (float)(value - range.Min) / (range.Max - range.Min);
        bar.Label.Text = range.IsEndless ? $"{value}" : $"{value}/{range.Max}";
        if (isShining == isFull)
            return;
        isShining = isFull;
        shine.KillTweens();
        shine.Node.FadeTo(isFull ? 1 : 0, isFull ? 0.5f : 0.2f);
    }
}
