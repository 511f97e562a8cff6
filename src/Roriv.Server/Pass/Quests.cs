using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Catalogues;
using Roriv.Server.Requests;
using Roriv.Server.Trophies;

namespace Roriv.Server.Pass;

/// <summary>Deals the day's and the season's quests, and counts battles towards them.</summary>
internal sealed class Quests(QuestRules rules, Random random)
{
    public void CatchUp(Player player, DateTimeOffset now)
    {
        player.Quests.RemoveAll(quest => quest.EndsAt <= now);
        if (!player.Unlocked.Contains(Feature.Quests))
            return;

        if (!player.Quests.Exists(quest => quest.IsDaily))
        {
            var withHero = random.Pick(rules.DailyWithHero) with { HeroId = random.Pick([.. player.Heroes.Keys]) };
            Quest[] today = [random.Pick(rules.DailyAnywhere), random.Pick(rules.DailyInMode), withHero];
            Deal(player, today, Cycle.Day(now), daily: true);
        }

        if (player.Quests.TrueForAll(quest => quest.IsDaily))
            Deal(player, rules.Season, Cycle.Season(now), daily: false);
    }

    /// <summary>Counts a battle, and gives the quests that it moved.</summary>
    public static List<QuestProgress> AfterBattle(Player player, GameMode mode, SeatOutcome seat, bool victory)
    {
        List<QuestProgress> moved = [];
        foreach (var quest in player.Quests.Where(quest => Counts(quest, player, mode, seat.Seat.HeroId)))
        {
            int before = quest.Value;
            quest.Value = Math.Min(quest.Goal, before + Score(quest.GoalType, seat, victory));
            if (quest.Value > before)
                moved.Add(new(quest.Goal, (int)quest.GoalType, quest.HeroId, quest.Mode, quest.Value, quest.PassToken, before));
        }

        return moved;
    }

    public static object Groups(Player player, DateTimeOffset now) => new
    {
        Daily = Describe(player.Quests.Where(quest => quest.IsDaily), now),
        BattlePass = new
        {
            Season = new
            {
                Free = Describe(player.Quests.Where(quest => quest is { IsDaily: false, IsPremium: false }), now),
                Premium = Describe(player.Quests.Where(quest => quest is { IsDaily: false, IsPremium: true }), now),
            },
        },
    };

    public object DailySummary(DateTimeOffset now) =>
        new { rules.DailyAnywhere[0].PassToken, Count = rules.DailyLists.Length, TimeSpan = UntilTomorrow(now) };

    public object Upcoming(DateTimeOffset now) => new
    {
        TimeSpan = UntilTomorrow(now),
        Quests = new { Free = rules.DailyLists.Select(list => new { list[0].PassToken }) },
    };

    private static string UntilTomorrow(DateTimeOffset now) => Answer.Duration(Cycle.Day(now).EndsAt - now);

    private static void Deal(Player player, Quest[] templates, Cycle cycle, bool daily) =>
        player.Quests.AddRange(templates.Select((template, i) => template with
        {
            Id = $"{(daily ? "day" : "season")}-{cycle.Number}-{i}",
            EndsAt = cycle.EndsAt,
            IsDaily = daily,
        }));

    private static bool Counts(Quest quest, Player player, GameMode mode, int heroId) =>
        (quest.Mode == GameMode.None || quest.Mode == mode)
        && (quest.HeroId == 0 || quest.HeroId == heroId)
        && (!quest.IsPremium || player.Pass.Subscription != Subscription.Free);

    private static int Score(QuestGoal goal, SeatOutcome seat, bool victory) => goal switch
    {
        QuestGoal.Win => victory ? 1 : 0,
        QuestGoal.Kill => seat.Kills,
        QuestGoal.Heal => seat.Healing,
        QuestGoal.Damage => seat.Damage,
        _ => seat.Revives,
    };

    private static IEnumerable<object> Describe(IEnumerable<Quest> quests, DateTimeOffset now) => quests.Select(quest => new
    {
        quest.Id,
        quest.GoalType,
        quest.Goal,
        quest.Value,
        quest.HeroId,
        quest.Mode,
        quest.PassToken,
        ExpireTime = Answer.Duration(quest.EndsAt - now),
    });
}
