using Roriv.Game.Progression.Pass;
using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Quests;

/// <summary>The card of a running quest.</summary>
public abstract class BaseQuest : Component
{
    private readonly TimerManager timer = new(Kit.Title("", 22));
    private string questType = "";

    public QuestDataModel questData { get; private set; } = null!;

    protected QuestManager Panel { get; private set; } = null!;

    /// <summary>The player can work on it now.</summary>
    protected virtual bool state => true;

    protected abstract Picture? icon { get; }

    private bool NeedsPass => questData.IsPremium && !QuestManager.HasPass;

    /// <summary>False for a quest that could not be read, or whose mode this client does not know.</summary>
    public static bool CanShow(QuestDataModel quest) => quest.GoalType != QuestGoalType.None && Enum.IsDefined(quest.GoalType)
        && (quest.Mode == GameMode.None || VisualDataMenu.Instance.GameModesData.GetGameModeIcon(quest.Mode) is not null);

    public static BaseQuest For(QuestManager panel, string questType, QuestDataModel quest)
    {
        BaseQuest card = quest.GetQuestDataType() switch
        {
            QuestDataType.Hero => new HeroQuest(),
            QuestDataType.Mode => new ModeQuest(),
            _ => new GlobalQuest(),
        };
        (card.Panel, card.questType, card.questData) = (panel, questType, quest);
        return card;
    }

    public virtual bool Is(QuestPanelTarget target) => false;

    protected abstract void SelectSlot();

    /// <summary>Leads to the quest, or to the pass that it needs, or says why neither can be done.</summary>
    protected void Follow(Phrase whyNot, Action go)
    {
        if (!state)
            Utility.Instance.SetWarningDescription($"{whyNot}", TextType.Warning);
        else if (NeedsPass)
            BattlePassManager.OpenShop("BattlePass");
        else
            go();
    }

    protected sealed override Node Build()
    {
        var isDone = questData.Value >= questData.Goal;
        var progressBar = new ProgressBar(isDone ? Palette.Pistachio : Palette.Turquoise, height: 42).Wide(QuestCard.Width - 40);
        progressBar.Show(questData.Value, questData.Goal);
        var notification = new NotificationManager().Pin(Anchor.TopRight, -8, -12);
        if (QuestManager.SeenIds?.Contains(questData.Id) != true)
            notification.ShowNew();

        var view = QuestCard.View(
            questData,
            !state ? QuestCard.Inactive : isDone ? Palette.Pistachio : QuestCard.ToneOf(questData),
            Kit.Image(icon, 170).Tinted(state ? Color.White : Palette.Slate),
            QuestTexts.DescriptionOf(questData),
            NeedsPass ? QuestCard.NeedsPass() : progressBar);
        view.Holding(isDone ? RoadParts.Tick(72).Pin(Anchor.TopRight, 6, 170) : null, EventTime(), notification);
        return Kit.Pressable(view.Named($"Quest {questData.Id}"), SelectSlot);
    }

    protected override void OnEnabled()
    {
        if (questType == "Events")
            timer.Show(questData.ExpireTime, TimerType.Auto, Panel.SetFinishTimer);
    }

    private Node? EventTime() => questType != "Events"
        ? null
        : RoadParts.Tag(
            Palette.Pomegranate, 44, Kit.Text(Strings.Entry("BattlePass", "NewEvent"), 22), Kit.Icon("clock", 26), timer)
            .Pin(Anchor.Top, 0, 204);
}
