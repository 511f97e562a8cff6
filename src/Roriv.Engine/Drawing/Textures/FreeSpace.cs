using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>What is still empty of a square. Each newcomer takes a corner of the smallest gap that holds it.</summary>
internal sealed class FreeSpace(int side)
{
    /// <summary>Hardly anything would fit into a narrower gap, and every gap is searched.</summary>
    private const int NarrowestGap = 8;

    private readonly List<SKRectI> gaps = [SKRectI.Create(side, side)];

    /// <summary>The upper left corner of a place of that size, if there is one.</summary>
    public SKPointI? Take(int width, int height)
    {
        if (SmallestGapFor(width, height) is not (>= 0 and var index))
            return null;
        var gap = gaps[index];
        gaps.RemoveAt(index);

        // The rest is cut in two, so that the larger part stays as large as it can.
        var (beside, below) = (gap with { Left = gap.Left + width }, gap with { Top = gap.Top + height });
        var cutsAcross = (long)below.Height * width >= (long)beside.Width * height;
        Keep(cutsAcross ? beside with { Bottom = below.Top } : beside);
        Keep(cutsAcross ? below : below with { Right = beside.Left });
        return gap.Location;
    }

    private int SmallestGapFor(int width, int height)
    {
        var (best, bestArea) = (-1, int.MaxValue);
        for (var i = 0; i < gaps.Count; i++)
        {
            var gap = gaps[i];
            if (gap.Width >= width && gap.Height >= height && gap.Width * gap.Height < bestArea)
                (best, bestArea) = (i, gap.Width * gap.Height);
        }

        return best;
    }

    private void Keep(SKRectI gap)
    {
        if (Math.Min(gap.Width, gap.Height) >= NarrowestGap)
            gaps.Add(gap);
    }
}
