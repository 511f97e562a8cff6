namespace Roriv.Game.Shop.Offers;

// Not built yet: the check and the purchase of a bundle.
/// <summary>Buys one bundle for the page that holds it.</summary>
public sealed class BundleBuyManager : Component
{
    public void SetBundle(BundlePacks bundle) { }

    public void Select() => Utility.Instance.SetWarningDescription("ErrorTable", "This feature is unavailable for now");
}
