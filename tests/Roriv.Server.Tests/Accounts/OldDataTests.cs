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
