using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Server.Accounts;

namespace Roriv.Server.Requests;

/// <summary>The forms that many answers share.</summary>
internal static class Answer
{
    public const string Ok = "ok";
    public const string Already = "already";

    public static readonly object Empty = new { };
    public static readonly object[] None = [];

    public static string Status(bool already) => already ? Already : Ok;

    /// <summary>A copy of a body, to which more keys can be added.</summary>
    public static JsonObject Keys(object body) => JsonSerializer.SerializeToNode(body, Json.Wire)!.AsObject();

    /// <summary>One body with the keys of both.</summary>
    public static JsonObject Joined(object first, object second) =>
        new(Keys(first).Concat(Keys(second)).Select(key => KeyValuePair.Create(key.Key, key.Value?.DeepClone())));

    /// <summary>A body with all of the player's balances beside it: the client stores a total that is left out as 0.</summary>
    public static JsonObject WithTotals(Player player, object body)
    {
        var answer = Keys(body);
        answer["Gold"] = player.Gold;
        answer["Gem"] = player.Gems;
        answer["RewardToken"] = player.RewardTokens;
        answer["Cash"] = player.Cash;
        return answer;
    }

    /// <summary>Rounded up, so that the client's countdown never ends before ours.</summary>
    public static int Seconds(TimeSpan left) => (int)Math.Clamp(Math.Ceiling(left.TotalSeconds), 0, int.MaxValue);

    /// <summary>A time to wait as "days-hh:mm:ss". Never zero, or the client would ask again at once.</summary>
    public static string Duration(TimeSpan left) => AtLeastASecond(left).ToString(@"d\-hh\:mm\:ss");

    /// <summary>A time to wait of less than a day as "hh:mm:ss".</summary>
    public static string Clock(TimeSpan left) => AtLeastASecond(left).ToString(@"hh\:mm\:ss");

    private static TimeSpan AtLeastASecond(TimeSpan left) => TimeSpan.FromSeconds(Math.Max(1, Seconds(left)));
}
