namespace Roriv.Game.Shop;

/// <summary>The price before an offer, struck through. It is worked out from the price and what the offer claims.</summary>
public sealed class CalculatePriceBasedOnOff(float size = 32) : Component
{
    public Label lastPriceText { get; } = Kit.Title("", size).Tinted(Palette.Lilac);

    /// <summary>For a claim such as "20%" or "2X". One without a number, or a price of nothing, changes nothing.</summary>
    public void SetOffTextValue(float offPriceValue, string offValue, int roundNumber = 1)
    {
        var isPercent = Utility.Instance.ExtractAndConvertNumber(offValue, out var number);
        if (offPriceValue > 0 && number > 0)
            SetOffTextValue(offPriceValue, number, isPercent, roundNumber);
    }

    public void SetOffTextValue(float offPriceValue, float offValue, bool isPercent, int roundNumber = 1) => lastPriceText.Text =
        Utility.Instance.RoundPrice(offPriceValue, offValue, isPercent, roundState: false, isSku: false, roundNumber);

    protected override Node Build() => Row(gap: 0, lastPriceText)
        .Holding(new Box(Palette.Pomegranate.Light, radius: 2).Tall(4).FillWidth(-5).Floating().Turned(10));
}
