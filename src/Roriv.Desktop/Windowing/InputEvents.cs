/*
 * Translates SDL's events into calls on the InputFeed that was current when the object was made.
 * Handle takes one event at a time and ignores types it has no case for. Mouse and finger
 * positions leave here in pixels counted from the bottom left, whereas SDL counts from the top
 * left. FollowFocusedField works apart from the events: it compares the focused field with the
 * last one it saw, and switches the window's text input to match.
 */
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL_Scancode;
using static SDL.SDL3;

namespace Roriv.Desktop.Windowing;

/// <summary>Passes the window's keys, text, mouse and fingers on to the game.</summary>
internal sealed unsafe class InputEvents(Window window)
{
    private readonly InputFeed feed = InputFeed.Current;
    private InputField? typingInto;

    public void Handle(in SDL_Event news)
    {
        switch (news.Type)
        {
            case SDL_EVENT_KEY_DOWN:
                // A key without a Key of ours still goes down as null, because the layout's key
                // code travels beside it. Its release is dropped below.
                feed.KeyDown(KeyAt(news.key.scancode), (int)news.key.key);
                break;
            case SDL_EVENT_KEY_UP when KeyAt(news.key.scancode) is { } key:
                feed.KeyUp(key);
                break;
            case SDL_EVENT_TEXT_INPUT:
                feed.Type(news.text.GetText() ?? "");
                break;
            case SDL_EVENT_TEXT_EDITING:
                feed.Compose(news.edit.GetText() ?? "");
                break;
            case SDL_EVENT_MOUSE_MOTION:
                MoveMouse(news.motion.x, news.motion.y);
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP:
                // The button event carries its own position, which is passed on first so that the
                // click counts there and not at the last motion.
                MoveMouse(news.button.x, news.button.y);
                if (KeyOf(news.button.Button) is { } button)
                    feed.MouseButton(button, news.button.down, TimeSpan.FromMicroseconds(news.button.timestamp / 1000.0));
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                feed.Wheel(new(news.wheel.x, news.wheel.y));
                break;
            case SDL_EVENT_FINGER_DOWN or SDL_EVENT_FINGER_MOTION or SDL_EVENT_FINGER_UP or SDL_EVENT_FINGER_CANCELED:
                Touch(news.tfinger);
                break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                feed.LoseFocus();
                break;
        }
    }

    /// <summary>Text input is on only while a field wants it: an input method would swallow the keys that steer a hero.</summary>
    public void FollowFocusedField()
    {
        if (typingInto == Input.FocusedField)
            return;
        typingInto = Input.FocusedField;
        // Also runs when focus goes straight from one field to another, so that input starts
        // afresh with the new field's area.
        SDL_StopTextInput(window.Handle);
        if (typingInto == null)
            return;

        var box = typingInto.Node.ScreenRect();
        // From pixels counted upwards to window units counted downwards: with a screen 1000 high,
        // a Top of 300 and a density of 2, y is (1000 - 300) / 2 = 350.
        var (corner, size) = (new Vector2(box.Left, Screen.Size.Y - box.Top) / window.Density, box.Size / window.Density);
        var area = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)size.X, h = (int)size.Y };
        SDL_SetTextInputArea(window.Handle, &area, 0);
        SDL_StartTextInput(window.Handle);
    }

    private static Key? KeyOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => Key.MouseLeft,
        SDLButton.SDL_BUTTON_RIGHT => Key.MouseRight,
        _ => null,
    };

    /// <summary>
    /// Goes by the key's place, not its letter, so steering keys stay put on other layouts. The
    /// ranges need Key to number its letters and digits in SDL's order; 0 stands apart because SDL
    /// puts it after 9.
    /// </summary>
    private static Key? KeyAt(SDL_Scancode place) => place switch
    {
        >= SDL_SCANCODE_A and <= SDL_SCANCODE_Z => Key.A + (place - SDL_SCANCODE_A),
        >= SDL_SCANCODE_1 and <= SDL_SCANCODE_9 => Key.Digit1 + (place - SDL_SCANCODE_1),
        SDL_SCANCODE_0 => Key.Digit0,
        SDL_SCANCODE_LEFT => Key.Left,
        SDL_SCANCODE_RIGHT => Key.Right,
        SDL_SCANCODE_UP => Key.Up,
        SDL_SCANCODE_DOWN => Key.Down,
        SDL_SCANCODE_HOME => Key.Home,
        SDL_SCANCODE_END => Key.End,
        SDL_SCANCODE_SPACE => Key.Space,
        SDL_SCANCODE_RETURN or SDL_SCANCODE_KP_ENTER => Key.Enter,
        SDL_SCANCODE_TAB => Key.Tab,
        SDL_SCANCODE_BACKSPACE => Key.Backspace,
        SDL_SCANCODE_DELETE => Key.Delete,
        SDL_SCANCODE_ESCAPE => Key.Escape,
        SDL_SCANCODE_LSHIFT or SDL_SCANCODE_RSHIFT => Key.Shift,
        SDL_SCANCODE_LCTRL or SDL_SCANCODE_RCTRL or SDL_SCANCODE_LGUI or SDL_SCANCODE_RGUI => Key.Control,
        _ => null,
    };

    /// <summary>
    /// At density 2 and 1440 pixels of height, a y of 100 becomes 1440 - 200 = 1240.
    /// </summary>
    private void MoveMouse(float x, float y) => feed.MouseMove(new(x * window.Density, window.PixelSize.Y - y * window.Density));

    private void Touch(in SDL_TouchFingerEvent touch)
    {
        // A laptop's touchpad reports its fingers too, but acts through the mouse.
        if (SDL_GetTouchDeviceType(touch.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT)
            return;
        // Keeps the low 31 bits, so the number is never negative and stays the same from touch to
        // release.
        var finger = (int)((ulong)touch.fingerID & int.MaxValue);
        // SDL gives fractions of the window: a y of 0.25 in 1000 pixels becomes 750.
        var position = new Vector2(touch.x, 1 - touch.y) * window.PixelSize;
        if (touch.type == SDL_EVENT_FINGER_DOWN)
            feed.TouchDown(finger, position);
        else if (touch.type == SDL_EVENT_FINGER_MOTION)
            feed.TouchMove(finger, position);
        else
            feed.TouchUp(finger);
    }
}
