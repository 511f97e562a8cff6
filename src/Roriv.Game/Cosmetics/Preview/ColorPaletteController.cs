namespace Roriv.Game.Cosmetics.Preview;

/// <summary>
/// A wheel of hues that is turned under a fixed picker, and spins on when it is let go. It takes two turns to pass all hues.
/// Dragging inwards darkens the colour, and outwards pales it.
/// </summary>
public sealed partial class ColorPaletteController : Component
{
    private const int TotalNumberOfColors = 24, WheelsCount = 2;
    private const float PaletteRadius = 210;
    private const float DecelerationRate = 0.135f;
    private const float LeastSatVal = 0.25f;

    /// <summary>In turns from the right: the picker stands at the top.</summary>
    private const float PickerHueOffset = 0.25f;

    public Action<Color>? OnColorChange;
    public Action<float>? OnHueChange;

    private bool dragging;
    private float satValAmount = 0.45f;

    /// <summary>In degrees, clockwise: the speed a second, and how far it was dragged in this frame.</summary>
    private float omega, turnedNow;

    /// <summary>In turns.</summary>
    public float Hue { get; private set; } = 1.12f;

    public Color selectedColor => ColorOf(Segment);

    private float Saturation => Math.Clamp(2 - satValAmount, LeastSatVal, 1);

    private float Value => Math.Clamp(satValAmount, LeastSatVal, 1);

    private int Segment => (int)((PickerHueOffset + Hue) / WheelsCount % 1 * TotalNumberOfColors);

    protected override void OnCreated() => Paint();

    protected override void OnFrame()
    {
        var seconds = Clock.DeltaTime;
        if (dragging && seconds > 0)
        {
            (omega, turnedNow) = (Maths.Lerp(omega, turnedNow / seconds, seconds * 10), 0);
        }
        else if (omega != 0)
        {
            omega *= MathF.Pow(DecelerationRate, seconds);
            omega = Math.Abs(omega) < 1 ? 0 : omega;
            Turn(omega * seconds, outwards: 0);
        }
    }

    private static float HueOf(int segment) => segment / (TotalNumberOfColors - 1f);

    /// <summary>The last segment is grey.</summary>
    private Color ColorOf(int segment)
    {
        if (segment == TotalNumberOfColors - 1)
            return Color.Lerp(Color.Black, Color.White, (Value - Saturation + 0.75f) / 1.5f);

        return new(Channel(5), Channel(3), Channel(1));

        float Channel(int offset)
        {
            var sector = (offset + HueOf(segment) * 6) % 6;
            return Value * (1 - Saturation * Maths.Clamp01(Math.Min(sector, 4 - sector)));
        }
    }

    private void Drag(Pointer pointer)
    {
        var now = pointer.In(Node) - Node.Rect.Center;
        var before = now - pointer.DeltaIn(Node);
        var degrees = (before.Angle() - now.Angle() + 540) % 360 - 180;
        turnedNow += degrees;
        Turn(degrees, (now.Length() - before.Length()) / PaletteRadius);
    }

    private void Turn(float degrees, float outwards)
    {
        var (segment, color) = (Segment, selectedColor);
        satValAmount = Math.Clamp(satValAmount + outwards, 0, 2);
        Hue = (Hue + degrees / 360 + WheelsCount) % WheelsCount;
        Paint();
        if (Segment != segment)
            OnHueChange?.Invoke(HueOf(Segment));
        if (selectedColor != color)
            OnColorChange?.Invoke(selectedColor);
    }
}
