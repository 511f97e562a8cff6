/*
 * Shows the egg's bundle as a single offer and keeps the tutorial hidden while it is up. ShowPage
 * passes the bundle's id to the base class only until Present has succeeded once; after that it
 * passes null. Back closes the pop-up and brings the tutorial back.
 */
using Roriv.Game.Shop.Offers;
using Roriv.Game.Shop.Offers.Cards;
using Roriv.Game.Shop.Offers.PopUps;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Events.Holidays;

/// <summary>The pop-up "HolidayBundlePopUp": the offer that was hidden in the egg.</summary>
public sealed class HolidayBundlePopUpController : SingleOfferPopUp
{
    public const string PageName = "HolidayBundlePopUp";

    private bool isPresented;

    /// <summary>Nobody hands it its bundle, and it is shown again after every question.</summary>
    public override void ShowPage(object? data) =>
        base.ShowPage(isPresented ? null : HolidayData.Current.holidayEggData.holidayOfferBundleId);

    public override void Back()
    {
        base.Back();
        TutorialManager.Instance.ShowTutorial();
    }

    protected override bool Present(object data)
    {
        // When the bundle is not on sale, isPresented stays false and the tutorial stays visible,
        // so a later ShowPage tries again with the id.
        if (BundleSale.Find((string)data) is not { } bundle)
            return false;

        var stage = Group(
            Kit.Rays(Color.White.WithAlpha(0.5f), 1000),
            new Image(Festive.Drawing("cushion")).Sized(364, 114).At(0, -150),
            Kit.Image(Festive.Drawing("egg-broken"), 340).At(0, 30));
        var scenery = BundleLook.Scenery(Picture.Load("menu/offers/arena-back")).Tinted(Palette.Turquoise);
        Fill(bundle, bundle.ExpireDate, scenery, stage.Sized(StageSize), Festive.HolidayText("EggPitch"));
        // Paired with ShowTutorial in Back.
        TutorialManager.Instance.HideTutorial();
        return isPresented = true;
    }
}
