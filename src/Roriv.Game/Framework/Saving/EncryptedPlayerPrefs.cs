using System.Security.Cryptography;
using System.Text;
using Roriv.Engine.Device;

namespace Roriv.Game.Framework.Saving;

/// <summary>
/// Keeps a salted check value beside each text in the preference store. It shows casual editing and hides nothing: what
/// keeps the values private is that only their user can read the store's file.
/// </summary>
public static class EncryptedPlayerPrefs
{
    private const string TextKind = "string";
    private const string CheckSuffix = "_encryption_check";
    private const string SaltSuffix = "_used_key";

    private static SavedValueChecks Settings => BuildSettings.Current.SavedValueChecks;

    private static PreferenceStore Store => Machine.Preferences;

    public static void SetString(string key, string value)
    {
        Store.SetString(key, value);
        SaveEncryption(key, TextKind, value);
    }

    public static string GetString(string key, string defaultValue)
    {
        var value = Store.GetString(key);
        return CheckEncryption(key, TextKind, value) ? value : defaultValue;
    }

    public static void SaveEncryption(string key, string type, string value)
    {
        var salt = Chance.Range(0, Settings.keys.Length);
        Store.SetString(key + CheckSuffix, CheckValue(type, salt, value));
        Store.SetInt(key + SaltSuffix, salt);
    }

    public static bool CheckEncryption(string key, string type, string value)
    {
        var salt = Store.GetInt(key + SaltSuffix);
        return salt >= 0 && salt < Settings.keys.Length && Store.GetString(key + CheckSuffix) == CheckValue(type, salt, value);
    }

    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    private static string CheckValue(string type, int salt, string value) =>
        Md5($"{type}_{Settings.privateKey}_{Settings.keys[salt]}_{value}");
}
