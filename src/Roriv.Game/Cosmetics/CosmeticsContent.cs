using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Cosmetics.Claiming;
using Roriv.Game.Cosmetics.Decks;
using Roriv.Game.Cosmetics.Preview;
using Roriv.Game.Cosmetics.Themes.Ruins;

namespace Roriv.Game.Cosmetics;

/// <summary>The pages of themes and decks, and the scene of the hero preview.</summary>
public static class CosmeticsContent
{
    public static void Define()
    {
        PageTemplates.Define<LobbyThemeSelectPopup>();
        PageTemplates.Define<ProfileThemeSelectPopup>();
        PageTemplates.Define<WheekLockPopup>();
        PageTemplates.Define<LobbyBundleRewardPopup>();
        PageTemplates.Define<GreeceRewardPopup>();
        PageTemplates.Define<HolloweenRewardPopup>();
        PageTemplates.Define<SlaughterhouseRewardPopup>();
        PageTemplates.Define(EmojiAndSpraySelectPageController.PageName, () => new EmojiAndSpraySelectPageController());
        Stage.Define(HeroSceneController.Scene, () => [new HeroSceneController()]);
    }
}
