/*
 * Switches one page between the season's road and the quests, with the story archive as a layer
 * above them. ShowPage settles which panel is active and hands over to ShowPanel, which closes the
 * other panel, shows this one and refreshes the tabs. The fields activePanelName and closeClick
 * outlive a visit: the first brings the page back to its last panel, the second decides whether
 * the road scrolls again. Pass data comes from the shared store, and a reload is asked for after
 * the stored state has been shown.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Progression.Quests;
using Roriv.Game.Progression.Story;

namespace Roriv.Game.Progression.Pass;

/// <summary>
/// The page "BattlePass", with the season's road and the quests. It keeps both from the lobby's start, and builds each view
/// when it is first opened.
/// </summary>
public sealed partial class BattlePassManager : Page
{
    public const string PageName = "BattlePass";
    public const string tutorial_BattlePassReward = "BattlePassReward";

    private const string RoadPanel = "CurrentBattlePass";
    private const string QuestPanel = "Quest";

    public readonly CurrentBattlePassManager currentBattlePassManager;
    public readonly QuestManager questManager;

    private PageButtonUI? uiButton;
    private NotificationManager questNotification = null!;
    private BattlePassStoryArchive? stroyArchivePage;
    private Node panels = null!;
    private string activePanelName = RoadPanel;

    /// <summary>The player has left since the road last scrolled to his tier.</summary>
    private bool closeClick = true;

    public BattlePassManager() =>
        (pageName, currentBattlePassManager, questManager) = (PageName, new(this), new(this));

    /// <summary>None outside the lobby.</summary>
    public static BattlePassManager? Existing => PageManager.Existing?.GetPageByName(PageName) as BattlePassManager;

    private static SBattlePass Store => Data.Instance.SBattlePass;

    /// <summary>The data is a panel's name, or a reward to scroll to. Without any, the page comes back as it was.</summary>
    public override void ShowPage(object? data)
    {
        // The tabs double as the sign that the panels are built, because BuildPanels assigns
        // uiButton.
        if (uiButton is null)
            Root.Add(BuildPanels());
        if (data is not null)
            stroyArchivePage?.SetActive(false);
        // Follows the closing of the archive, since it looks at whether the archive is open.
        ShowCurrencies();
        // "Quest" opens the quests, a reward opens the road, and null keeps the last panel, which
        // is the road at first.
        activePanelName = data switch { string name => name, BaseRewardModel => RoadPanel, _ => activePanelName };
        uiButton!.SetButtonSelectedState(activePanelName);
        ShowPanel(data as BaseRewardModel);
        // An end equal to the present moment already counts as over.
        if (!Store.receiveData || Store.BattlePass.EndTime <= Clock.Now)
            ReloadBattlePass();
    }

    public override void HidePage(object? data)
    {
        // Both are closed, whichever was active. closeClick is left alone, so a page that was
        // merely covered comes back without scrolling.
        questManager.Close();
        currentBattlePassManager.Close();
        CurrenciesManager.Instance.Hide();
    }

    public override void Back()
    {
        // With the archive open, a step back closes just the archive and the page stays.
        if (stroyArchivePage is { IsOpen: true })
        {
            stroyArchivePage.Hide();
            return;
        }

        closeClick = true;
        BackWithSound();
    }

    public void BackToMenu()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        closeClick = true;
        PageManager.Instance.ShowPageByName(nameof(UIManager), flushStack: true);
    }

    public void ShowQuestPanelByTarget(string name, QuestPanelTarget target, bool saveLast)
    {
        // The target is set before the page is shown, so that the quests already have it when
        // ShowPanel shows them.
        questManager.SetTargetData(target);
        if (isActivated)
            ShowPage(QuestPanel);
        else
            PageManager.Instance.ShowPageByName(pageName, saveLast, QuestPanel);
    }

    internal void ShowArchive()
    {
        (stroyArchivePage ??= Root.Add(new BattlePassStoryArchive(onClosed: ShowCurrencies))).Show();
        // Runs after Show, because the archive must count as open for the currencies to be hidden;
        // its onClosed callback brings them back.
        ShowCurrencies();
    }

    protected override Node BuildView() => Group();

    private Node BuildPanels()
    {
        var quests = new ButtonState(QuestPanel, Strings.Entry("UI", "LobbyQuests"));
        quests.control.Wide(240).Holding((questNotification = new()).Pin(Anchor.TopRight, -16, -24).Mirrored());
        uiButton = new(pageName, new ButtonState(RoadPanel, Strings.Entry("UI", "LobbyBattlePass")), quests);
        return Kit.FullPage("", Back, panels = Group(), uiButton);
    }

    /// <summary>The skip needs the gems in sight; the archive covers them.</summary>
    private void ShowCurrencies()
    {
        if (stroyArchivePage is { IsOpen: true })
            CurrenciesManager.Instance.Hide();
        else
            CurrenciesManager.Instance.Show();
    }

    /// <summary>Takes the place of the page in front, so that one step back still leads to where that one led.</summary>
    private void ComeToFront(string panel)
    {
        var pages = PageManager.Instance;
        if (isActivated)
        {
            ShowPage(panel);
            return;
        }

        // Had the shop been opened from here, this page would lie on top of the stack and be in it
        // twice. With A and this page stacked under the shop, this page is popped, one entry is
        // left, saveLast is false, and back leads to A. With an empty stack the page in front is
        // saved instead, so that there is somewhere to go back to.
        if (pages.pageStack.TryPeek(out var beneath) && beneath == this)
            pages.pageStack.Pop();
        pages.ShowPageByName(pageName, saveLast: pages.pageStack.Count == 0, panel);
    }

    private void SetPageState(string tab)
    {
        if (tab == activePanelName)
            return;
        // Must be set before ShowPanel, which takes the panel to show from this field.
        activePanelName = tab;
        ShowPanel(null);
        AnalyticsManager.Design("BattlePass", "Tab", tab);
    }

    private void ShowPanel(BaseRewardModel? rewardToTarget)
    {
        var showsQuests = activePanelName == QuestPanel;
        Component shown = showsQuests ? questManager : currentBattlePassManager;
        // A view without a parent has not been opened yet; it is added once and stays among the
        // panels.
        if (shown.Node.Parent is null)
            panels.Add(shown);

        if (showsQuests)
        {
            currentBattlePassManager.Close();
            questManager.Show();
        }
        else
        {
            questManager.Close();
            // Scrolls on the first showing since the player left, or towards a given reward.
            // Switching tabs after that keeps the road's place, and opening on the quests leaves
            // the scroll pending until the road is shown.
            currentBattlePassManager.Show(rewardToTarget, scrolls: closeClick || rewardToTarget is not null);
            closeClick = false;
        }

        SetTabState();
    }

    private void SetTabState()
    {
        if (uiButton is null)
            return;
        var pass = Store.BattlePass;
        uiButton.SetButtonStateByName(RoadPanel, pass.HasProgress && pass.CurrentBattlePass.Tiers.Count > 0);
        uiButton.SetButtonStateByName(QuestPanel, QuestManager.isUnlocked);
        uiButton.GetButton(QuestPanel)?.Grey = QuestManager.isUnlocked ? 0 : 1;
        // The mark needs unlocked quests, something to report and another tab in front; on the
        // quest tab itself it is hidden.
        if (QuestManager.isUnlocked && activePanelName != QuestPanel && questManager.GetNotificationCount() > 0)
            questNotification.ShowNew();
        else
            questNotification.Hide();
    }
}
