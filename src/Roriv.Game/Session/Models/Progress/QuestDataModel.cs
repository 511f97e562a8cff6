namespace Roriv.Game.Session.Models;

/// <summary>A quest in force, bound to a mode, to a hero or to neither.</summary>
public sealed class QuestDataModel : BaseQuestsData
{
    private const string RematchKind = "1-Rematch";
    private const string HeroKind = "2-Hero";
    private const string ModeKind = "3-Mode";

    public string Id = "";
    public QuestGoalType GoalType;
    public GameMode Mode;
    public int HeroId;
    public int Goal;
    public int Value;

    /// <summary>The count before the last battle, from which the progress bar grows.</summary>
    public int PreviousValue;
    public DateTime ExpireTime;

    /// <summary>The kind as a text that sorts in display order.</summary>
    public new string GetType()
    {
        if (GoalType == QuestGoalType.Rematch)
            return RematchKind;

        return HeroId >= 1 ? HeroKind : ModeKind;
    }

    /// <summary>Whether the player can work on the quest now.</summary>
    public bool isActive()
    {
        var playerData = Data.Instance.SPlayerData.PlayerData;
        return GetType() switch
        {
            ModeKind => playerData.UnlockedEvents.ModeSwitching && playerData.Modes.AvailableModes.Contains(Mode),
            HeroKind => Data.Instance.SPlayerProfile.player.heroes.Exists(hero => hero.heroid == HeroId),
            _ => true,
        };
    }

    /// <summary>The quest's rank in its list, lowest first.</summary>
    public int IsAvailable()
    {
        var hasPass = Data.Instance.SBattlePass.BattlePass.Current.SubscriptionType != SubscriptionType.Free;
        if (!IsPremium)
            return isActive() ? 1 : 3;
        if (hasPass)
            return isActive() ? 2 : 4;

        return isActive() ? 5 : 6;
    }

    public QuestDataType GetQuestDataType()
    {
        if (Mode != GameMode.None)
            return QuestDataType.Mode;

        return HeroId == 0 ? QuestDataType.Global : QuestDataType.Hero;
    }

    public override string ToString() =>
        $"Goal : {Goal} | GoalType : {GoalType} | HeroId : {HeroId} | Mode : {Mode} | NewValue : {Value} | "
        + $"PassToken : {PassToken} | PreviousValue : {PreviousValue}";
}
