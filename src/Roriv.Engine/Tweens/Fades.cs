using Roriv.Engine.Drawing;

namespace Roriv.Engine.Tweens;

/// <summary>The motions of opacity, colour and fill.</summary>
public static class Fades
{
    /// <summary>Fades the node with everything below it.</summary>
    public static Tween FadeTo(this IElement element, float alpha, float seconds)
    {
        var node = element.Node;
        return Tween.Value(() => node.Alpha, value => node.Alpha = Maths.Clamp01(value), alpha, seconds).For(node);
    }

    /// <summary>Fades this graphic alone, by the alpha of its colour.</summary>
    public static Tween FadeTo(this Graphic graphic, float alpha, float seconds) =>
        Tween.Value(() => graphic.Alpha, value => graphic.Alpha = Maths.Clamp01(value), alpha, seconds).For(graphic);

    public static Tween TintTo(this Graphic graphic, Color color, float seconds) =>
        Tween.Value(() => graphic.Color, value => graphic.Color = value, color, seconds).For(graphic);

    public static Tween FillTo(this Image image, float amount, float seconds) =>
        Tween.Value(() => image.FillAmount, value => image.FillAmount = value, amount, seconds).For(image);
}
