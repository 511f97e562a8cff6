/*
 * Extends the shop item with a second price and puts a preview pop-up in the place of the usual
 * confirmation. A tap stores the chosen price id and opens BuySkinPopUp with the skin and that
 * price; the pop-up's buy action closes it and calls the inherited TryBuy.
 */
using Roriv.Game.Heroes.Purchases;
using Roriv.Game.Shop;

namespace Roriv.Game.Events.Calendar.Seasons;

/// <summary>Sells the season's skin for either of two prices, after a closer look at it.</summary>
public sealed class CalendatEventSkinsItem : CalendarEventItem
{
    /// <summary>The word between the two prices.</summary>
    public readonly Label or = Kit.Caption(Festive.EventText("Or"), 26);

    /// <summary>
    /// Setting the second label is what makes the base class offer price2.
    /// </summary>
    public CalendatEventSkinsItem(string buttonId, float priceHeight) : base(buttonId, priceHeight) =>
        priceLabel2 = new ItemPriceLabel(priceHeight);

    public override void UpdatePrices()
    {
        base.UpdatePrices();
        // Runs after the base call, which decides whether the second price shows. The word
        // vanishes with it, when there is no second price or the skin is purchased.
        or.SetActive(priceLabel2!.Node.ActiveSelf);
    }

    public override void OnClickBuyButton(string priceId)
    {
        priceID = priceId;
        if (!HasEnoughCurrency() || TappedPrice is not { } price || itemModel.reward is not SkinRewardModel { Value: var skin })
        {
            WarnOfShortfall();
            return;
        }

        AudioManager.Sfx("SFX_Correct_Button");
        PageManager.Instance.ShowPageByName(nameof(BuySkinPopUp), saveLast: true, new SkinPopUpData
        {
            heroId = skin.HeroId,
            skinId = skin.SkinId,
            currency = price.Currency,
            price = price.Cost ?? 0,
            buySkinAction = CloseAndBuy,
        });
    }

    private void CloseAndBuy()
    {
        // Goes back only while the pop-up is still on top, so that no other page is closed by
        // mistake.
        if (PageManager.Instance.activePopUp?.pageName == nameof(BuySkinPopUp))
            PageManager.Instance.BackToLastPage();
        TryBuy();
    }
}
