using Roriv.Game.Progression.Pass;
using Roriv.Game.Progression.Profile;
using Roriv.Game.Progression.Story;

namespace Roriv.Game.Progression;

/// <summary>The pages that the battle pass and the profile open. The two roads are parts of the lobby's scene.</summary>
public static class ProgressionContent
{
    public static void Define()
    {
        PageTemplates.Define(ConfirmPurchasePopUp.SkipPageName, () => new ConfirmPurchasePopUp("Skip", "pass-token"));
        PageTemplates.Define(ConfirmPurchasePopUp.BuyPageName, () => new ConfirmPurchasePopUp("Buy", "battle-pass"));
        PageTemplates.Define<BattlePassStoryPage>();
        PageTemplates.Define<BattlePassStoryPopup>();
        ProfileContent.Define();
    }
}
