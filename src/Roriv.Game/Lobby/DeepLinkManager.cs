using System.Collections.Specialized;
using System.Web;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Lobby;

/// <summary>Turns an app link into one result for the lobby, and waits for whatever data that decision needs.</summary>
public sealed class DeepLinkManager : MonoSingleton<DeepLinkManager>
{
    private bool initialed;
    private bool awaitsTrophyReset;
    private Routine? decision;
    private SocketIOController? watched;

    /// <summary>None while a link is being worked out.</summary>
    public DeepLinkData? deepLinkData { get; private set; }

    public bool deepLinkChecked => deepLinkData is not null;

    private static Data Stores => Data.Instance;

    /// <summary>Called before every lobby. The first call takes in the link that the program was started with.</summary>
    public void Init()
    {
        WatchForResets(SocketIOController.Instance);
        if (initialed)
            return;

        initialed = true;
        var settings = BuildSettings.Current;
        TakeIn(settings.Link ?? "");
        settings.Link = null;
    }

    /// <summary>From the host, at any time. Before the first lobby it takes the place of the launch link.</summary>
    public static void Receive(string url)
    {
        if (Existing is { initialed: true } links)
            links.OnDeepLinkActivated(url);
        else
            BuildSettings.Current.Link = url;
    }

    /// <summary>A link that arrives while the game runs.</summary>
    public void OnDeepLinkActivated(string url)
    {
        TakeIn(url);
        EventManager.Instance.SendGlobalEvent("DeepLinkActivated");
    }

    public void ResetDeepLinkData() => deepLinkData = new();

    protected override void OnCreateSingleton() => this.Listen("CollectTrophyResetData", () => awaitsTrophyReset = false);

    /// <summary>Empty for a text that is no URL.</summary>
    private static NameValueCollection QueryOf(string url)
    {
        var hasScheme = url.StartsWith("http://", StringComparison.Ordinal)
            || url.StartsWith("https://", StringComparison.Ordinal);
        return HttpUtility.ParseQueryString(
            Uri.TryCreate(hasScheme ? url : $"http://{url}", UriKind.Absolute, out var uri) ? uri.Query : "");
    }

    private static DeepLinkInTutorailData TooEarly() => new(Strings.Get("UI", "LockedDeepLinkInTutorial"));

    private static DeepLinkData ToTournaments()
    {
        if (Stores.SPlayerData.PlayerData.UnlockedEvents.Tournament)
            return new DeepLinkShowPageData("Tournaments");

        return FeatureLock.MilestoneOf(EventType.Tournament) is { } trophies
            ? new DeepLinkLockedByTrophyData(Strings.Get("Tournament", "TournamentIsLocked").Replace("{trophy}", $"{trophies}"))
            : TooEarly();
    }

    private static OpenShopData ShopTarget(string? data)
    {
        var tab = data switch
        {
            "battlepass" => "BattlePass",
            "offer" => "Offer",
            "gift" => "Gift",
            _ => "",
        };
        return new() { fixOnTargetState = tab != "", fixOnTargetType = tab, fixOnFirstState = tab == "" };
    }

    /// <summary>A restart replaces the connection, which this manager outlives.</summary>
    private void WatchForResets(SocketIOController connection)
    {
        if (connection == watched)
            return;

        watched = connection;
        this.Listen(connection, socket => ref socket.GetTrophyRoadComplete, (TrophyRoadAnswer)OnTrophyRoad);
        this.Listen(connection, socket => ref socket.ClaimResetTrophyRoadRewardComplete, (SeasonResetAnswer)OnResetClaimed);
    }

    private void TakeIn(string url)
    {
        decision?.Stop();
        var query = QueryOf(url);
        if (query["page"] is not { } page)
        {
            ResetDeepLinkData();
        }
        else if (!TutorialManager.Instance.IsTutorialDone("BattleThree"))
        {
            deepLinkData = TooEarly();
        }
        else
        {
            deepLinkData = null;
            decision = StartRoutine(Decide(page, query["data"]));
        }
    }

    private IEnumerator<Wait> Decide(string page, string? data)
    {
        // A season's reset has a page of its own, which a link must not cover.
        yield return Wait.Until(() => Stores.STrophyRoad.receiveData && !awaitsTrophyReset);
        yield return Wait.Until(() => page switch
        {
            "tournament" => Stores.SPlayerData.receiveData,
            "battlepass" => Stores.SBattlePass.receiveData,
            _ => true,
        });
        deepLinkData = page switch
        {
            "tournament" => ToTournaments(),
            "shop" => new DeepLinkShowPageData("Shop", ShopTarget(data)),
            "news" => new DeepLinkShowPageData("VersionsManager"),
            "battlepass" => new DeepLinkShowPageData("CurrentBattlePass"),
            _ => new DeepLinkData(),
        };
    }

    private void OnTrophyRoad(TrophyRoadDataModel standing, List<BaseTrophyModel> road, bool isReset) =>
        awaitsTrophyReset = isReset;

    /// <summary>A reset that concerns no hero has nothing to collect.</summary>
    private void OnResetClaimed(string status, List<ResetTrophyHero> heroes, int gem, int gold, int? rewardToken) =>
        awaitsTrophyReset &= heroes.Count > 0;
}
