/*
 * Runs start-up as a chain of awaited steps. After the first frame, GetSaveData clears the last
 * run and LoadData loads the project data, then sends "LoadDataDone". SetServerType hears that and
 * calls Initial, unless develop mode leaves the call to the panel. Initial switches to the
 * server's saved values and downloads remote assets if there are any to fetch, and StartLoading
 * ends the chain with SetSocketState. Steps check Exists after long waits, because the scene may
 * have been left meanwhile.
 */
using Roriv.Engine.Device;
using Roriv.Game.Battle;
using Roriv.Game.Settings;
using Roriv.Game.Shop;
using Roriv.Game.Tutorials;

namespace Roriv.Game.StartUp;

/// <summary>
/// Takes the game from a start or restart to the lobby, a running match or the first tutorial battle. This file has the
/// steps before the connection: clearing up, loading the data and downloading the remote assets.
/// </summary>
public sealed partial class Loading : Component
{
    private const string audioGroupName = "Audio";
    private const float defaultAudioGroupVolume = 0;
    private const string RemoteLabel = "Remote";

    /// <summary>
    /// Holds, by type name, whether each early load brought an asset.
    /// </summary>
    private readonly Dictionary<string, Task<bool>> visualData = [];
    private string playerId = "";
    private string authCode = "";
    private int lastMinor;

    private static StoreConfigs Store => MarketplaceManager.Instance.marketPlaceData.storeConfig;

    /// <summary>Goes on with that server.</summary>
    public void Initial(ServerConfigs server) => Attempt(() =>
    {
        MoveTo(server);
        return ConnectionState() ? GetDownloadSize() : Task.CompletedTask;
    });

    public static void SendEMail() => SendMail.Instance.SendDefaultMail();

    protected override void OnCreated()
    {
        // The old controller goes first, so that Instance does not hand back the connection of the
        // last run.
        SocketIOController.Existing?.Destroy();
        socket = SocketIOController.Instance;
        (socket.interrupt, socket.socketIOFullEnable) = (false, true);
        // LoadData sends this event later, and only a listener that is already registered carries
        // start-up on to the server.
        this.Listen("LoadDataDone", SetServerType);
        Logger.SetLogState(false);
        InitialSetting.Instance.ApplyLanguage();
    }

    protected override void OnFirstFrame() => After(0.3f, () => Attempt(GetSaveData));

    protected override void OnDestroyed()
    {
        SplashScreen.Existing?.DisableAutoActive();
        ResetCallBacks();
    }

    /// <summary>Whatever goes wrong in a step, the player gets the pop-up whose button starts again.</summary>
    private async void Attempt(Func<Task> step)
    {
        // Nobody can await an async void method, so a failure that is not caught here would reach
        // no caller. The step is also called inside the try, which covers what it throws before
        // its first await.
        try
        {
            await step();
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            Fail("LoadData - Load Data Get Exception");
        }
    }

    /// <summary>
    /// The result is false in every case, so a check can end in "|| Fail(...)" and report and stop
    /// in one expression. Once the scene has been left, the reason is only logged.
    /// </summary>
    private bool Fail(string reason)
    {
        Logger.LogWarning(reason);
        if (Exists)
            LocalizationLocal.Instance.ShowDisconnectPopUp();
        return false;
    }

    /// <summary>False, too, once the scene has been left: awaited steps outlive it.</summary>
    private bool ConnectionState() => Exists && (Machine.IsOnline || Fail("NetworkConnectionState is False - Connection Lost"));

    private Task GetSaveData()
    {
        SetProgress(10, 0.2f);
        if (Machine.IsOnline)
            AnalyticsManager.Design("Splash", "Start");
        // A restart comes this way too, so what the last run left is cleared before the settings
        // and data are set up again.
        DestroyLastData();
        InitialSetting.Instance.Init();
        LoadVisualData<VisualDataMenu>();
        return LoadData();
    }

    private void MoveTo(ServerConfigs server)
    {
        // This comes first because it switches Machine.Preferences to the server's own set, and
        // the id and the other values read below belong to one server.
        ServerChoice.MoveTo(server);
        InitialSetting.Instance.Init();
        playerId = SaveManager.Load<string>("id") ?? "";
        authCode = SaveManager.Load<string>("authentication") ?? "";
        lastMinor = SaveManager.Load<int>("Minor");
        SaveManager.Save("ComeFromTry", false);
        SaveManager.Save("ComeFromTournament", false);
    }

    private static void DestroyLastData()
    {
        Disconnect.Existing?.Destroy();
        AudioManager.Instance.StopBaseMusic();
        AudioManager.Instance.SetMixerChannelGain(audioGroupName, defaultAudioGroupVolume);
        BuyManager.Instance.Destroy();
        Battle.MatchMake.Existing?.Destroy();
        // Without a current tutorial the comparison is null != true, which holds, so the manager
        // is destroyed then as well.
        if (TutorialManager.Existing is { } tutorials && tutorials.GetCurrentTutorial()?.tutorial.SurvivesRestart != true)
            tutorials.Destroy();
        VisualDataMenu.Instance.WeatherData.receiveData = false;

        // The next login may be another player's.
        Data.Instance.ForgetAnswers();
    }

    private async Task LoadData()
    {
        var assets = AddressableManager.Instance;
        // ConnectionState shows its own pop-up when offline, and the catalogue is then not tried,
        // so a single failure is reported.
        if (!ConnectionState() || !(await assets.Initialize() || Fail("LoadData - The asset catalogue did not start")))
            return;
        await assets.UpdateCatalogs();
        // The state is set at the end of this method, so a later restart can skip loading the
        // project data.
        if (!Data.Instance.GetAddressableState() && !await LoadProjectData())
            return;

        SetProgress(defaultLoadingValue, 0);
        Data.Instance.skipTutorial = false;
        await Clock.Delay(0.2f);
        if (!Exists)
            return;
        EventManager.Instance.SendGlobalEvent("LoadDataDone");
        if (ConnectionState())
            Data.Instance.addressableState = true;
    }

    private async Task<bool> LoadProjectData()
    {
        // The share is a percentage, scaled to the bar's first 20 points: 75 gives 75 * 20 / 100 =
        // 15. A share of 25 gives 5, but the bar stays at the 10 set by GetSaveData, as it must
        // not run backwards.
        var data = await Load<Data>(
            "ProjectData", share => SetProgress(Math.Max(progressValue, share * defaultLoadingValue / 100), 0));
        data?.Init();
        return data is not null || Fail("LoadData - Data is Null");
    }

    /// <summary>Started early and awaited only before the scene changes.</summary>
    private void LoadVisualData<T>() where T : class
    {
        // The type's name is both the key here and the label of the asset, so it must match the
        // name given to the AssetCatalogue.
        visualData.TryAdd(typeof(T).Name, IsLoaded());

        static async Task<bool> IsLoaded() => await Load<T>(typeof(T).Name) is not null;
    }

    /// <summary>What start-up loads is kept by its users, so it need not stay in the cache.</summary>
    private static async Task<T?> Load<T>(string label, Action<int>? onProgress = null) where T : class
    {
        var key = new AssetLabelReference(label);
        var asset = await AddressableManager.Instance.Load<T>(key, onProgress);
        AddressableManager.Instance.Release(key);
        return asset;
    }

    /// <summary>
    /// A saved server address takes precedence. If there is none, or its port is not a number, the
    /// main server is used.
    /// </summary>
    private void SetServerType()
    {
        // The developer's panel chooses the server and then calls Initial.
        if (!Store.developMode)
            Initial(ServerChoice.SavedTestServer ?? ServerChoice.Main);
    }

    private async Task GetDownloadSize()
    {
        // Below one byte there is nothing to fetch, so the bar stays at 20 and the connection
        // follows without a pause.
        if (AddressableManager.Instance.GetAddressableDownloadSize([new AssetLabelReference(RemoteLabel)]) < 1)
        {
            await StartLoading(defaultLoadingValue, delay: 0, duration: 0);
            return;
        }

        SetProgress(100, 1);
        // A little longer than the one-second tween, so the bar is seen full before it starts
        // again for the download.
        await Clock.Delay(1.1f);
        if (!Exists)
            return;
        // OnDownloadProgress keeps the larger of progressValue and the share, so without this
        // reset the 100 from above would hold the bar full throughout.
        SetProgress(0, 0);
        downloadState = true;
        SplashScreen.Instance.SetDownloadValue();
        if (await AddressableManager.Instance.DownloadAddressable([RemoteLabel], MergeMode.Union, OnDownloadProgress))
            await StartLoading(0, delay: 1, duration: 1);
        else
            Fail("Download Addressable Get Error");
    }

    private void OnDownloadProgress(int share, long downloaded, long total)
    {
        // The last report says 100 in place of both sizes.
        totalDownloadBytes = Math.Max(totalDownloadBytes, total);
        // If 5000 bytes were expected, the last report leaves the total at 5000 and this sets the
        // downloaded amount to 5000 as well.
        currentDownloadedBytes = share < 100 ? downloaded : totalDownloadBytes;
        SetProgress(Math.Max(progressValue, share), 0);
    }

    /// <summary>
    /// Both ways through GetDownloadSize end here. After a download the full bar stays for a
    /// second, drops to 0 and takes another second to reach 20. Without one, it starts at 20 and
    /// stays there.
    /// </summary>
    private async Task StartLoading(int value, float delay, float duration)
    {
        await Clock.Delay(delay);
        // From here the label shows percentages again, so this comes before the bar is moved back.
        downloadState = false;
        SetProgress(value, 0);
        await Clock.Delay(0.05f);
        SetProgress(defaultLoadingValue, duration);
        SplashScreen.Instance.SetLoadingValue();
        await Clock.Delay(duration);
        if (Exists)
            SetSocketState();
    }
}
