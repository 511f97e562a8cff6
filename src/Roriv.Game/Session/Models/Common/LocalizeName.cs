namespace Roriv.Game.Session.Models;

/// <summary>A text from the server in the three languages.</summary>
public sealed class LocalizeName
{
    public string EN = "";
    public string FA = "";
    public string TR = "";

    /// <summary>The text in the selected language.</summary>
    public string Text => GetLocalizeName(Strings.Locale.Code);

    public string GetLocalizeName(string locale) => locale switch
    {
        "fa-IR" => FA,
        "tr" => TR,
        _ => EN,
    };
}
