namespace Roriv.Game.Framework.Widgets;

/// <summary>Keeps the gradient of the label on its node running from its first letter to its last, whoever sets it.</summary>
public sealed class HorizontalTextGradient : Component
{
    /// <summary>That many colours at even steps, the first and the last included.</summary>
    public static Color[] GetGradients(Color start, Color end, int steps) =>
        [.. Enumerable.Range(0, steps).Select(step => Color.Lerp(start, end, Maths.InverseLerp(0, steps - 1, step)))];

    public void SetGradient(Color firstColor, Color endColor) =>
        Node.Get<Label>()?.Gradient = new(firstColor, endColor, IsHorizontal: true);

    public void ApplyGradient()
    {
        if (Node.Get<Label>()?.Gradient is { IsHorizontal: false } gradient)
            SetGradient(gradient.From, gradient.To);
    }

    protected override void OnLateFrame() => ApplyGradient();
}
