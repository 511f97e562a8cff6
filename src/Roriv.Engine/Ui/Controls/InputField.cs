using Roriv.Engine.Device;
using Roriv.Engine.Inputs;
using Roriv.Engine.Text;

namespace Roriv.Engine.Ui.Controls;

/// <summary>Text that the player edits, on one line or wrapped.</summary>
public partial class InputField : Control
{
    private string text = "";
    private string composing = "";
    private int caret;
    private int selectionStart;

    public event Action<string>? Changed;

    /// <summary>Enter was pressed.</summary>
    public event Action<string>? Submitted;

    public event Action? Focused;

    /// <summary>It lost the focus, in whatever way.</summary>
    public event Action<string>? EditEnded;

    public string Text
    {
        get => text;
        set
        {
            var before = text;
            SetSilently(value);
            if (text != before)
                Changed?.Invoke(text);
        }
    }

    /// <summary>The most characters that can be typed or pasted; 0 for no limit.</summary>
    public int CharacterLimit { get; set; }

    /// <summary>
    /// Which characters can be typed or pasted, such as <c>char.IsDigit</c>; by default all that the font could show.
    /// </summary>
    public Func<char, bool>? Accepts { get; set; }

    public bool IsFocused => Input.FocusedField == this;

    protected internal override bool DragsAtOnce => true;

    private (int Start, int Length) Selection => (Math.Min(caret, selectionStart), Math.Abs(caret - selectionStart));

    /// <summary>Without raising <see cref="Changed"/>. Whoever is typing goes on at the same distance from the end.</summary>
    public void SetSilently(string value)
    {
        if (text == value)
            return;
        var behindCaret = text.Length - caret;
        text = value;
        MoveCaret(text.Length - behindCaret, selects: false);
    }

    public void Focus()
    {
        if (IsFocused || !IsUsable || !Input.ReachesKeyboard(this))
            return;
        Input.FocusedField?.Blur();
        Input.FocusedField = this;
        MoveCaret(text.Length, selects: false);
        Focused?.Invoke();
    }

    public void Blur()
    {
        if (!IsFocused)
            return;
        (Input.FocusedField, composing) = (null, "");
        MoveCaret(caret, selects: false);
        EditEnded?.Invoke(text);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Blur();
    }

    protected override void OnPress(Pointer pointer)
    {
        Focus();
        MoveCaret(IndexAt(pointer), selects: Input.IsHeld(Key.Shift));
    }

    protected internal override bool TakesDrag(Pointer pointer) => true;

    protected internal override void OnDrag(Pointer pointer) => MoveCaret(IndexAt(pointer), selects: true);

    /// <summary>Replaces the selection. Line breaks and tabs become blanks, so that the words around them stay apart.</summary>
    internal void Insert(string typed)
    {
        if (!IsUsable)
            return;
        var (start, length) = Selection;
        var room = CharacterLimit > 0 ? CharacterLimit - text.Length + length : int.MaxValue;
        var accepted = string.Concat(typed.ReplaceLineEndings(" ").Replace('\t', ' ')
            .Where(c => !char.IsControl(c) && !char.IsSurrogate(c) && (Accepts?.Invoke(c) ?? true)).Take(room));
        var before = text;
        (text, composing) = (text.Remove(start, length).Insert(start, accepted), "");
        MoveCaret(start + accepted.Length, selects: false);
        if (text != before)
            Changed?.Invoke(text);
    }

    internal void Compose(string unfinished)
    {
        composing = unfinished;
        ShowText();
    }

    /// <summary>True when the key is used up. While text is being composed, the keys belong to the input method.</summary>
    internal bool HandleKey(Key key)
    {
        if (key is Key.MouseLeft or Key.MouseRight || (key == Key.Escape && composing == ""))
            return false;
        if (composing != "" || !IsUsable)
            return true;

        var (selects, forward) = (Input.IsHeld(Key.Shift), Script.IsRightToLeft(text) == true ? -1 : 1);
        switch (key)
        {
            case Key.Left or Key.Right:
                MoveCaret(caret + (key == Key.Right ? forward : -forward), selects);
                break;
            case Key.Up or Key.Down when Wraps:
                MoveCaret(IndexLinesBelow(key == Key.Down ? 1 : -1), selects);
                break;
            case Key.Home or Key.End:
                MoveCaret(key == Key.Home ? 0 : text.Length, selects);
                break;
            case Key.Backspace or Key.Delete:
                if (Selection.Length == 0)
                    MoveCaret(caret + (key == Key.Delete ? 1 : -1), selects: true);
                Insert("");
                break;
            case Key.Enter:
                Blur();
                Submitted?.Invoke(text);
                break;
        }

        return true;
    }

    internal void HandleShortcut(Key key)
    {
        if (composing != "" || !IsUsable || !Input.IsHeld(Key.Control))
            return;
        if (key is Key.C or Key.X && Selection.Length > 0)
            Machine.Clipboard = text.Substring(Selection.Start, Selection.Length);
        if (key is Key.X or Key.V)
            Insert(key == Key.V ? Machine.Clipboard : "");
        if (key != Key.A)
            return;
        selectionStart = 0;
        MoveCaret(text.Length, selects: true);
    }

    private void MoveCaret(int index, bool selects)
    {
        caret = Math.Clamp(index, 0, text.Length);
        if (!selects)
            selectionStart = caret;
        ShowText();
    }
}
