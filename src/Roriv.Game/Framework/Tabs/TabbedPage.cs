namespace Roriv.Game.Framework.Tabs;

/// <summary>A page that is shown anew whenever another of its tabs is chosen.</summary>
public abstract class TabbedPage : Page
{
    protected PageButtonUI uiButton = null!;

    private string? activePanelName;

    public override void SetPageEvents() => this.ListenToTabs(SetPageState);

    public override void Back() => BackWithSound();

    /// <summary>Selects the tab that was chosen last, or the first open one if that is locked, and gives its name.</summary>
    protected string SelectTab()
    {
        activePanelName ??= uiButton.activeButtonName;
        if (!uiButton.GetButtonStateByName(activePanelName))
            activePanelName = uiButton.buttonAnimator.First(tab => tab.state).name;
        uiButton.SetButtonSelectedState(activePanelName);
        return activePanelName;
    }

    /// <summary>The same, after choosing this tab.</summary>
    protected string SelectTab(string name)
    {
        activePanelName = name;
        return SelectTab();
    }

    /// <summary>A full page with the tabs beside its title, and their panels below.</summary>
    protected Node TabbedView(Phrase title, params ButtonState[] tabs) =>
        Kit.FullPage(title, Back, Group(tabs.Select(tab => tab.panel?.Fill())), uiButton = new PageButtonUI(pageName, tabs))
            .AtDusk();

    private void SetPageState(string tab)
    {
        activePanelName = tab;
        ShowPage(null);
    }
}
