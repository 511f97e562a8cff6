/*
 * Leads start-up through a chain of routines: version, config, catalogues, then sign-up or login,
 * a rename where one is due, and the next scene. The answers' handlers set isFuncFinished and each
 * wait clears it when done, so two waits must never run side by side. While the server is being
 * asked, a timer renewed by ExpectAnswer calls GiveUp if nothing comes. Sign-up and rename run
 * without that limit.
 */
using Roriv.Engine.Device;
using Roriv.Game.Account;
using Roriv.Game.Lobby;
using Roriv.Game.Settings;
using Roriv.Game.Tutorials;
using static Roriv.Game.Tutorials.Battles.BattleOneTutorial;
using static Roriv.Game.Tutorials.Battles.BattleTwoTutorial;

namespace Roriv.Game.StartUp;

// From opening the connection to leaving the scene.
public sealed partial class Loading
{
    /// <summary>How long start-up asks. An answer that can't be read is none, however often it comes.</summary>
    public const float Patience = 20;

    private const float ResendSeconds = 0.5f;

    /// <summary>The requests of the catalogues that have not arrived yet.</summary>
    private readonly OrderedDictionary<Catalogue, Func<bool>> missingCatalogues = [];

    private SocketIOController socket = null!;
    private SignUpManager? signUpManager;
    /// <summary>
    /// Kept so that SwitchServer can stop the routine before it connects elsewhere.
    /// </summary>
    private Routine? startConnectionC;

    /// <summary>The awaited answer has arrived. The waits use it one after another.</summary>
    private bool isFuncFinished;

    private bool majorOutDated;
    private bool isSigningToScene;

    private static TutorialManager Tutorials => TutorialManager.Instance;

    private void SetSocketState()
    {
        AnalyticsManager.Design("Splash", "Initial");
        Data.Instance.SetSocketState(SocketTypes.WebSocket, true);
        After(0.3f, () => AudioManager.Instance.Play(AudioType.Music, "Music_Splash", loop: true));
        ConnectToSocket();
    }

    private void ConnectToSocket()
    {
        OpenConnection();
        startConnectionC = StartRoutine(StartConnection());
    }

    /// <summary>
    /// Runs again after sign-up, then with the new id and code.
    /// </summary>
    private void OpenConnection() =>
        socket.Init(Data.Instance.serverConfigs.URl, Data.Instance.serverConfigs.Port, playerId, authCode);

    private IEnumerator<Wait> StartConnection()
    {
        SetCallBacks();
        SetProgress(defaultLoadingValue, 0);
        AnalyticsManager.Design("Splash", "ConnectSocket");

        yield return Ask(socket.GetVersion);
        if (majorOutDated)
        {
            AnalyticsManager.Design("Splash", "OutOfDate");
            ShowOutOfDatePopUp();
            yield break;
        }

        yield return Ask(socket.GetConfig);
        // Ask has cancelled its own limit, so the wait for the first catalogue needs a new one.
        ExpectAnswer();
        for (var isComplete = false; !isComplete;)
        {
            // Checked before sending: once nothing is missing, the loop below sends nothing and
            // the routine goes on after one last pause. Until then each pass repeats only the
            // requests still unanswered.
            isComplete = missingCatalogues.Count == 0;
            foreach (var request in missingCatalogues.Values)
                request();
            yield return Wait.Seconds(ResendSeconds);
        }

        // The last catalogue has just renewed the limit, which would otherwise strike during
        // sign-up.
        CancelCall(GiveUp);
        LoadVisualData<VisualDataBattle>();
        // Half an account is none: an id without its code leads to sign-up as well.
        StartRoutine(playerId == "" || authCode == "" ? SignUp() : LogIn());
    }

    /// <summary>
    /// Sends the request at once and repeats it until a handler sets the flag. At one request each
    /// half second and a patience of 20 seconds, that makes about 40 tries before GiveUp.
    /// </summary>
    private Wait Ask(Func<bool> request)
    {
        return Wait.For(Steps());

        IEnumerator<Wait> Steps()
        {
            ExpectAnswer();
            yield return AwaitAnswer(ResendSeconds, request);
            CancelCall(GiveUp);
        }
    }

    /// <summary>Start-up fails unless the next answer comes in time.</summary>
    private void ExpectAnswer()
    {
        // Cancelled first, so that no earlier deadline strikes while a newer one is running.
        CancelCall(GiveUp);
        CallLater(GiveUp, Patience);
    }

    private void GiveUp()
    {
        // Stops the routines before reporting, so that no request is repeated after the failure.
        StopAllRoutines();
        Fail("StartConnection - The server gives no answer that can be read");
    }

    /// <summary>
    /// Without a request it merely looks at the flag at each interval. The flag is cleared at the
    /// end and not at the start, so an answer that came before the wait still counts.
    /// </summary>
    private Wait AwaitAnswer(float interval, Func<bool>? request = null)
    {
        return Wait.For(Steps());

        IEnumerator<Wait> Steps()
        {
            while (!isFuncFinished)
            {
                request?.Invoke();
                yield return Wait.Seconds(interval);
            }

            isFuncFinished = false;
        }
    }

    private IEnumerator<Wait> SignUp()
    {
        AnalyticsManager.Design("Splash", "SignUp");
        SignUpPanel().CreateAccount();
        yield return Wait.Until(() => isFuncFinished);
        AddToProgress(10);
        yield return Wait.Seconds(1);
        // Wait.Until leaves the flag set, and Rename would take it for its own answer and end at
        // once.
        isFuncFinished = false;

        // When the first tutorial battle is due, the panel starts it, and it leaves the scene.
        if (!Tutorials.IsDue(tutorial_BattleOne))
            yield return Wait.For(Rename(checkInterval: 1));
    }

    private IEnumerator<Wait> LogIn()
    {
        AnalyticsManager.Design("Splash", "LogIn");
        yield return Ask(socket.Login);
        AddToProgress(10);
        yield return Wait.Seconds(0.5f);
        // Straight to the scene only if the first tutorial battle isn't due and no name is owed;
        // either one leads to the panel.
        var isNamed = !Tutorials.IsDue(tutorial_BattleOne) && !SignUpManager.OwesName;
        yield return Wait.For(isNamed ? SignToScene() : Rename(checkInterval: 0.5f));
    }

    private IEnumerator<Wait> Rename(float checkInterval)
    {
        SignUpPanel().RenameAccount();
        yield return AwaitAnswer(checkInterval);
        yield return Wait.For(SignToScene());
    }

    /// <summary>
    /// Created at the first use and then kept, so sign-up and the rename after it share one panel.
    /// </summary>
    private SignUpManager SignUpPanel() =>
        signUpManager ??= AssetCatalogue.Instantiate(new AssetLabelReference(nameof(SignUpManager)), Node)!.Get<SignUpManager>()!;

    private IEnumerator<Wait> SignToScene()
    {
        // Lets only the first call through, so the scene is never loaded twice.
        if (isSigningToScene)
            yield break;
        isSigningToScene = true;
        AnalyticsManager.Design("Splash", "Done");
        AnalyticsManager.Design("ClientVersion", BuildSettings.Current.Build.Version);
        ReloadManager.Instance.SetReloadState(false);
        Setting.ApplySavedSwitches();
        AddToProgress(5);
        yield return Wait.Seconds(0.5f);

        // The tutorial takes over from here, so neither the visual data is awaited nor a scene
        // loaded.
        if (Tutorials.IsDue(tutorial_BattleTwo))
        {
            Tutorials.ShowTutorial();
            yield break;
        }

        yield return Wait.For(Task.WhenAll(visualData.Values));
        // A load counts only if it ended without error and gave true. Success is part of the test
        // because reading the Result of a failed task throws.
        if (!visualData.Values.All(load => load is { IsCompletedSuccessfully: true, Result: true }))
        {
            Fail("SignToScene - A visual catalogue did not load");
            yield break;
        }

        var loadingLevel = LoadNextScene();
        AddToProgress(10);
        yield return Wait.Seconds(0.7f);
        loadingLevel.AllowActivation = true;
    }

    private static SceneLoad LoadNextScene()
    {
        PreviousSceneTracker.Instance.SetPreviousScene(PreviousSceneState.Splash);
        var match = Data.Instance.SBattleData.matchMake;
        // A found match with all its players is rejoined: 2 of 2 leads to "Battle", 1 of 2 to
        // "MainMenu". Deep links are set up only on the way to the menu.
        var rejoins = match.IsFound && match.playersCount == match.playerRequired;
        if (!rejoins)
            DeepLinkManager.Instance.Init();
        var load = Stage.LoadAsync(rejoins ? "Battle" : "MainMenu");
        // Holds the loaded scene back until SignToScene allows it, after its last pause.
        load.AllowActivation = false;
        return load;
    }

    private static void ShowOutOfDatePopUp()
    {
        var message = new DefaultPopUpModel
        {
            descriptionValue = Strings.Get("UpdatePage", "Version is out of date"),
            headerValue = Strings.Get("UpdatePage", "Out of date"),
            buttonValue = Strings.Get("UpdatePage", "Download"),
            confirmCallback = DownloadLastVersion,
        };
        PageManager.Instance.ShowLastPage(nameof(DefaultPopUp), message);
    }

    private static void DownloadLastVersion()
    {
        // The address is opened only if the marketplace reports that it could not show its own
        // page.
        if (!MarketplaceManager.Instance.GetCurrentMarketplace().AppPage())
            Machine.OpenUrl(Store.lastVersionURL);
    }
}
