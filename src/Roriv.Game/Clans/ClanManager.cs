namespace Roriv.Game.Clans;

/// <summary>The front of everything about the player's clan: it asks, stores the answers, and tells the pages.</summary>
public sealed partial class ClanManager : SceneSingleton<ClanManager>
{
    /// <summary>The global event that the clan on the player's own card has changed.</summary>
    public const string TagChanged = "ClanTagChanged";

    private const float FirstFetchDelay = 0.5f;

    public Action<Result>? OnLeaveClan, OnClanChanaged;
    public Action<List<ClanOveralDataModel>, Result>? OnGetSuggestedClans;
    public Action? OnLeaderBoardUpdated;

    /// <summary>Belongs to whoever asked last.</summary>
    public Action<Result, ClanData?>? OnGetClanByID;

    private readonly RepeatedRequest clanRequest = new();

    public static ClanGeneralSetting ClanGeneralSetting => Data.Instance.ClanConfigs;

    /// <summary>The player's clan, if he has one.</summary>
    public static ClanData? Clan => Store.clan is { ID.Length: > 0 } clan ? clan : null;

    /// <summary>What the player may do in it.</summary>
    public static Role? OwnRole =>
        Clan?.Members.Find(member => member.Id == Player.id) is { } own ? ClanGeneralSetting.GetRole(own.RoleID) : null;

    private static SClan Store => Data.Instance.SClan;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    private static SocketIOController Socket => SocketIOController.Instance;

    public static bool HasClan() => Clan is not null;

    /// <summary>Puts a clan on the player's own card, or takes it off.</summary>
    public static void SetTag(ClanData? clan)
    {
        Player.profile.profileData.PlayerMetaData.Clan =
            clan is null ? null : new() { Id = clan.ID, Name = clan.Info.Name, IconId = clan.Info.IconId };
        EventManager.Instance.SendGlobalEvent(TagChanged);
    }

    /// <summary>Somebody came or went, or has another score or role.</summary>
    public static bool HasLeaderboardChanged(ClanData? before, ClanData? newClanData) =>
        newClanData is not null && !StandingsOf(newClanData).SetEquals(StandingsOf(before));

    public void GetClanData() => clanRequest.Start(this, GetClan);

    public void GetClan() => Socket.GetClan();

    public void GetSugesstedClans() => Socket.GetSuggestedClans();

    /// <summary>
    /// Takes the place of any earlier lookup, and waits on past the clans that those still bring. A failure names no clan and
    /// may be theirs too, so the clan is still taken if it follows.
    /// </summary>
    /// <param name="onAnswer">Runs if the requester is still on screen.</param>
    public void GetClanByID(string clanId, Component requester, Action<Result, ClanData?> onAnswer)
    {
        OnGetClanByID = (outcome, clan) =>
        {
            if (clan is not null && !clan.ID.Equals(clanId, StringComparison.OrdinalIgnoreCase))
                return;
            if (clan is not null)
                OnGetClanByID = null;
            if (requester.IsOnScreen())
                onAnswer(outcome, clan);
        };
        Socket.GetClanByID(clanId);
    }

    protected override void OnFirstFrame()
    {
        Store.receiveData = false;
        this.Listen(Socket, socket => ref socket.GetClanComplete, (OwnClanAnswer)OnGetClanComplete);
        this.Listen(Socket, socket => ref socket.GetSignalComplete, OnGetSignalComplete);
        this.Listen(Socket, socket => ref socket.Reconnected, GetClanData);
        this.Listen(Socket, socket => ref socket.GetSuggestedClansComplete,
            (List<ClanOveralDataModel> clans, string status) => OnGetSuggestedClans?.Invoke(clans, OutcomeOf(status == "ok")));
        this.Listen(Socket, socket => ref socket.GetClanByIdComplete,
            (string status, ClanData? clan) => OnGetClanByID?.Invoke(OutcomeOf(status == "ok" && clan is not null), clan));
        this.Listen(Socket, socket => ref socket.AcceptClanJoinRequestComplete, OnAcceptClanRequestComplete);
        this.Listen(Socket, socket => ref socket.RejectClanJoinRequestComplete, OnRejectClanRequestComplete);
        After(FirstFetchDelay, GetClanData);
    }

    private static Result OutcomeOf(bool isGood) => isGood ? Result.Success : Result.Fail;

    private static void Keep(ClanData? clan, ChatMessage chat) => (Store.clan, Store.ClanMessages) = (clan, chat);

    private static HashSet<(string, int, int)> StandingsOf(ClanData? clan) =>
        [.. clan?.Members.Select(member => (member.Id, member.Score, member.RoleID)) ?? []];

    /// <summary>The answer is large, so changes that are heard of in one frame are answered by one.</summary>
    private void OnGetSignalComplete(SignalModel signal)
    {
        if (signal.Type == SignalType.ClanChanged)
            CallLater(GetClan, 0);
    }

    private void OnGetClanComplete(string status, ClanData? clan, ChatMessage chat)
    {
        clanRequest.Stop();
        Store.receiveData = true;
        var (isMember, isAlone) = (status is "ok" or "already", status == "clan not found");
        var hasLeaderboardChanged = HasLeaderboardChanged(Clan, clan);
        if (isMember)
        {
            Keep(clan, chat);
            SetTag(clan);
        }
        else if (isAlone)
        {
            Keep(null, new());
            OnLeaveClan?.Invoke(Result.Success);
        }

        OnClanChanaged?.Invoke(OutcomeOf(isMember || isAlone));
        if (hasLeaderboardChanged)
            OnLeaderBoardUpdated?.Invoke();
    }
}
