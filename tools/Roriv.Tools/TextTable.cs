namespace Roriv.Tools;

/// <summary>Lines up rows of text, the first column to the left and all others to the right.</summary>
internal static class TextTable
{
    private const string Gap = "  ";

    public static string Of(IEnumerable<object[]> rows)
    {
        var cells = rows.Select(row => row.Select(cell => $"{cell}").ToArray()).ToList();
        var widths = Enumerable.Range(0, cells.Max(row => row.Length))
            .Select(column => cells.Max(row => row.Length > column ? row[column].Length : 0)).ToList();
        return string.Join('\n', cells.Select(row => string.Join(Gap, row.Select(Align)).TrimEnd())) + "\n";

        string Align(string cell, int column) => column == 0 ? cell.PadRight(widths[0]) : cell.PadLeft(widths[column]);
    }
}
