namespace Roriv.Game.Session.Models;

/// <summary>The logged-in player: identity, balances and possessions.</summary>
public sealed class Player
{
    private const string CashResource = "Cash";

    public string id = "";
    public string PublicId = "";
    public string name = "";
    public string gmail = "";
    public string phoneNumber = "";
    public Dictionary<string, object?> tags = [];
    public int gem;
    public int gold;
    public Dictionary<string, int> resources = [];
    public int rewardToken;
    public int selectedHero;
    public PlayerProfile profile = new();
    public List<PlayerHero> heroes = [];
    public List<PlayerSkin> skins = [];
    public List<int> emojis = [];
    public List<int> sprays = [];
    public List<int> emojiDeck = [];
    public List<int> sprayDeck = [];
    public List<int> avatrs = [];
    public List<int> banners = [];
    public PlayerAchievementsModel PlayerAchievements = new();
    public List<MedalDeckModel> medalDeck = [];
    public int SelectedLobbyThemeId;
    public int SelectedProfileThemeId;
    public int faviroteHeroId;
    public int faviroteSkinId;

    /// <summary>His own card. Until the profile has been fetched, only the login knows his avatar, banner and medals.</summary>
    public MetaDataModel Card => profile.profileData.PlayerMetaData is { Tags.Count: > 0 } fetched
        ? new(name, PublicId, fetched.Tags, fetched.Clan)
        : new(name, PublicId, tags, profile.profileData.PlayerMetaData.Clan);

    /// <summary>The cash credits, or -1 when the server never named any.</summary>
    public int GetCash() => resources.GetValueOrDefault(CashResource, -1);

    /// <summary>Stores the totals of an answer. A total that the answer left out keeps its old value.</summary>
    public void SetBalances(int? gold = null, int? gem = null, int? rewardToken = null, int? cash = null)
    {
        this.gold = gold ?? this.gold;
        this.gem = gem ?? this.gem;
        this.rewardToken = rewardToken ?? this.rewardToken;
        if (cash is { } credits)
            resources[CashResource] = credits;
    }

    public SubscriptionType GetBattlePassSubscriptionType() => MetaDataModel.SubscriptionOf(tags);

    /// <summary>Shows a medal in a slot of the profile. A slot that the deck doesn't have is ignored.</summary>
    public void UpdateMedalDeck(int medalIndex, string achievementId, int achievementLevel)
    {
        if (medalIndex < 0 || medalIndex >= medalDeck.Count)
            return;

        profile.profileData.PlayerMetaData.Tags[MetaDataModel.MedalTag(medalIndex)] = $"{achievementId}-{achievementLevel}";
        medalDeck[medalIndex] = new MedalDeckModel(achievementId, achievementLevel);
    }
}

/// <summary>The counters of the logged-in player's profile.</summary>
public sealed class PlayerProfile
{
    public int renameCost;
    public DateTime renameTimer;
    public bool visibility;
    public int trophy;
    public int maxTrophy;
    public int gemGrab_victories;
    public int deathMatch_victories;
    public ProfileModel profileData = new();
}

/// <summary>The totals after a calendar-event purchase; none where the answer carried none.</summary>
public sealed class PlayerCurrencyModel
{
    public int? Gold;
    public int? Gem;
    public int? RewardToken;
    public int? Cash;
}
