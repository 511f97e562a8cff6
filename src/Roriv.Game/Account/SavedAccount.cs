using Roriv.Engine.Device;

namespace Roriv.Game.Account;

/// <summary>Which player the next start-up logs in as.</summary>
public static class SavedAccount
{
    public static void Set(string id, string authCode)
    {
        SaveManager.Save("id", id);
        SaveManager.Save("authentication", authCode);

        // This is the only copy of the code, so it must not wait for the next regular save.
        Machine.Preferences.Save();
    }
}
