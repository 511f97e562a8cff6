namespace Roriv.Game.Session.Models;

/// <summary>The public card of any player. A tag that is missing or malformed reads as its default.</summary>
public sealed class MetaDataModel(string name, string publicId, Dictionary<string, object?> tags, MetaDataClan? clan)
{
    public const int MedalSlots = 3;

    public string Name = name;
    public string PublicId = publicId;
    public Dictionary<string, object?> Tags = tags;
    public MetaDataClan? Clan = clan;

    public MetaDataModel() : this("", "", [], null) { }

    public static string MedalTag(int slot) => $"Medal-{slot}";

    public SubscriptionType GetBattlePassSubscriptionType() => SubscriptionOf(Tags);

    public int GetAvatarId() => NumberOf(Tag("Avatar"));

    public int GetBannerId() => NumberOf(Tag("Banner"));

    public int GetProfileBackground() => NumberOf(Tag("ProfileBG"));

    /// <summary>The achievement and level shown in a medal slot; an empty id when the slot is free.</summary>
    public (string id, int level) GetMedal(int index) =>
        Tag(MedalTag(index)).Split('-') is [var id, var text] && int.TryParse(text, out var level) ? (id, level) : ("", 0);

    /// <summary>The hero featured on the profile.</summary>
    public ProfileHeroData GetProfileHeroData()
    {
        var parts = Tag("ProfileHero").Split('-');
        if (parts.Length < 8 || !parts.All(part => int.TryParse(part, out _)))
            return new ProfileHeroData(1, 0, 1, 1, 1, 0, 0, 0);

        var n = Array.ConvertAll(parts, int.Parse);
        return new ProfileHeroData(n[0], n[1], n[2], n[3], n[4], n[5], n[6], n[7]);
    }

    internal static SubscriptionType SubscriptionOf(Dictionary<string, object?> tags)
    {
        if (!tags.TryGetValue("BattlePass", out var line))
            return SubscriptionType.Free;

        return line?.ToString() == "0" ? SubscriptionType.Premium : SubscriptionType.PremiumPlus;
    }

    private string Tag(string key) => Tags.GetValueOrDefault(key)?.ToString() ?? "";

    private static int NumberOf(string text) => int.TryParse(text, out var number) ? number : 0;
}

/// <summary>The clan on a player's card; its id is empty for a player without one.</summary>
public sealed class MetaDataClan
{
    public string Id = "";
    public string Name = "";
    public int IconId;
}

/// <summary>The hero that a player features on the profile.</summary>
public record struct ProfileHeroData(
    int heroId,
    int skinId,
    int heroLevel,
    int mainWeaponLevel,
    int ultimateWeaponLevel,
    int item4Level,
    int item7Level,
    int item11Level);
