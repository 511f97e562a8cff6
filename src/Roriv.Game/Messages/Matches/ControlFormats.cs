/*
 * Converts the control layout between its JSON form and JoystickConfig. Reading takes whatever
 * members "Buttons" has, while writing sends only the names in ButtonNames. Fractions go out in
 * one invariant form, but come in through ReadFraction, which first brings digits and decimal
 * marks of other locales to that form.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

/// <summary>The control layout. Its fractions travel as texts, in the number format of whichever device saved them.</summary>
internal static class ControlFormats
{
    /// <summary>
    /// A button whose name isn't listed here is read, but not written back.
    /// </summary>
    private static readonly string[] ButtonNames =
        ["Movement", "Fire", "Ultimate", "Revive", "Reload", "ActiveA", "ActiveB", "EmojiSpray"];

    public static JoystickConfig GetJoyStickConfig(this Json json) =>
        new() { AutoFire = json["AutoFire"].Bool, Buttons = [.. json["Buttons"].Members.Select(ReadButton)] };

    /// <summary>A control that the layout lacks is left out.</summary>
    public static JsonObject Write(JoystickConfig layout)
    {
        var buttons = new JsonObject();
        foreach (var name in ButtonNames)
        {
            // If two buttons share a name, the first one is sent.
            if (layout.Buttons.Find(button => button.ButtonName == name) is { } found)
                buttons[name] = WriteButton(found);
        }

        return new() { ["AutoFire"] = layout.AutoFire, ["Buttons"] = buttons };
    }

    /// <summary>
    /// Position, scale, type and side are all required; one that is missing fails the whole layout.
    /// </summary>
    private static ButtonConfig ReadButton(Json json) => new()
    {
        ButtonName = json.Key,
        Position = new Vector2(ReadFraction(json["Position"]["X"]), ReadFraction(json["Position"]["Y"])),
        Scale = ReadFraction(json["Scale"]),
        Type = (JoyStickState)json["Type"].Int,
        Side = (DragSide)json["Side"].Int,
    };

    private static JsonObject WriteButton(ButtonConfig button) => new()
    {
        ["Position"] = new JsonObject { ["X"] = WriteFraction(button.Position.X), ["Y"] = WriteFraction(button.Position.Y) },
        ["Scale"] = WriteFraction(button.Scale),
        ["Type"] = (int)button.Type,
        ["Side"] = (int)button.Side,
    };

    // Never with an exponent: a reader would take its letter for the decimal mark.
    private static string WriteFraction(float value) => value.ToString("0.#######", CultureInfo.InvariantCulture);

    /// <summary>
    /// Json.Text lets both 0.5 and "0.5" through.
    /// </summary>
    private static float ReadFraction(Json json)
    {
        // Any sign that isn't a digit, a sign or E counts as the decimal mark: "0,5" becomes "0.5"
        // and "۱٫۲۵" becomes "1.25". A text with two marks, such as "1,234.5", fails below.
        var text = string.Concat(json.Text.Select(sign => sign switch
        {
            >= '۰' and <= '۹' => (char)(sign - '۰' + '0'),
            (>= '0' and <= '9') or '-' or 'E' or '+' => sign,
            _ => '.',
        }));
        return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw json.Malformed("a decimal number");
    }
}
