using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.Items;

/// <summary>A pack of a resource tab. The day's free one is replaced at midnight, and once had it counts down to that.</summary>
public abstract class BaseResourceShopItem(ResourceSlot pack) : SlotShopItem(pack, pack.Reward!)
{
    private readonly int discount = pack.Discount;
    private TimerManager? freeOfferResetTime;

    protected static Models.Shop Catalogue => Data.Instance.SShop.Shop;

    /// <summary>The lobby notices midnight too, and may have fetched the new day's packs already.</summary>
    private bool IsOver =>
        Clock.Now >= Catalogue.DailyOfferPacks.ExpireTime || Catalogue.FindDaily(slot.Category, slot.Id) is null;

    protected Tone Tone => IsDaily ? Palette.Pistachio : Goods.ToneOf(Reward);

    protected Phrase Title => IsDaily ? ShopLook.ShopText($"Daily{Reward.Type}") : Goods.NameOf(Reward);

    /// <summary>A recommendation or a bonus, for the corner that the discount leaves free.</summary>
    protected virtual Node? Marker() => null;

    /// <summary>The usual look: a heap and its amount.</summary>
    protected override Node BuildView()
    {
        niche = ShopLook.WideNiche(Tone, Row(gap: 10, Goods.View(Reward, 190), Kit.Title($"{RewardAmount.Of(Reward)}", 60)));
        return Tagged(ShopLook.Card(Tone, ShopLook.WideCard, Kit.Title(Title, 34).Tall(44).FillWidth(), niche, Footer(76)));
    }

    protected Node Tagged(Node card) => card.Holding(
        discount < 1 ? null : ShopLook.Tag(Kit.Title($"{discount}%", 26), Kit.Title(Strings.Entry("UI", "Off"), 22))
            .Pin(Anchor.TopRight, 6, 70).Mirrored().Named("Discount"),
        Marker()?.Turned(7).Pin(Anchor.TopLeft, 6, 70).Mirrored());

    protected override Node ClaimedView() => Row(gap: 10,
            Kit.Icon("clock", 40), Kit.Caption(ShopLook.ShopText("NewOneIn")), freeOfferResetTime = new(Kit.Title("", 28)))
        .Padded(12, 0);

    /// <summary>A catalogue that came since the tap has put a new card in the place of the one that was tapped.</summary>
    protected override void OnCreated() => this.Listen("ResetTabsNotification", Refresh);

    protected override void Refresh()
    {
        base.Refresh();
        if (IsClaimed)
            freeOfferResetTime?.Show(Catalogue.DailyOfferPacks.ExpireTime, TimerType.Auto, finishCallback: null);
    }

    protected override void OnFrame()
    {
        if (IsDaily && Data.Instance.SShop.receiveData && IsOver)
            Reload();
    }
}
