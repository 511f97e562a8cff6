/*
 * Shows the state of the quests on their button and leads to their page. CheckQuestButtonAnimator
 * sets tick and padlock, and SetNotification sets wiggle and badge. When both are due,
 * SetNotification belongs last: it removes the tick when there is news, but doesn't put it back.
 */
using Roriv.Game.Progression.Pass;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>Opens the quests. It wiggles while one is new, and wears a tick when all are done.</summary>
public sealed class QuestButtonUI : LobbyButton
{
    private readonly Image padlock = Padlock();
    private readonly Image allQuestIsDoneObject = Kit.Icon("check", 48).Pin(Anchor.Right, 8).Hidden();
    private KitButton button = null!;
    private Animator questBtnAnimator = null!;
    private QuestModel? questModelData;

    /// <param name="quests">None keeps those that it was given last.</param>
    public void CheckQuestButtonAnimator(QuestModel? quests)
    {
        questModelData = quests ?? questModelData;
        // While no battle pass manager exists the comparison is with null, so the tick stays
        // hidden.
        allQuestIsDoneObject.SetActive(BattlePassManager.Existing?.questManager.CompletedAllQuest(questModelData) == true);
        // Before the player's data has come, the button doesn't look locked, whatever the flag
        // says.
        button.LooksLocked = Stores.SPlayerData.receiveData && !Unlocked.Quests;
        padlock.SetActive(button.LooksLocked);
    }

    public void SetNotification()
    {
        var hasNews = Unlocked.Quests && BattlePassManager.Existing?.questManager.GetNotificationCount() > 0;
        questBtnAnimator.Play(hasNews ? "HasNewQuest" : "Idle");
        if (hasNews)
        {
            badge.ShowNew();
            allQuestIsDoneObject.SetActive(false);
        }
        else
        {
            badge.Hide();
        }
    }

    public void OnQuestButtonClick()
    {
        if (MayOpenQuests())
            ConfirmAndOpen(BattlePassManager.PageName, "Quest");
    }

    /// <summary>Opens them at the selected hero's quest.</summary>
    public void OnHeroQuestButtonClick()
    {
        if (!MayOpenQuests())
            return;

        Confirm();
        var heroId = Stores.SPlayerProfile.player.selectedHero;
        var target = new QuestPanelTarget { pageName = "Quest", id = heroId, type = QuestDataType.Hero };
        // Without a battle pass manager nothing opens, though the sound has been played.
        BattlePassManager.Existing?.ShowQuestPanelByTarget("Quest", target, saveLast: true);
    }

    protected override Node Build()
    {
        button = Tile("QuestButton", "quests", "LobbyQuests", OnQuestButtonClick);
        return button.With(questBtnAnimator = Wiggler(IconOf(button), "HasNewQuest")).Holding(allQuestIsDoneObject, padlock);
    }

    /// <summary>
    /// The second check runs only if the first passes, so trophies are not mentioned to a player
    /// whom a ready party or a missing answer already stops.
    /// </summary>
    private static bool MayOpenQuests() => MayOpen(Stores.STrophyRoad) && IsUnlocked(Unlocked.Quests, EventType.Quests);
}
