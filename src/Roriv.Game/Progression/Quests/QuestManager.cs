namespace Roriv.Game.Progression.Quests;

// Not built yet: the panel, and all that it knows of the quests.
/// <summary>The quest panel of the battle pass's page.</summary>
public sealed class QuestManager
{
    public int GetNotificationCount() => 0;

    public bool GetHeroQuestState(int heroId) => false;

    public bool GetModeQuestState(GameMode mode) => false;

    public bool CompletedAllQuest(QuestModel? quests) => false;
}
