using System.Text.Json.Nodes;
using Roriv.Server.Catalogues;
using Roriv.Server.Clans;
using Roriv.Server.Community;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Clans;

public sealed class ClanTests : IDisposable
{
    private const string Kick = "KickClanMember", Move = "ChangeClanMemberRole";
    private const string Accept = "AcceptClanJoinRequest", Reject = "RejectClanJoinRequest";

    private readonly TestServer server = new();
    private readonly TestClient arash, sara, deniz;

    public ClanTests() => (arash, sara, deniz) = (NewPlayer(), NewPlayer(), NewPlayer());

    private ClanSummary Own => server.Core.ReadClanOf(arash.Id)!;

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("Name", "\" ab \"")]
    [InlineData("Name", "\"a:bcd\"")]
    [InlineData("Description", "\"not base64\"")]
    [InlineData("MembershipType", "\"Open\"")]
    [InlineData("MinimumTrophyRequired", "150")]
    [InlineData("MinimumTrophyRequired", "2100")]
    [InlineData("IconId", "8")]
    [InlineData("BannerId", "-1")]
    [InlineData("LocationId", "0")]
    public void A_bad_form_founds_nothing_and_costs_nothing(string key, string value)
    {
        var form = TestClient.ClanForm();
        form[key] = JsonNode.Parse(value);
        var answer = arash.Ask("CreateClan", form);
        Assert.Equal(("invalid", "", 1000), ((string)answer["Status"]!, (string)answer["Clan"]!["Id"]!, (int)answer["Gold"]!));
    }

    [Fact]
    public void A_clan_keeps_a_name_that_no_new_one_could_have()
    {
        arash.FoundClan();
        server.Core.Features.Transact(store =>
        {
            var clan = store.ClanOf(arash.Id)!;
            clan.Settings = clan.Settings with { Name = "Львы" };
            store.Save(clan);
            return true;
        });

        var form = TestClient.ClanForm();
        (form["Name"], form["IconId"]) = ("Львы", 3);
        Assert.Equal("ok", arash.Status("EditClan", form));
        form["Name"] = "Тигры";
        Assert.Equal("invalid", arash.Status("EditClan", form));
    }

    [Fact]
    public void Founding_and_joining_need_the_feature_and_no_clan_and_founding_the_gold()
    {
        arash.Edit(player => player.Gold = 999);
        Assert.Equal("not enough", arash.Status("CreateClan", TestClient.ClanForm()));
        sara.Edit(player => player.Unlocked.Clear());
        Assert.Equal(("", "invalid"), (sara.FoundClan(), sara.JoinClan("SIMORGHS")));

        Assert.Equal(("ok", "already"), (deniz.JoinClan("simorghs"), deniz.JoinClan("SIMORGHS")));
        Assert.Equal(("already", "invalid"), (deniz.Status("CreateClan", TestClient.ClanForm()), deniz.JoinClan("LALELERS")));
    }

    [Theory]
    [InlineData("YALDAHOM", "clan is closed")]
    [InlineData("ALBORZIS", "clan is full")]
    [InlineData("LEGENDRY", "more scores required")]
    [InlineData("NOBODYSS", "clan not found")]
    public void A_clan_that_cannot_be_joined_says_why(string id, string status) => Assert.Equal(status, arash.JoinClan(id));

    [Fact]
    public void Every_repeat_is_answered_ok_without_a_second_charge_or_event()
    {
        arash.Edit(player => player.Gold = 2500);
        string id = arash.FoundClan("request");
        Assert.Equal((id, 1500), (arash.FoundClan("request"), arash.Stored.Gold));
        sara.JoinClan(id);
        deniz.JoinClan(id);

        (string, TestClient, int)[] steps =
            [(Accept, sara, 0), (Reject, deniz, 0), (Move, sara, 2), (Move, sara, 1), (Kick, sara, 0)];
        foreach (var (request, target, role) in steps.SelectMany(step => new[] { step, step }))
            Assert.Equal("ok", arash.ActInClan(request, target.Id, role));
        Assert.Equal(["join", "accept", "reject", "promote", "demote", "kick"], Own.Lines);
        Assert.Contains(sara.TakeSignals(), signal => signal.Type == SignalType.ClanChanged);
        Assert.Equal(("ok", "ok"), (arash.Status("LeaveClan"), arash.Status("LeaveClan")));
    }

    [Theory]
    [InlineData(1, Kick, 1, 0, false)]
    [InlineData(1, Accept, 1, 0, false)]
    [InlineData(1, Reject, 1, 0, false)]
    [InlineData(2, Kick, 1, 0, true)]
    [InlineData(2, Kick, 2, 0, false)]
    [InlineData(2, Move, 1, 2, false)]
    [InlineData(3, Move, 1, 2, true)]
    [InlineData(3, Move, 2, 3, false)]
    [InlineData(3, Kick, 2, 0, true)]
    [InlineData(3, Kick, 3, 0, false)]
    public void A_role_may_do_only_what_the_table_says(int own, string request, int target, int role, bool isAllowed)
    {
        string id = arash.FoundClan();
        Enlist(sara, id, own);
        Enlist(deniz, id, target);
        Assert.Equal(isAllowed ? "ok" : "has no permission", sara.ActInClan(request, deniz.Id, role));
        Assert.Equal(own == 3 ? "ok" : "has no permission", sara.Status("EditClan", TestClient.ClanForm("Renamed")));
    }

    [Fact]
    public void The_lead_goes_by_role_and_then_by_age_but_never_to_a_bot_and_the_last_person_ends_the_clan()
    {
        var (id, roya) = (arash.FoundClan(), NewPlayer());
        server.Wait(60);
        Assert.Equal(4, Own.Roles.Count);
        arash.ActInClan(Move, Own.Roles.Keys.Last(), 2);
        Enlist(sara, id, 1);
        Enlist(roya, id, 1);
        Enlist(deniz, id, 2);

        foreach (var (leaver, heir) in new[] { (arash, deniz), (deniz, sara), (sara, roya) })
        {
            leaver.Ask("LeaveClan");
            Assert.Equal(heir.Id, (string?)heir.Ask("GetClan")["Clan"]!["Owner"]);
        }

        roya.Ask("LeaveClan");
        Assert.Equal("clan not found", arash.JoinClan(id));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2000)]
    public void Three_bots_join_every_new_clan_and_the_residents_clans_lose_none(int trophies)
    {
        for (int i = 0; i < 12; i++)
        {
            var founder = NewPlayer();
            founder.FoundClan(trophies: trophies);
            server.Wait(60);
            Assert.Equal(4, server.Core.ReadClanOf(founder.Id)!.Roles.Count);
        }

        Assert.Equal(90, server.Core.Features.Transact(store =>
            store.AllClans().Where(clan => Resident.IsId(clan.LeaderId)).Sum(clan => clan.Members.Count)));
    }

    [Fact]
    public void A_clan_keeps_the_latest_thirty_requests()
    {
        string id = arash.FoundClan("request");
        TestClient[] strangers = [sara, deniz, .. Enumerable.Range(0, 29).Select(_ => NewPlayer())];
        foreach (var stranger in strangers.Append(deniz))
        {
            stranger.JoinClan(id);
            server.Pass(1);
        }

        var kept = arash.Ask("GetClan")["Clan"]!["JoinRequests"]!.AsObject().Select(entry => entry.Key);
        Assert.Equal(strangers[1..].Select(stranger => stranger.Id).Order(), kept.Order());
    }

    [Fact]
    public void An_outsider_neither_reads_nor_writes_the_chat_and_sees_only_his_own_request()
    {
        string id = arash.FoundClan("request");
        sara.JoinClan(id);
        deniz.JoinClan(id);
        Assert.Equal(("ok", "invalid"), (arash.SayInClan("secret"), arash.SayInClan(new string('x', 201))));
        Assert.Equal("clan not found", sara.SayInClan("hello"));

        var seen = sara.Ask("GetClanById", new { ClanId = id })["Clan"]!;
        Assert.Empty(seen["Messages"]!.AsObject());
        Assert.Equal([sara.Id], seen["JoinRequests"]!.AsObject().Select(entry => entry.Key));
    }

    [Fact]
    public void A_suggested_clan_has_its_score_although_none_of_its_members_is_loaded()
    {
        sara.Edit(player => player.Trophies = 777);
        string id = sara.FoundClan();
        List<string> loaded = [];
        server.Core.Features.StartingGoods.Add("probe", (_, player, _) => loaded.Add(player.Id));

        var suggested = arash.Ask("GetSuggestedClans")["Clans"]!.AsArray();

        Assert.Equal(777, (int)suggested.Single(clan => (string?)clan!["Id"] == id)!["Score"]!);
        Assert.Equal([arash.Id], loaded);
    }

    [Fact]
    public void The_residents_clans_are_suggested_joinable_first_and_the_best_pays_its_members_after_the_season()
    {
        var suggested = arash.Ask("GetSuggestedClans")["Clans"]!.AsArray();
        Assert.Equal(90, suggested.Sum(clan => (int)clan!["MembersCount"]!));
        Assert.Equal(["ANADOLUM", "LALELERS", "SIMORGHS"], suggested.Take(3).Select(clan => (string)clan!["Id"]!).Order());

        arash.Edit(player => player.Trophies = 2000);
        arash.JoinClan("LEGENDRY");
        Assert.InRange((int)arash.Ask("GetClanLeaderboard")["ClanRank"]!, 1, 3);
        Assert.NotEmpty(arash.Ask("GetClanLeaderboard")["PrevWinners"]!.AsArray());

        server.Pass(Cycle.Season(server.GetUtcNow()).EndsAt - server.GetUtcNow() + TimeSpan.FromMinutes(1));
        arash.Reconnect();
        Assert.NotEmpty(arash.Ask("GetClanLeaderboard")["PrevWinners"]!.AsArray());
        Assert.Contains("Your clan finished the season", arash.Snapshot());
    }

    private TestClient NewPlayer() => server.NewPlayer(player =>
    {
        player.UnlockEverything();
        player.Gold = 1000;
    });

    private void Enlist(TestClient client, string clanId, int role)
    {
        client.JoinClan(clanId);
        for (int step = 2; step <= role; step++)
            arash.ActInClan(Move, client.Id, step);
    }
}
