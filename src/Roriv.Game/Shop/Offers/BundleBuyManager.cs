namespace Roriv.Game.Shop.Offers;

/// <summary>
/// Buys one bundle for a page outside the shop. "BundleReward" opens over that page, which is shown again without data when
/// something is left to buy, and is <see cref="Page.IsSpent"/> when not.
/// </summary>
public sealed class BundleBuyManager : Component
{
    private BundlePacks? bundlePacks;

    /// <summary>Its bundle has left the catalogue.</summary>
    public bool IsSold => bundlePacks is { } bundle && BundleSale.Find(bundle.Id) is null;

    public void SetBundle(BundlePacks bundle) => bundlePacks = bundle;

    public void Select()
    {
        if (bundlePacks is { } bundle)
            BundleSale.Check(
                this, bundle, () => Ask(bundle), () => EventManager.Instance.SendGlobalEvent("ClaimAllRewardInBundle"));
    }

    private static void Ask(BundlePacks bundle)
    {
        if (bundle.Price.IsInCredits || bundle.Price.IsFree)
            Buy();
        else if (Checkout.CanPay(bundle.Price, beforeLeaving: () => PageManager.Instance.BackToLastPage()))
            Checkout.AskIfSure(bundle.Price, Buy, bundle.ExpireDate);

        void Buy() => BundleSale.Buy(bundle, BundleRewardItemFrom.PopUp);
    }
}
