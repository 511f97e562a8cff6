/*
 * Builds the Player from the answers to sign-up and login. NewPlayer and ReturningPlayer share the
 * private Player method and differ in two points: which heroes are kept and how the reward tokens
 * are read. Name, tags, medals and the profile theme come from the metadata card, the rest from
 * the answer itself. ReturningPlayer consults the hero catalogue, which therefore has to be loaded
 * before a login is read.
 */
using System.Text.Json;

namespace Roriv.Game.Messages;

/// <summary>The player, as sign-up and login describe them.</summary>
internal static class PlayerFormats
{
    /// <summary>
    /// This entry sits among the heroes in the same object, but holds the id of the selected one.
    /// </summary>
    private const string SelectedHeroKey = "Selected";

    public static Player NewPlayer(Json json)
    {
        // No hero is filtered out here, so sign-up doesn't depend on the catalogue.
        var player = Player(json, heroId => true);
        player.rewardToken = json.NumberOrZero("RewardToken");
        return player;
    }

    /// <summary>An old account may own heroes that the catalogue no longer has; they are left out.</summary>
    public static Player ReturningPlayer(Json json)
    {
        // With an empty catalogue this test would drop the player's entire collection. The
        // selected hero's id isn't filtered, so it may name a hero who was left out.
        var player = Player(json, heroId => Data.Instance.SCaches.FindHero(heroId) is not null);
        // Unlike at sign-up, the amount is read through Leniently.
        player.rewardToken = json.Leniently(answer => answer.NumberOrZero("RewardToken"));
        return player;
    }

    /// <summary>
    /// The task's key is its name; Order is passed on without sorting the list by it.
    /// </summary>
    public static List<TutorialData> Tutorials(Json json) =>
    [
        .. json.OptionalMembers("TutorialTasks")
            .Select(task => new TutorialData { Name = task.Key, Done = task["Done"].Bool, Order = task["Order"].Int }),
    ];

    /// <summary>
    /// The "Selected" entry must be excluded before keepsHero runs, because its key is not a number
    /// and IntKey is meant for hero ids. Resources that aren't numbers are skipped. The medal deck
    /// has exactly MedalSlots entries, as each slot is asked for by its index.
    /// </summary>
    private static Player Player(Json json, Func<int, bool> keepsHero)
    {
        var card = json.GetPlayerMetaData();
        return new Player
        {
            id = json["Id"].Text,
            name = card.Name,
            PublicId = card.PublicId,
            tags = card.Tags,
            gmail = json["GMail"].IsNull ? "" : json["GMail"].Text,
            phoneNumber = json.Find("Tel")?.String ?? "",
            gem = json["Gem"].Number,
            gold = json["Gold"].Number,
            resources = json["Resources"].Members
                .Where(amount => amount.Kind == JsonValueKind.Number)
                .ByKey(amount => amount.Number),
            profile = Profile(json["Profile"]),
            medalDeck = [.. Enumerable.Range(0, MetaDataModel.MedalSlots).Select(card.GetMedal).Select(Medal)],
            selectedHero = json["Heroes"].Find(SelectedHeroKey)?.Int ?? 0,
            heroes =
            [
                .. json["Heroes"].Members.Where(hero => hero.Key != SelectedHeroKey && keepsHero(hero.IntKey)).Select(Hero),
            ],
            skins = [.. json.OptionalMembers("Skins").Select(Skins)],
            emojis = json.OptionalItems("Emojis").Numbers(),
            sprays = json.OptionalItems("Sprays").Numbers(),
            emojiDeck = json.OptionalItems("EmojiDeck").Numbers(),
            sprayDeck = json.OptionalItems("SprayDeck").Numbers(),
            SelectedProfileThemeId = card.GetProfileBackground(),
            SelectedLobbyThemeId = json["SelectedLobbyThemeId"].Number,
        };
    }

    /// <summary>
    /// The rename timer arrives as seconds and becomes a point in time on reading.
    /// </summary>
    private static PlayerProfile Profile(Json json) => new()
    {
        renameCost = json["RenameCost"].Int,
        renameTimer = json["RenameTimer"].SecondsFromNow(),
        visibility = json["Visibility"].Bool,
        trophy = json["Trophy"].Int,
        maxTrophy = json["MaxTrophy"].Int,
        gemGrab_victories = json["GemGrab_Victories"].Int,
        deathMatch_victories = json["Deathmatch_Victories"].Int,
    };

    private static MedalDeckModel Medal((string id, int level) medal) => new(medal.id, medal.level);

    /// <summary>
    /// The key is the hero's id, so these objects can be matched with the catalogue by heroid.
    /// </summary>
    private static PlayerHero Hero(Json json) => new()
    {
        heroid = json.IntKey,
        cards = json["Cards"].Int,
        level = json["Level"].Int,
        selectedSkin = json["SelectedSkin"].Int,
        Items = json["Items"].HeroItems(),
    };

    /// <summary>
    /// One entry per hero: the key is his id and the value is the list of his skin ids.
    /// </summary>
    private static PlayerSkin Skins(Json json) =>
        new() { heroId = json.IntKey, skins = [.. json.Items.Select(skin => skin.Int)] };
}
