using Roriv.Engine.Ui.Controls;

namespace Roriv.Engine.Inputs;

/// <summary>
/// Where the host reports what the player does. Events wait for the next frame and then take effect in order.
/// Positions are screen points: pixels from the lower left corner.
/// </summary>
public sealed class InputFeed
{
    private readonly Queue<Action> waiting = new();
    private readonly Dictionary<Key, ClickTiming> buttons = [];

    public InputFeed() => Runtime.On(FramePhase.Input, Deliver);

    internal event Action? FocusLost;

    public static InputFeed Current => Runtime.Local<InputFeed>();

    internal bool HasBeenTouched { get; private set; }

    internal PointerRouter Router { get; } = new();
    internal HashSet<Key> Held { get; } = [];
    internal HashSet<Key> Pressed { get; } = [];
    internal InputField? FocusedField { get; set; }
    internal Node? KeyboardOwner { get; set; }

    /// <summary>Report repeats too: they edit text, and are not taken for new presses. The mouse's buttons are keys.</summary>
    public void KeyDown(Key key) => KeyDown(key, character: null);

    /// <summary>For a host that knows what the layout has put on a key. Editing shortcuts go by that.</summary>
    public void KeyDown(Key? place, int? character)
    {
        const int lastLatin = 0x24F;
        var letter = character switch
        {
            >= 'a' and <= 'z' => Key.A + (character.Value - 'a'),
            <= lastLatin => null,
            _ => place,
        };
        if (letter is <= Key.Z)
            waiting.Enqueue(() => FocusedField?.HandleShortcut(letter.Value));
        if (place is { } key)
            Down(key, isSecondClick: false);
    }

    /// <summary>For a host that knows when a button went down or up, on any steady clock. Double clicks need that.</summary>
    public void MouseButton(Key button, bool isDown, TimeSpan stamp)
    {
        var timing = buttons.GetValueOrDefault(button) ?? (buttons[button] = new());
        if (!isDown)
        {
            timing.Release(stamp);
            KeyUp(button);
        }
        else if (timing.Press(stamp) is var kind and not PressKind.Echo)
        {
            Down(button, isSecondClick: kind == PressKind.Second);
        }
    }

    public void KeyUp(Key key) => waiting.Enqueue(() =>
    {
        Held.Remove(key);
        if (key == Key.MouseLeft)
            Router.Release(Pointer.MouseId, mayClick: true);
    });

    public void MouseMove(Vector2 position) => waiting.Enqueue(() => Router.Move(Pointer.MouseId, position));

    /// <summary>In notches; positive y is away from the player, positive x is to the right.</summary>
    public void Wheel(Vector2 notches) => waiting.Enqueue(() => Router.Wheel(notches));

    public void TouchDown(int finger, Vector2 position) => waiting.Enqueue(() =>
    {
        HasBeenTouched = true;
        Router.Press(finger, position);
    });

    public void TouchMove(int finger, Vector2 position) => waiting.Enqueue(() => Router.Move(finger, position));

    public void TouchUp(int finger) => waiting.Enqueue(() => Router.Release(finger, mayClick: true));

    public void Type(string text) => waiting.Enqueue(() => FocusedField?.Insert(text));

    /// <summary>The text that an input method is still putting together; empty when there is none.</summary>
    public void Compose(string text) => waiting.Enqueue(() => FocusedField?.Compose(text));

    /// <summary>The releases of what is held would go to another window, so everything is released here.</summary>
    public void LoseFocus() => waiting.Enqueue(() =>
    {
        FocusLost?.Invoke();
        Held.Clear();
        foreach (var pointer in Router.Pointers.ToList())
            Router.Release(pointer.Id, mayClick: false);
    });

    private void Down(Key key, bool isSecondClick) => waiting.Enqueue(() =>
    {
        var isRepeat = !Held.Add(key);
        if (FocusedField?.HandleKey(key) == true || isRepeat)
            return;
        Pressed.Add(key);
        if (key == Key.MouseLeft)
            Router.PressMouse(isSecondClick);
    });

    private void Deliver()
    {
        Pressed.Clear();
        while (waiting.TryDequeue(out var deliver))
            Log.Guard(deliver);
        Router.RefreshHover();
    }
}
