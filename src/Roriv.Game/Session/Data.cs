namespace Roriv.Game.Session;

/// <summary>The hub of game data: the local copies of all that the server has answered, one store for each feature.</summary>
public sealed partial class Data : Singleton<Data>
{
    /// <summary>The global event that tells of the live transport. Its value is a <see cref="SocketTypes"/>.</summary>
    public const string SocketTypeEvent = "SocketTypeReported";

    /// <summary>The colour of each <see cref="Rarity"/>, by its number.</summary>
    public static readonly string[] rarityColors = ["#45C9FE", "#ea1a2e", "#e641ff", "#ff855a", "#fec500"];

    public readonly RankColorData RankColorData = new();
    public readonly ExChangeData ExChangeData = new();
    public readonly SignInErrorData SignInErrorData = new();
    public readonly HeroesSkinsData HeroesSkinsData = new();
    public readonly EmojisData EmojisData = new();
    public readonly AvatarData AvatarsData = new();
    public readonly BannerData BannersData = new();
    public readonly ClanGeneralSetting ClanConfigs = new();

    public bool skipTutorial;

    /// <summary>Whether the asset catalogue and the texts can be used yet.</summary>
    public bool addressableState;
    public ServerConfigs serverConfigs = new();

    /// <summary>Whether the next search is for a match of the calendar event.</summary>
    public bool IsCalendarEventMatch;
    public SocketTypes socketType;

    /// <summary>The seconds between two sendings of a request that has no answer yet.</summary>
    public float socketRequestInterval = 0.5f;

    public SCaches SCaches { get; } = new();
    public TutorialsData TutorialsData { get; } = new();
    public SCostumeInput SCostumeInput { get; } = new();
    public SPlayerProfile SPlayerProfile { get; private set; } = new();
    public SBattleData SBattleData { get; private set; } = new();
    public SGameResult SGameResult { get; private set; } = new();
    public STrophyRoad STrophyRoad { get; private set; } = new();
    public SBattlePass SBattlePass { get; private set; } = new();
    public SPlayerData SPlayerData { get; private set; } = new();
    public SQuest SQuest { get; private set; } = new();
    public SLeaderBoard SLeaderBoard { get; private set; } = new();
    public SShop SShop { get; private set; } = new();
    public SNews SNews { get; private set; } = new();
    public SInbox SInbox { get; private set; } = new();
    public SFriends SFriends { get; private set; } = new();
    public SChat SChat { get; private set; } = new();
    public STeamUp STeamUp { get; private set; } = new();
    public SBattleRewards SBattleRewards { get; private set; } = new();
    public STournament STournament { get; private set; } = new();
    public SFortuneWheel SFortuneWheel { get; private set; } = new();
    public SPiggyBank SPiggyBank { get; private set; } = new();
    public SAchievement SAchievement { get; private set; } = new();
    public SAvatars SAvatars { get; private set; } = new();
    public SBanners SBanners { get; private set; } = new();
    public SLobbyThemes SLobbyThemes { get; private set; } = new();
    public SClan SClan { get; private set; } = new();
    public SCalendarEventData CalendarEventData { get; private set; } = new();

    public void Init() => addressableState = false;

    public bool GetAddressableState() => addressableState;

    /// <summary>Notes which transport is live, and whether losing the event connection ends the session.</summary>
    public void SetSocketState(SocketTypes socketType, bool socketIOFullEnable)
    {
        this.socketType = socketType;
        SocketIOController.Instance.socketIOFullEnable = socketIOFullEnable;
        EventManager.Instance.SendGlobalEvent(SocketTypeEvent, socketType);
    }

    /// <summary>
    /// Empties the stores of all that a server has said. Every start-up does so before it connects, since the next
    /// player, or the next server, may be another one.
    /// </summary>
    public void ForgetAnswers()
    {
        SCaches.Clear();
        TutorialsData.Clear();
        SCostumeInput.JoystickCurrentConfig = new();
        ClanConfigs.Roles = [];
        ClanConfigs.RewardsData = [];
        SPlayerProfile = new();
        SBattleData = new();
        SGameResult = new();
        STrophyRoad = new();
        SBattlePass = new();
        SPlayerData = new();
        SQuest = new();
        SLeaderBoard = new();
        SShop = new();
        SNews = new();
        SInbox = new();
        SFriends = new();
        SChat = new();
        STeamUp = new();
        SBattleRewards = new();
        STournament = new() { tournamentInfoData = STournament.tournamentInfoData };
        SFortuneWheel = new();
        SPiggyBank = new();
        SAchievement = new();
        SAvatars = new();
        SBanners = new();
        SLobbyThemes = new();
        SClan = new();
        CalendarEventData = new();
    }
}

/// <summary>The transport that the game depends on at the moment.</summary>
public enum SocketTypes
{
    None,
    WebSocket,
    UDP,
}
