namespace Roriv.Game.Session.Stores;

/// <summary>The shop.</summary>
public sealed class SShop : AnswerStore
{
    public Models.Shop Shop = new();

    /// <summary>The positions of daily slots that were unlocked, until the player has seen their chains break.</summary>
    public readonly HashSet<int> chainsToBreak = [];
}

/// <summary>The news.</summary>
public sealed class SNews : AnswerStore
{
    public NewsDataModel News = new();
}

/// <summary>The inbox.</summary>
public sealed class SInbox : AnswerStore
{
    public Models.Inbox Inbox = new();

    /// <summary>What lay in its bundles when a selling page last looked.</summary>
    public List<BaseRewardModel> waitingRewards = [];

    /// <summary>The items whose rewards have been applied since the login.</summary>
    public readonly HashSet<(string BundleId, int Index)> takenItems = [];
}

/// <summary>The chests won in battles.</summary>
public sealed class SBattleRewards : AnswerStore
{
    public List<TimeBasedChestInMenu> battleRewards = [];
}

/// <summary>The prize wheel.</summary>
public sealed class SFortuneWheel : AnswerStore
{
    public FortuneWheelDataType fortuneWheelDataType = new();
}

/// <summary>The piggy bank.</summary>
public sealed class SPiggyBank : AnswerStore
{
    public PiggyBankDataModel piggyBankData = new();
}

/// <summary>The tournaments.</summary>
public sealed class STournament
{
    public TournamentSummary tournamentSummary = new();
    public TournamentsSlot tournamentsSlot = new();
    public TournamentDetail tournamentDetail = new();
    public Dictionary<string, TournamentInfoModel> tournamentInfoData = [];
}

/// <summary>The calendar event.</summary>
public sealed class SCalendarEventData
{
    /// <summary>The last answer, whose event may have ended since.</summary>
    public CalendarEventData? EventData;

    public bool HasActiveEvent => EventData is { SeasonId: > 0 } last && Clock.Now <= last.EndDate;
}
