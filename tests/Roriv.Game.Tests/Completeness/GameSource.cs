using System.Text.RegularExpressions;
using Roriv.Engine.Assets;

namespace Roriv.Game.Tests.Completeness;

/// <summary>Reads names out of the game's code, so that those on paths which no test plays are checked too.</summary>
internal sealed class GameSource(string code)
{
    /// <summary>It may choose between several texts. Interpolated ones, and those of calls inside it, are passed over.</summary>
    private const string Argument = """(?>\$"(?:\{[^}]*\}|[^"])*"|"(?<text>[^"\n]*)"|\([^()]*\)|[^,()"])*""";

    private static readonly string Root = Content.PathOf("../src/Roriv.Game");

    /// <summary>By path from the project's folder, without the comments.</summary>
    private static readonly Dictionary<string, string> Files =
        Directory.EnumerateFiles(Root, "*.cs", SearchOption.AllDirectories).ToDictionary(
            file => Path.GetRelativePath(Root, file).Replace('\\', '/'),
            file => Regex.Replace(File.ReadAllText(file), "^ *//.*", "", RegexOptions.Multiline));

    public static GameSource All { get; } = Under("");

    public static IEnumerable<string> Paths => Files.Keys;

    /// <summary>The files whose paths begin so.</summary>
    public static GameSource Under(string start) => new(string.Concat(
        Files.Where(file => file.Key.StartsWith(start, StringComparison.Ordinal)).Select(file => file.Value)));

    public MatchCollection Find(string pattern) => Regex.Matches(code, pattern);

    /// <summary>Every whole text that fits the pattern.</summary>
    public List<string> Literals(string pattern) => [.. Find($"(?<=\")(?:{pattern})(?=\")").Select(match => match.Value)];

    /// <summary>The texts in the argument that follows the pattern.</summary>
    public List<string> ArgumentsAfter(string pattern) =>
    [
        .. Find(pattern + Argument).SelectMany(call => call.Groups["text"].Captures)
            .Select(text => text.Value).Where(text => text != ""),
    ];
}
