namespace Roriv.Server.Catalogues;

/// <summary>A text in the game's three languages.</summary>
public sealed record Localized(string EN, string FA, string TR)
{
    /// <summary>Fills a gap, given with its braces, in each language with that language's words.</summary>
    public Localized With(string gap, Localized words) =>
        new(EN.Replace(gap, words.EN), FA.Replace(gap, words.FA), TR.Replace(gap, words.TR));
}

/// <summary>The release notes of one version.</summary>
public sealed record NewsItem(int Id, string Version, DateTime Date, Localized Title, Localized[] Features)
{
    /// <summary>The lobby opens the news page by itself until this has been seen.</summary>
    public bool IsForce { get; init; }

    public string Link { get; init; } = "";

    /// <summary>A file in the content's "pictures" folder.</summary>
    public string Picture { get; init; } = "news.svg";
}
