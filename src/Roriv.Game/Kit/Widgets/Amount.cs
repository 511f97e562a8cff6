namespace Roriv.Game;

/// <summary>An icon and a number side by side: a price, a reward, a trophy count.</summary>
public sealed class Amount(Picture? icon, Phrase text, float height = 52) : Component
{
    public Image Icon { get; } = Kit.Image(icon, height);

    public Label Label { get; } = Kit.Title(text, Math.Max(20, height * 0.66f));

    public static Picture IconOf(CurrencyType currency) => Kit.IconPicture(currency switch
    {
        CurrencyType.Gold => "gold",
        CurrencyType.Gem => "gem",
        CurrencyType.RewardToken => "reward-token",
        CurrencyType.Cash or CurrencyType.SKU => "cash",
        CurrencyType.CalendarEventKey => "key",
        CurrencyType.CalendarEventResourceA => "event-tulip",
        CurrencyType.CalendarEventResourceB => "event-lantern",
        _ => "calendar",
    });

    public static Amount Of(CurrencyType currency, long value, float height = 52) => new(IconOf(currency), $"{value}", height);

    /// <summary>A price, held against what the player has now.</summary>
    public static Amount Price(CurrencyType currency, int cost) =>
        Of(currency, cost).Set(price => price.Show(currency, cost, Utility.Instance.HasEnoughResource(currency, cost)));

    /// <summary>A price that is too dear is written in red.</summary>
    public void Show(CurrencyType currency, long value, bool isAffordable = true)
    {
        Icon.Picture = IconOf(currency);
        Label.Text = $"{value}";
        Label.Color = isAffordable ? Palette.Cream : Palette.Pomegranate.Light;
    }

    protected override Node Build() => Row(gap: height * 0.16f, Icon, Label);
}
