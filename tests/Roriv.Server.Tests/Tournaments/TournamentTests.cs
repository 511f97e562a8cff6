using System.Net;
using System.Text.Json.Nodes;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Tournaments;

public sealed class TournamentTests : IDisposable
{
    private readonly TestServer server = new(startAs: StartAs.Veteran);

    public TournamentTests() => server.Core.Settings.Happenings = Happenings.Tournaments;

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("gold", 500, 0, false, "ok", 0, 0)]
    [InlineData("gold", 600, 50, true, "ok", 100, 50)]
    [InlineData("gold", 200, 50, true, "ok", 0, 35)]
    [InlineData("gold", 200, 50, false, "not enough", 200, 50)]
    [InlineData("gold", 200, 14, true, "not enough", 200, 14)]
    [InlineData("prize", 900, 900, false, "invalidtoken", 900, 900)]
    [InlineData("guest", 900, 900, false, "locked", 900, 900)]
    public void Joining_takes_its_fee_once(
        string series, int gold, int gems, bool useGem, string status, int goldLeft, int gemsLeft)
    {
        var client = server.NewPlayer(player => (player.Gold, player.Gems) = (gold, gems));
        var fee = Fee(Round(series), useGem);

        Assert.Equal(status, client.Status("JoinTournament", fee));
        Assert.Equal(status == "ok" ? "already" : status, client.Status("JoinTournament", fee));
        Assert.Equal((goldLeft, gemsLeft), (client.Stored.Gold, client.Stored.Gems));
    }

    [Fact]
    public void Only_a_running_round_lets_anybody_in()
    {
        var (client, locked) = (server.NewPlayer(), server.NewPlayer(player => player.Unlocked.Clear()));
        var quick = List(client, "Tournaments").Select(round => round.Key).Where(id => id.StartsWith("quick")).ToList();
        string[] closed = [quick[0], quick[2], "quick-0" + quick[1][6..], "guest-2147483647", "quick--1", ""];

        Assert.All(closed, id => Assert.Equal("invalid", client.Status("JoinTournament", Fee(id))));
        Assert.Equal("locked", locked.Status("JoinTournament", Fee(quick[1])));
        Assert.Equal("invalid", client.Status("GetTournamentDetail", Fee(quick[1])));
        client.Search(tournamentId: quick[1]);
        Assert.NotNull(client.SearchResult!["Error"]);
    }

    [Fact]
    public void Every_place_but_the_first_costs_a_heart_which_time_or_gold_brings_back()
    {
        var (client, gold) = (server.NewPlayer(player => player.Gold = 1000), Round("gold"));
        var before = client.Stored;
        server.Core.PlayRound(gold, client.Id, 1, 0);
        Assert.Equal("already", client.Status("RechargeTournamentAttempts", Fee(gold)));
        server.Pass(120);
        server.Core.DesertRound(gold, client.Id, battles: 3);

        Assert.Equal(new(0, 10), server.Core.ReadRound(gold, client.Id));
        Assert.Equal("0-00:03:00", (string?)client.Ask("GetTournamentDetail", Fee(gold))["NextRechargeTime"]);
        Assert.Equal(before.Trophies, client.Stored.Trophies);
        Assert.Equal(before.Chests.Waiting.Count, client.Stored.Chests.Waiting.Count);
        client.Search(tournamentId: gold);
        Assert.NotNull(client.SearchResult!["Error"]);

        server.Pass(180);
        Assert.Equal(1, server.Core.ReadRound(gold, client.Id)!.Hearts);
        server.Core.PlayRound(gold, client.Id, 2);
        Assert.Equal("ok", client.Status("RechargeTournamentAttempts", Fee(gold)));
        Assert.Equal("already", client.Status("RechargeTournamentAttempts", Fee(gold)));
        Assert.Equal((3, 700), (server.Core.ReadRound(gold, client.Id)!.Hearts, client.Stored.Gold));
    }

    [Fact]
    public void An_idler_loses_his_heart_when_he_is_sent_off_and_no_second_when_the_battle_ends()
    {
        var (client, gold) = (server.NewPlayer(), Round("gold"));
        server.Core.DesertRound(gold, client.Id, battles: 2);
        client.Search(tournamentId: gold);
        server.Wait(10);
        var battle = server.Core.Battles.Running.Single();
        var (key, address, wire) = (battle.HeroOf(client.Id).Seat.Key!, new IPEndPoint(IPAddress.Loopback, 5000), new Wire());
        battle.BotsPlay = false;
        server.Core.Battles.Receive(address, ClientDatagrams.Join(wire, new JoinRequest(key.PlayerId, key.GameId, 0, null)));
        for (int second = 0; second < 60; second++)
        {
            server.Core.Battles.Receive(address, ClientDatagrams.Input(wire, new InputDatagram()));
            server.Wait(1);
        }

        Assert.Equal((false, null), (battle.IsOver, server.Core.Battles.RunningBattleOf(client.Id)));
        client.Search(tournamentId: gold);
        Assert.NotNull(client.SearchResult?["Error"]);

        Assert.Equal("ok", client.Status("RechargeTournamentAttempts", Fee(gold)));
        battle.World.Referee.End(winner: 0);
        server.Wait(1);
        Assert.NotNull(battle.Outcome);
        Assert.Equal(new(3, 0), server.Core.ReadRound(gold, client.Id));
    }

    [Fact]
    public void Those_of_one_round_meet_in_its_battle_and_its_ranking_and_nobody_else_does()
    {
        var (first, second, outsider, quick) = (server.NewPlayer(), server.NewPlayer(), server.NewPlayer(), Round("quick"));
        outsider.Search();
        foreach (var client in new[] { first, second })
        {
            client.Ask("JoinTournament", Fee(quick));
            client.Search(rotatingMode: true, quick);
        }

        server.Wait(10);
        var seats = first.SearchResult!["Teams"]!.ToJsonString();
        Assert.Equal((true, false), (seats.Contains(second.Id), seats.Contains(outsider.Id)));
        Assert.All([first, outsider], client => Assert.Equal((int)GameMode.Hunt, (int)client.SearchResult!["Mode"]!));
        Assert.Equal(0, (int)first.Ask("GetTournamentDetail", Fee(quick))["Rank"]!);

        server.Core.PlayRound(quick, second.Id, 1);
        server.Pass(1);
        server.Core.PlayRound(quick, first.Id, 2, 4);
        var leaders = first.Ask("GetTournamentDetail", Fee(quick))["Top100"]!.AsArray();
        Assert.Equal([second.Id, first.Id], leaders.Take(2).Select(leader => (string?)leader!["PlayerId"]));
    }

    [Fact]
    public void A_late_battle_counts_and_the_round_goes_through_the_history_to_one_bundle()
    {
        var (client, idler, quick) = (server.NewPlayer(), server.NewPlayer(), Round("quick"));
        server.Core.PlayRound(quick, idler.Id);
        server.Core.PlayRound(quick, client.Id, 1, 1, 1);
        server.Pass(TimeSpan.FromMinutes(22.01));
        server.Core.PlayRound(quick, client.Id, 1);

        // His 40 points tie with the best rival's.
        var ended = List(client, "Tournaments")[quick]!;
        Assert.Equal(("-0-00:02:00", 1, 40), ((string?)ended["EndDate"], (int)ended["Rank"]!, (int)ended["Top3"]![1]!["Score"]!));
        Assert.Null(client.Ask("GetAllTournamentsSummary")[quick]);
        server.Pass(120);
        Assert.False((bool)List(client, "History")[quick]!["Published"]!);
        Assert.Equal("invalid", client.Status("ClaimTournamentRewards", Fee(quick)));

        server.Pass(TimeSpan.FromDays(3));
        var summary = client.Ask("GetAllTournamentsSummary")[quick]!;
        Assert.Equal((true, 0), ((bool)summary["HasReward"]!, (int)summary["Attempt"]!));
        var (gold, bundles) = (client.Stored.Gold, client.Stored.Inbox.Bundles.Count);
        var claim = client.Ask("ClaimTournamentRewards", Fee(quick));
        var repeat = client.Ask("ClaimTournamentRewards", Fee(quick));

        Assert.Equal(((string?)claim["Id"], "already"), ((string?)repeat["Id"], (string?)repeat["Status"]));
        Assert.Equal(1200, (int)claim["Items"]![0]!["Reward"]!["Value"]!["Count"]!);
        Assert.Equal((gold, bundles + 1), (client.Stored.Gold, client.Stored.Inbox.Bundles.Count));
        Assert.False((bool)List(client, "History")[quick]!["HasUnclaimedRewards"]!);
        Assert.Equal("invalid", idler.Status("ClaimTournamentRewards", Fee(quick)));
    }

    [Fact]
    public void The_draw_falls_on_one_player_who_needs_a_number_that_is_kept_nowhere()
    {
        const string number = "09120000000";
        var (prize, clients) = (Round("prize"), new[] { server.NewPlayer(), server.NewPlayer() });
        Array.ForEach(clients, client => server.Core.PlayRound(prize, client.Id, 2));
        server.Pass(TimeSpan.FromMinutes(65));
        Assert.Equal("", Winner());
        server.Pass(120);

        var winner = Assert.Single(clients, client => client.Id == Winner());
        Assert.Equal("ok", clients.Single(client => client != winner).Status("ClaimTournamentRewards", Fee(prize)));
        Assert.Equal("invalid phone number", winner.Status("ClaimTournamentRewards", Fee(prize)));
        Assert.Equal(["invalid phone number", "ok"], new[] { "0912", number }
            .Select(typed => winner.Status("ClaimTournamentRewards", new { TournamentId = prize, PhoneNumber = typed })));
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(winner.Id, Winner()));
        Assert.DoesNotContain(number, winner.Snapshot() + string.Concat(server.Log));

        string? Winner() => (string?)List(clients[0], "History")[prize]!["Lottery"]![3]!["PlayerId"];
    }

    [Fact]
    public void A_round_is_deleted_once_nobody_is_shown_it_and_until_then_keeps_its_places()
    {
        var (winner, second, prize) = (server.NewPlayer(), server.NewPlayer(), Round("prize"));
        var claim = new { TournamentId = prize, PhoneNumber = "09120000000" };
        server.Core.PlayRound(prize, winner.Id, [.. Enumerable.Repeat(1, 10)]);
        server.Core.PlayRound(prize, second.Id, [.. Enumerable.Repeat(1, 9)]);
        for (int hour = 0; hour < 12; hour++)
        {
            server.Pass(TimeSpan.FromMinutes(70));
            Array.ForEach([winner, second], client => server.Core.PlayRound(Round("quick"), client.Id));
            List(winner, "History");
        }

        Assert.Equal("ok", winner.Status("ClaimTournamentRewards", claim));
        Assert.Null(List(winner, "History")[prize]);
        var waiting = List(second, "History")[prize]!;
        Assert.Equal((2, winner.Id), ((int)waiting["Rank"]!, (string?)waiting["Lottery"]![0]!["PlayerId"]));

        Assert.Equal("ok", second.Status("ClaimTournamentRewards", claim));
        Assert.Null(List(second, "History")[prize]);
        Assert.Equal("invalid", winner.Status("ClaimTournamentRewards", claim));

        // Ten finished rounds and the running one; the draws of the Prize cup's latest.
        Assert.Equal((11, 1), (RoundsIn("tournament_entries"), RoundsIn("tournament_draws")));

        int RoundsIn(string table) =>
            server.Core.Features.Transact(store => store.Database.Query<string>($"SELECT DISTINCT round_id FROM {table}").Count);
    }

    private static object Fee(string id, bool useGem = false) => new { TournamentId = id, MarketPlace = 0, UseGem = useGem };

    private static JsonObject List(TestClient client, string key) => client.Ask("GetAllTournaments")[key]!.AsObject();

    private string Round(string series) => server.Core.RoundOf(series);
}
