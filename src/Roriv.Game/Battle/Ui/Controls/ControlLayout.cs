namespace Roriv.Game.Battle.Ui.Controls;

/// <summary>The names of the controls in a layout, where each stands by default, and how an entry places one.</summary>
public static class ControlLayout
{
    public const string Movement = "Movement";
    public const string Fire = "Fire";
    public const string Ultimate = "Ultimate";
    public const string Revive = "Revive";
    public const string Reload = "Reload";
    public const string ActiveA = "ActiveA";
    public const string ActiveB = "ActiveB";
    public const string EmojiSpray = "EmojiSpray";

    /// <summary>From the lower corner of the control's side. The screen's very edge is left to the pointers.</summary>
    private static readonly Dictionary<string, Vector2> Places = new()
    {
        [Movement] = new(230, 186),
        [Fire] = new(-206, 186),
        [Ultimate] = new(-450, 136),
        [Revive] = new(530, 150),
        [Reload] = new(-136, 546),
        [ActiveA] = new(-280, 400),
        [ActiveB] = new(-136, 400),
        [EmojiSpray] = new(-136, 684),
    };

    public static ButtonConfig Entry(this JoystickConfig layout, string name) =>
        layout.Buttons.First(entry => entry.ButtonName == name);

    /// <summary>Fills in the default layout, and makes it the player's if his own lacks a control or has one too many.</summary>
    public static void SetDefaultCostumeInput()
    {
        var store = Data.Instance.SCostumeInput;
        foreach (var entry in store.JoystickDefaultConfig.Buttons)
            entry.Position = Places[entry.ButtonName];
        if (!store.JoystickCurrentConfig.Buttons.Select(entry => entry.ButtonName).Order().SequenceEqual(Places.Keys.Order()))
            store.JoystickCurrentConfig = store.JoystickDefaultConfig.Copy();
    }

    public static JoystickConfig Copy(this JoystickConfig layout) => Utility.Instance.DeepCopy(layout)!;

    public static void Place(this IElement control, ButtonConfig entry)
    {
        var node = control.Node;
        node.AnchorMin = node.AnchorMax = entry.Side == DragSide.Left ? Anchor.BottomLeft : Anchor.BottomRight;
        (node.Position, node.Scale) = (entry.Position, new(entry.Scale));
    }
}
