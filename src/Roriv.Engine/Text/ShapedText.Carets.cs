using Topten.RichTextKit;

namespace Roriv.Engine.Text;

// Places between the characters of the first paragraph. They count from the top left corner, rightwards and downwards, and lie
// at the middle of their line.
internal sealed partial class ShapedText
{
    /// <summary>Where the caret before that character stands.</summary>
    public Vector2 CaretPlace(int index, float align) => PlaceOf(new CaretPosition(index), align);

    /// <summary>The character before which the caret nearest to that place stands.</summary>
    public int CaretAt(Vector2 place, float align)
    {
        if (firstParagraph.Length == 0)
            return 0;

        var row = Math.Clamp((int)(place.Y / LineHeight), 0, firstParagraph.Lines.Count - 1);
        var index = Math.Max(0, firstParagraph.HitTestLine(row, place.X - Shift(lines[row], align)).ClosestCodePointIndex);

        // The place after the end of a broken line is the start of the next.
        return row < firstParagraph.Lines.Count - 1 ? Math.Min(index, firstParagraph.Lines[row].End - 1) : index;
    }

    /// <summary>Where a stretch of the text begins and ends on each line that it touches.</summary>
    public IEnumerable<(Vector2 From, Vector2 To)> Spans(int start, int end, float align) => firstParagraph.Lines
        .Select(line => (Start: Math.Max(start, line.Start), End: Math.Min(end, line.End)))
        .Where(span => span.Start < span.End)
        .Select(span => (CaretPlace(span.Start, align), PlaceOf(new CaretPosition(span.End, altPosition: true), align)));

    private Vector2 PlaceOf(CaretPosition position, float align)
    {
        if (firstParagraph.Length == 0)
            return new(0, LineHeight / 2);

        var caret = firstParagraph.GetCaretInfo(position);
        var row = Math.Max(0, caret.LineIndex);
        return new(caret.CaretXCoord + Shift(lines[row], align), (row + 0.5f) * LineHeight);
    }
}
