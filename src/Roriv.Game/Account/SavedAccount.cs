using Roriv.Engine.Device;

namespace Roriv.Game.Account;

/// <summary>Which player the next start-up logs in as.</summary>
public static class SavedAccount
{
    public static void Set(string id, string authCode)
    {
        if (SaveManager.Load<string>("id") is { Length: > 0 } earlier && earlier != id)
            Machine.Preferences.SetAside();

        // One write for both: an id that was left with another account's code would have all saved values wiped.
        EncryptedPlayerPrefs.SetString("id", SaveManager.Serialize(id));
        SaveManager.Save("authentication", authCode);
    }
}
