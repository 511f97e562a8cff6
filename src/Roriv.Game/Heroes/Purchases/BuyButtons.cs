namespace Roriv.Game.Heroes.Purchases;

// Not built yet: the purchase itself, and handing its rewards to the reward page.
/// <summary>A hero's price as a button. <paramref name="place"/> is the page that it stands on.</summary>
public sealed class BuyHeroController(Hero hero, string place, float height) : Component
{
    protected override Node Build() =>
        Kit.Button(Palette.Turquoise, Unavailable, height,
                new Amount(Amount.IconOf(hero.price.Currency), hero.price.Value, height * 0.7f))
            .Named($"Buy in {place}");

    internal static void Unavailable() =>
        Utility.Instance.SetWarningDescription("ErrorTable", "This feature is unavailable for now");
}

// Not built yet: the skin's price and its purchase.
/// <summary>The button that buys a skin.</summary>
public sealed class SkinBuyButton(float height) : Component
{
    protected override Node Build() =>
        Kit.SecondaryButton(Strings.Entry("Heroes", "BuySkin"), BuyHeroController.Unavailable, height).Named("BuySkin");
}
