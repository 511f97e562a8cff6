/*
 * Gathers one list of facts about player, device and build, then takes one of two routes, chosen
 * by whether the configured contact holds an "@". A web address gets the values through
 * placeholders; a mail gets them as labelled lines in a localized text, which is escaped and
 * handed on as a mailto link.
 */
using System.Net;
using Roriv.Engine.Device;

namespace Roriv.Game.Services.Device;

/// <summary>Opens the support contact, an e-mail or a web page, with what support needs to know of player and device.</summary>
public sealed class SendMail : Singleton<SendMail>
{
    private const string LineEnd = " \r\n";

    public void SendDefaultMail()
    {
        var store = BuildSettings.Current.Store;
        var facts = Facts();
        if (!store.supportURL.Contains('@'))
        {
            // The tripled braces give a literal pair around the name, so "{PlayerId}" in the
            // address becomes the player's id. A placeholder that matches no fact stays as it is.
            var page = facts.Aggregate(store.supportURL, (url, fact) => url.Replace($"{{{fact.Placeholder}}}", fact.Value));
            if (!Machine.OpenUrl(page))
                Utility.Instance.ShowUnavailable();
            return;
        }

        // Support reads the build's language, whichever one the player has chosen.
        var locale = Locale.Find(store.defaultLanguageCode);
        var subject = Strings.Get("Setting", "SupportEmailSubject", locale).Replace("{name}", store.projectName);
        // Ten line breaks in all, so that the player can write above the facts.
        var roomToWrite = "\r\n" + string.Concat(Enumerable.Repeat(LineEnd, 9));
        var block = roomToWrite + string.Concat(facts.Select(fact => $"{fact.Label}: {fact.Value}{LineEnd}"));
        var body = Strings.Get("Setting", "SupportEmail", locale).Replace("{value}", block);
        // Escaping comes last, once the values are in, so that an "&" or a line break among them
        // cannot end the body early.
        Send(store.supportURL, MyEscapeURL(subject), MyEscapeURL(body));
    }

    /// <summary>Subject and body are already escaped.</summary>
    public void Send(string email, string subject, string body) =>
        Machine.OpenUrl($"mailto:{email}?subject={subject}&body={body}");

    /// <summary>Mail programs show a plus sign as it is, so blanks become "%20".</summary>
    public string MyEscapeURL(string url) => WebUtility.UrlEncode(url).Replace("+", "%20");

    /// <summary>
    /// Placeholder serves the web address and Label the mail, so renaming a Placeholder also means
    /// changing the configured address.
    /// </summary>
    private static (string Placeholder, string Label, string Value)[] Facts()
    {
        var (device, build) = (Machine.Info, BuildSettings.Current.Build);
        // Without a version both build facts are empty, though the mail still shows their labels.
        var isKnown = build.Version != "";
        return
        [
            ("PlayerId", "PlayerId", SaveManager.Load<string>("id") ?? ""),
            ("PublicId", " publicId", SaveManager.Load<string>("publicId") ?? ""),
            ("DeviceModel", " DeviceModel", device.Model),
            ("OperatingSystem", " OperatingSystem", device.OperatingSystem),
            ("ProcessorType", " ProcessorType", device.Processor),
            ("SystemMemorySize", " SystemMemorySize", $"{device.MemorySize}"),
            ("GraphicsDeviceVersion", "GraphicsDeviceVersion", device.GraphicsVersion),
            ("GraphicsMemorySize", "GraphicsMemorySize", $"{device.GraphicsMemorySize}"),
            ("VersionNumber", "VersionNumber", isKnown ? $"Version: {build.Version}" : ""),
            ("BuildNumber", "BuildNumber", isKnown ? $"BuildNumber: {build.BuildNumber}" : ""),
        ];
    }
}
