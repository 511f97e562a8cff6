namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    /// <summary>Ends in a gift's claim, or in a bundle that the way home then has to unpack.</summary>
    private void OpenPresents() => ClickThrough("Drawer", "InboxButton", "Select", "Select");

    private void ReadLogs() => ClickThrough("Drawer", "LogButton", random.OneOf("RewardsLog", "Participant", "Replay"));
}
