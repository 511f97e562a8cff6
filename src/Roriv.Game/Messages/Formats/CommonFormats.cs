using System.Text.Json;

namespace Roriv.Game.Messages;

/// <summary>The small records that many answers share.</summary>
public static class CommonFormats
{
    /// <summary>Whether the answer's "Status" is one of the words for success.</summary>
    public static bool Succeeded(this Json answer) => AnswerStatus.IsSuccess(answer["Status"].Text);

    /// <summary>The refusal of an answer that has an "Error".</summary>
    public static string? Error(this Json answer) => answer.Has("Error") ? answer["Error"].Text : null;

    /// <summary>A total that the answer may leave out. Its receiver then keeps the old one.</summary>
    public static int? Balance(this Json answer, string key) => answer.Find(key)?.Number;

    public static int GetPaidPurchaseCount(this Json answer) => answer.NumberOrZero("PaidPurchaseCount");

    public static int NumberOrZero(this Json json, string key) => json.Find(key)?.Number ?? 0;

    public static List<int> Numbers(this IEnumerable<Json> items) => [.. items.Select(item => item.Number)];

    public static PurchasePrice GetDynamicPrice(this Json price) => new((CurrencyType)price["Currency"].Int, price["Value"].Text);

    public static MetaDataModel GetPlayerMetaData(this Json card) => new(
        card.Find("Name")?.Text.RemoveForbiddenCharacters() ?? "",
        card.Find("PublicId")?.Text ?? "",
        card.OptionalMembers("Tags").Where(tag => tag.Kind is not (JsonValueKind.Object or JsonValueKind.Array)).ByKey(TagValue),
        card.Find("Clan") is { } clan
            ? new MetaDataClan { Id = clan["Id"].String, Name = clan["Name"].String, IconId = clan.NumberOrZero("IconId") }
            : new MetaDataClan());

    /// <summary>The level of each of a hero's five items; 0 for one that isn't named.</summary>
    public static Dictionary<string, int> PlayerItemLevels(this Json levels) =>
        ItemModel.Keys.ToDictionary(key => key, levels.NumberOrZero);

    public static Dictionary<string, PlayerHeroItem> HeroItems(this Json items) =>
        items.Members.ByKey(item => new PlayerHeroItem(item["Level"].Int, item["Cards"].Int));

    /// <summary>Of two members with one key, the later wins.</summary>
    public static Dictionary<string, T> ByKey<T>(this IEnumerable<Json> members, Func<Json, T> read)
    {
        var map = new Dictionary<string, T>();
        foreach (var member in members)
            map[member.Key] = read(member);
        return map;
    }

    /// <summary>Reads something whose failure must not cost the whole answer: it is logged, and gives the default.</summary>
    public static T? Leniently<T>(this Json json, Func<Json, T> read)
    {
        try
        {
            return read(json);
        }
        catch (Exception failure)
        {
            Logger.LogError(failure);
            return default;
        }
    }

    /// <summary>The entries that can be read; the others are logged and left out.</summary>
    public static List<T> Readable<T>(this IEnumerable<Json> entries, Func<Json, T> read)
        where T : class =>
        [.. entries.Select(entry => entry.Leniently(read)).OfType<T>()];

    private static object? TagValue(Json tag) => tag.Kind switch
    {
        JsonValueKind.Null => null,
        JsonValueKind.String => tag.String,
        JsonValueKind.Number => tag.Double,
        _ => tag.Bool,
    };
}
