using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.Items;

/// <summary>A chest or a mystery box, which the reward page opens.</summary>
public sealed class ResourceBoxShopItem(ResourceSlot pack) : BaseResourceShopItem(pack)
{
    /// <summary>Lower than other tall cards, so that a second row peeps out.</summary>
    private static readonly Vector2 Size = ShopLook.TallCard with { Y = 788 };

    public override void Select()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Offer();
        if (!price.IsFree && Reward is ChestRewardModel chest)
            ShopAnalytics.Count("UI_Shop", "Chest", chest.Value.ChestType);
    }

    protected override void Report(ShopPurchase purchase)
    {
        var kind = Reward.Type;
        ShopAnalytics.Sink(GAResourceEventCurrencyType.Gem, price.Cost, $"Shop{kind}Item");
        foreach (var box in purchase.Rewards.Where(reward => reward.Type == kind))
        {
            ShopAnalytics.Contents(box, price.IsFree ? $"FreeShop{kind}" : $"Shop{kind}Item");
            ShopAnalytics.Count("UI_Shop", kind, slot.Id, "Successful");
        }
    }

    protected override Node BuildView() => Tagged(ShopLook.Card(Tone, Size,
        Kit.Title(Title, 40).Tall(76).FillWidth(),
        niche = ShopLook.TallNiche(Tone, Goods.View(Reward, 260)),
        Column(gap: 0, Kit.Paragraph(PurchasePopUp.Describe(Reward), 26).Tinted(Tone.Light).FillWidth()).Padded(14, 0).Fill(),
        Footer(96)));
}

/// <summary>Doublers for the pass's tokens, with how many the player still has.</summary>
public sealed class ResourceTokenDoublerShopItem(ResourceSlot pack) : BaseResourceShopItem(pack)
{
    private readonly Label remainingValue = Kit.Title("", 22);

    public override void Select() => PurchasePopUp.Ask(Reward, price, Confirm);

    protected override void Report(ShopPurchase purchase) { }

    protected override Node Marker() => ShopLook.Tag(remainingValue);

    protected override void Refresh()
    {
        base.Refresh();
        remainingValue.Phrase =
            ShopLook.ShopText("DoublersLeft").With("{count}", Data.Instance.SBattlePass.BattlePass.TotalPassTokenDoubler);
    }

    private void Confirm()
    {
        if (price.IsInCredits || price.IsAffordable)
            Buy();
        else
            ShopManager.Existing?.FixOnTarget($"{price.Currency}", warningState: true);
    }
}
