/*
 * Checks how analytics calls are spelt for each service and which services and trackers start at
 * all. The tests set up the build settings, call the managers, and read what arrived from the
 * playtest's list of service calls. The last one puts AnalyticsFile in as the outlet and reads its
 * file instead.
 */
namespace Roriv.Game.Tests.Services;

public sealed class AnalyticsTests
{
    private static readonly Setup AllBackends = new()
    {
        Settings = build => build.Analytics.AddRange(
            new() { type = AnalyticType.FirebaseAnalytics },
            new() { type = (AnalyticType)9 },
            new() { type = AnalyticType.MetrixAnalytics, appId = "app" }),
    };

    [Fact]
    public void Each_service_gets_the_events_named_in_its_own_way()
    {
        using var game = Playtest.Empty(AllBackends);
        var analytics = AnalyticsManager.Instance;
        AnalyticsManager.Design("UI_Menu", "General");
        // A design event without parts is dropped, so it appears in neither list below.
        AnalyticsManager.Design();
        analytics.SendAnalyticEvent(["Ping"], 12.9f);
        analytics.SendAnalyticEvent("Hero", "Name", "Arash");
        analytics.SendProgressionEvent(ProgressionStatus.Complete, ["A", "B"], 1);
        analytics.SendProgressionEvent(ProgressionStatus.Complete, "BattlePass", "3", "Reach", 0);
        analytics.SendResourceEvent(ResourceFlowType.Sink, "Gem", 120, itemId: "UpgradeHero", itemType: "T");
        // An amount of 0 is dropped as well, which is why each list holds one Sink event, the one
        // for 120.
        analytics.SendResourceEvent(ResourceFlowType.Sink, "Gem", 0, itemId: "UpgradeHero", itemType: "T");
        analytics.SendAnalyticEvent("Only", [AnalyticType.GameAnalytics]);

        // Firebase gets names joined by underscores with the amount inside, and of Hero, Name,
        // Arash just the first part. GameAnalytics joins with colons and leaves the amount out of
        // the name.
        Assert.Equal(
            ["UI_Menu_General", "Ping", "Hero", "A_B_Complete_1", "Complete:BattlePass:3:Reach:0", "Sink_Gem_120_T_UpgradeHero"],
            Events(AnalyticType.FirebaseAnalytics).Select(call => call.Name));
        Assert.Equal(
            [
                "UI_Menu:General", "Ping", "Hero:Name:Arash", "Complete:A_B", "Complete:BattlePass:3:Reach",
                "Sink:Gem:T:UpgradeHero", "Only",
            ],
            Events(AnalyticType.GameAnalytics).Select(call => call.Name));
        // Firebase gets the 12.9 of the Ping event cut to the whole number 12.
        Assert.Equal(12, Events(AnalyticType.FirebaseAnalytics)[1].Values["_"]);
        // Metrix is set up but gets no events. Its start wouldn't show here, as Events leaves out
        // the Start calls.
        Assert.Empty(Events(AnalyticType.MetrixAnalytics));

        List<ServiceCall> Events(AnalyticType service) =>
            game.AnalyticsCalls.FindAll(call => call.Service == service.ToString() && call.Operation != "Start");
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("key", 1)]
    public void The_metrics_service_starts_once_in_a_build_that_has_its_key(string key, int starts)
    {
        // The key is also the name of the call, so the count covers just the start made with this
        // key.
        using var game = Playtest.InLobby(new Setup { Settings = build => build.Store.metricsKey = key });
        Assert.Equal(starts, game.AnalyticsCalls.Count(call => call.Service == "Metrics" && call.Name == key));
    }

    [Fact]
    public void Only_trackers_meant_for_this_store_start_and_their_calls_end_in_the_file()
    {
        using var game = Playtest.Empty();
        Runtime.Provide<IAnalyticsOutlet>(new AnalyticsFile());
        // The tracker for another store is left out, so two remain. The one without an appId is
        // listed but starts nothing, which leaves a single line in the file.
        BuildSettings.Current.Trackers.AddRange(
            new() { appId = "theirs", availableInMarkets = [MarketplaceType.GooglePlay] },
            new() { appId = "", availableInMarkets = [MarketplaceType.MyKet] },
            new() { appId = "ours", availableInMarkets = [MarketplaceType.MyKet] });

        Assert.Equal(2, TrackersManager.Instance.trackers.Count);
        Assert.Matches("ours.*MyKet", Assert.Single(File.ReadAllLines(Path.Combine(game.Device.DataFolder, AnalyticsFile.Name))));
    }
}
