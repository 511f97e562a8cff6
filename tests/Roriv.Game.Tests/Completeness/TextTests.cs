using System.Globalization;
using System.Text.RegularExpressions;
using Roriv.Engine.Assets;
using Roriv.Game.Battle;
using Roriv.Game.Events.Modes;
using Roriv.Rules.Limits;
using SkiaSharp;

namespace Roriv.Game.Tests.Completeness;

public sealed class TextTests
{
    private const string LookUp =
        @"\b(?:Strings\.(?:Get|Entry)|SetWarningDescription|GetStringFromLocalizedTable|Toast)\(\s*";

    private static readonly IEnumerable<string> Modes =
        Enum.GetValues<GameMode>().Where(mode => mode is not (GameMode.None or GameMode.Try) && !$"{mode}".Contains("Tutorial"))
            .Select(mode => $"Mode_{(int)mode}");

    /// <summary>The keys that are put together while the game runs.</summary>
    private static readonly (string Table, IEnumerable<string> Keys)[] Families =
    [
        ("EmptyList", GameSource.All.Find(@"(?:EmptyNote|EntryList|LogPanel<\w+>)\(""[^""]+"", ""(\w+)""\)")
            .Select(call => call.Groups[1].Value).SelectMany(key => new[] { key, $"{key}Hint" })),
        ("FinishPanel", Names<Outcome>()),
        ("HeroRoles", Names<HeroRole>()),
        ("Heroes", Names<Rarity>("Skin")),
        ("Inbox", Names<RankPlace>()),
        ("Mode", Modes),
        ("Place", Names<Place>()),
        ("Quest_Global", Names<QuestGoalType>()),
        ("Quest_Hero", Names<QuestGoalType>()),
        ("Quest_Mode", Names<QuestGoalType>()),
        ("ReportType", Names<ReportType>()),
        ("Reward", [.. Names<ChestType>(), .. Names<ChestType>("Confirmation")]),
        ("SignInError", [.. Names<SignInErrorReason>(), .. Names<SignInErrorReason>("Description")]),
        ("SignUp", Names<WarningType>()),
        ("SwitchableModeDescription", Modes),
        ("TrophyRoad", Names<EventType>()),
        ("Tournament", Names<ChestType>().Concat(["Gold", "Gem"]).Select(kind => $"ResourceReward{kind}")),
        ("UI", [.. Names<ChestType>(), .. Names<ModeGroup>()]),
        ("Upgrade", Names<ItemPropertyType>()),
    ];

    [Fact]
    public void Every_text_stands_once_and_in_all_languages_with_the_same_placeholders() =>
        Assert.All(StringTable.All.Values, table =>
        {
            Assert.Empty(table.RepeatedKeys);
            Assert.All(table.Keys, key =>
            {
                var texts = Locale.All.Select(locale => table.Find(key, locale) ?? "").ToList();
                Assert.DoesNotContain("", texts);
                Assert.Single(texts.Select(Placeholders).Distinct());
            });
        });

    /// <summary>One of two tables such as "Friend" and "friends" would be taken for the other.</summary>
    [Fact]
    public void No_table_has_a_twin() =>
        Assert.Distinct(StringTable.All.Keys.Select(name => name.Replace("-", "").TrimEnd('s')), StringComparer.OrdinalIgnoreCase);

    [Fact]
    public void Every_text_that_the_code_names_exists()
    {
        List<(string Table, IEnumerable<string> Keys)> named = [.. LookedUpDirectly(), .. GivenToHelpers(), .. Families];

        Assert.Contains(named, entry => entry.Keys.Contains("ExitTitle"));
        Assert.Contains(named, entry => entry.Keys.Contains("YouGet"));
        Assert.Empty(named.SelectMany(entry => entry.Keys.Except(Strings.Keys(entry.Table)).Select(key => (entry.Table, key))));
    }

    [Fact]
    public void The_contents_texts_have_curly_apostrophes_and_only_signs_of_the_font()
    {
        var texts = Directory.EnumerateFiles(Content.PathOf(""), "*.json", SearchOption.AllDirectories)
            .SelectMany(file => Regex.Matches(WithoutComments(file), """(?<=")(?:[^"\\\n]|\\.)*(?=")"""))
            .Select(text => text.Value);

        Assert.All(texts, text => Assert.DoesNotContain(text, sign => sign == '\'' || !FontSigns.Contains(sign)));

        static string WithoutComments(string file) =>
            Regex.Replace(File.ReadAllText(file), "^ *//.*", "", RegexOptions.Multiline);
    }

    [Fact]
    public void Names_may_have_whatever_both_weights_of_the_font_show()
    {
        using SKFont bold = Open("Bold"), black = Open("Black");
        var signs = Enumerable.Range(0, char.MaxValue + 1).Select(code => (char)code).ToList();
        var shown = signs.Where(sign => bold.ContainsGlyph(sign) && black.ContainsGlyph(sign))
            .Where(sign => sign is '\u200C' or '\u200D'
                || char.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.Format));

        Assert.Equal(shown, signs.Where(FontSigns.Contains));

        static SKFont Open(string weight) => new(SKTypeface.FromFile(Content.PathOf($"fonts/Vazirmatn-{weight}.ttf")));
    }

    private static IEnumerable<(string, IEnumerable<string>)> LookedUpDirectly()
    {
        var tables = GameSource.All.Find($"{LookUp}\"([^\"]+)\", (?!TextType)").Select(call => call.Groups[1].Value);
        foreach (var table in tables.Distinct())
            yield return (table, GameSource.All.ArgumentsAfter($"{LookUp}\"{table}\","));
    }

    /// <summary>A helper such as <c>Text(key)</c> serves the files of its class if it is private, and else its feature.</summary>
    private static IEnumerable<(string, IEnumerable<string>)> GivenToHelpers()
    {
        const string definition =
            $@"(?<private>private )?static \w+ (?<name>\w+)\(string key\) =>[^;]*{LookUp}""(?<table>[^""]+)"", key\)";
        foreach (var path in GameSource.Paths)
        {
            foreach (var helper in GameSource.Under(path).Find(definition).Select(match => match.Groups))
            {
                var users = GameSource.Under(helper["private"].Success ? $"{path.Split('.')[0]}." : $"{path.Split('/')[0]}/");
                yield return (helper["table"].Value, users.ArgumentsAfter($@"(?<!\w|\b(Kit|DialogBox)\.){helper["name"]}\("));
            }
        }
    }

    private static IEnumerable<string> Names<T>(string suffix = "") where T : struct, Enum =>
        Enum.GetNames<T>().Except(["None", "All"]).Select(name => name + suffix);

    private static string Placeholders(string text) =>
        string.Concat(Regex.Matches(text, @"\{\w+\}").Select(match => match.Value).Distinct().Order());
}
