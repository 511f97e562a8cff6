/*
 * Checks the search for a match from the first request to the seats in battle. A search starts
 * with a FindMatch that has FirstRequest set, the simulated clock moves on, and a repeat without
 * that flag fetches the result, normally after three seconds. Found runs these steps in one go,
 * while tests that look at the time in between call Find themselves. Other tests cover trial
 * battles, viewers and the looks a player may take along.
 */
using System.Text.Json.Nodes;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Matches;

public sealed class MatchMakingTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Two_searchers_meet_and_bots_fill_the_rest()
    {
        // With one mode in the rotation, both players are sure to search for the same one.
        server.Core.Settings.RotatingModes = [GameMode.KillPoint];
        var first = server.NewPlayer(player => player.UnlockEverything());
        var second = server.NewPlayer(player => player.UnlockEverything());
        Find(first, isFirst: true, stable: false);
        // The second player joins two seconds into the search. One more second completes the three
        // of the first, and both are seated together.
        server.Pass(2);
        var waiting = Find(second, isFirst: true, stable: false);
        Assert.Equal(("finding", 2, 6), (Status(waiting), (int)waiting["PlayersCount"]!, (int)waiting["PlayerRequired"]!));
        Assert.Null(first.Ask("Login")["MatchData"]);

        server.Pass(1);
        var (found, other) = (Find(first), Find(second));

        // The last item is a fresh request, made after the match was handed out, and is therefore
        // answered with already.
        Assert.Equal(["ok", "ok", "already"], [Status(found), Status(other), Status(Find(first))]);
        Assert.Equal((int)GameMode.KillPoint, (int)found["Game"]!["Mode"]!);
        var teams = found["Teams"]!.AsObject();
        Assert.Equal(["0", "1"], teams.Select(team => team.Key));
        Assert.Equal([1, 2, 3, 4, 5, 6], teams.SelectMany(team => team.Value!.AsArray()).Select(seat => (int)seat!["Pid"]!));
        // The two people are put on opposite sides, and bots take the other four seats.
        Assert.All(teams, team => Assert.Single(team.Value!.AsArray(), seat => !(bool)seat!["IsAI"]!));
        // Each player gets a game id of his own, and the answer to one must not give away that of
        // the other.
        Assert.DoesNotContain(GameId(other), found.ToJsonString());
        // A player who signs in again during the battle gets the same id and can return to his
        // seat.
        Assert.Equal(GameId(found), GameId(first.Ask("Login")["MatchData"]!));
        Assert.NotEqual("ok", first.Status("CancelFindMatch"));
    }

    [Fact]
    public void A_search_ends_in_time_though_the_computers_clock_is_set_back()
    {
        var client = server.NewPlayer();
        Find(client, isFirst: true);
        // The search must be timed by something other than the time of day, or it would last an
        // hour longer.
        server.SetClockBack(TimeSpan.FromHours(1));
        server.Pass(3);

        Assert.Equal("ok", Status(Find(client)));
    }

    [Fact]
    public void Cancel_holds_against_a_repeat_that_crossed_it()
    {
        var client = server.NewPlayer();
        Find(client, isFirst: true);
        // The cancel comes just before the third second and the repeat just after it, when a
        // search still alive would have found its match.
        server.Pass(2.9);

        Assert.Equal("ok", client.Status("CancelFindMatch"));
        server.Pass(0.2);

        Assert.Equal("canceled", Status(Find(client)));
        Assert.Empty(server.Core.Battles.Running);
        // A first request starts a new search, so the cancellation holds for repeats alone.
        Assert.Equal("finding", Status(Find(client, isFirst: true)));
    }

    [Fact]
    public void Player_who_left_is_not_seated()
    {
        var (gone, staying) = (server.NewPlayer(), server.NewPlayer());
        Find(gone, isFirst: true);
        gone.Connection.End();

        Assert.DoesNotContain(gone.Stored.Id, Found(staying).ToJsonString());
    }

    [Fact]
    public void Rotation_offers_every_mode_in_turn_and_a_search_keeps_its_own()
    {
        var client = server.NewPlayer(player => player.UnlockEverything());
        HashSet<GameMode> offered = [server.Core.Settings.StableMode];

        for (int turn = 0; turn < 5; turn++)
        {
            var modes = client.Ask("GetPlayerData")["Modes"]!;
            int mode = (int)modes["AvailableModes"]![1]!;
            offered.Add((GameMode)mode);
            // The text is days, a dash and the time, so cutting two characters turns 0-01:00:00
            // into 01:00:00. That works while less than a day is left. The search starts one
            // second before the mode changes.
            server.Pass(TimeSpan.Parse(((string)modes["ExpireTimeSpan"]!)[2..]).TotalSeconds - 1);
            Find(client, isFirst: true, stable: false);
            server.Pass(1);
            // The rotation has moved on by now, but the running search still names the mode it
            // began with.
            Assert.Equal(mode, (int)Find(client, stable: false)["Mode"]!);
        }

        // The stable mode and five turns must together give the competitive modes, none missing
        // and none besides.
        Assert.Equal(ModeRules.Competitive.Order(), offered.Order());
    }

    [Fact]
    public void Try_starts_at_once_with_any_hero_and_does_not_hold_the_player()
    {
        var client = server.NewPlayer();
        var trial = new { HeroId = 16, SkinId = 2 };

        var found = client.Ask("FindTryMatch", trial);

        Assert.Equal(("ok", 16), (Status(found), (int)found["Teams"]!["0"]![0]!["HeroId"]!));
        Assert.Equal(GameId(found), GameId(client.Ask("FindTryMatch", trial)));
        Assert.Null(client.Ask("Login")["MatchData"]);
        // Running does list trial battles, as the next test shows, so it was the login that ended
        // this one.
        Assert.Empty(server.Core.Battles.Running);
        Assert.Equal((int)GameMode.Hunt, (int)Found(client)["Game"]!["Mode"]!);
    }

    [Fact]
    public void Each_try_ends_the_one_before()
    {
        var client = server.NewPlayer();
        // The same hero twice in a row would give the running trial back. With another in between,
        // each request starts a new one.
        foreach (int heroId in new[] { 1, 2, 1 })
            client.Ask("FindTryMatch", new { HeroId = heroId, SkinId = 0 });

        Assert.Single(server.Core.Battles.Running);
    }

    [Fact]
    public void Only_an_allowed_viewer_gets_a_key_of_his_own()
    {
        var (fighter, viewer) = (server.NewPlayer(), server.NewPlayer());
        var found = Found(fighter);
        var watch = new { PlayerPublicId = fighter.Stored.PublicId };
        // Without permission the answer comes without a game. The viewer's public id in the
        // settings is what changes that.
        Assert.Null(viewer.Ask("GetPlayerMatchData", watch)["Game"]);

        server.Core.Settings.Viewers.Add(viewer.Stored.PublicId);

        var invitation = viewer.Ask("GetPlayerMatchData", watch);
        Assert.Equal((int)found["MyPid"]!, (int)invitation["MyPid"]!);
        // The viewer watches the fighter's seat under an id of his own, which stays the same when
        // he asks again.
        Assert.NotEqual(GameId(found), GameId(invitation));
        Assert.Equal(GameId(invitation), GameId(viewer.Ask("GetPlayerMatchData", watch)));
    }

    [Fact]
    public void Only_an_owned_look_can_be_taken_into_battle()
    {
        var client = server.NewPlayer(player => player.AddHero(4, level: 7));
        client.Edit(player => player.AddSkin(4, 1));

        // The first choice is owned, the second has a foreign skin and the third a foreign hero.
        // The seat must still show the first.
        foreach (var (hero, skin) in new[] { (4, 1), (4, 2), (5, 0) })
            client.Ask("ChangeHero", new { HeroId = hero, SkinId = skin, IsInTeam = false });

        var seat = Found(client)["Teams"]!["0"]![0]!;
        Assert.Equal((4, 1), ((int)seat["HeroId"]!, (int)seat["SkinId"]!));
        Assert.Equal((7, 1), ((int)seat["HeroLevel"]!, (int)seat["ItemLevels"]!["7"]!));
    }

    private JsonNode Found(TestClient client)
    {
        Find(client, isFirst: true);
        server.Pass(3);
        return Find(client);
    }

    /// <summary>
    /// Stable chooses between the stable mode and the rotating one, and isFirst between starting a
    /// search and asking after it.
    /// </summary>
    private static JsonNode Find(TestClient client, bool isFirst = false, bool stable = true) => client.Ask("FindMatch",
        new { Default = stable, FirstRequest = isFirst, TournamentId = "", TournamentMode = 0, IsCalendarEventMatch = false });

    private static string Status(JsonNode answer) => (string)answer["Status"]!;

    private static string GameId(JsonNode answer) => (string)answer["Game"]!["GameId"]!;
}
