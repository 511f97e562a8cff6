using System.Text.Json.Nodes;
using Roriv.Engine.Net;

namespace Roriv.Game.Messages;

/// <summary>
/// The one long-lived connection to the game server, with a method for each request and a callback field for each answer.
/// Nothing ties an answer to its request: callers repeat a request until its callback runs, and every subscriber hears
/// every answer. A request returns whether it went out. One that changes the account goes as an <see cref="AccountChange"/>.
/// </summary>
public sealed partial class SocketIOController : MonoSingleton<SocketIOController>
{
    /// <summary>
    /// Whether a lost connection or a "Reload" ends the session. Not so from match-making until the battle is over.
    /// </summary>
    public bool socketIOFullEnable
    {
        get;
        set
        {
            // Its silence during a battle was nobody's concern, and only begins to count now.
            if (value && !field)
                pongTime = Clock.Uptime;
            field = value;
        }
    }

    /// <summary>Set by a block or a ban; nothing but the ping goes out until the next start-up.</summary>
    public bool interrupt;

    private EventSocket? socket;

    public string playerId { get; private set; } = "";

    public string authenticationCode { get; private set; } = "";

    private static Player Me => Data.Instance.SPlayerProfile.player;

    /// <summary>Opens the connection, in place of any earlier one. The address alone proves who the player is.</summary>
    public void Init(string url, int port, string? playerId, string? authCode)
    {
        Logger.Log($"-------socket init: {url}");
        this.playerId = playerId ?? "";
        authenticationCode = authCode ?? "";

        var identity = $"pid={Uri.EscapeDataString(this.playerId)}&auth={Uri.EscapeDataString(authenticationCode)}";
        var address = new UriBuilder("ws", url, port, "/socket.io/", $"?EIO=4&transport=websocket&{identity}");
        socket?.Dispose();
        socket = new EventSocket(address.Uri);
        ListenToAll();
        StartKeepAlive();
        StartChanges();
        Logger.Log($"{nameof(SocketIOController)} - Init" % Colorize.DarkOrange);
    }

    public bool SocketIsAvailable(bool isPing) =>
        socket is not null && !isDisconnect && (isPing || (socket.IsConnected && !interrupt));

    protected override void OnFrame()
    {
        socket?.Poll();
        ForEachLane(static lane => lane.Advance());
    }

    protected override void OnDestroySingleton()
    {
        socket?.Dispose();
        socket = null;
    }

    private void ListenToAll()
    {
        ListenToPushes();
        ListenToSession();
        ListenToCatalogues();
        ListenToProfile();
        ListenToAchievements();
        ListenToCosmetics();
        ListenToLeaderboards();
        ListenToMatchMaking();
        ListenToControls();
        ListenToLogs();
        ListenToShop();
        ListenToHeroes();
        ListenToInbox();
        ListenToChests();
        ListenToPiggyBankAndWheel();
        ListenToPlayerData();
        ListenToTrophyRoad();
        ListenToBattlePass();
        ListenToTournaments();
        ListenToCalendarEvent();
        ListenToFriends();
        ListenToChats();
        ListenToSignals();
        ListenToTeamUp();
        ListenToClans();
        ListenToReferrals();
    }

    private bool Send(string request, JsonObject? payload = null)
    {
        if (!SocketIsAvailable(isPing: false))
            return false;

        Logger.Log(LogLine(request, "Send") % Colorize.DarkYellow);
        socket!.Emit(request, payload?.ToJsonString());
        return true;
    }

    /// <summary>
    /// Hands an answer to a callback field, as that field stands when it arrives. Without subscribers it isn't read.
    /// </summary>
    private void On<TCallback>(
        string answer, Func<TCallback?> field, Action<TCallback, Json> deliver, Action<Exception>? failed = null)
        where TCallback : Delegate =>
        On(answer, json =>
        {
            if (field() is { } subscribers)
                deliver(subscribers, json);
        }, failed);

    /// <summary>For an answer with a status: only a success is read, and any other status goes to the refusal.</summary>
    private void OnSuccess<TCallback>(
        string answer,
        Func<TCallback?> field,
        Action<TCallback, Json> deliver,
        Action<string>? refused = null,
        Action<Exception>? failed = null)
        where TCallback : Delegate =>
        On(answer, field, (subscribers, json) =>
        {
            if (json.Succeeded())
                deliver(subscribers, json);
            else
                refused?.Invoke(json["Status"].Text);
        }, failed);

    /// <summary>For a list with trophies in it, which the server withholds while it resets them.</summary>
    private void OnUnlessResetting<TCallback>(string answer, Func<TCallback?> field, Action<TCallback, Json> deliver)
        where TCallback : Delegate =>
        On(answer, field, (subscribers, json) =>
        {
            if (json.Find("Status")?.Text != "resettrophy")
                deliver(subscribers, json);
        });

    /// <summary>A failure of the reader or of a subscriber is logged, and costs this one answer only.</summary>
    private void On(string answer, Action<Json> handle, Action<Exception>? failed = null) =>
        socket!.On(answer, payload =>
        {
            var json = new Json(payload, Clock.Now);
            if (lanes.TryGetValue(answer, out var lane))
                lane.Hear(() => Receive(answer, json, handle, failed) && !IsRefusal(json));
            else
                Receive(answer, json, handle, failed);
        });

    private static bool IsRefusal(Json answer) => answer.Leniently(json => json.Has("Status") && !json.Succeeded());

    private static bool Receive(string answer, Json json, Action<Json> handle, Action<Exception>? failed)
    {
        Logger.Log(LogLine(answer, "Received") % Colorize.Orange);
        try
        {
            handle(json);
            Logger.Log(LogLine(answer, "Get") % Colorize.DarkOrange);
            return true;
        }
        catch (Exception failure)
        {
            Logger.LogError($"{LogLine(answer, "GetError") % Colorize.Red} {failure}");
            if (failed is not null)
                Log.Guard(failed, failure);
            return false;
        }
    }

    private static string LogLine(string message, string step) => $"{nameof(SocketIOController)} - {message} - {step}";
}
