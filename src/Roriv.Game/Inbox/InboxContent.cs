using Roriv.Game.Inbox.Bundles;
using Roriv.Game.Logs;

namespace Roriv.Game.Inbox;

/// <summary>The inbox, the page on which bundles are unpacked, and the logs.</summary>
public static class InboxContent
{
    public static void Define()
    {
        PageTemplates.Define(InboxManager.PageName, () => new InboxManager());
        PageTemplates.Define(BundleRewardManager.PageName, () => new BundleRewardManager());
        PageTemplates.Define(LogManager.PageName, () => new LogManager());
    }
}
