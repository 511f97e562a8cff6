namespace Roriv.Engine.Languages;

/// <summary>A language that the game speaks.</summary>
/// <param name="Code">The code that settings and servers use.</param>
/// <param name="Language">Its column in the string tables.</param>
/// <param name="Name">What its speakers call it.</param>
public sealed record Locale(string Code, string Language, string Name, bool IsRightToLeft)
{
    public static readonly Locale Persian = new("fa-IR", "fa", "فارسی", IsRightToLeft: true);
    public static readonly Locale English = new("en", "en", "English", IsRightToLeft: false);
    public static readonly Locale Turkish = new("tr", "tr", "Türkçe", IsRightToLeft: false);

    public static IReadOnlyList<Locale> All { get; } = [Persian, English, Turkish];

    /// <summary>By code or by language, so "fa-IR" and "fa" are the same.</summary>
    public static Locale? Find(string? code) => All.FirstOrDefault(locale => locale.Language == code?.Split('-')[0]);
}
