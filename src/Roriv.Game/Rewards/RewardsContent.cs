using Roriv.Game.Lobby.Chests;
using Roriv.Game.Rewards.Choosing;
using Roriv.Game.Shop;

namespace Roriv.Game.Rewards;

/// <summary>The pop-ups of chests and rewards. The page "Reward" itself is a part of the lobby's scene.</summary>
public static class RewardsContent
{
    public static void Define()
    {
        PageTemplates.Define(BattleRewardsPopUpController.PageName, () => new BattleRewardsPopUpController());
        PageTemplates.Define(nameof(ConfirmChoosablePopUp), () => new ConfirmChoosablePopUp("ChooseHero"));
        PageTemplates.Define("ConfirmChoosableItemPopUp", () => new ConfirmChoosablePopUp("ChooseItem"));
        PageTemplates.Define<SureToBuyPopUp>();
        PageTemplates.Define<RequireGemPopUp>();
    }
}
