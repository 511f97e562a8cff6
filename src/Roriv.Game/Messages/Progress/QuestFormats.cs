/*
 * Turns the battle pass's answer into a QuestModel: the current quests grouped by kind, and the
 * next ones with their time. GetQuestsData drives the work; QuestsOf flattens a group into one
 * sequence and passes its quests through GetQuestData, which sets IsPremium after ReadQuest has
 * tried to read the rest. Nothing is kept between calls.
 */
namespace Roriv.Game.Messages;

/// <summary>The quests inside the battle pass's answer.</summary>
internal static class QuestFormats
{
    private const string PremiumLine = "Premium";

    public static QuestModel GetQuestsData(Json json) => new()
    {
        NextQuests = new()
        {
            TimeSpan = json["NextQuests"]["TimeSpan"].FromNowIfSet(),
            QuestsData = [.. json["NextQuests"]["Quests"].Members.SelectMany(line => line.Items, NextQuest)],
        },
        Quests =
        [
            .. json["Quests"].Members.Select(group => new Quest { QuestType = group.Key, QuestData = [.. QuestsOf(group)] }),
        ],
    };

    private static NextQuestData NextQuest(Json line, Json slot) => new()
    {
        IsPremium = line.Key == PremiumLine,
        PassToken = slot["PassToken"].Int,
        IsBig = slot.Find("IsBig")?.Bool ?? false,
        Category = slot.Find("Category")?.Int ?? 0,
    };

    /// <summary>
    /// The groups nest differently: Daily is a plain list, Events is keyed, and BattlePass holds
    /// batches of lines, whose key tells whether a quest is premium. An unknown group still appears
    /// in Quests, with no quests.
    /// </summary>
    private static IEnumerable<QuestDataModel> QuestsOf(Json group) => group.Key switch
    {
        "Daily" => group.Items.Select(quest => GetQuestData(quest, isPremium: false)),
        "Events" => group.Members.Select(quest => GetQuestData(quest, isPremium: false)),
        "BattlePass" => group.Members
            .SelectMany(batch => batch.Members)
            .SelectMany(line => line.Items, (line, quest) => GetQuestData(quest, line.Key == PremiumLine)),
        _ => [],
    };

    // A quest that can't be read keeps its place as an empty one, rather than cost the whole battle pass.
    private static QuestDataModel GetQuestData(Json json, bool isPremium)
    {
        var quest = json.Leniently(ReadQuest) ?? new();
        quest.IsPremium = isPremium;
        return quest;
    }

    private static QuestDataModel ReadQuest(Json json)
    {
        var quest = new QuestDataModel
        {
            Id = json["Id"].Text,
            Goal = json["Goal"].Int,
            Value = json["Value"].Int,
            HeroId = json["HeroId"].Int,
            PassToken = json["PassToken"].Int,
        };
        // Reading as int? tells an unreadable mode (null) from mode 0. Without a mode the quest
        // keeps the fields above, and its goal type and expiry stay at their defaults.
        if (json["Mode"].Leniently<int?>(mode => mode.Int) is not { } mode)
            return quest;

        quest.Mode = (GameMode)mode;
        quest.GoalType = (QuestGoalType)json["GoalType"].Int;
        quest.ExpireTime = json["ExpireTime"].FromNow();
        return quest;
    }
}
