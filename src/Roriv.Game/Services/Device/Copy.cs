using Roriv.Engine.Device;

namespace Roriv.Game.Services.Device;

/// <summary>The action of the buttons that copy the player's public id.</summary>
public static class Copy
{
    public static void CopyIdToClipboard()
    {
        Machine.Clipboard = Data.Instance.SPlayerProfile.player.PublicId;
        Utility.Instance.SetWarningDescription("UI", "CopyYourIdToClipboard");
    }
}
