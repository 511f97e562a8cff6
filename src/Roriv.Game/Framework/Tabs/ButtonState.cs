namespace Roriv.Game.Framework.Tabs;

/// <summary>One tab of a <see cref="PageButtonUI"/>.</summary>
public sealed class ButtonState
{
    public const string Active = "ButtonActive";
    public const string DeActive = "ButtonDeActive";

    public readonly string name;
    public readonly Button control;

    /// <summary>Shows whether the tab is selected, by the clips <see cref="Active"/> and <see cref="DeActive"/>.</summary>
    public readonly Animator button;
    public readonly Node? panel;
    public Action? OnPanelOpen, OnPanelClose;

    private readonly Node padlock = Kit.Icon("lock", 36).Pin(Anchor.TopRight, -6, -16).Mirrored().Hidden();

    /// <summary>A tab with the kit's look.</summary>
    public ButtonState(string name, Phrase title, Node? panel = null)
        : this(name, new KitTab(title, null), panel)
    {
    }

    /// <summary>A tab with a look of its own.</summary>
    public ButtonState(string name, Button control, Clip active, Clip deActive, Node? panel = null)
    {
        (this.name, this.control, this.panel) = (name, control.Named(name).Holding(padlock), panel);
        button = control.Node.Attach(new Animator { KeepsState = true }.Add(active, Active).Add(deActive, DeActive));
    }

    private ButtonState(string name, KitTab tab, Node? panel)
        : this(
            name,
            tab,
            new Clip(Active).Value(_ => tab.IsSelected = true, (0, 1)).Scale(tab, (0, 0.92f), (0.18f, 1, Ease.OutBack)),
            new Clip(DeActive).Value(_ => tab.IsSelected = false, (0, 0)),
            panel)
    {
    }

    /// <summary>The tab is unlocked.</summary>
    public bool state
    {
        get => !padlock.ActiveSelf;
        set => padlock.SetActive(!value);
    }

    internal void Open()
    {
        panel?.SetActive(true);
        button.Play(Active);
        OnPanelOpen?.Invoke();
    }

    internal void Close()
    {
        panel?.SetActive(false);
        button.Play(DeActive);
        OnPanelClose?.Invoke();
    }
}
