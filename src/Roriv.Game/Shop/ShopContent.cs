using Roriv.Game.Heroes.Purchases;
using Roriv.Game.Shop.Cards;
using Roriv.Game.Shop.Items;
using Roriv.Game.Shop.Offers.PopUps;
using Roriv.Game.Shop.Pass;
using Roriv.Game.Shop.PiggyBank;

namespace Roriv.Game.Shop;

/// <summary>The shop's pop-ups. The page "Shop" itself is a part of the lobby's scene.</summary>
public static class ShopContent
{
    public static void Define()
    {
        PageTemplates.Define<SureToBuyFromCashPopUp>();
        PageTemplates.Define<BoxPopUp>();
        PageTemplates.Define(MysteryBoxPopUp.PageName, () => new MysteryBoxPopUp());
        PageTemplates.Define<TokenDoublerPopUp>();
        PageTemplates.Define<HeroPowerPointPopUp>();
        PageTemplates.Define<ItemPowerPointPopUp>();
        PageTemplates.Define<RandomHeroPopUp>();
        PageTemplates.Define(BuyCardOfferPopUpController.PageName, () => new BuyCardOfferPopUpController());
        PageTemplates.Define<BuySkinPopUp>();
        PageTemplates.Define<HeroCardOfferPopUpController>();
        PageTemplates.Define<ResourceOfferPopUpController>();
        PageTemplates.Define(XpOfferPopUpController.PageName, () => new XpOfferPopUpController());
        PageTemplates.Define<BattlePassrewardInfoPopup>();
        PageTemplates.Define(PiggyBankPopUpController.PageName, () => new PiggyBankPopUpController());
    }
}
