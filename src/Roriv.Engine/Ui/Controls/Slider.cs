using Roriv.Engine.Inputs;

namespace Roriv.Engine.Ui.Controls;

/// <summary>A number chosen along the width of its box, lowest on the left.</summary>
public class Slider : Control
{
    private float current;

    public event Action<float>? Changed;

    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public bool WholeNumbers { get; set; }

    public float Value
    {
        get => Math.Clamp(current, Min, Max);
        set
        {
            var before = Value;
            SetSilently(value);
            if (Value != before)
                Changed?.Invoke(Value);
        }
    }

    /// <summary>From 0 at <see cref="Min"/> to 1 at <see cref="Max"/>.</summary>
    public float Share => Maths.InverseLerp(Min, Max, Value);

    protected internal override bool DragsAtOnce => true;

    /// <summary>Without raising <see cref="Changed"/>.</summary>
    public void SetSilently(float value)
    {
        current = WholeNumbers ? MathF.Round(value) : value;
        ReportStateChange();
    }

    protected override void OnPress(Pointer pointer) => OnDrag(pointer);

    protected internal override bool TakesDrag(Pointer pointer) => true;

    protected internal override void OnDrag(Pointer pointer)
    {
        // The knob is as wide as the box is high, and stays inside it.
        var track = Node.Rect.Grown(-Node.Height / 2);
        Value = Maths.Lerp(Min, Max, Maths.InverseLerp(track.Left, track.Right, pointer.In(Node).X));
    }
}
