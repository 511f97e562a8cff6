using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Server.Catalogues;
using Roriv.Server.Community;
using Roriv.Server.Tests.Support;
using Roriv.Server.Wiring;

namespace Roriv.Server.Tests.Community;

public sealed class ResidentTests : IDisposable
{
    private static readonly Content Content = Content.In(new ServerOptions().ContentFolder);

    private readonly TestServer server = new();

    private Features Features => server.Core.Features;

    public void Dispose() => server.Dispose();

    [Fact]
    public void They_are_the_same_on_every_server_and_are_never_stored()
    {
        using var other = new TestServer(seed: 2);
        var accounts = Features.Residents.All.Select(resident => resident.Account).ToList();

        Assert.Equal(120, accounts.DistinctBy(account => account.Name).Count());
        Assert.Equal((20, 6000), (accounts.Min(account => account.Trophies), accounts.Max(account => account.Trophies)));
        Assert.Equal(
            JsonSerializer.Serialize(accounts),
            JsonSerializer.Serialize(other.Core.Features.Residents.All.Select(resident => resident.Account)));
        Assert.Equal("AI#120", Features.Transact(store => Features.People.FindByPublicId(store, "bot0120")?.Id));
        Assert.Null(Features.Transact(store => Features.People.Find(store, "AI#121")));
        Assert.Empty(server.Core.PlayerIds);
    }

    [Theory]
    [InlineData(0, 0, 0, 80, 1, 1)]
    [InlineData(1325, 1325, 0, 600, 3, 2.25)]
    [InlineData(1325, 1325, 1325, 600, 9, 6)]
    [InlineData(300, 300, 2500, 300, 8.5, 5.9)]
    [InlineData(300, 2500, 2500, 300, 12, 9)]
    [InlineData(9000, 9000, 9000, 5100, 12, 12)]
    public void A_match_seats_near_residents_with_their_cards_and_levels_between_his_standing_and_his_hero(
        int trophies, int mostTrophies, int heroTrainedAt, int reach, double heroLevel, double weaponLevel)
    {
        Features.People.Tagging += (person, tags) => tags["Clan"] = $"clan of {person.Id}";
        Features.Presences.Hold(id => id.EndsWith('1') ? Whereabouts.Menu : null);
        var client = server.NewPlayer(player => (player.Trophies, player.Road.Highest, player.Heroes[1]) =
            (trophies, mostTrophies, Content.TrainedHero(1, heroTrainedAt)));

        client.Search();
        server.Wait(5);

        var seats = client.SearchResult!["Teams"]!.AsObject().SelectMany(team => team.Value!.AsArray()).ToList();
        Assert.Equal(seats.Count, seats.DistinctBy(IdOf).Count());
        Assert.All(seats, seat => Assert.Equal($"clan of {IdOf(seat)}", (string?)seat!["MetaData"]!["Tags"]!["Clan"]));
        Assert.All(seats.Where(seat => IdOf(seat) != client.Id), seat =>
        {
            var account = Features.Residents.Find(IdOf(seat))!.Account;
            Assert.False(account.Id.EndsWith('1'));
            Assert.Equal(account.Name, (string?)seat!["MetaData"]!["Name"]);
            Assert.InRange(account.Trophies, trophies - reach, trophies + reach);
            Assert.InRange((int)seat["Trophy"]!, trophies - 25, trophies + 25);
            Assert.InRange((int)seat["HeroLevel"]!, Math.Floor(heroLevel), Math.Ceiling(heroLevel));
            Assert.InRange((int)seat["ItemLevels"]!["MainWeapon"]!, Math.Floor(weaponLevel), Math.Ceiling(weaponLevel));
            Assert.Equal(Whereabouts.Battle, PresenceOf(account.Id).Where);
        });
    }

    [Fact]
    public void A_players_presence_follows_his_connection_and_his_battle()
    {
        var changes = Watch();
        var client = server.NewPlayer();
        server.Wait(2);
        var battle = server.Core.StartBattle(client.Id, GameMode.Try);
        string bot = Features.Residents.All.First(resident => resident.Account.Name == battle.Setup.Seats[^1].Name).Id;

        // Nobody takes the seat, so the battle is given up.
        server.Wait(90);
        client.HangUp();
        var left = server.GetUtcNow();
        server.Wait(2);

        Assert.Equal([Whereabouts.Menu, Whereabouts.Battle, Whereabouts.Menu, Whereabouts.Offline], changes[client.Id]);
        Assert.Equal([Whereabouts.Battle, Whereabouts.Menu], changes[bot].TakeLast(2));
        server.Core.Stop();
        server.Core.Start();
        Assert.Equal(new Presence(Whereabouts.Offline, left), PresenceOf(client.Id));
    }

    [Fact]
    public void They_come_and_go_with_the_clock_unless_they_are_held()
    {
        Features.Presences.Hold(id => id == "AI#7" ? Whereabouts.Menu : null);
        var changes = Watch();
        for (int minute = 0; minute < 8 * 60; minute++)
        {
            server.Wait(0.2);
            server.Pass(60);
        }

        Assert.Equal(Whereabouts.Menu, PresenceOf("AI#7").Where);
        Assert.DoesNotContain("AI#7", changes.Keys);

        // Seven more are held by their parts in team-up.
        Assert.Equal(112, changes.Values.Count(seen => seen.Distinct().Count() == 3));
    }

    [Fact]
    public void Their_scores_grow_through_the_week_and_begin_anew()
    {
        var end = Cycle.Week(server.GetUtcNow()).EndsAt;
        int[] ScoresAt(DateTimeOffset time) => [.. Features.Residents.All.Select(resident => resident.WeekAt(time).Score)];

        Assert.All(ScoresAt(end.AddDays(-5)).Zip(ScoresAt(end.AddTicks(-1))), pair => Assert.True(pair.First < pair.Second));
        Assert.All(ScoresAt(end), score => Assert.Equal(0, score));
        Assert.NotEqual(ScoresAt(end.AddDays(-1)), ScoresAt(end.AddDays(6)));
    }

    private static string IdOf(JsonNode? seat) => (string)seat!["PlayerId"]!;

    private Presence PresenceOf(string id) => Features.Transact(store => Features.People.Get(store, id).Presence);

    private Dictionary<string, List<Whereabouts>> Watch()
    {
        Dictionary<string, List<Whereabouts>> changes = [];
        Features.Presences.Changed += (store, id, _) =>
        {
            changes.TryAdd(id, []);
            changes[id].Add(Features.People.Get(store, id).Presence.Where);
        };
        return changes;
    }
}
