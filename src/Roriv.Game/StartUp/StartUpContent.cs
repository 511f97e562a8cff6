/*
 * Registers the start-up scene, its loadable assets and the pages under the names by which other
 * code asks for them. Define has to run before "Splash" is loaded. It only stores factories:
 * BuildScene runs for each load of the scene and makes a fresh cover and a fresh Loading.
 */
using Roriv.Game.Account;
using Roriv.Game.Settings;

namespace Roriv.Game.StartUp;

/// <summary>The scene "Splash", and the pages of start-up, the account and the settings.</summary>
public static class StartUpContent
{
    public static void Define()
    {
        Stage.Define("Splash", BuildScene);
        // Loading asks for this label, and for the visual data by type name, so a name changed
        // here must change there too.
        AssetCatalogue.Define("ProjectData", () => Data.Instance);
        AssetCatalogue.Define(nameof(VisualDataMenu), () => VisualDataMenu.Instance);
        AssetCatalogue.Define(nameof(VisualDataBattle), () => VisualDataBattle.Instance);
        AssetCatalogue.Define(nameof(SignUpManager), () => new SignUpManager());

        PageTemplates.DefineBuiltIn(LocalizationLocal.PageName, () => new DefaultPopUp());
        PageTemplates.Define<SignInErrorPopUp>();
        // The same pop-up class as above in another tone, under a name of its own.
        PageTemplates.Define("BanPopUp", () => new SignInErrorPopUp { tone = Palette.Pomegranate });
        PageTemplates.Define(MobileNumberSignInPopup.PageName, () => new MobileNumberSignInPopup());
        PageTemplates.Define<RecoveryAccountPopUp>();
        PageTemplates.Define<NoRecoveryAccountPopUp>();
        // One class serves two pages, which differ in the text they are given.
        PageTemplates.Define(ReplaceRecoveryAccount.PageName, () => new ReplaceRecoveryAccount("Recovery Replace Last Account"));
        PageTemplates.Define(
            ReplaceRecoveryAccount.UnlinkedPageName, () => new ReplaceRecoveryAccount("Recovery Replace Unlinked Account"));
        PageTemplates.Define(RateManager.PageName, () => new RateManager());
        PageTemplates.Define<Setting>();
        PageTemplates.Define<Credit>();
    }

    private static IEnumerable<IElement> BuildScene()
    {
        // The cover of the last run may show a bar or be hidden. The new one is there from the first frame.
        SplashScreen.Existing?.Destroy();
        // Kept in a variable because the scene and DevelopMode need the same instance: the
        // developer's panel calls Initial on it.
        var loading = new Loading();
        return
        [
            new SplashScreen { autoActive = true },
            loading,
            new DevelopMode(loading),
            new PageManager().Holding(new PhysicalBack()),
            new LoaderManager(),
            new TrackersManager(),
            new AdvertisingIDManager(),
        ];
    }
}
