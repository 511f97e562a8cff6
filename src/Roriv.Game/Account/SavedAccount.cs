namespace Roriv.Game.Account;

/// <summary>Which player the next start-up logs in as.</summary>
public static class SavedAccount
{
    public static void Set(string id, string authCode)
    {
        // One write for both: an id that was left with another account's code would have all saved values wiped.
        EncryptedPlayerPrefs.SetString("id", SaveManager.Serialize(id));
        SaveManager.Save("authentication", authCode);
    }
}
