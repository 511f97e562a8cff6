namespace Roriv.Game.Framework.Tabs;

public static class TabListening
{
    /// <summary>Hears the name of each tab that is chosen on this page, and of no other page's.</summary>
    public static void ListenToTabs(this Page page, Action<string> chosen) => page.Listen("SwitchPage", data =>
    {
        if (data is ActivePanelData tab && tab.pageName == page.pageName)
            chosen(tab.name);
    });
}
