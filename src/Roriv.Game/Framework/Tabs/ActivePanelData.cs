namespace Roriv.Game.Framework.Tabs;

/// <summary>
/// A tab and the page it belongs to: the value of "SwitchPage", and the panel that a page is asked to open with.
/// </summary>
public sealed class ActivePanelData
{
    public string name = "";
    public string pageName = "";
}
