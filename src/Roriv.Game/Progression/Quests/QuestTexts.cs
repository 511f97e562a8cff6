using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Quests;

public static class QuestTexts
{
    /// <summary>What a quest asks for, as the panel and a battle's result both say it.</summary>
    public static Phrase DescriptionOf(QuestDataModel quest) => (quest.GetQuestDataType() switch
    {
        QuestDataType.Mode => Strings.Entry("Quest_Mode", $"{quest.GoalType}").With("{modeName}", ModeTexts.NameOf(quest.Mode)),
        QuestDataType.Hero => Strings.Entry("Quest_Hero", $"{quest.GoalType}")
            .With("{heroName}", Data.Instance.SCaches.FindHero(quest.HeroId)?.name.AsPhrase() ?? ""),
        _ => Strings.Entry("Quest_Global", $"{quest.GoalType}"),
    }).With("{count}", quest.Goal);
}
