/*
 * Turns the catalogue answers into Hero, HeroLevel and Bullets objects. Hero is the largest: it
 * delegates to Weapon, Item and Skin, and takes ids from the keys of the JSON members rather than
 * from a field. Weapon values that the server leaves out come from FakeData, so a hero can be read
 * before the server knows his damages or reload speed. The readers keep no state, but dates are
 * counted from the moment of reading.
 */
namespace Roriv.Game.Messages;

/// <summary>The catalogues of heroes, levels and bullets.</summary>
internal static class HeroFormats
{
    /// <summary>
    /// IsComingSoon, IsHidden and IsAvailable are compared as the text "true", so another spelling
    /// counts as false, while IsHealer is read as a boolean. A missing ChestConfig means not
    /// available and arena 0.
    /// </summary>
    public static Hero Hero(Json json) => new()
    {
        id = json.IntKey,
        comingSoon = json["IsComingSoon"].Text == "true",
        isHidden = json["IsHidden"].Text == "true",
        releaseTime = json["ReleaseTime"].FromNow(),
        role = (HeroRole)json["Role"].Int,
        rarity = (Rarity)json.NumberOrZero("Rarity"),
        isHealer = json["IsHealer"].Bool,
        moveSpeed = json["MoveSpeed"].Float,
        health = json["Health"].Int,
        defaultWeapon = Weapon(json["DefaultWeapon"], json.IntKey),
        ultimateWeapon = Weapon(json["UltimateWeapon"], json.IntKey),
        items = json["Items"].Members.OrderBy(DisplayOrder).ByKey(Item),
        name = json["Name"].Localized(),
        description = json["Description"].Localized(),
        price = json["Price"].GetDynamicPrice(),
        chestConfig = new()
        {
            isAvailable = json.Find("ChestConfig")?.Find("IsAvailable")?.Text == "true",
            minimumRequiredArena = json.Find("ChestConfig")?.NumberOrZero("MinimumRequiredArena") ?? 0,
        },
        skins = [.. json.OptionalMembers("Skins").Select(Skin)],
    };

    public static List<HeroLevel> Levels(Json table)
    {
        // Collected up front because each level needs sums over other rows. With cards 2, 5 and
        // 10, the second row becomes level 2 with cardRequired 5, cardUsed 2 + 5 = 7 and
        // cardNeededToFull 17.
        var cards = table.Items.Select(row => row["CardRequired"].Int).ToList();
        return
        [
            .. table.Items.Select(row => new HeroLevel
            {
                level = row.Index + 1,
                cardRequired = cards[row.Index],
                goldRequired = row["GoldRequired"].Int,
                levelupAmount1 = row["LevelupAmount1"].Float,
                levelupAmount2 = row["LevelupAmount2"].Float,
                cardUsed = cards.Take(row.Index + 1).Sum(),
                cardNeededToFull = cards.Sum(),
            }),
        ];
    }

    /// <summary>
    /// The checked cast throws for an id above 65535 or below zero; unchecked, 65537 would wrap to
    /// 1 and pass for another bullet.
    /// </summary>
    public static Bullets Bullet(Json json) => new()
    {
        bulletId = checked((ushort)json["Id"].Int),
        radius = json["Radius"].Float,
        bounceCount = json["BounceCount"].Byte,
        canPassWall = json["CanPassWall"].Bool,
        movementAtAltitude = json["MovementAtAltitude"].Bool,
        lifeTime = json["LifeTime"].Float,
        maxCollisionCount = json["MaxCollisionCount"].Byte,
        speed = json["Speed"].Float,
    };

    /// <summary>
    /// The hero's id and the weapon's key are needed only for the fallbacks: FakeData finds the
    /// damages by both and the reload speed by the hero alone. An empty Damages list is kept as it
    /// is, since the fallback applies only when the field isn't found. The optional flags default
    /// to false.
    /// </summary>
    private static HeroWeapon Weapon(Json json, int heroId) => new()
    {
        minAngle = json["MinAngle"].Float,
        maxAngle = json["MaxAngle"].Float,
        range = json["Range"].Float,
        shotCount = json["ShotCount"].Byte,
        delayBetweenShots = json["DelayBetweenShots"].Float,
        isBouncy = json["IsBouncy"].Bool,
        width = json["Width"].Float,
        DamageRadius = json["DamageRadius"].Float,
        dynamicRange = json.Find("DynamicRange")?.Bool ?? false,
        pass = json.Find("Pass")?.Bool ?? false,
        aimPassThru = json.Find("AimPassThru")?.Bool ?? false,
        Hold = json.Find("Hold") is { } hold
            ? new() { Hold = true, StepCount = hold["StepCount"].Int, StepTime = hold["StepTime"].Float }
            : new(),
        damages =
        [
            .. json.Find("Damages")?.Items.Select(damage => damage.Int)
                ?? FakeData.Instance.GetHeroWeaponDamages(heroId, json.Key),
        ],
        reloadSpeed = json.Find("ReloadSpeed")?.Float ?? FakeData.Instance.GetHeroReloadSpeed(heroId),
    };

    /// <summary>
    /// The position in ItemModel.Keys, counted from 1. An unknown key gives -1 + 1 = 0 and so sorts
    /// before the known ones. Item uses the same number as its id, so changing the order of Keys
    /// changes the ids too.
    /// </summary>
    private static int DisplayOrder(Json item) => ItemModel.Keys.ToList().IndexOf(item.Key) + 1;

    /// <summary>
    /// Properties of type 0 are left out, so the list may be shorter than the one sent.
    /// </summary>
    private static ItemModel Item(Json json) => new()
    {
        id = DisplayOrder(json),
        Name = json["Name"].Localized(),
        Description = json["Description"].Localized(),
        IsActive = json["IsActive"].IsTrue,
        Rarity = (Rarity)json["Rarity"].Int,
        Properties = [.. json["Properties"].Items.Where(property => property["Type"].Int != 0).Select(Property)],
    };

    /// <summary>
    /// Values stay in the order sent, and an item's property keeps its own source for level-up
    /// amounts.
    /// </summary>
    private static ItemProperty Property(Json json) => new(
        (ItemPropertyType)json["Type"].Int,
        [.. json["Values"].Items.Select(value => value.Float)],
        json["CanLevelup"].IsTrue,
        (LevelUpAmountType)json["LevelupAmountSource"].Int);

    /// <summary>
    /// The skin's id is its key. Both dates are sent as seconds and made absolute on reading, so a
    /// skin kept for long isn't counted anew.
    /// </summary>
    private static HeroSkinModel Skin(Json json) => new()
    {
        skinId = json.IntKey,
        name = json["Name"].Localized(),
        description = json["Description"].Localized(),
        rarity = (Rarity)json["Rarity"].Number,
        releaseDate = json["ReleaseDate"].SecondsFromNow(),
        availableDate = json["AvailableDate"].SecondsFromNow(),
        changes = new()
        {
            visual = json["Changes"]["Visual"].Bool,
            vfx = json["Changes"]["VFX"].Bool,
            animations = json["Changes"]["Animations"].Bool,
            voices = json["Changes"]["Voices"].Bool,
            pet = json["Changes"]["Pet"].Bool,
        },
    };
}
