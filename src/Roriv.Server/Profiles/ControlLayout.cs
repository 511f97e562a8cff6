using System.Text.RegularExpressions;
using Roriv.Server.Requests;

namespace Roriv.Server.Profiles;

/// <summary>Where a player has put the battle's on-screen controls. Stored and sent back in the form the client wrote.</summary>
public sealed partial record ControlLayout(bool AutoFire, Dictionary<string, ControlLayout.Button> Buttons)
{
    private static readonly string[] Names =
        ["Movement", "Fire", "Ultimate", "Revive", "Reload", "ActiveA", "ActiveB", "EmojiSpray"];

    /// <summary>Checks every value: one that the client can't read back would fail all of this player's later logins.</summary>
    internal static ControlLayout Read(Payload layout)
    {
        var buttons = layout.Object("Buttons");
        return new ControlLayout(
            layout.Flag("AutoFire"),
            Names.Where(buttons.Has).ToDictionary(name => name, name => ReadButton(buttons.Object(name))));
    }

    private static Button ReadButton(Payload button)
    {
        var position = button.Object("Position");
        return new Button(
            new Point(Number(position, "X"), Number(position, "Y")),
            Number(button, "Scale"),
            button.Int("Type") is >= 0 and <= 2 and var type ? type : throw new MalformedRequest("Type"),
            button.Int("Side") is >= 0 and <= 1 and var side ? side : throw new MalformedRequest("Side"));
    }

    /// <summary>Turns a number in any device's format into a plain one, without an exponent.</summary>
    private static string Number(Payload payload, string key)
    {
        string text = DecimalMark().Replace(Digits.ToLatin(payload.Text(key)), ".");
        return float.TryParse(text, out float value) && Math.Abs(value) < 1e6
            ? ((decimal)value).ToString("0.######")
            : throw new MalformedRequest(key);
    }

    [GeneratedRegex("[^-+0-9Ee]")]
    private static partial Regex DecimalMark();

    public sealed record Point(string X, string Y);

    public sealed record Button(Point Position, string Scale, int Type, int Side);
}
