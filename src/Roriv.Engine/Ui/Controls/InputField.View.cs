using Roriv.Engine.Drawing;
using Roriv.Engine.Inputs;
using Roriv.Engine.Languages;
using Roriv.Engine.Text;

namespace Roriv.Engine.Ui.Controls;

public partial class InputField
{
    private const float CaretWidth = 3;

    private readonly Label letters;
    private readonly Box caretMark;
    private readonly Node selectionMarks = Elements.Group();
    private readonly Color selectionColor;
    private readonly Node window;
    private float lastEdit;

    /// <summary>The text's top left corner in the window.</summary>
    private Vector2 corner;

    /// <summary>How much of a wrapped text lies above the window.</summary>
    private float scrolled;

    /// <summary>The frame around the text is the caller's to attach.</summary>
    /// <param name="wraps">The text breaks into lines from the top, although it remains one paragraph.</param>
    public InputField(Label placeholder, Color ink, Color accent, float inset, bool wraps = false)
    {
        (Placeholder, selectionColor) = (placeholder, accent.WithAlpha(0.35f));
        placeholder.VerticalAlign = wraps ? 1 : placeholder.VerticalAlign;
        letters = new Label("", placeholder.Style) { IsVerbatim = true, Color = ink, Wraps = wraps };
        caretMark = new Box(accent).Sized(CaretWidth, letters.FontSize * 1.2f).Hidden();
        window = Elements.Group(placeholder.Fill(), selectionMarks, letters, caretMark)
            .Fill(inset, wraps ? inset / 2 : 0).Clipped();
    }

    /// <summary>Shown while the field is empty.</summary>
    public Label Placeholder { get; }

    /// <summary>From the window's middle to where the caret may go on either side.</summary>
    private float Reach => MathF.Floor(window.Width / 2 - CaretWidth);

    private bool Wraps => letters.Wraps && Reach > 0;

    /// <summary>The text starts on its own reading side: 0 for the left, 1 for the right.</summary>
    private float Side => Script.IsRightToLeft(letters.Text) ?? Strings.IsRightToLeft ? 1 : 0;

    private ShapedText Shaped => ShapedText.Of(letters.Request(Wraps ? 2 * Reach : float.PositiveInfinity));

    private Vector2 CaretPlace => Shaped.CaretPlace(caret + composing.Length, Side);

    protected override Node Build() => Elements.Group(window);

    protected override void OnLateFrame()
    {
        if (!IsUsable)
            Blur();
        PlaceText();
        MarkSelection();
        caretMark.SetActive(IsFocused && (Clock.Time - lastEdit) % 1 < 0.6f);
    }

    private void ShowText()
    {
        letters.Text = text.Insert(caret, composing);
        Placeholder.SetActive(letters.Text == "");
        lastEdit = Clock.Time;
        ReportStateChange();
    }

    /// <summary>The caret stays in sight: one line slides sideways, and several slide up.</summary>
    private void PlaceText()
    {
        var (size, place) = (Shaped.Size, CaretPlace);
        corner = new((2 * Reach - size.X) * Side - Reach, size.Y / 2);
        if (Wraps)
        {
            var (top, bottom) = (place.Y - Shaped.LineHeight / 2, place.Y + Shaped.LineHeight / 2);
            scrolled = Math.Min(Math.Max(scrolled, bottom - window.Height), Math.Min(top, size.Y - window.Height));
            scrolled = IsFocused ? Math.Max(0, scrolled) : 0;
            corner.Y = window.Height / 2 + scrolled;
        }
        else if (IsFocused && Reach > 0)
        {
            corner.X = Math.Clamp(corner.X + place.X, -Reach, Reach) - place.X;
        }

        letters.Align = Side == 0 ? TextAlign.Left : TextAlign.Right;
        letters.Sized(Wraps ? 2 * Reach : size.X, size.Y).At(Wraps ? 0 : corner.X + size.X / 2, corner.Y - size.Y / 2);

        // Blanks at the end of a broken line may reach beyond the window.
        var mark = InWindow(place);
        caretMark.At(Wraps ? Math.Clamp(mark.X, -Reach, Reach) : mark.X, mark.Y);
    }

    private void MarkSelection()
    {
        selectionMarks.SetActive(Selection.Length > 0);
        if (Selection.Length == 0)
            return;

        var spans = Shaped.Spans(Selection.Start, Selection.Start + Selection.Length, Side).ToList();
        while (selectionMarks.Children.Count < spans.Count)
            selectionMarks.Add(new Box(selectionColor, radius: 4));
        foreach (var (i, mark) in selectionMarks.Children.Index())
        {
            var (from, to) = spans.ElementAtOrDefault(i);
            mark.Sized(MathF.Abs(to.X - from.X), caretMark.Node.Height).Position = InWindow((from + to) / 2);
        }
    }

    private Vector2 InWindow(Vector2 place) => corner + (place with { Y = -place.Y });

    private int IndexAt(Pointer pointer)
    {
        var fromCorner = pointer.In(window) - corner;
        return Shaped.CaretAt(fromCorner with { Y = -fromCorner.Y }, Side);
    }

    private int IndexLinesBelow(int lines) => Shaped.CaretAt(CaretPlace + new Vector2(0, lines * Shaped.LineHeight), Side);
}
