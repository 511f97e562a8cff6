namespace Roriv.Game.Shop;

/// <summary>What a badge of the shop announces.</summary>
public enum NotificationValueType { None, Value, Free, New }

// Not built yet: the page and its tabs.
/// <summary>The page "Shop", which keeps the shop's catalogue.</summary>
public sealed class ShopManager : UnbuiltPage
{
    private readonly RepeatedRequest request = new();

    public override void SetPageEvents() =>
        this.Listen(SocketIOController.Instance, socket => ref socket.GetShopComplete, (Action<Models.Shop>)GetShopComplete);

    public override void SetPageProperty() => GetShopData();

    public void GetShopData() => request.Start(this, () => SocketIOController.Instance.GetShop());

    public void FixOnTarget(string title, bool warningState) { }

    public NotificationValueType GetShopNotification() => NotificationValueType.None;

    private void GetShopComplete(Models.Shop? shop)
    {
        request.Stop();
        var store = Data.Instance.SShop;
        (store.receiveData, store.Shop) = (true, shop ?? store.Shop);
    }
}
