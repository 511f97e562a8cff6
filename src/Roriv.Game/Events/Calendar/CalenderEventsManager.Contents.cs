using System.Globalization;
using Roriv.Game.Events.Calendar.Seasons;

namespace Roriv.Game.Events.Calendar;

// Downloading a season's files, and putting its content on the page.
public sealed partial class CalenderEventsManager
{
    private const long Kibibyte = 1024, Mebibyte = 1024 * Kibibyte, Gibibyte = 1024 * Mebibyte;

    private static readonly Dictionary<RewardsType, float> ScrollDatas = new()
    {
        [RewardsType.None] = 0,
        [RewardsType.Skin] = 0,
        [RewardsType.Avatar] = 0.6f,
        [RewardsType.Banner] = 0.6f,
        [RewardsType.LobbyTheme] = 0.6f,
    };

    /// <summary>The season whose content is held or on its way. Work for an earlier one finds it changed, and stops.</summary>
    private SeasonFiles? files;

    public CalendarEventPageController? eventPageController { get; private set; }

    public static float GetScrollPosition(RewardsType reward) => ScrollDatas.GetValueOrDefault(reward, 1);

    /// <summary>A download's progress, such as "1.5/3MB".</summary>
    public static string Conv(long totalBytes, long downloadedBytes)
    {
        var (size, unit) = totalBytes switch
        {
            >= Gibibyte => (Gibibyte, "GB"),
            >= Mebibyte => (Mebibyte, "MB"),
            >= Kibibyte => (Kibibyte, "KB"),
            _ => (1, "Bytes"),
        };
        return string.Create(CultureInfo.InvariantCulture,
            $"{(double)downloadedBytes / size:0.##}/{(double)totalBytes / size:0.##}{unit}");
    }

    private void TakeSeason(int seasonId)
    {
        if (files?.Label == EventSeason.LabelOf(seasonId))
            return;

        eventPageController?.Node.Destroy();
        (eventPageController, files) = (null, new(EventSeason.LabelOf(seasonId)));
        FetchContents();
    }

    /// <summary>Downloads what is missing, and loads it if the page is open. After a failure it may be called again.</summary>
    private void FetchContents()
    {
        if (files is { IsBusy: false } wanted)
            Fetch(wanted).Forget();
        ShowWaiting();
    }

    private async Task Fetch(SeasonFiles wanted)
    {
        wanted.IsBusy = true;
        var succeeded = await DownloadEventData(wanted)
            && (!IsWanted(wanted) || !Root.ActiveSelf || await LoadEventContents(wanted));
        wanted.IsBusy = false;
        if (!IsWanted(wanted))
            return;

        ShowWaiting();
        if (succeeded || !Root.ActiveSelf)
            return;

        Utility.Instance.SetWarningDescription();
        Close();
    }

    /// <summary>Less than a mebibyte is left to come with the load, unannounced.</summary>
    private async Task<bool> DownloadEventData(SeasonFiles wanted)
    {
        var assets = AddressableManager.Instance;
        var size = assets.GetAddressableDownloadSize(wanted.Label).TotalBytes;
        if (size < Mebibyte)
            return true;

        var succeeded = await assets.DownloadAddressable([wanted.Label], MergeMode.Union, (percent, downloaded, _) =>
        {
            wanted.Progress = (percent == 100 ? size : downloaded, size);
            if (IsWanted(wanted))
                ShowWaiting();
        });
        wanted.Progress = null;
        return succeeded;
    }

    /// <summary>Without its backdrop the event can still be played, so only missing content is a failure.</summary>
    private async Task<bool> LoadEventContents(SeasonFiles wanted)
    {
        if (await LoadOnce<CalendarEventPageController>(new AssetLabelReference(wanted.Label)) is not { } loaded)
            return false;

        var bytes = await LoadOnce<byte[]>(loaded.BackdropFile);
        var backdrop = Workers.Run(() => bytes is null ? null : PictureCodec.ReadDrawing(bytes));
        if (!backdrop.IsCompleted)
            await Clock.Until(() => backdrop.IsCompleted);
        if (!IsWanted(wanted))
            return true;

        eventPageController = content.Add(loaded);
        loaded.Initialize(backdrop.Result);
        ShowInfo();
        return true;
    }

    private bool IsWanted(SeasonFiles season) => Exists && files == season;

    private static async Task<T?> LoadOnce<T>(AssetKey key) where T : class
    {
        var assets = AddressableManager.Instance;
        var asset = await assets.Load<T>(key);
        assets.Release(key);
        return asset;
    }

    private sealed class SeasonFiles(string label)
    {
        public bool IsBusy;

        /// <summary>In bytes, while a large download runs.</summary>
        public (long Done, long Total)? Progress;

        public string Label => label;
    }
}
