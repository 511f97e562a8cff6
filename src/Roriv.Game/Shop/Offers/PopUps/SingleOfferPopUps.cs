/*
 * Lays out the pop-ups that sell one bundle. Each subclass checks the type of its data, picks the
 * scenery and stage, and passes them to Fill, which draws the scene and price and gives the bundle
 * to the buy manager. That manager then carries out the purchase and tells through IsSold when the
 * page is spent. The hero page takes its end from the offer's slot, the arena page from the
 * bundle's own date.
 */
using Roriv.Game.Shop.Offers.Cards;

namespace Roriv.Game.Shop.Offers.PopUps;

/// <summary>An offer of one bundle: its subject on a stage, three rewards and the price.</summary>
public abstract class SingleOfferPopUp : OfferPopUp
{
    protected const float StageSize = 380;

    private readonly BundleBuyManager bundleBuyManager = new();
    private readonly Node price = Group().Sized(480, 100);
    private readonly Node scene = Group().Sized(1180, 500);

    public override bool IsSpent => bundleBuyManager.IsSold;

    /// <summary>
    /// May run again on the same page, so the scene and price are emptied before they are filled;
    /// otherwise the old content would stay beside the new. At most three reward groups are shown,
    /// even if the bundle has more.
    /// </summary>
    protected void Fill(BundlePacks bundle, DateTime end, Image scenery, Node stage, Phrase pitch)
    {
        ShowHeading(bundle, end);
        var goods = Column(gap: 26,
            Kit.Title(pitch, 38).Set(label => label.Wraps = true).FillWidth().Tall(116),
            BundleLook.Tiles([.. bundle.Groups().Take(3)], 184, BundleRewardItemFrom.PopUp).FillWidth());
        scene.DestroyChildren();
        scene.Holding(
            Row(gap: 30, scenery, stage, goods.Fill()).Padded(50, 20, 40, 20).Fill(2).Clipped(BundleLook.Radius),
            BundleLook.Edge(Palette.Saffron),
            BundleLook.Ribbon(bundle, 124)?.Pin(Anchor.TopLeft, 22, -5).Mirrored());
        price.DestroyChildren();
        price.Add(BundleLook.Price(bundle, 100, bundleBuyManager.Select).FillWidth());
        // The price button only calls Select, so the manager must hold the same bundle that was
        // just drawn.
        bundleBuyManager.SetBundle(bundle);
    }

    protected override Node BuildView() => Kit.PopUp(title, Kit.CloseButton(Back),
        scene,
        Row(gap: 16, Kit.Caption(ShopLook.ShopText("EndsIn"), 28), time, Spacer(), price).Wide(1180))
        .With(bundleBuyManager);
}

/// <summary>Cards for a hero who is new, much played, or losing.</summary>
public sealed class HeroCardOfferPopUpController : SingleOfferPopUp
{
    protected override bool Present(object data)
    {
        if (data is not OfferPopUpData { bundlePack: var bundle } offer)
            return false;

        var stage = Group(
            Kit.Rays(Color.White.WithAlpha(0.5f), 1000),
            BundleLook.Stand(StageSize).At(0, -166),
            OfferBundleShopItem.HeroOf(bundle, 420)?.At(0, 18));
        Fill(bundle, offer.offerData.EndTime, BundleLook.Town(Palette.Sky), stage.Sized(StageSize),
            BundleLook.OfferText("HeroPitch"));
        return true;
    }
}

/// <summary>The bundle of an arena that was just reached. Its opener dates it with the offer's end.</summary>
public sealed class XpOfferPopUpController : SingleOfferPopUp
{
    /// <summary>
    /// RunningOffer opens the page by this name, which differs from the class name that the other
    /// offer pop-ups go by.
    /// </summary>
    public const string PageName = "XpOfferPopUp";

    protected override bool Present(object data)
    {
        if (data is not BundlePacks bundle)
            return false;

        // RunningOffer.Dated writes the offer's end into ExpireDate before it opens this page.
        // Without that step the countdown would run to the bundle's own date.
        Fill(bundle, bundle.ExpireDate, BundleLook.ArenaScenery(bundle), BundleLook.Arena(bundle, StageSize),
            BundleLook.OfferText("ArenaPitch"));
        return true;
    }
}
