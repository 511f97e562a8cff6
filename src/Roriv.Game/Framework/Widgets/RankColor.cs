/*
 * Assigning a rank writes its number and tints the star with the first configured band whose
 * limits, both inclusive, hold it, or with slate where no band does.
 */
namespace Roriv.Game.Framework.Widgets;

/// <summary>A rank on the game's star, which has the colour of the rank's band.</summary>
public sealed class RankColor(float size = 64) : Component
{
    public readonly Label rankText = Kit.Title("", size * 0.42f);
    public readonly Image rankIcon = Kit.Image(Shapes.StarPlate(Color.White), size);

    public int Rank
    {
        get;
        set
        {
            // Each assignment repaints, even one of an equal value, so a later change of the bands
            // shows after setting the rank again.
            field = value;
            SetRankColor();
        }
    }

    public void SetRankColor()
    {
        rankText.Text = $"{Rank}";
        var band = Data.Instance.RankColorData.ranks.Find(band => band.minRank <= Rank && Rank <= band.maxRank);
        rankIcon.Color = band?.rankColor ?? Palette.Slate;
    }

    protected override Node Build() => rankIcon.Holding(rankText.Sized(size * 0.62f).Set(label => label.MinFontSize = 12));
}
