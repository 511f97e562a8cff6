/*
 * Shows a pack as a row of cards that appear one after another. Present checks the list it gets
 * and hands its bundles to InitBundles, which remembers and draws them. When the page comes back
 * to the front, the base class closes it if IsSpent, and otherwise calls Restock to redraw what is
 * left. A bundle that has gone stays in the list as null, so the others keep their places.
 */
using Roriv.Game.Shop.Offers.Cards;

namespace Roriv.Game.Shop.Offers.PopUps;

/// <summary>A pack of bundles, for a low balance or a count of battles. Each card buys its own.</summary>
public sealed class ResourceOfferPopUpController : OfferPopUp
{
    private const float FirstDelay = 0.2f;
    private const float showOfferDelay = 0.35f;

    private readonly Node content = Row(gap: 22);

    /// <summary>None in the place of one that has left the shop.</summary>
    private List<BundlePacks?> bundles = [];

    /// <summary>
    /// Also true before anything was presented, as the list is then empty.
    /// </summary>
    public override bool IsSpent => Remaining().TrueForAll(bundle => bundle is null);

    protected override bool Present(object data)
    {
        // A null entry passes the formation test, so a pack with gaps is shown. One with nothing
        // but gaps is refused.
        if (data is not List<OfferPopUpData?> pack || pack.Find(entry => entry is not null) is not { } first
            || pack.Exists(entry => entry?.bundlePack.Formation == Formation.ThreePowerPoint))
        {
            return false;
        }

        ShowHeading(first.bundlePack, first.offerData.EndTime);
        InitBundles(pack.ConvertAll(entry => entry?.bundlePack));
        return true;
    }

    protected override void Restock()
    {
        // Redrawing only after a change keeps the cards from playing their entrance again each
        // time.
        if (!Remaining().SequenceEqual(bundles))
            InitBundles(Remaining());
    }

    protected override Node BuildView() => Kit.PopUp(title, Kit.CloseButton(Back),
        Kit.Text(BundleLook.OfferText("PackPitch"), 34),
        content,
        Row(gap: 16, Kit.Caption(ShopLook.ShopText("EndsIn"), 28), time));

    private List<BundlePacks?> Remaining() =>
        bundles.ConvertAll(bundle => bundle is null || BundleSale.Find(bundle.Id) is null ? null : bundle);

    private void InitBundles(List<BundlePacks?> shown)
    {
        bundles = shown;
        var cards = content.Refill(shown.Index(), each => OfferContent.CardOf(each.Item, each.Index, BundleRewardItemFrom.PopUp));
        // Counted after the filter, so gaps cost no waiting: the cards start at 0.2, 0.55 and 0.9
        // seconds.
        foreach (var (turn, card) in cards.OfType<OfferBundleShopItem>().Index())
            card.PlayAnimation(FirstDelay + turn * showOfferDelay);
    }
}
