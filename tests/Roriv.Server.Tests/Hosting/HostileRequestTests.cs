using System.Text.RegularExpressions;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Hosting;

/// <summary>Well-formed requests with values that no client of ours sends. The log tells which keys each needs.</summary>
public sealed partial class HostileRequestTests
{
    private static readonly object[] Numbers = [int.MinValue, -1, 0, 0, 0, 1, 1, 2, 3, 4, 100, 256, int.MaxValue];
    private static readonly object[] Flags = [true, false];

    private readonly Random random = new(1);

    /// <summary>For each key, the kind of value that was last tried.</summary>
    private readonly Dictionary<string, int> kinds = [];

    [Fact]
    public void No_value_fails_a_handler_or_overdraws_an_account()
    {
        using var server = new TestServer(startAs: StartAs.Veteran);
        server.Core.Settings.Happenings = Enum.GetValues<Happenings>().Aggregate((all, one) => all | one);
        var (cheat, friend) = (server.NewPlayer(), server.NewPlayer());
        cheat.Befriend(friend);
        object[] texts =
        [
            "", "", " ", "\0", "-1", "1", "'; --", "٣", "😀", new string('A', 1000), cheat.Id, cheat.PublicId, friend.Id,
            friend.PublicId, "AI#11", "AI#0", friend.FoundClan(), server.Core.RoundOf("gold"), "gold-0", "guest-2147483647",
            "bundle-1", "BundlePacks", "DailyOfferPacks", "old-ruins", "Emoji", "Small", "Price1", "MainWeapon", "Win",
        ];

        foreach (string name in Enumerable.Repeat(server.Core.Requests, 30).SelectMany(names => names))
        {
            Send(server, cheat, name, [Numbers, texts, Flags]);
            Assert.True(cheat.Connection.IsOpen, server.Log.LastOrDefault());
        }

        Assert.True(cheat.Stored is { Gold: >= 0, Gems: >= 0, RewardTokens: >= 0, Cash: >= 0 });
    }

    [GeneratedRegex("\"(\\w+)\" is missing or malformed")]
    private static partial Regex Complaint();

    private void Send(TestServer server, TestClient client, string name, object[][] values)
    {
        Dictionary<string, object> payload = [];
        for (int attempt = 0; attempt < 12; attempt++)
        {
            server.Log.Clear();
            client.Send(name, payload);
            if (Complaint().Match(string.Concat(server.Log)) is not { Success: true } complaint)
                return;
            string key = complaint.Groups[1].Value;
            kinds[key] = (kinds.GetValueOrDefault(key) + (payload.ContainsKey(key) ? 1 : 0)) % values.Length;
            payload[key] = random.GetItems(values[kinds[key]], 1)[0];
        }
    }
}
