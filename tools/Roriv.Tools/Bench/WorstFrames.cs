namespace Roriv.Tools.Bench;

/// <summary>Each page's worst frame.</summary>
internal sealed class WorstFrames
{
    private readonly Dictionary<string, (MeteredFrame Frame, string Way)> byPage = [];

    /// <param name="way">How the page was reached.</param>
    public void Note(string page, MeteredFrame frame, string way)
    {
        if (frame.Whole > byPage.GetValueOrDefault(page).Frame.Whole)
            byPage[page] = (frame, way);
    }

    /// <param name="sumUp">Makes one figure of the pages' milliseconds.</param>
    public void Print(string figure, Func<IEnumerable<double>, double> sumUp, bool withDetails)
    {
        foreach (var (page, (worst, way)) in withDetails ? byPage.OrderBy(entry => entry.Value.Frame.Whole).ToList() : [])
        {
            var causes = $"{worst.MethodsCompiled} methods compiled{(worst.HasCollected ? ", a collection" : "")}";
            Console.WriteLine($"  {page} ({way}): {worst.Whole:0} ms, {worst.Drawing:0} drawing, {causes}");
        }

        Figures.Print(figure, sumUp(byPage.Values.Select(worst => worst.Frame.Whole)));
    }
}
