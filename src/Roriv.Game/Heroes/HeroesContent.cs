using Roriv.Game.Heroes.Upgrades;

namespace Roriv.Game.Heroes;

/// <summary>The pop-ups of the hero pages. The list and the detail page are parts of the lobby's scene.</summary>
public static class HeroesContent
{
    public static void Define()
    {
        PageTemplates.Define(UpgradeManager.PageName, () => new UpgradeManager());
        PageTemplates.Define(UpgradeItemManager.PageName, () => new UpgradeItemManager());
        PageTemplates.Define<UseGemPopUp>();
        PageTemplates.Define<OpenShopPopUp>();
    }
}
