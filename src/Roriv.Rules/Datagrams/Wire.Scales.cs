namespace Roriv.Rules.Datagrams;

// The fixed-point encodings of the battle protocol.
public sealed partial class Wire
{
    private const float DegreesPerStep = 1.4117647f;
    private const float StepsPerCell = 255;

    /// <summary>A value that travels as round(value × scale) in a byte, or in some of its bits.</summary>
    public void Scaled(ref float value, float scale, int bits = 8)
    {
        var steps = Steps(value * scale);
        Bits(ref steps, bits);
        if (IsReading)
            value = steps / scale;
    }

    /// <summary>A value that travels as round(value × scale) + zero in 16 bits.</summary>
    public void Scaled16(ref float value, float scale, int zero = 0)
    {
        var steps = Steps(value * scale) + zero;
        UInt16(ref steps);
        if (IsReading)
            value = (steps - zero) / scale;
    }

    /// <summary>Seconds or cells from 0 to 516.</summary>
    public void Measure(ref float value) => Scaled16(ref value, 127);

    /// <summary>A speed, duration or change from -50 to 50.</summary>
    public void Signed(ref float value) => Scaled16(ref value, 655, zero: 32768);

    /// <summary>A countdown of up to 15 seconds.</summary>
    public void Timer(ref float seconds) => Scaled(ref seconds, 17);

    /// <summary>A change from -127 to 128 in one byte.</summary>
    public void Offset(ref int value)
    {
        var shifted = value + 127;
        Byte(ref shifted);
        value = shifted - 127;
    }

    /// <summary>A length from 0 to 1, cut off rather than rounded.</summary>
    public void Magnitude(ref float value)
    {
        value = Math.Clamp(value, 0, 1);
        var steps = (int)(value * 255);
        Byte(ref steps);
        if (IsReading)
            value = steps / 255f;
    }

    /// <summary>Degrees clockwise from straight up.</summary>
    public void Angle(ref float degrees)
    {
        var steps = Steps(Mirror.Angle(degrees) / DegreesPerStep);
        Byte(ref steps);
        if (IsReading)
            degrees = Mirror.Angle(MathF.Min(steps * DegreesPerStep, 360));
    }

    /// <param name="shift">How far the point on the wire lies beyond the one in the record, on both axes.</param>
    public void Point(ref float x, ref float y, MirrorForm form, float shift = 0)
    {
        var (wireX, wireY) = (Mirror.X(x, form) + shift, y + shift);
        Scaled16(ref wireX, StepsPerCell);
        Scaled16(ref wireY, StepsPerCell);
        if (IsReading)
            (x, y) = (Mirror.X(wireX - shift, form), wireY - shift);
    }

    public void Point(ref Vector2 point, MirrorForm form) => Point(ref point.X, ref point.Y, form);

    public void Velocity(ref float x, ref float y)
    {
        x = Mirror.Velocity(x);
        Signed(ref x);
        Signed(ref y);
        x = Mirror.Velocity(x);
    }

    public void Velocity(ref Vector2 velocity) => Velocity(ref velocity.X, ref velocity.Y);

    /// <summary>A coordinate as <see cref="Point(ref float, ref float, MirrorForm, float)"/> carries it.</summary>
    public static float Rounded(float cells) => Steps(cells * StepsPerCell) / StepsPerCell;

    /// <summary>A position as two floats.</summary>
    public void ExactPoint(ref Vector2 point, MirrorForm form)
    {
        var x = Mirror.X(point.X, form);
        Float(ref x);
        Float(ref point.Y);
        if (IsReading)
            point.X = Mirror.X(x, form);
    }

    /// <summary>A direction as two floats.</summary>
    public void ExactVector(ref Vector2 vector)
    {
        vector.X = Mirror.Velocity(vector.X);
        Float(ref vector.X);
        Float(ref vector.Y);
        vector.X = Mirror.Velocity(vector.X);
    }

    private static int Steps(float scaled) => (int)MathF.Round(Math.Clamp(scaled, -1e6f, 1e6f));
}
