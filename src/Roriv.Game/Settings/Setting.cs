/*
 * Handles what the settings page does once its view is built. ShowPage brings the language list
 * and account marks up to date, and the buttons open links, pop-ups or the credits. The controls
 * button starts a practice battle: JoyStickSetting covers the screen and repeats a match request
 * until FindTryMatchComplete gets an answer or Back gives up. The state of findTryMatch decides
 * whether an answer still counts.
 */
using Roriv.Engine.Device;
using Roriv.Game.Account;
using Roriv.Game.Heroes;
using Roriv.Game.StartUp;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Settings;

/// <summary>
/// The settings page: language, switches, linking the account, the controls' practice battle and the makers' links.
/// </summary>
public sealed partial class Setting : Page
{
    private const string tutorial_Instagram = "Instagram";
    private const string tutorial_Rate = "Rate";

    /// <summary>
    /// Its Stop tells whether a search was running, so Back and the answer can't both end the same
    /// one.
    /// </summary>
    private readonly RepeatedRequest findTryMatch = new();

    private static SocketIOController Socket => SocketIOController.Instance;

    private static StoreConfigs Store => MarketplaceManager.Instance.marketPlaceData.storeConfig;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    /// <summary>
    /// Null while the selected id matches none of the player's heroes, which callers must handle.
    /// </summary>
    private static PlayerHero? SelectedHero => Player.heroes.Find(hero => hero.heroid == Player.selectedHero);

    /// <summary>They hold whether or not the page is ever opened.</summary>
    public static void ApplySavedSwitches()
    {
        NotificationPanel.ApplySaved();
        VibrationPanel.ApplySaved();
    }

    public override void SetPageEvents() => this.Listen(Socket, socket => ref socket.FindTryMatchComplete, FindTryMatchComplete);

    public override void ShowPage(object? data)
    {
        var language = InitialSetting.Instance.LoadLanguageLocale();
        // Set silently, because a change event would run ChooseLanguage, with its sounds, and drop
        // the command line's language. A language outside the list gives the index -1.
        languages.SetSilently(Store.languagesSupport.FindIndex(other => other.languageType == language.languageType));
        ShowAccountStates();
    }

    /// <summary>The back key works under the cover of a search, and nobody else would take that away.</summary>
    public override void Back()
    {
        if (findTryMatch.Stop())
            SplashScreen.Instance.Hide();
        BackWithSound();
    }

    private static void BtnShowError() => Utility.Instance.ShowUnavailable();

    private static void ChooseLanguage(int index)
    {
        AudioManager.Sfx("SFX_Correct_Button");
        InitialSetting.Instance.ChooseLanguage(Store.languagesSupport[index]);
        AudioManager.Sfx("SFX_Click");
    }

    private static void ShowCredits() => PageManager.Instance.ShowPageByName(nameof(Credit), saveLast: true);

    private void Instagram() => OpenAfterTutorial(tutorial_Instagram, () => Machine.OpenUrl(Store.instagramURL));

    private void Rate() => OpenAfterTutorial(tutorial_Rate, MarketplaceManager.Instance.GetCurrentMarketplace().Rate);

    /// <summary>A build without that link says so.</summary>
    private void OpenAfterTutorial(string tutorial, Func<bool> open) =>
        TutorialManager.Instance.ShowTutorial(tutorial, data: pageName, callback: () =>
        {
            if (!open())
                BtnShowError();
        });

    /// <summary>
    /// Both callbacks refresh the marks, so they are right whichever way the pop-up closes.
    /// </summary>
    private void ShowMobileNumberSignInPopUp() =>
        PageManager.Instance.ShowPageByName(MobileNumberSignInPopup.PageName, saveLast: true,
            new CallBacks { confirmCallback = ShowAccountStates, cancelCallback = ShowAccountStates });

    private void JoyStickSetting()
    {
        // Without a hero the method leaves before the splash screen goes up, as no answer would
        // come to take it down.
        if (SelectedHero is not { } hero)
            return;
        SaveManager.Save("CallTryFrom", GoInTryFromData.FromSetting);
        SplashScreen.Instance.Show();
        // Each repeat asks for the hero chosen at the press, since the lambda captures it.
        findTryMatch.Start(this, () => Socket.FindTryMatch(hero.heroid, hero.selectedSkin));
    }

    private void FindTryMatchComplete(Models.MatchMake matchMake, string error)
    {
        // Drops an answer that comes after Back or after an earlier answer to a repeated request.
        // Otherwise it would pull the player into a battle no longer wanted.
        if (!findTryMatch.Stop())
            return;
        // The hero is looked up again, as the player's data may have changed during the search. On
        // success the splash screen is not hidden here.
        if (!string.IsNullOrEmpty(error) || !matchMake.IsFound || SelectedHero is not { } hero)
        {
            SplashScreen.Instance.Hide();
            return;
        }

        TryBattle.Enter(matchMake, hero.heroid, hero.selectedSkin, PreviousSceneState.Battle);
    }
}
