/*
 * Tells the player that start-up failed and offers a new attempt. Loading calls it from Fail; the
 * texts come from a JSON file in the content folder, in the language InitialSetting gives. The
 * confirm button loads the scene "Splash", which begins start-up again with a new Loading, and the
 * help button sends the support mail.
 */
using System.Text.Json;
using Roriv.Engine.Assets;
using Roriv.Game.Settings;

namespace Roriv.Game.StartUp;

/// <summary>The pop-up that ends a failed start-up. Its texts are built in, because nothing else may be working.</summary>
public sealed class LocalizationLocal : Singleton<LocalizationLocal>
{
    /// <summary>
    /// StartUpContent defines the template under this same name.
    /// </summary>
    public const string PageName = "LocalizationPopUp";

    public void ShowDisconnectPopUp()
    {
        var json = File.ReadAllText(Content.PathOf("settings/LocalizationLocal.json"));
        var texts = JsonSerializer.Deserialize<Localization>(json)!;
        var language = InitialSetting.Instance.LoadLanguageLocale().languageType;
        var message = new DefaultPopUpModel
        {
            descriptionValue = Text("Try to login again"),
            headerValue = Text("Connection Lost"),
            buttonValue = Text("Retry Again"),
            confirmCallback = () => Stage.Load("Splash"),
            help = (Text("Support"), Loading.SendEMail),
        };
        PageManager.Instance.ShowLastPage(PageName, message);

        string Text(string key)
        {
            // First throws if the key is missing, so each text asked for above must be in the
            // file, spelled exactly alike.
            var value = texts.LocalizationTable.First(entry => entry.Key == key).Value;
            return language switch
            {
                LanguageType.Turkish => value.Turkish,
                LanguageType.Persian => value.Persian,
                _ => value.English,
            };
        }
    }

    /// <summary>
    /// The serializer matches names case-sensitively by default, so these records must follow the
    /// file's spelling.
    /// </summary>
    private sealed record Localization(LocalizationTable[] LocalizationTable);

    private sealed record LocalizationTable(string Key, LocalizationValue Value);

    private sealed record LocalizationValue(string English, string Persian, string Turkish);
}
