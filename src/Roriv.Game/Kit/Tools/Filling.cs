namespace Roriv.Game;

/// <summary>Putting data on the screen.</summary>
public static class Filling
{
    /// <summary>Replaces the children of a row, column or grid by one view for each record, and returns the views.</summary>
    public static List<TView> Refill<TRecord, TView>(this Node list, IEnumerable<TRecord> records, Func<TRecord, TView> view)
        where TView : IElement
    {
        list.DestroyChildren();
        return [.. records.Select(record => list.Add(view(record)))];
    }

    /// <summary>Runs the label's number from one value to another. A count that is still running gives way.</summary>
    public static Tween CountUp(this Label label, int from, int to, float seconds, Func<int, string>? format = null)
    {
        Tween.KillAll(label);
        return Tween.Count(from, to, seconds, value => label.Text = format?.Invoke(value) ?? $"{value}").For(label);
    }
}
