/*
 * Checks the inbox as a client meets it: the badge number, claims of rewards, and the logs of
 * rewards and battles. Requests go through one new player, and their effect is compared with the
 * stored player. The tests rely on the two bundles and two messages that a new player starts with.
 */
using System.Text.Json.Nodes;
using Roriv.Server.Rewards;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Inboxes;

public sealed class InboxRequestTests : IDisposable
{
    /// <summary>
    /// These are the ids of the two bundles a new player has, so the next one posted to him is
    /// bundle-3.
    /// </summary>
    private const string Gift = "bundle-1", Starter = "bundle-2";

    private readonly TestServer server = new();
    private readonly TestClient client;

    public InboxRequestTests() => client = server.NewPlayer();

    public void Dispose() => server.Dispose();

    [Fact]
    public void The_badge_counts_unseen_messages_and_waiting_bundles_and_each_season_is_announced_once()
    {
        Assert.Equal(4, Badge());
        client.Ask("SeeMessages");
        // Seeing the messages takes two off the badge. The two bundles still count, because they
        // wait for a claim and not for a look.
        Assert.Equal(2, Badge());

        server.Pass(TimeSpan.FromDays(28).TotalSeconds);
        client.Reconnect();
        // Two bundles and one new announcement make 3. Asking twice shows that the second request
        // does not announce the season again.
        Assert.Equal((3, 3), (Badge(), Badge()));
        Assert.Equal(Place.BroadcastMessage, client.Stored.Inbox.Messages[^1].Type);
    }

    [Fact]
    public void A_claim_pays_and_is_logged_once_and_its_repeat_is_answered_after_the_gift_has_gone()
    {
        int gems = client.Stored.Gems;

        var (first, repeat) = (Claim(Gift, 0), Claim(Gift, 0));

        Assert.Equal(("ok", "already"), ($"{first["Status"]}", $"{repeat["Status"]}"));
        // The first claim emptied the bundle, yet the repeat must still name the same rewards, so
        // that a client that lost the first answer can show them.
        Assert.Equal(first["Rewards"]!.ToJsonString(), repeat["Rewards"]!.ToJsonString());
        Assert.Equal(gems + 20, client.Stored.Gems);
        Assert.Equal((int)Place.Gift, (int)Assert.Single(Logged("GetRewardLogs", "Result"))!["Place"]!);
    }

    [Theory]
    [InlineData("bundle-9", 0, -1)]
    [InlineData(Starter, -1, -1)]
    [InlineData(Starter, 5, -1)]
    [InlineData(Starter, 4, -1)]
    [InlineData(Starter, 4, 6)]
    public void What_was_never_posted_and_a_choice_of_a_hero_not_owned_are_refused(string bundle, int index, int hero)
    {
        // The whole player is compared, so a refused claim may not leave even a partial change
        // behind.
        string before = client.Snapshot();
        Assert.Equal("invalid", $"{Claim(bundle, index, hero)["Status"]}");
        Assert.Equal(before, client.Snapshot());
        Assert.Empty(Logged("GetRewardLogs", "Result"));
    }

    [Fact]
    public void The_logs_keep_only_a_player_s_own_latest_entries()
    {
        var other = server.NewPlayer();
        server.Fight(other, GameMode.Fuse, place: 1);
        client.Edit(player => player.Inbox.PostBundle(
            Place.GiftCode, new("", "", ""), player.JoinedAt, Enumerable.Range(1, 52).Select(Reward.Gold)));
        // Item i holds i + 1 gold, so the counts in the log tell which claims were kept: of 1 to
        // 52 the last fifty, 3 to 52.
        for (int i = 0; i < 52; i++)
            Claim("bundle-3", i);
        for (int i = 0; i < 20; i++)
            server.Fight(client, GameMode.Football, place: 1);
        // This is the 21st battle, one more than the log keeps. It is logged as Hunt, and
        // desertion puts the player at place 6 although 1 is passed in.
        server.Fight(client, GameMode.Tutorial3, place: 1, deserted: true);

        var battles = Logged("GetBattleLogs", "Battles");
        var deserter = battles[^1]!["Teams"]!["0"]![0]!;
        Assert.Equal(
            Enumerable.Range(3, 50),
            Logged("GetRewardLogs", "Result").Select(entry => (int)entry!["Reward"]!["Value"]!["Count"]!));
        Assert.Equal((20, (int)GameMode.Hunt), (battles.Count, (int)battles[^1]!["Mode"]!));
        Assert.Equal((true, 6), ((bool)deserter["Disconnected"]!, (int)deserter["Place"]!));
        // The other player's battle came first and must show up in his own log alone.
        Assert.Single(other.Ask("GetBattleLogs")["Battles"]!.AsArray());
    }

    private int Badge() => (int)client.Ask("GetInboxNotifications")["Notifications"]!;

    private JsonArray Logged(string request, string key) => client.Ask(request)[key]!.AsArray();

    /// <summary>
    /// A hero of -1 stands for no choice, which is enough for rewards that do not ask for one.
    /// </summary>
    private JsonNode Claim(string bundle, int index, int hero = -1) =>
        client.Ask("ClaimInboxReward", new { BundleId = bundle, ItemIndex = index, SelectedHeroId = hero, SelectedItemId = "" });
}
