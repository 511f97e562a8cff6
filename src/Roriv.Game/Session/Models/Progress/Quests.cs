namespace Roriv.Game.Session.Models;

/// <summary>The quests in force and those that open later.</summary>
public sealed class QuestModel
{
    public NextQuests NextQuests = new();
    public List<Quest> Quests = [];
}

/// <summary>A group of quests: "Daily", "Special", "Events" or "BattlePass".</summary>
public sealed class Quest
{
    public string QuestType = "";
    public List<QuestDataModel> QuestData = [];
}

/// <summary>The quests that open later, and when.</summary>
public sealed class NextQuests
{
    public DateTime TimeSpan;
    public List<NextQuestData> QuestsData = [];
}

/// <summary>What running and coming quests have in common.</summary>
public abstract class BaseQuestsData
{
    public bool IsPremium;
    public int PassToken;
}

/// <summary>A quest that opens later.</summary>
public sealed class NextQuestData : BaseQuestsData
{
    public bool IsBig;
    public int Category;
}

/// <summary>The kind of row that shows a quest.</summary>
public enum QuestDataType
{
    Hero,
    Mode,
    NextQuest,
    Global,
}

/// <summary>Opens the quest panel at one quest.</summary>
public sealed class QuestPanelTarget
{
    public string pageName = "";
    public int id;
    public QuestDataType type;
}
