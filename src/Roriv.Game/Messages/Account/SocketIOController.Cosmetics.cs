/*
 * Sends the requests about cosmetics and turns their answers into callbacks. Lists of avatars and
 * banners, both the catalogue's and the player's, are written straight into shared stores before
 * an argumentless callback fires; the other answers pass their data as arguments and leave storing
 * to the handler. ListenToCosmetics registers the listeners and must run before answers can
 * arrive. Emoji and spray requests share DeckSlot for sending and ReadDeck for reading, so a
 * change to either touches both buying and rearranging.
 */
using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

/// <summary>The id that is chosen now, and how the request ended.</summary>
public delegate void ChoiceAnswer(int id, string status);

/// <summary>
/// The amounts are passed on as the answer gives them, in the order of these parameters. Four
/// neighbours are plain ints, so a swapped pair would still compile.
/// </summary>
public delegate void ThemePurchaseAnswer(int themeId, int gold, int gem, int rewardToken, int cash, string status);

/// <summary>
/// The claim time has three meanings, set by ReadClaimTime: null, DateTime.MaxValue or a real
/// moment.
/// </summary>
public delegate void ThemeRewardAnswer(int gold, int gem, int rewardToken, int cash, DateTime? claimTime, string status);

// Avatars, banners, lobby themes, emojis and sprays. The four answers without arguments write their stores themselves.
public sealed partial class SocketIOController
{
    /// <summary>
    /// Carries no data: by the time it is called, the avatars are already in
    /// Data.Instance.SAvatars, and handlers read them there.
    /// </summary>
    public Action? GetAvatarListComplete;
    public Action? GetBannerListComplete;
    /// <summary>
    /// Signals that Me.avatrs has been replaced by the ids in the answer.
    /// </summary>
    public Action? GetPlayerAvatarsComplete;
    public Action? GetPlayerBannersComplete;
    public ChoiceAnswer? SetAvatarComplete;
    public ChoiceAnswer? SetBannerComplete;
    public Action<List<LobbyThemeModel>>? GetLobbyThemesListComplete;
    public Action<List<PlayerThemeModel>>? GetPlayerLobbyThemesComplete;
    public ChoiceAnswer? SetLobbyThemeComplete;
    public ThemePurchaseAnswer? PurchaseLobbyThemeComplete;
    public ThemeRewardAnswer? ClaimLobbyThemeRewardComplete;
    public Action<BuyEmojiAndSprayModel>? BuyEmojiAndSprayComplete;
    public Action<ChangeEmojiAndSprayDeckModel>? ChangeEmojiAndSprayDeckComplete;

    public bool GetAvatarList() => Send("GetAvatarList");

    public bool GetBannerList() => Send("GetBannerList");

    public bool GetPlayerAvatars() => Send("GetPlayerAvatars");

    public bool GetPlayerBanners() => Send("GetPlayerBanners");

    /// <summary>
    /// Nothing changes locally here. The choice comes back through SetAvatarComplete with the id
    /// and a status, which the handler has to check.
    /// </summary>
    public bool SetAvatar(int Id) => Send("SetAvatar", new() { ["AvatarId"] = Id });

    public bool SetBanner(int Id) => Send("SetBanner", new() { ["BannerId"] = Id });

    public bool GetLobbyThemesList() => Send("GetLobbyThemesList");

    public bool GetPlayerLobbyThemes() => Send("GetPlayerLobbyThemes");

    /// <summary>
    /// The server is told whether the player is in a team, as it is when he buys a theme.
    /// </summary>
    public bool SetLobbyTheme(int Id, bool isInTeam) =>
        Send("SetLobbyTheme", new() { ["LobbyThemeId"] = Id, ["IsInTeam"] = isInTeam });

    /// <summary>
    /// The marketplace travels as its number. The token is added through WhenSet, so it is an
    /// optional field, unlike the other three.
    /// </summary>
    public bool PurchaseLobbyTheme(int themeId, bool isInTeam, MarketplaceType marketplace, string? token = "") => Send(
        "PurchaseLobbyTheme",
        new JsonObject { ["LobbyThemeId"] = themeId, ["MarketPlace"] = (int)marketplace, ["IsInTeam"] = isInTeam }
            .WhenSet("Token", token));

    public bool ClaimLobbyThemeReward(int lobbyThemeId) =>
        Send("ClaimLobbyThemeReward", new() { ["LobbyThemeId"] = lobbyThemeId });

    /// <summary>
    /// The purchase names a deck slot as well, so it is sent in the same shape as a change of the
    /// deck, and its answer holds a deck too.
    /// </summary>
    public bool BuyEmojiAndSpray(int id, int deckIndex, string deckType) =>
        Send("BuyEmojiAndSpray", DeckSlot(id, deckIndex, deckType));

    public bool ChangeEmojiAndSprayDeck(int id, int deckIndex, string deckType) =>
        Send("ChangeEmojiAndSprayDeck", DeckSlot(id, deckIndex, deckType));

    /// <summary>
    /// The only entry to the registrations below; the two helpers merely group them.
    /// </summary>
    private void ListenToCosmetics()
    {
        ListenToAvatarsAndBanners();
        ListenToLobbyThemes();
        On("ChangeEmojiAndSprayDeckComplete", () => ChangeEmojiAndSprayDeckComplete,
            (done, json) => done(ReadDeck(json, new ChangeEmojiAndSprayDeckModel())));
        On("BuyEmojiAndSprayComplete", () => BuyEmojiAndSprayComplete, (done, json) => done(ReadDeckPurchase(json)));
    }

    /// <summary>
    /// Four answers go through Store and end in shared data; the two choices go through On and hand
    /// over an id and a status.
    /// </summary>
    private void ListenToAvatarsAndBanners()
    {
        Store("GetAvatarListComplete", () => GetAvatarListComplete,
            json => Data.Instance.SAvatars.SetAvatars(ReadCosmetics<AvatarDatalModel>(json)));
        // Unlike SetAvatars, this is a call to AddToBannerList, so the two catalogues don't go
        // through like-named methods.
        Store("GetBannerListComplete", () => GetBannerListComplete,
            json => Data.Instance.SBanners.AddToBannerList(ReadCosmetics<BannerDataModel>(json)));
        // The list is replaced, not merged, so ids that the answer lacks are gone afterwards.
        Store("GetPlayerAvatarsComplete", () => GetPlayerAvatarsComplete, json => Me.avatrs = json["Avatars"].Items.Numbers());
        Store("GetPlayerBannersComplete", () => GetPlayerBannersComplete, json => Me.banners = json["Banners"].Items.Numbers());
        On("SetAvatarComplete", () => SetAvatarComplete, (done, json) => done(json["AvatarId"].Number, json["Status"].String));
        On("SetBannerComplete", () => SetBannerComplete, (done, json) => done(json["BannerId"].Number, json["Status"].String));

        // Wraps On for answers that are stored. The order matters: the data is written first and
        // only then is the callback called, so a handler that reads the store sees the new list.
        // If reading throws, the callback isn't reached.
        void Store(string answer, Func<Action?> field, Action<Json> store) => On(answer, field, (done, json) =>
        {
            store(json);
            done();
        });
    }

    private void ListenToLobbyThemes()
    {
        // The themes are the members of the answer itself, while the player's own themes sit one
        // level deeper, under LobbyThemes.
        On("GetLobbyThemesListComplete", () => GetLobbyThemesListComplete,
            (done, json) => done([.. json.Members.Select(ReadTheme)]));
        On("GetPlayerLobbyThemesComplete", () => GetPlayerLobbyThemesComplete, (done, json) => done(
            [.. json["LobbyThemes"].Members.Select(ReadOwnedTheme)]));

        // This answer alone spells its status in lower case.
        On("SetLobbyThemeComplete", () => SetLobbyThemeComplete,
            (done, json) => done(json["SelectedLobbyTheme"].Number, json["status"].String));
        On("PurchaseLobbyThemeComplete", () => PurchaseLobbyThemeComplete, (done, json) => done(
            json["LobbyThemeId"].Number,
            json["Gold"].Number, json["Gem"].Number, json["RewardToken"].Number, json["Cash"].Number,
            json["Status"].String));
        // No theme id comes with this answer, so a handler must remember which theme it claimed
        // for.
        On("ClaimLobbyThemeRewardComplete", () => ClaimLobbyThemeRewardComplete, (done, json) => done(
            json["Gold"].Number, json["Gem"].Number, json["RewardToken"].Number, json["Cash"].Number,
            ReadClaimTime(json), json["Status"].String));
    }

    /// <summary>
    /// The one place that spells the three fields of a slot, shared by buying and changing.
    /// </summary>
    private static JsonObject DeckSlot(int id, int deckIndex, string deckType) =>
        new() { ["DeckType"] = deckType, ["DeckIndex"] = deckIndex, ["Id"] = id };

    /// <summary>
    /// Emojis and sprays are null when the answer doesn't name them, which keeps "not sent" apart
    /// from an empty list. The deck's own fields are filled in by ReadDeck afterwards.
    /// </summary>
    private static BuyEmojiAndSprayModel ReadDeckPurchase(Json json) => ReadDeck(json, new BuyEmojiAndSprayModel
    {
        emojis = json.Find("Emojis")?.Items.Numbers(),
        sprays = json.Find("Sprays")?.Items.Numbers(),
        Gem = json["Gem"].Number,
        Gold = json["Gold"].Number,
        RewardToken = json["RewardToken"].Number,
        Cash = json.Balance("Cash"),
    });

    /// <summary>
    /// Fills the object it receives and returns that same object. Being generic, it keeps the
    /// caller's type, so a purchase comes back as BuyEmojiAndSprayModel with its balances intact.
    /// </summary>
    private static T ReadDeck<T>(Json json, T deck)
        where T : ChangeEmojiAndSprayDeckModel
    {
        deck.status = json["Status"].String;
        deck.deckType = json["DeckType"].String;
        deck.deckIndex = json["DeckIndex"].Number;
        deck.deck = json.OptionalItems("Deck").Numbers();
        return deck;
    }

    /// <summary>
    /// Avatars and banners have the same fields, so one reader creates either type. The id is the
    /// member's key, and inactive or unsalable entries are kept with their flags for others to
    /// filter.
    /// </summary>
    private static List<T> ReadCosmetics<T>(Json catalogue)
        where T : CosmeticDataModel, new() =>
    [
        .. catalogue.Members.Select(json =>
            new T
            {
                ID = json.IntKey,
                Name = json["Name"].String,
                IsActive = json["Active"].Bool,
                IsSalable = json["Salable"].Bool,
            }),
    ];

    /// <summary>
    /// HasReward and HasMusic may be missing and then count as false, whereas Active and Salable
    /// are read directly.
    /// </summary>
    private static LobbyThemeModel ReadTheme(Json json) => new()
    {
        Id = json.IntKey,
        Name = json["Name"].Localized(),
        Active = json["Active"].Bool,
        Salable = json["Salable"].Bool,
        BundleId = json["BundleId"].String,
        Reward = json["Reward"].GetRewardModel(),
        Price = json["Price"].GetDynamicPrice(),
        HasReward = json.Find("HasReward")?.Bool ?? false,
        HasMusic = json.Find("HasMusic")?.Bool ?? false,
    };

    private static PlayerThemeModel ReadOwnedTheme(Json json) => new() { Id = json.IntKey, claimTime = ReadClaimTime(json) };

    /// <summary>
    /// A missing field must be told from an explicit null, so the absent case is tested first.
    /// Missing gives null, null gives DateTime.MaxValue, and a number counts back from now: 60
    /// becomes the moment one minute ago. Code that compares claim times has to expect the
    /// far-future value.
    /// </summary>
    private static DateTime? ReadClaimTime(Json json) => json["ClaimTime"] switch
    {
        { IsAbsent: true } => null,
        { IsNull: true } => DateTime.MaxValue,
        var seconds => seconds.SecondsAgo(),
    };
}
