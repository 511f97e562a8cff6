using Roriv.Server.Catalogues;
using Roriv.Server.Storage;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Accounts;

public sealed class OldDataTests
{
    [Fact]
    public void Starting_goods_reach_old_and_new_accounts_once_even_past_a_refusal()
    {
        using var server = new TestServer();
        var old = server.NewPlayer();
        server.Core.Features.StartingGoods.Add("purse", (_, player, _) => player.RewardTokens += 7);

        Assert.Equal("invalid", old.Status("ClaimTrophyRoadReward", new { Milestone = 11 }));

        foreach (var client in new[] { old, old, server.NewPlayer() })
            Assert.Equal(7, (int)client.Ask("Login")["RewardToken"]!);
    }

    [Fact]
    public void A_record_that_lacks_members_and_goods_logs_in()
    {
        using var server = new TestServer();
        var client = server.NewPlayer(player => player.Receipts.Add(new("road-10", default, Rewards.Reward.Gold(5))));
        server.Core.Features.Work.Now((store, _) => store.Database.Execute(
            "UPDATE players SET record = json_remove(record, '$.StartingGoods', '$.Profile.LobbyThemes', '$.Receipts[0].At')"));

        var login = client.Ask("Login");

        Assert.Equal((0, 4), ((int)login["SelectedLobbyThemeId"]!, login["EmojiDeck"]!.AsArray().Count));
    }

    /// <summary>Claims are stored by the stop's trophies, so whoever claimed one that moves would be paid again.</summary>
    [Fact]
    public void The_roads_first_stops_stay_where_they_are()
    {
        int[] stops =
        [
            10, 20, 30, 45, 60, 80, 110, 130, 160, 190, 220, 270, 310, 350, 400, 470, 530, 590, 650, 730, 810, 900, 1030, 1120,
            1220, 1320, 1450, 1600, 1750, 1950, 2150, 2350, 2600, 2850, 3100, 3350, 3700, 4000, 4400, 5000,
        ];

        Assert.Empty(stops.Except(Content.In(new ServerOptions().ContentFolder).Trophies.Road.Select(stop => stop.Milestone)));
    }

    [Fact]
    public void A_features_steps_run_once_each_and_an_older_program_refuses_the_file()
    {
        using var folder = new TempFolder();
        string[] steps = ["CREATE TABLE notes (text); INSERT INTO notes VALUES ('a')", "INSERT INTO notes VALUES ('b')"];
        string Notes(int stepsKnown)
        {
            using var database = Database.Open(folder.Path);
            database.Define("notes", steps[..stepsKnown]);
            return string.Concat(database.Query<string>("SELECT text FROM notes"));
        }

        Assert.Equal(["a", "ab", "ab"], [Notes(1), Notes(2), Notes(2)]);
        Assert.Contains(Database.FileName, Assert.Throws<StartFailure>(() => Notes(1)).Message);
    }
}
