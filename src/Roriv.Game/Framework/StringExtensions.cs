using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Roriv.Game.Framework;

/// <summary>Cleans texts that come from other players.</summary>
public static partial class StringExtensions
{
    /// <summary>The text without short colour tags such as <c>&lt;#FF0000&gt;</c>.</summary>
    [return: NotNullIfNotNull(nameof(input))]
    public static string? RemoveForbiddenCharacters(this string? input) => input is null ? null : ColourTag().Replace(input, "");

    [GeneratedRegex("<#[^>]*>")]
    private static partial Regex ColourTag();
}
