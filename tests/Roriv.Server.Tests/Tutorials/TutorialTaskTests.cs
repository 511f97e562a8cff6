using Roriv.Server.Tests.Support;
using Roriv.Server.Tutorials;
using static Roriv.Server.Tutorials.TutorialTask;

namespace Roriv.Server.Tests.Tutorials;

public sealed class TutorialTaskTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Only_a_newcomer_signs_up_with_tasks_and_they_come_in_their_order()
    {
        Assert.Equal(
            "BattleOne 0, BattleTwo 1, BattleThree 2, BattleReward 3, HeroLevelup 4, ChangeHero 5, BattleFour 6, "
            + "TrophyRoadReward 7, BattlePassReward 8, ShopFreeReward 9, TutorialReward 10, InviteFriend 11, Rate -1, "
            + "Instagram -1, Mode_1 -2, Mode_2 -2, Mode_3 -2, Mode_4 -2, Mode_5 -2, Mode_10 -2",
            SignUp(StartAs.Newcomer));
        Assert.Empty(SignUp(StartAs.Veteran));
        Assert.Empty(server.NewPlayer().Ask("Login")["TutorialTasks"]!.AsObject());

        string SignUp(StartAs start)
        {
            (server.Core.Settings.Happenings, server.Core.Settings.StartAs) = (Happenings.Tutorials, start);
            var tasks = server.Connect().Ask("Signup", new { Name = "Guest" })["TutorialTasks"]!.AsObject();
            return string.Join(", ", tasks.Select(task => $"{task.Key} {task.Value!["Order"]}"));
        }
    }

    [Fact]
    public void The_gift_waits_for_the_fourth_battle_and_like_following_pays_once()
    {
        var pupil = At(BattleOne);
        var before = pupil.Snapshot();
        foreach (var name in new[] { "BattleFour", "TutorialReward", "Juggling", "3" })
            Assert.Equal(name, Done(name)["TaskName"]!.ToString());
        Assert.Equal(before, pupil.Snapshot());

        var (gold, bundles) = (pupil.Stored.Gold, pupil.Stored.Inbox.Bundles.Count);
        pupil.Edit(player => player.Trophies = 12);
        Done("BattleFour");
        foreach (var name in new[] { "TutorialReward", "Instagram" })
        {
            var answer = Done(name);
            Assert.NotNull(answer["Rewards"]);
            Assert.Equal(answer.ToJsonString(), Done(name).ToJsonString());
        }

        Assert.Equal((gold + 100, bundles + 1), (pupil.Stored.Gold, pupil.Stored.Inbox.Bundles.Count));
        Assert.Single(pupil.Ask("GetRewardLogs")["Result"]!.AsArray());
        Assert.Equal(InviteFriend, pupil.Stored.Tutorials.Pending.Min());
        Assert.Null(server.NewPlayer().Ask("DoneTutorialTask", new { TaskName = "Instagram" })["Rewards"]);

        System.Text.Json.Nodes.JsonNode Done(string name) => pupil.Ask("DoneTutorialTask", new { TaskName = name });
    }

    [Fact]
    public void The_scripted_battles_come_in_turn_and_a_login_drops_the_running_one()
    {
        var pupil = At(BattleOne);
        Assert.Equal(["ok 6", "already 6"], new[] { Find(), Find() });
        pupil.Ask("Login");
        Assert.Equal("ok 6", Find());

        pupil.Ask("Rename", new { Name = "Deniz" });
        Assert.Equal("ok 7", Find());
        pupil.Edit(player => player.Tutorials.Finish(BattleTwo));
        Assert.NotNull(pupil.Ask("FindTutorialMatch")["Error"]);

        string Find() => pupil.Ask("FindTutorialMatch") is var match ? $"{match["Status"]} {match["Mode"]}" : "";
    }

    [Theory]
    [InlineData(1, 6, 20, true)]
    [InlineData(3, 6, 20, true)]
    [InlineData(4, 0, 10, false)]
    public void A_tutorial_hunt_pays_trophies_and_a_chest_to_the_top_three_and_tokens_to_all(
        int place, int trophies, int tokens, bool wins)
    {
        var pupil = At(BattleThree);

        var paid = server.Fight(pupil, GameMode.Tutorial3, place, mvp: true);

        Assert.Equal((trophies, tokens, wins), ((int)paid.TrophyNew, (int)paid.PassTokens, paid.Chest >= 0));
        Assert.Equal(!wins, pupil.Stored.Tutorials.IsPending(BattleThree));
    }

    [Fact]
    public void Losing_the_same_hunt_again_and_again_pays_no_more_than_other_lost_battles()
    {
        var pupil = At(BattleThree);

        int[] tokens = [.. Enumerable.Range(0, 8).Select(_ => (int)server.Fight(pupil, GameMode.Tutorial3, place: 6).PassTokens)];

        Assert.Equal([10, 10, 10, 10, 10, 10, 0, 0], tokens);
        Assert.Empty(pupil.Stored.Chests.Waiting);
    }

    [Fact]
    public void The_first_chest_is_quick_and_holds_the_next_lessons_but_the_second_is_an_ordinary_one()
    {
        var pupil = At(BattleReward);
        pupil.Edit(player => Array.ForEach([ChestType.BigBox, ChestType.BigBox], type => player.Chests.Add(type)));
        var gold = pupil.Stored.Gold;

        Assert.Equal(5, Open("chest-1"));
        server.Pass(5);
        pupil.Ask("ClaimBattleRewardsChest", new { ChestId = "chest-1", UseGem = false });

        var heroes = pupil.Stored.Heroes;
        Assert.Equal((gold + 60, 10, 10), (pupil.Stored.Gold, heroes[1].Cards, heroes[1].Items["MainWeapon"].Cards));
        Assert.Equal([1, 2], heroes.Keys);
        Assert.True(Open("chest-2") > 5);

        int Open(string id) => (int)pupil.Ask("OpenBattleRewardsChest", new { ChestId = id })["Remaining"]!;
    }

    private TestClient At(TutorialTask task) => server.NewPlayer(player =>
    {
        player.Tutorials.Begin();
        player.Tutorials.FinishAllBefore(task);
    });
}
