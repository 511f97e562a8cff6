namespace Roriv.Game.Unused;

/// <summary>Keeps the gradient of the label on its node running from left to right, whoever sets it.</summary>
public sealed class HorizontalTextGradient : Component
{
    public void SetGradient(Color firstColor, Color endColor) =>
        Node.Get<Label>()?.Gradient = new(firstColor, endColor, IsHorizontal: true);

    public void ApplyGradient()
    {
        if (Node.Get<Label>()?.Gradient is { IsHorizontal: false } gradient)
            SetGradient(gradient.From, gradient.To);
    }

    protected override void OnLateFrame() => ApplyGradient();
}
