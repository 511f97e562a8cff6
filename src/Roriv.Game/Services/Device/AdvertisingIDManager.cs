using Roriv.Engine.Device;
using Roriv.Engine.Net;

namespace Roriv.Game.Services.Device;

/// <summary>A platform's advertising id. The desktop has none.</summary>
public interface IAdvertisingIdSource
{
    (string Id, bool LimitsTracking) Read();
}

/// <summary>Reports the advertising id to the build's mission-tracking service at every start. The id is never logged.</summary>
public sealed class AdvertisingIDManager : Component
{
    private const string SavedId = "GAID";
    private const string OptedOut = "00000000-0000-0000-0000-000000000000";
    private const long MaxAnswerBytes = 64 * 1024;

    /// <summary>Reads the id now, and stores and reports a usable one.</summary>
    public void RequestAdvertisingID()
    {
        try
        {
            var (id, limitsTracking) = Runtime.OptionalService<IAdvertisingIdSource>()?.Read() ?? ("", true);
            Logger.Log($"Limit Tracking: {limitsTracking}");
            if (id is "" or OptedOut)
            {
                Logger.Log("Ad tracking is limited or unavailable");
                return;
            }

            Machine.Preferences.SetString(SavedId, id);
            StartRoutine(SendMissionReport(id));
        }
        catch (Exception failure)
        {
            Logger.LogError($"GAID ERROR: {failure.Message}");
        }
    }

    protected override void OnFirstFrame()
    {
        if (Machine.Preferences.HasKey(SavedId))
            StartRoutine(SendMissionReport(Machine.Preferences.GetString(SavedId)));
        else
            After(2, GetGAID);
    }

    private static IEnumerator<Wait> SendMissionReport(string id)
    {
        var service = BuildSettings.Current.MissionService;
        var query = $"secret={service.Secret}&route=set_mission&mission={service.Mission}&action=add_1&google_ad_id={id}";
        if (service.Host == "" || !Uri.TryCreate($"https://{service.Host}/api.php?{query}", UriKind.Absolute, out var url))
            yield break;
        var report = Machine.Network.Get(url, MaxAnswerBytes);
        yield return Wait.Until(() => report.IsDone);
        if (report.Result != HttpResult.ConnectionError)
            SaveManager.Save(SaveManager.MissionReportSentKey, 1);
    }

    private void GetGAID() => After(1, RequestAdvertisingID);
}
