using Roriv.Game.Shop.Tabs;

namespace Roriv.Game.Shop.Offers;

// Not built yet: the tab of bundles and offers. It has goods while one is running, or a general bundle is for sale.
public sealed class ShopOfferTabController : TabControllerBase
{
    public override bool HasGoods => false;

    protected override Node BuildView() => Group();

    protected override void Init() { }
}

// Not built yet: the tab that sells the battle pass. The shop hides it by itself once there is no higher pass to buy.
public sealed class ShopBattlePassTabController : TabControllerBase
{
    public override bool HasGoods => false;

    protected override Node BuildView() => Group();

    protected override void Init() { }
}
