namespace Roriv.Game.Progression.Roads;

/// <summary>The star on the bar at a milestone, with its trophies under it, or at a tier, with its number on it.</summary>
public sealed class SlicerTrophyRoad : Component
{
    private static readonly Color Ahead = Color.Hex(0x625CA6);

    private readonly Image slicerImage = Kit.Image(null, 72);
    private readonly Label number = Kit.Title("", 32);
    private readonly Box stem = new(Color.White);
    private BaseSeasonType type;

    /// <summary>The mark's own number.</summary>
    public int currentTier { get; private set; }

    public bool IsReached { get; private set; }

    public SlicerTrophyRoad Init(float value, int current, BaseSeasonType seasonType)
    {
        (currentTier, type, number.Text) = ((int)value, seasonType, $"{value}");
        UpdateView(value, current);
        return this;
    }

    public void UpdateView(float value, int current)
    {
        IsReached = value <= current;
        slicerImage.Picture = Shapes.StarPlate(IsReached ? Palette.Saffron : Ahead);
        stem.Color = IsReached ? Palette.Saffron.Light : Ahead;
        number.Color = !IsReached ? Palette.Lilac : type == BaseSeasonType.None ? Palette.Saffron.Light : Palette.Cream;
    }

    internal static Node TrophyCount(Label count) => Row(gap: 6, Kit.Icon("trophy", 38), count).At(0, -80);

    protected override Node Build() => type == BaseSeasonType.None
        ? Group(
            stem.Sized(6, 50).At(0, 46),
            slicerImage.Holding(Kit.Image(Shapes.Star, 26).Tinted(Palette.Cream.WithAlpha(0.8f))),
            TrophyCount(number))
        : Group(slicerImage.Sized(86), number);

    protected override void OnCreated()
    {
        if (type == BaseSeasonType.Current)
            this.Listen("ResetTierState", ResetTierState);
    }

    /// <summary>The bar has stopped after a skip or a purchase, and the star of the tier that it reached jumps.</summary>
    private void ResetTierState(object? tier)
    {
        if (currentTier.Equals(tier))
            this.PunchScale(0.25f, 0.4f, vibrato: 5);
    }
}
