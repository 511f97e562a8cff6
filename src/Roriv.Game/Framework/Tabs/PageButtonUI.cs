namespace Roriv.Game.Framework.Tabs;

/// <summary>
/// The tabs of a page, which switch its panels. As an element it is the kit's tab bar; for another arrangement, attach it to
/// a node that holds the tabs' controls.
/// </summary>
public sealed class PageButtonUI : Component
{
    public readonly List<ButtonState> buttonAnimator = [];

    /// <summary>The owning page's name, sent with "SwitchPage".</summary>
    public string pageName;

    /// <summary>The selected tab; at first the first one.</summary>
    public string activeButtonName;

    public PageButtonUI(string pageName, params IEnumerable<ButtonState> tabs)
    {
        buttonAnimator.AddRange(tabs);
        (this.pageName, activeButtonName) = (pageName, buttonAnimator[0].name);
        foreach (var tab in buttonAnimator)
            tab.control.Clicked += () => TabOnButton(tab.name);
    }

    /// <summary>Selects a tab as a click does. A locked one only says why it is locked.</summary>
    public void TabOnButton(string name)
    {
        if (name == activeButtonName)
        {
            SetButtonSelectedState(name);
        }
        else if (Find(name) is { state: false })
        {
            WarnOfLock(name);
        }
        else if (Find(name) is not null)
        {
            SetButtonSelectedState(name);
            EventManager.Instance.SendGlobalEvent("SwitchPage", new ActivePanelData { name = name, pageName = pageName });
            AudioManager.Sfx("SFX_Correct_Button");
            AnalyticsManager.Design("UI_Menu", name);
        }
    }

    /// <summary>Switches to a tab, locked or not, without the event, the sound and the analytics.</summary>
    public void SetButtonSelectedState(string name)
    {
        if (name == activeButtonName)
        {
            Refresh();
            return;
        }

        if (Find(name) is not { } chosen)
            return;
        Find(activeButtonName)?.Close();
        activeButtonName = name;
        DeactivateOthers();
        chosen.Open();
    }

    /// <summary>Unlocks (true) or locks a tab.</summary>
    public void SetButtonStateByName(string name, bool state) => Find(name)?.state = state;

    public bool GetButtonStateByName(string name) => Find(name) is { state: true };

    public Node? GetButton(string name) => Find(name)?.control.Node;

    protected override Node Build() => Kit.TabBar(buttonAnimator.Select(tab => tab.control));

    protected override void OnCreated()
    {
        foreach (var tab in buttonAnimator)
        {
            if (tab.name != activeButtonName)
                tab.Close();
            else if (tab.state)
                tab.Open();
            else
                tab.panel?.SetActive(false);
        }
    }

    protected override void OnEnabled() => TabOnButton("General");

    private ButtonState? Find(string name) => buttonAnimator.Find(tab => tab.name == name);

    private void Refresh()
    {
        DeactivateOthers();
        if (Find(activeButtonName) is { control.Node.ActiveInTree: true } selected)
            selected.OnPanelOpen?.Invoke();
    }

    private void DeactivateOthers()
    {
        foreach (var tab in buttonAnimator.Where(tab => tab.name != activeButtonName && tab.button.IsIn(ButtonState.Active)))
            tab.button.Play(ButtonState.DeActive);
    }

    private static void WarnOfLock(string name)
    {
        if (name == "PreviousBattlePass")
            Utility.Instance.SetWarningDescription("ErrorTable", "you dont have previous battle pass");
        else if (name == "Quest")
            FeatureLock.Explain(EventType.Quests);
        else
            Utility.Instance.SetWarningDescription();
    }
}
