using Roriv.Game.Rewards;
using Roriv.Game.Rewards.Choosing;

namespace Roriv.Game.Shop.Cards;

/// <summary>The card packs for the one hero or item whose upgrade is short of cards.</summary>
public sealed class BuyCardOfferPopUpController : PopUpPage
{
    public const string PageName = "BuyCardOfferPopUp";

    private readonly Node content = Column(gap: 24);
    private BuyCardPopUpData? buyCardData;

    public override void SetPageEvents() =>
        this.Listen(SocketIOController.Instance, socket => ref socket.GetShopComplete, (Models.Shop _) => CallLater(Fill, 0));

    public override void ShowPage(object? data)
    {
        if (data is not BuyCardPopUpData wanted)
            return;
        buyCardData = wanted;
        Fill();
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("Upgrade", "BuyCards"), onClose: Back, content);

    private void Fill()
    {
        content.DestroyChildren();
        if (buyCardData is not { } wanted || new Choice(wanted.heroId, wanted.itemKey).Progress is not { } progress)
            return;

        var item = Data.Instance.SCaches.FindHero(wanted.heroId)!.items.GetValueOrDefault(wanted.itemKey);
        var look = item is null ? RewardLook.OfHero(wanted.heroId) : RewardLook.OfItem(wanted.heroId, wanted.itemKey);
        content.Holding(
            Row(gap: 20, look.View(88), Kit.Title(look.Name, 38), Goods.Bar(progress)),
            Data.Instance.SShop.receiveData
                ? new CardContentShopItem(item?.Rarity, wanted)
                : Group(Kit.Spinner()).Sized(800, 430));
    }
}
