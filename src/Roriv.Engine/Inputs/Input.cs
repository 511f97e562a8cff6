using Roriv.Engine.Ui.Controls;

namespace Roriv.Engine.Inputs;

/// <summary>Keys, mouse and fingers as they are in this frame. The host reports them through <see cref="InputFeed"/>.</summary>
public static class Input
{
    /// <summary>The window lost the keyboard. All keys and pointers have been released.</summary>
    public static event Action? FocusLost
    {
        add => Feed.FocusLost += value;
        remove => Feed.FocusLost -= value;
    }

    /// <summary>A screen point.</summary>
    public static Vector2 MousePosition => Feed.Router.MousePosition;

    /// <summary>A finger has been on the screen since the program started.</summary>
    public static bool HasBeenTouched => Feed.HasBeenTouched;

    /// <summary>The field that takes typed text now. While there is one, the host shows the system's text input.</summary>
    public static InputField? FocusedField
    {
        get => Feed.FocusedField;
        internal set => Feed.FocusedField = value;
    }

    /// <summary>
    /// While it exists, only a field in it can have the focus. It is for what covers the screen, such as a pop-up.
    /// </summary>
    public static Node? KeyboardOwner
    {
        get => Feed.KeyboardOwner;
        set
        {
            Feed.KeyboardOwner = value;
            if (FocusedField is { } focused && !ReachesKeyboard(focused))
                focused.Blur();
        }
    }

    private static InputFeed Feed => InputFeed.Current;

    public static bool IsHeld(Key key) => Feed.Held.Contains(key);

    /// <summary>In this frame. A very short press goes down and up in the same frame.</summary>
    public static bool WentDown(Key key) => Feed.Pressed.Contains(key);

    internal static bool ReachesKeyboard(InputField field) =>
        KeyboardOwner is not { Exists: true } owner || field.Node.IsWithin(owner);
}
