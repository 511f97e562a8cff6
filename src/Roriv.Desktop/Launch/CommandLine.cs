/*
 * Turns the program's arguments into LaunchOptions and hands them to the caller's play function.
 * Each option with a value pairs a name with a reading method that returns null for text it
 * refuses, and the Option helper makes a parse error of that null. Run parses once: with errors it
 * writes the first one and returns 2, otherwise it invokes the chosen action, such as help or
 * play, and returns its exit code.
 */
using System.CommandLine;
using System.CommandLine.Invocation;
using System.Net;
using Roriv.Server;

namespace Roriv.Desktop.Launch;

/// <summary>Reads the program's options.</summary>
public static class CommandLine
{
    private const int BadUsage = 2;

    /// <summary>Plays with the options, prints the help, or says in one line what is wrong. Gives the exit code.</summary>
    public static int Run(string[] arguments, Func<LaunchOptions, int> play, TextWriter? errors = null)
    {
        var data = Option("--data", "DIR", "The folder for saved data (default: the system's place for user data).", ReadFolder);
        var language = Option("--language", "fa|en|tr", "The language, as if chosen on the settings page.", Locale.Find);
        var server = Option("--server", "HOST:PORT", "The game server (default: a practice server inside the game).", ReadServer);
        var size = Option("--size", "WxH", "The size of the window, from 320x240 to 8192x8192.", ReadSize);
        var link = Option("--link", "URL", "An app link to follow once the lobby is open.", ReadLink);
        var startAs = Option("--start-as", "newcomer|veteran", "What a new account on the practice server owns.", ReadStartAs);
        var heroPreview = new Option<bool>("--hero-preview") { Description = "Only show the heroes' animations." };

        var command = new RootCommand("Roriv, a game of short hero battles.")
        {
            data, language, server, size, link, startAs, heroPreview,
        };
        command.Validators.Add(given =>
        {
            if (given.GetResult(server) != null && given.GetResult(startAs) != null)
                given.AddError("--start-as is the server's choice: give it to the server instead.");
        });
        // An option that was left out comes as null. The folder then takes the default of a fresh
        // LaunchOptions and the account starts as a newcomer, while the other nulls are passed on
        // to mean "not chosen".
        command.SetAction(given => play(new LaunchOptions
        {
            DataFolder = given.GetValue(data) ?? new LaunchOptions().DataFolder,
            Language = given.GetValue(language),
            Server = given.GetValue(server),
            Size = given.GetValue(size),
            Link = given.GetValue(link),
            StartAs = given.GetValue(startAs) ?? StartAs.Newcomer,
            HeroPreview = given.GetValue(heroPreview),
        }));

        var parsed = command.Parse(arguments);
        if (parsed.Action is not ParseErrorAction)
            return parsed.Invoke(new InvocationConfiguration { EnableDefaultExceptionHandler = false });
        (errors ?? Console.Error).WriteLine($"{parsed.Errors[0].Message} See --help.");
        return BadUsage;
    }

    /// <summary>
    /// T is itself nullable for value types, as with (int, int)? from ReadSize, so null can mark a
    /// refusal for them too.
    /// </summary>
    private static Option<T?> Option<T>(string name, string form, string description, Func<string, T?> read) => new(name)
    {
        HelpName = form,
        Description = description,
        CustomParser = given =>
        {
            var value = read(given.Tokens[0].Value);
            if (value == null)
                given.AddError($"{name} takes {form}, and \"{given.Tokens[0].Value}\" will not do.");
            return value;
        },
    };

    /// <summary>
    /// Made absolute at once, so a relative folder is taken from the directory at launch.
    /// </summary>
    private static string? ReadFolder(string text) => string.IsNullOrWhiteSpace(text) ? null : Path.GetFullPath(text);

    /// <summary>
    /// The URL is parsed as a check and the text is returned as typed. On Unix a path such as
    /// /tmp/a parses as an absolute file URL, which IsFile turns away.
    /// </summary>
    private static string? ReadLink(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var url) && !url.IsFile ? text : null;

    private static StartAs? ReadStartAs(string text) => text switch
    {
        "newcomer" => StartAs.Newcomer,
        "veteran" => StartAs.Veteran,
        _ => null,
    };

    /// <summary>
    /// "Localhost:7000" gives localhost and 7000. "localhost" has too few parts and "::1" too many,
    /// port 0 is refused, and 70000 overflows ushort. Lower case lets both spellings of a host lead
    /// to the same preferences.
    /// </summary>
    private static DnsEndPoint? ReadServer(string text) =>
        text.Split(':') is [var host, var number]
        && Uri.CheckHostName(host) != UriHostNameType.Unknown
        && ushort.TryParse(number, out var port) && port > 0
            ? new DnsEndPoint(host.ToLowerInvariant(), port)
            : null;

    /// <summary>
    /// A part that is no number becomes 0 and fails the range: "1280x720" passes, "1280x" gives
    /// 1280 and 0 and is refused, and "800x600x2" has one part too many.
    /// </summary>
    private static (int, int)? ReadSize(string text) =>
        text.Split('x', 'X').Select(part => int.TryParse(part, out var length) ? length : 0).ToArray()
            is [>= 320 and <= 8192 and var width, >= 240 and <= 8192 and var height]
            ? (width, height)
            : null;
}
