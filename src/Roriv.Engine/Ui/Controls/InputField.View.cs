using Roriv.Engine.Drawing;
using Roriv.Engine.Inputs;
using Roriv.Engine.Languages;
using Roriv.Engine.Text;

namespace Roriv.Engine.Ui.Controls;

public partial class InputField
{
    private const float CaretWidth = 3;

    private readonly Label line;
    private readonly Box caretMark;
    private readonly Box selectionMark;
    private readonly Node window;
    private float lastEdit;

    /// <summary>The frame around the text is the caller's to attach.</summary>
    public InputField(Label placeholder, Color ink, Color accent, float inset)
    {
        Placeholder = placeholder;
        line = new Label("", placeholder.Style) { IsVerbatim = true, Color = ink, Align = TextAlign.Left };
        caretMark = new Box(accent).Sized(CaretWidth, line.FontSize * 1.2f).Hidden();
        selectionMark = new Box(accent.WithAlpha(0.35f), radius: 4).Hidden();
        window = Elements.Group(placeholder.Fill(), selectionMark, line, caretMark).Fill(inset, 0).Clipped();
    }

    /// <summary>Shown while the field is empty.</summary>
    public Label Placeholder { get; }

    private ShapedText Shaped => ShapedText.Of(line.Request(float.PositiveInfinity));

    protected override Node Build() => Elements.Group(window);

    protected override void OnLateFrame()
    {
        if (!IsUsable)
            Blur();
        PlaceLine();
        caretMark.SetActive(IsFocused && (Clock.Time - lastEdit) % 1 < 0.6f);
    }

    private void ShowText()
    {
        line.Text = text.Insert(caret, composing);
        Placeholder.SetActive(line.Text == "");
        lastEdit = Clock.Time;
        ReportStateChange();
    }

    /// <summary>The line starts on its own reading side, and slides so that the caret stays in sight.</summary>
    private void PlaceLine()
    {
        var (width, reach) = (Shaped.Size.X, window.Width / 2 - CaretWidth);
        var caretX = Shaped.CaretX(caret + composing.Length);
        var left = Script.IsRightToLeft(line.Text) ?? Strings.IsRightToLeft ? reach - width : -reach;
        if (IsFocused && reach > 0)
            left += Math.Clamp(left + caretX, -reach, reach) - (left + caretX);

        line.Node.Size = Shaped.Size;
        line.Node.X = left + width / 2;
        caretMark.Node.X = left + caretX;
        selectionMark.SetActive(Selection.Length > 0);
        var otherEnd = Shaped.CaretX(selectionStart);
        selectionMark.Sized(MathF.Abs(otherEnd - caretX), caretMark.Node.Height).At(left + (otherEnd + caretX) / 2, 0);
    }

    private int IndexAt(Pointer pointer) => Shaped.CaretAt(pointer.In(line).X + Shaped.Size.X / 2);
}
