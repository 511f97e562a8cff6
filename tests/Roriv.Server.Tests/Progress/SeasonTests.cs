/*
 * Follows the quests of the battle pass over days and weeks by moving the server's clock. Most of
 * the setup decides what a player has unlocked, since that governs which quests he is dealt. The
 * tests read quests either from the GetBattlePass answer or from the stored player.
 */
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Progress;

public sealed class SeasonTests : IDisposable
{
    private const int Day = 24 * 60 * 60;

    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Each_later_week_deals_two_quests_and_a_latecomer_gets_all_so_far()
    {
        var client = server.NewPlayer(player => player.UnlockEverything());
        // Goes one second past the end of the current season, so that the loop starts at the
        // beginning of a fresh one and its weeks line up with the season's.
        server.Pass((int)client.Ask("GetTrophyRoad", new { SendTrophyRoad = false })["TrophyRoadExpireTime"]! + 1);

        // The season starts with 5 quests and gains 2 in each of its next three weeks. In the
        // fourth week all 11 are out and none are announced. The fifth round falls in a new season
        // and starts again at 5.
        foreach (var (dealt, upcoming) in ((int, int)[])[(5, 2), (7, 2), (9, 2), (11, 0), (5, 2)])
        {
            // Compares a player who has been there from the start with one created in this very
            // week; both must see the same number of quests.
            foreach (var asker in (TestClient[])[client, server.NewPlayer(player => player.UnlockEverything())])
            {
                var pass = asker.Ask("GetBattlePass", new { SendPass = false });
                var season = pass["Quests"]!["BattlePass"]!["Season"]!.AsObject();
                Assert.Equal(dealt, season.Sum(line => line.Value!.AsArray().Count));
                Assert.Equal(upcoming, pass["NextQuests"]!["Quests"]!.AsObject().Sum(line => line.Value!.AsArray().Count));
                Assert.Single(pass["Quests"]!["Events"]!.AsObject());
            }

            server.Pass(7 * Day);
        }
    }

    [Fact]
    public void Every_goal_is_dealt_but_none_before_it_can_be_reached()
    {
        var (client, newcomer) = (server.NewPlayer(player => player.UnlockEverything()), server.NewPlayer());
        // The newcomer gets quests but no other unlocked feature, so goals that need such a
        // feature must not come up for him.
        newcomer.Edit(player => player.Unlocked.Add(EventType.Quests));
        var (dealt, early) = (new HashSet<QuestGoalType>(), new HashSet<QuestGoalType>());
        // Daily quests are drawn a few at a time, so 40 days are collected to give each goal a
        // chance to appear.
        for (int day = 0; day < 40; day++)
        {
            dealt.UnionWith(client.Stored.Quests.Where(quest => quest.IsDaily).Select(quest => quest.GoalType));
            early.UnionWith(newcomer.Stored.Quests.Where(quest => quest.IsDaily).Select(quest => quest.GoalType));
            server.Pass(Day);
        }

        // A HashSet has no fixed order, so its goals are sorted to match the order in which the
        // enum lists its values. A newly added goal that is not dealt as a daily quest fails here.
        Assert.Equal(Enum.GetValues<QuestGoalType>().Except([QuestGoalType.None]), dealt.Order());
        Assert.DoesNotContain(early, goal => goal is QuestGoalType.Revive or QuestGoalType.Rematch);
    }

    [Fact]
    public void The_event_quest_pays_once_and_is_renewed_after_three_days()
    {
        var client = server.NewPlayer(player => player.UnlockEverything());
        client.Ask("GetBattlePass", new { SendPass = false });

        // ToList makes the four battles happen now and once. Without it they would be fought while
        // the assertion reads the results.
        var results = Enumerable.Range(0, 4).Select(_ => server.Fight(client, GameMode.Hunt, place: 1)).ToList();
        // Just one of the four results may show the quest at its value of 3, so the battles after
        // it no longer report it or pay for it.
        Assert.Single(results.SelectMany(result => result.Quests), quest => quest is { PassToken: 80, Value: 3 });

        server.Pass(3 * Day);
        client.Ask("GetBattlePass", new { SendPass = false });
        // After three days there is still one event quest, and its progress is back at 0.
        Assert.Equal(0, Assert.Single(client.Stored.Quests, quest => quest.IsEvent).Value);
    }
}
