namespace Roriv.Rules.Tests;

/// <summary>Bytes written out by hand, so that a layout is checked against more than its own code.</summary>
internal static class Bytes
{
    public static Mirror Mirrored30 { get; } = new(true, 30);

    /// <summary>An int is one byte, a ushort two, a uint or float four; a string is hexadecimal.</summary>
    public static byte[] Of(params object[] fields) => [.. fields.SelectMany(field => field switch
    {
        int one => [(byte)one],
        ushort two => BitConverter.GetBytes(two),
        uint four => BitConverter.GetBytes(four),
        float number => BitConverter.GetBytes(number),
        string hex => Convert.FromHexString(hex.Replace(" ", "")),
        _ => (byte[])field,
    })];

    public static ushort U16(int value) => (ushort)value;

    public static void Near(Vector2 expected, Vector2 actual, float tolerance = 1e-4f) =>
        Assert.True(Vector2.Distance(expected, actual) <= tolerance, $"Expected {expected} but got {actual}.");
}
