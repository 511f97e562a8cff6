namespace Roriv.Game.Session.Stores;

/// <summary>The store of a feature whose answer is asked for once and then kept.</summary>
public abstract class AnswerStore
{
    /// <summary>Whether the answer has come since start-up. Clearing it makes the feature ask again.</summary>
    public bool receiveData
    {
        get;
        set => (field, HasData) = (value, HasData || value);
    }

    /// <summary>There is an answer to show, though a newer one may be on its way.</summary>
    public bool HasData { get; private set; }
}

/// <summary>The logged-in player, and the profiles of others that were looked at lately.</summary>
public sealed class SPlayerProfile
{
    public Player player = new();
    public List<ProfileModels> savedProfiles = [];
    public float savedProfileMinuteInterval = 3;
    public List<PlayerThemeModel> themes = [];
}

/// <summary>The modes on offer and the unlocked features.</summary>
public sealed class SPlayerData : AnswerStore
{
    public PlayerDataModel PlayerData = new();
}

/// <summary>The trophy road and the player's place on it.</summary>
public sealed class STrophyRoad : AnswerStore
{
    public TrophyRoadDataModel TrophyRoadData = new();
    public List<BaseTrophyModel> Road = [];
}

/// <summary>The battle pass, and the stories of past seasons.</summary>
public sealed class SBattlePass : AnswerStore
{
    public BattlePass BattlePass = new();
    public List<BattlePassDisplayInfo> PastBattlePasses = [];
    public bool IsPastBattlePassRecieved;
}

/// <summary>The quests.</summary>
public sealed class SQuest
{
    public QuestModel Quest = new();
}

/// <summary>The three leaderboards.</summary>
public sealed class SLeaderBoard
{
    public LeaderBoardDataModel LeaderBoard = new();
    public WeeklyLeaderBoardDataModel WeeklyLeaderBoard = new();
    public ClanLeaderBoardDataModel ClanLeaderBoard = new();
}

/// <summary>Which tutorials are done.</summary>
public sealed class TutorialsData : AnswerStore
{
    public bool DoneAllTutorials;
    public List<TutorialData> Tutorials = [];
    public List<EndTutorialRewardClass> endTutorialRewards =
        [new(RewardsType.Gold, 200), new(RewardsType.Gem, 20), new(RewardsType.Chest, 1)];

    /// <summary>A tutorial that the server does not list counts as done.</summary>
    public bool IsDone(string name) => DoneAllTutorials || (Tutorials.Find(entry => entry.Name == name)?.Done ?? true);

    internal void Clear()
    {
        receiveData = false;
        DoneAllTutorials = false;
        Tutorials = [];
    }
}
