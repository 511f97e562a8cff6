namespace Roriv.Game.Battle;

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

    private const float SmallButtonScale = 0.8f;

    /// <summary>From the lower corner of the control's side, and all within the lowest third of the screen.</summary>
    private static readonly Dictionary<string, Vector2> Places = new()
    {
        [Movement] = new(190, 176),
        [Fire] = new(-540, 176),
        [Ultimate] = new(-124, 120),
        [Revive] = new(450, 130),
        [Reload] = new(-282, 88),
        [ActiveA] = new(-206, 280),
        [ActiveB] = new(-88, 280),
        [EmojiSpray] = new(-316, 214),
    };

    public static ButtonConfig Entry(this JoystickConfig layout, string name) =>
        layout.Buttons.First(entry => entry.ButtonName == name);

    /// <summary>Fills in the default layout, and makes it the player's if his own lacks a control or has one too many.</summary>
    public static void SetDefaultCostumeInput()
    {
        var store = Data.Instance.SCostumeInput;
        foreach (var entry in store.JoystickDefaultConfig.Buttons)
        {
            entry.Position = Places[entry.ButtonName];
            entry.Scale = entry.ButtonName is Reload or ActiveA or ActiveB or EmojiSpray ? SmallButtonScale : 1;
        }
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
