/*
 * Keeps a player's quest list current and moves it forward with his battles. CatchUp drops what
 * has ended and deals each batch that is missing, AfterBattle raises the values of the quests that
 * count, and Groups, DailySummary and Upcoming shape answers from the list and the rules. What has
 * been dealt is remembered only by the quests in player.Quests, so CatchUp has to run before the
 * list is read or counted for a new day, event, week or season.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Catalogues;
using Roriv.Server.Requests;

namespace Roriv.Server.Pass;

/// <summary>Deals the day's, the event's and the season's quests, and counts battles towards them.</summary>
internal sealed class Quests(QuestRules rules, Random random)
{
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);
    /// <summary>
    /// The event quest ends with its three-day cycle, so a player who gets it on the last day has
    /// less than a day for it.
    /// </summary>
    private static readonly TimeSpan EventLength = TimeSpan.FromDays(3);

    public void CatchUp(Player player, DateTimeOffset now)
    {
        // This goes first because a batch is dealt only when none of its kind is left: a quest
        // kept past its end would hold back the next one.
        player.Quests.RemoveAll(quest => quest.EndsAt <= now);
        if (!player.Unlocked.Contains(EventType.Quests))
            return;

        if (!player.Quests.Exists(quest => quest.IsDaily))
        {
            Quest[] today = [.. rules.DailyLists.Select(list => random.Pick([.. list.Where(quest => IsOpen(quest, player))]))];
            // The last pick is the one from DailyWithHero, because DailyLists puts that list last.
            // Another order there would tie the wrong quest to a hero.
            today[^1] = today[^1] with { HeroId = random.Pick([.. player.Heroes.Keys]) };
            Deal(player, "day", today.Select(quest => quest with { IsDaily = true }), Cycle.Day(now));
        }

        if (!player.Quests.Exists(quest => quest.IsEvent))
            Deal(player, "event", [rules.Event], Cycle.At(now, EventLength));
        if (!player.Quests.Exists(quest => quest.IsOfSeason))
            Deal(player, "season", rules.Season, Cycle.Season(now));
        // In the third week WeeksPassed is 2, so week2 and week3 are both checked, and a player
        // who was away gets the batch he missed. They end with the season, like its first quests.
        foreach (var (index, templates) in rules.LaterWeeks.Take(WeeksPassed(now)).Index())
        {
            string batch = $"week{index + 2}";
            if (!player.Quests.Exists(quest => quest.Id.StartsWith(batch, StringComparison.Ordinal)))
                Deal(player, batch, templates, Cycle.Season(now));
        }
    }

    /// <summary>Counts a battle, and gives the quests that it moved.</summary>
    public static List<QuestProgress> AfterBattle(Player player, GameMode mode, SeatOutcome seat, bool victory)
    {
        List<QuestProgress> moved = [];
        foreach (var quest in player.Quests.Where(quest => Counts(quest, player, mode, seat.Seat.HeroId)))
        {
            int before = quest.Value;
            // With a goal of 10 and 8 reached, 5 kills give 10, and the quest is reported with 8
            // as its earlier value. The next battle leaves it at 10, so it isn't reported again.
            quest.Value = Math.Min(quest.Goal, before + Score(quest.GoalType, seat, victory));
            if (quest.Value > before)
                moved.Add(new(quest.Goal, (int)quest.GoalType, quest.HeroId, quest.Mode, quest.Value, quest.PassToken, before));
        }

        return moved;
    }

    public static object Groups(Player player, DateTimeOffset now) => new
    {
        Daily = Describe(player.Quests.Where(quest => quest.IsDaily), now),
        Events = player.Quests.Where(quest => quest.IsEvent).ToDictionary(quest => quest.Id, quest => Describe(quest, now)),
        BattlePass = new
        {
            Season = new
            {
                Free = Describe(player.Quests.Where(quest => quest is { IsOfSeason: true, IsPremium: false }), now),
                Premium = Describe(player.Quests.Where(quest => quest is { IsOfSeason: true, IsPremium: true }), now),
            },
        },
    };

    public object DailySummary(DateTimeOffset now) =>
        new { rules.DailyAnywhere[0].PassToken, Count = rules.DailyLists.Length, TimeSpan = UntilTomorrow(now) };

    /// <summary>The season quests that the next week brings; in the last week, none.</summary>
    public object Upcoming(DateTimeOffset now) => new
    {
        TimeSpan = Answer.Duration(Cycle.At(now, Week).EndsAt - now),
        Quests = (rules.LaterWeeks.ElementAtOrDefault(WeeksPassed(now)) ?? [])
            .GroupBy(quest => quest.IsPremium ? "Premium" : "Free")
            .ToDictionary(line => line.Key, line => line.Select(quest => new { quest.PassToken })),
    };

    /// <summary>Weeks and seasons count from the same day, so every season begins with a week.</summary>
    private static int WeeksPassed(DateTimeOffset now) => Cycle.At(now, Week).Number % 4;

    private static string UntilTomorrow(DateTimeOffset now) => Answer.Duration(Cycle.Day(now).EndsAt - now);

    /// <summary>
    /// Each quest is a copy, so counting never changes the shared template. The id joins batch,
    /// cycle and position: the second daily quest of day 9000 is "day-9000-1". CatchUp finds the
    /// later weeks by the start of that id.
    /// </summary>
    private static void Deal(Player player, string batch, IEnumerable<Quest> templates, Cycle cycle) =>
        player.Quests.AddRange(
            templates.Select((template, i) => template with { Id = $"{batch}-{cycle.Number}-{i}", EndsAt = cycle.EndsAt }));

    /// <summary>Nobody is revived in the first mode, and a rematch takes a party.</summary>
    private static bool IsOpen(Quest quest, Player player) => quest.GoalType switch
    {
        QuestGoalType.Revive => player.Unlocked.Contains(EventType.ModeSwitching),
        QuestGoalType.Rematch => player.Unlocked.Contains(EventType.TeamUp),
        _ => true,
    };

    /// <summary>
    /// The pass is checked at each battle, so a premium quest starts to count after the pass is
    /// bought, without the battles before.
    /// </summary>
    private static bool Counts(Quest quest, Player player, GameMode mode, int heroId) =>
        (quest.Mode == GameMode.None || quest.Mode == mode)
        && (quest.HeroId == 0 || quest.HeroId == heroId)
        && (!quest.IsPremium || player.Pass.Subscription != Subscription.Free);

    /// <summary>
    /// Win and rematch quests gain at most 1 a battle; the others gain the seat's whole count.
    /// </summary>
    private static int Score(QuestGoalType goal, SeatOutcome seat, bool victory) => goal switch
    {
        QuestGoalType.Win => victory ? 1 : 0,
        QuestGoalType.Kill => seat.Kills,
        QuestGoalType.Heal => seat.Healing,
        QuestGoalType.Damage => seat.Damage,
        QuestGoalType.Revive => seat.Revives,
        _ => seat.Seat.IsRematch ? 1 : 0,
    };

    private static IEnumerable<object> Describe(IEnumerable<Quest> quests, DateTimeOffset now) =>
        quests.Select(quest => Describe(quest, now));

    private static object Describe(Quest quest, DateTimeOffset now) => new
    {
        quest.Id,
        quest.GoalType,
        quest.Goal,
        quest.Value,
        quest.HeroId,
        quest.Mode,
        quest.PassToken,
        ExpireTime = Answer.Duration(quest.EndsAt - now),
    };
}
