using System.Xml;
using System.Xml.Serialization;
using Roriv.Engine.Device;

namespace Roriv.Game.Framework.Saving;

/// <summary>Typed values on this device, kept as XML under text keys. A value changed outside the game reads as absent.</summary>
public static class SaveManager
{
    /// <summary>Marks that the mission-tracking service was told of this device. It survives <see cref="DeleteAll"/>.</summary>
    public const string MissionReportSentKey = "mission_report_sent";

    /// <summary>Holds the address to which the main server has sent this device. It survives a sign-up.</summary>
    public const string TestServerKey = "TestServerIP";

    // A saved text may hold control characters, which strict XML refuses.
    private static readonly XmlWriterSettings Writing =
        new() { CheckCharacters = false, NewLineHandling = NewLineHandling.Entitize };
    private static readonly XmlReaderSettings Reading = new() { CheckCharacters = false };

    /// <summary>The serialiser, which writes no code here, can fail when two threads use it for the first time.</summary>
    private static readonly Lock Gate = new();

    public static void Save<T>(string mysave, T myData)
    {
        // A new salt alone would have the whole file written again, and the lobby saves what it shows at every return.
        var xml = Serialize(myData);
        if (EncryptedPlayerPrefs.GetString(mysave, "") != xml)
            EncryptedPlayerPrefs.SetString(mysave, xml);
        Machine.Preferences.Save();
    }

    /// <summary>The saved value, or the type's default when there is none or it fails its check.</summary>
    public static T? Load<T>(string mysave) =>
        EncryptedPlayerPrefs.GetString(mysave, "") is { Length: > 0 } xml ? Deserialize<T>(xml) : default;

    public static string Serialize<T>(T toSerialize)
    {
        using var text = new StringWriter();
        using (var writer = XmlWriter.Create(text, Writing))
        {
            lock (Gate)
                Serializer<T>.Shared.Serialize(writer, toSerialize);
        }

        return text.ToString();
    }

    public static T? Deserialize<T>(string toDeserialize)
    {
        using var reader = XmlReader.Create(new StringReader(toDeserialize), Reading);
        lock (Gate)
            return (T?)Serializer<T>.Shared.Deserialize(reader);
    }

    /// <summary>Has the serialiser look a type over now, not at its first use. Safe on any thread.</summary>
    public static void Prepare<T>() where T : new() => Deserialize<T>(Serialize(new T()));

    /// <summary>The same for a list of them.</summary>
    public static void PrepareList<T>() where T : new() => Deserialize<List<T>>(Serialize<List<T>>([new()]));

    public static void DeleteKey(string key) => Machine.Preferences.DeleteKey(key);

    /// <summary>An account's code is stored nowhere else, so a file that holds one is set aside first.</summary>
    public static void DeleteAll()
    {
        var store = Machine.Preferences;
        if (store.HasKey("authentication"))
            store.SetAside();
        var wasReported = store.HasKey(MissionReportSentKey);
        store.DeleteAll();
        if (wasReported)
            store.SetInt(MissionReportSentKey, 1);
    }

    /// <summary>Each new serializer reads its type's attributes all over again.</summary>
    private static class Serializer<T>
    {
        public static readonly XmlSerializer Shared = new(typeof(T));
    }
}
