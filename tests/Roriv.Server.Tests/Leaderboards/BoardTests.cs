/*
 * Checks the trophy, weekly and clan leaderboards: ranks, the change to a new week or season, and
 * the prizes that follow. The server keeps its data in a folder owned by the test, so a test can
 * dispose the server, start another on the same data and see that nothing is paid twice. Prizes
 * reads the payments back from the bundles in a player's inbox.
 */
using System.Text.Json.Nodes;
using Roriv.Server.Catalogues;
using Roriv.Server.Leaderboards;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Leaderboards;

public sealed class BoardTests : IDisposable
{
    private readonly TempFolder folder = new();
    /// <summary>
    /// Not readonly, because the restart tests put a new server in its place. Dispose then ends
    /// whichever one is current.
    /// </summary>
    private TestServer server;

    public BoardTests() => server = new(folder.Path);

    public void Dispose()
    {
        // The server goes first, since its database lies in the folder that is deleted next.
        server.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Equal_scores_get_ranks_of_their_own_and_only_a_hundred_are_listed()
    {
        TestClient[] twins =
            [server.NewPlayer(player => player.Trophies = 9000), server.NewPlayer(player => player.Trophies = 9000)];

        var boards = Array.ConvertAll(twins, twin => twin.Ask("GetLeaderBoard"));

        // Which twin comes first is left open, so the ranks are sorted before they are compared.
        Assert.Equal([1, 2], boards.Select(board => (int)board["PlayerRank"]!).Order());
        Assert.Equal((100, 3), (boards[0]["TopNodes"]!.AsArray().Count, boards[0]["PrevTopPlayers"]!.AsArray().Count));
    }

    [Fact]
    public void A_week_counts_its_battles_and_pays_once_also_across_a_restart()
    {
        var client = server.NewPlayer();
        Assert.Equal(0, (int)client.Ask("GetWeeklyLeaderBoard")["PlayerRank"]!);
        for (int win = 0; win < 70; win++)
            server.Fight(client, GameMode.Fuse, place: 1);
        server.Fight(client, GameMode.Hunt, place: 2);
        server.Fight(client, GameMode.Fuse, place: 0);
        server.Fight(client, GameMode.Fuse, place: 1, deserted: true);
        // The figures are score, wins, draws, losses and rank. Second place in Hunt counts as a
        // win, place 0 as a draw and the desertion as a loss. The score fits 71 × 3 + 1 = 214.
        Assert.Equal("214 71 1 1 1", Figures(client.Ask("GetWeeklyLeaderBoard")));

        // Taken before the restarts, so that both rounds pass the end of the same week.
        var nextWeek = Cycle.Week(server.GetUtcNow()).EndsAt;
        for (int start = 0; start < 2; start++)
        {
            server.Dispose();
            server = new(folder.Path, seed: 2 + start);
            server.Pass(nextWeek - server.GetUtcNow());
            // The old client belongs to the disposed server, so the same player signs in again
            // with his credentials.
            client = server.Connect(client.Credentials);
            var board = client.Ask("GetWeeklyLeaderBoard");

            Assert.Equal(("0 0 0 0 0", client.Id), (Figures(board), $"{board["PrevTopPlayers"]![0]!["Id"]}"));
            Assert.Equal([60], Prizes(client, "week’s"));
        }

        static string Figures(JsonNode board) =>
            $"{board["Score"]} {board["Win"]} {board["Draw"]} {board["Lose"]} {board["PlayerRank"]}";
    }

    [Fact]
    public void A_season_closes_on_the_trophies_from_before_the_reset_and_pays_the_best_clans()
    {
        var champion = server.NewPlayer(player => player.Trophies = player.Heroes[player.SelectedHero].Trophies = 9000);
        var (mate, fourth) = (server.NewPlayer(), server.NewPlayer(player => player.Trophies = 1));
        // The clans are handed over out of order, so the ranks must come from the members'
        // trophies. Clan d has a single member with 1 trophy and comes last.
        server.Core.Features.Boards.Clans = _ =>
            [Clan("d", fourth.Id), Clan("b", "AI#50"), Clan("c", "AI#60"), Clan("a", champion.Id, mate.Id)];
        Assert.Equal([1, 4], new[] { mate, fourth }.Select(member => (int)member.Ask("GetClanLeaderboard")["ClanRank"]!));

        server.Pass(Cycle.Season(server.GetUtcNow()).EndsAt - server.GetUtcNow());
        var board = mate.Ask("GetLeaderBoard");

        // The closed season shows the 9000 from before the reset, while the new list is already
        // led by someone else.
        Assert.Equal(9000, (int)board["PrevTopPlayers"]![0]!["Score"]!);
        Assert.NotEqual(champion.Id, $"{board["TopNodes"]![0]!["Id"]}");
        Assert.Equal([300], Prizes(champion, "season’s"));
        // Three clans are paid. The mate gets as much as the champion of the same clan, and the
        // member of the fourth clan gets nothing.
        Assert.Equal([[20], [20], []], new[] { champion, mate, fourth }.Select(member => Prizes(member, "clan’s")));
        Assert.Equal("A", $"{mate.Ask("GetClanLeaderboard")["PrevWinners"]![0]!["Name"]}");

        static BoardClan Clan(string id, params string[] members) => new(id, id.ToUpperInvariant(), new { }, members);
    }

    [Fact]
    public void A_season_is_not_paid_again_after_a_restart_with_the_clock_set_back()
    {
        var champion = server.NewPlayer(player => player.Trophies = 9000);
        var end = Cycle.Season(server.GetUtcNow()).EndsAt;
        // The second round goes through the end of the same season again, and the one prize of the
        // first round must stay the only one.
        for (int start = 0; start < 2; start++)
        {
            server.Dispose();
            server = new(folder.Path, seed: 2 + start);
            champion = server.Connect(champion.Credentials);
            champion.Ask("GetLeaderBoard");
            server.Pass(end - server.GetUtcNow());
            champion.Ask("GetLeaderBoard");

            Assert.Equal([300], Prizes(champion, "season’s"));
        }
    }

    /// <summary>
    /// Finds bundles by part of their English title, where the curly apostrophe has to match, and
    /// takes the first reward of each. The taking is not saved, or the second round of the restart
    /// tests would find no bundle.
    /// </summary>
    private static int[] Prizes(TestClient client, string title) =>
    [
        .. client.Stored.Inbox.Bundles.Where(bundle => bundle.Title.EN.Contains(title))
            .Select(bundle => client.Stored.Inbox.Take(bundle.Id, 0)!.Count!.Value),
    ];
}
