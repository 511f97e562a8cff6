using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.Items;

/// <summary>Shows what is about to be bought, with its price on the button. Whoever opens it has checked the balance.</summary>
public abstract class PurchasePopUp : QuestionPopUp
{
    private readonly Label title = Kit.Title("", 42);
    private readonly Node content = Column(gap: 24);

    /// <summary>Opens the pop-up of that kind of reward.</summary>
    public static void Ask(BaseRewardModel reward, PurchasePrice price, Action confirm, DateTime? offerEnd = null)
    {
        (string Page, PurchasePopUpModel Model) question = reward switch
        {
            ChestRewardModel { Value: var chest } => (nameof(BoxPopUp), new BoxPopUpModel { chestType = chest.ChestType }),
            PassTokenDoublerRewardModel { Value: var doublers } =>
                (nameof(TokenDoublerPopUp), new TokenDoublerPopUpModel { count = doublers.Count }),
            HeroPowerPointRewardModel { Value: var cards } =>
                (nameof(HeroPowerPointPopUp), new HeroPowerPointPopUpModel { heroId = cards.HeroId, count = cards.Count }),
            ItemPowerPointRewardModel { Value: var cards } => (nameof(ItemPowerPointPopUp),
                new ItemPowerPointPopUpModel { heroId = cards.HeroId, itemId = cards.ItemId, count = cards.Count }),
            RandomHeroRewardModel { Value: var hero } =>
                (nameof(RandomHeroPopUp), new RandomHeroPopUpModel { heroRarity = hero.HeroRarity }),
            _ => (MysteryBoxPopUp.PageName, new MysteryBoxPopUpModel()),
        };
        (question.Model.currency, question.Model.value) = (price.Currency, price.Cost ?? 0);
        (question.Model.callback, question.Model.offerEnd) = (confirm, offerEnd);
        PageManager.Instance.ShowPageByName(question.Page, saveLast: true, question.Model);
    }

    public static Phrase Describe(BaseRewardModel reward) => reward switch
    {
        ChestRewardModel chest => Strings.Entry("Reward", $"{chest.Value.ChestType}Confirmation"),
        PassTokenDoublerRewardModel => ShopLook.ShopText("TokenDoublerConfirmation").With("{count}", reward.GetValue()),
        HeroPowerPointRewardModel => ShopLook.ShopText("HeroPowerPointConfirmation").With("{count}", reward.GetValue()),
        ItemPowerPointRewardModel { Value.HeroId: var heroId } =>
            ShopLook.ShopText("ItemPowerPointConfirmation").With("{hero}", RewardLook.OfHero(heroId).Name),
        RandomHeroRewardModel => ShopLook.ShopText("RandomHeroConfirmation"),
        _ => ShopLook.ShopText("MysteryBoxConfirmation"),
    };

    public override void ShowPage(object? data)
    {
        if (data is not PurchasePopUpModel model || RewardOf(model) is not { } reward)
            return;
        base.ShowPage(new CallBacks { confirmCallback = model.callback, offerEnd = model.offerEnd });
        title.Phrase = Goods.NameOf(reward);
        content.DestroyChildren();
        content.Holding(
            Stand(reward),
            Goods.ProgressOf(reward) is { } progress ? Goods.Bar(progress).Wide(360) : null,
            Kit.Paragraph(Describe(reward), 32).Wide(720),
            Kit.Button(Palette.Saffron, Confirm, height: 96,
                    Kit.Title(ShopLook.ShopText("Buy"), 38), Amount.Of(model.currency, model.value, height: 64))
                .Wide(400).Named("Confirm"));
    }

    /// <summary>None for another pop-up's model.</summary>
    protected abstract BaseRewardModel? RewardOf(PurchasePopUpModel model);

    protected override Node BuildView() => Kit.PopUp(title, Kit.CloseButton(Back), content);

    private static Node Stand(BaseRewardModel reward)
    {
        var goods = Goods.View(reward, 280);
        if (reward is ItemPowerPointRewardModel cards)
            goods.Holding(RewardLook.OfHero(cards.Value.HeroId).View(92).Pin(Anchor.BottomLeft, -30, -20).Mirrored());
        var count = RewardAmount.Of(reward) is { } amount ? Kit.Title($"+{amount}", 76) : null;
        return Group(Sparkle.Halo(Goods.ToneOf(reward), 520), Row(gap: 24, goods, count)).Sized(720, 320);
    }
}

public sealed class BoxPopUp : PurchasePopUp
{
    protected override BaseRewardModel? RewardOf(PurchasePopUpModel model) =>
        model is BoxPopUpModel box ? new ChestRewardModel(RewardsType.Chest, new(box.chestType, [])) : null;
}

public sealed class MysteryBoxPopUp : PurchasePopUp
{
    public const string PageName = "MysteryBoxPopup";

    protected override BaseRewardModel? RewardOf(PurchasePopUpModel model) =>
        model is MysteryBoxPopUpModel ? new MysteryBoxRewardModel(new([])) : null;
}

public sealed class TokenDoublerPopUp : PurchasePopUp
{
    protected override BaseRewardModel? RewardOf(PurchasePopUpModel model) => model is TokenDoublerPopUpModel doublers
        ? new PassTokenDoublerRewardModel(RewardsType.PassTokenDoubler, new(doublers.count))
        : null;
}

public sealed class HeroPowerPointPopUp : PurchasePopUp
{
    protected override BaseRewardModel? RewardOf(PurchasePopUpModel model) => model is HeroPowerPointPopUpModel cards
        ? new HeroPowerPointRewardModel(RewardsType.HeroPowerPoint, new(cards.heroId, cards.count))
        : null;
}

public sealed class ItemPowerPointPopUp : PurchasePopUp
{
    protected override BaseRewardModel? RewardOf(PurchasePopUpModel model) => model is ItemPowerPointPopUpModel cards
        ? new ItemPowerPointRewardModel(RewardsType.ItemPowerPoint, new(cards.heroId, cards.itemId, cards.count))
        : null;
}

public sealed class RandomHeroPopUp : PurchasePopUp
{
    protected override BaseRewardModel? RewardOf(PurchasePopUpModel model) =>
        model is RandomHeroPopUpModel hero ? new RandomHeroRewardModel(RewardsType.RandomHero, new(hero.heroRarity)) : null;
}
