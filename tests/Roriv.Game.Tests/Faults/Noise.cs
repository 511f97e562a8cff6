using System.Text;
using System.Text.RegularExpressions;

namespace Roriv.Game.Tests.Faults;

/// <summary>Spoils real traffic, the same way in every run.</summary>
internal sealed partial class Noise(int seed = 1)
{
    private static readonly string[] OddValues =
        ["-1", "0", "255", "2147483647", "-2147483648", "1e999", "0.5", "null", "true", "[]", "{}", "\"\"", "\"\\ud800\""];

    private readonly Random random = new(seed);

    public byte[] Bytes()
    {
        var bytes = new byte[random.Next(80)];
        random.NextBytes(bytes);
        return bytes;
    }

    public string Text() => Encoding.UTF8.GetString(Bytes());

    public T OneOf<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    public string Cut(string text) => text[..random.Next(text.Length)];

    /// <summary>Cut short, or with a few bytes changed.</summary>
    public byte[] Spoil(byte[] bytes)
    {
        if (bytes.Length == 0 || random.Next(4) == 0)
            return bytes[..random.Next(bytes.Length)];
        byte[] copy = [.. bytes];
        for (var left = random.Next(1, 5); left > 0; left--)
            copy[random.Next(copy.Length)] = (byte)OneOf([0, 127, 255, random.Next(256)]);
        return copy;
    }

    /// <summary>With a few bytes changed or, so that it gets past the parser, with one odd value.</summary>
    public string Spoil(string json)
    {
        var values = JsonValue().Matches(json);
        if (values.Count == 0 || random.Next(4) == 0)
            return Encoding.UTF8.GetString(Spoil(Encoding.UTF8.GetBytes(json)));
        var value = values[random.Next(values.Count)];
        return json.Remove(value.Index, value.Length).Insert(value.Index, OneOf(OddValues));
    }

    [GeneratedRegex("""(?<=":)("[^"]*"|[-\w.]+)""")]
    private static partial Regex JsonValue();
}
