using Roriv.Game.Lobby;

namespace Roriv.Game.Progression.Profile;

/// <summary>
/// Fetches and stores profiles: the player's own with his achievements in each lobby, and again when trophies have changed
/// there, and others' on demand.
/// </summary>
public sealed class ProfileLoader : Component
{
    private readonly RepeatedRequest getProfile = new(), getOtherProfile = new(), getAchievements = new();
    private Action<ProfileModel?>? OnGetProfile;
    private string playerId = "";
    private bool receiveMyProfile;

    // Others' profiles come without an id but in order, so the answers owed to earlier loads can be counted off.
    private int unanswered, owedToEarlierLoads;

    public event Action? OnGetPlayerAchievementComplete;

    public bool PlayerAchievementRecieved { get; private set; }

    private static SocketIOController Socket => SocketIOController.Instance;

    private static SPlayerProfile Store => Data.Instance.SPlayerProfile;

    private static float Interval => 2 * Data.Instance.socketRequestInterval;

    /// <summary>Takes the place of any earlier load. It ends once, with none if that player hides his profile.</summary>
    public void Load(string id, Action<ProfileModel?> onDone)
    {
        Cancel();
        (playerId, OnGetProfile) = (id, onDone);
        var oldest = Clock.Now.AddMinutes(-Store.savedProfileMinuteInterval);
        if (id == Store.player.id)
        {
            if (receiveMyProfile)
                Finish(Store.player.profile.profileData);
        }
        else if (Store.savedProfiles.Find(entry => entry.playerId == id && entry.time > oldest) is { } saved)
        {
            Finish(saved.profile);
        }
        else
        {
            getOtherProfile.Start(this, () => unanswered += Socket.GetOtherPlayerProfile(id) ? 1 : 0, Interval);
        }
    }

    public void Cancel()
    {
        getOtherProfile.Stop();
        (OnGetProfile, owedToEarlierLoads) = (null, unanswered);
    }

    protected override void OnFirstFrame()
    {
        this.Listen(Socket, socket => ref socket.GetProfileComplete, StoreOwn);
        this.Listen(Socket, socket => ref socket.GetOtherPlayerProfileComplete, StoreOther);
        this.Listen(Socket, socket => ref socket.GetPlayerAchievementsComplete, StoreAchievements);
        this.Listen(Socket, socket => ref socket.Reconnected, () =>
        {
            unanswered = owedToEarlierLoads = 0;

            // Nothing else tells of a battle that was settled meanwhile. New medals would take the claim's asker away.
            if (!AccountChange.IsUnderWay("ClaimAchievement"))
                GetMyProfile();
        });
        this.Listen(Socket, socket => ref socket.BattleSettled, GetMyProfile);
        this.Listen(Socket, socket => ref socket.ClaimResetTrophyRoadRewardComplete, (_, _, _, _, _) =>
        {
            Store.savedProfiles.Clear();
            GetMyProfile();
        });
        GetMyProfile();
    }

    private void GetMyProfile()
    {
        receiveMyProfile = false;
        getProfile.Start(this, () => Socket.GetProfile(), Interval);
    }

    private void StoreOwn(ProfileModel profile)
    {
        if (!getProfile.Stop())
            return;

        var (player, card) = (Store.player, profile.PlayerMetaData);
        var favourite = card.GetProfileHeroData();
        player.profile.profileData = profile;
        (player.faviroteHeroId, player.faviroteSkinId) = (favourite.heroId, favourite.skinId);
        player.SelectedProfileThemeId = card.GetProfileBackground();
        receiveMyProfile = true;
        Utility.Instance.GetUIManager()?.profileButtonUI.SetPlayerName();
        GetMyAchievements();
        if (playerId == player.id)
            Finish(profile);
    }

    private void StoreOther(ProfileModel? profile)
    {
        unanswered = Math.Max(0, unanswered - 1);
        if (owedToEarlierLoads > 0)
        {
            owedToEarlierLoads--;
        }
        else if (getOtherProfile.Stop())
        {
            Store.savedProfiles.RemoveAll(entry => entry.playerId == playerId);
            Store.savedProfiles.Add(
                new() { playerId = playerId, time = Clock.Now, profile = profile, visibility = profile is not null });
            Finish(profile);
        }
    }

    private void GetMyAchievements() => getAchievements.Start(this, () => Socket.GetPlayerAchievements());

    private void StoreAchievements(PlayerAchievementsModel achievements)
    {
        if (!getAchievements.Stop())
            return;

        Store.player.PlayerAchievements = achievements;
        Utility.Instance.GetUIManager()?.profileButtonUI.SetNotification();
        PlayerAchievementRecieved = true;
        OnGetPlayerAchievementComplete?.Invoke();
    }

    private void Finish(ProfileModel? profile)
    {
        var onDone = OnGetProfile;
        OnGetProfile = null;
        onDone?.Invoke(profile);
    }
}
