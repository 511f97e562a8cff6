namespace Roriv.Game.Unused;

/// <summary>The node that was made for a language.</summary>
public sealed record LocalizeObjectData(LanguageType type, Node game_Object);

/// <summary>The picture that was made for a language.</summary>
public sealed record LocalizeTextureData(LanguageType type, Picture texture);

/// <summary>Acts when it is enabled in another locale than the last time.</summary>
public abstract class LocaleFollower : Component
{
    private protected Locale? currentLanguage;

    /// <summary>Art with lettering exists in Persian and in English, which also serves every other language.</summary>
    private protected static LanguageType ArtLanguage =>
        Strings.Locale == Locale.Persian ? LanguageType.Persian : LanguageType.English;

    protected override void OnEnabled()
    {
        if (currentLanguage == Strings.Locale)
            return;
        currentLanguage = Strings.Locale;
        Follow();
    }

    private protected abstract void Follow();
}

/// <summary>Shows the one node that was made for the language, and hides the others.</summary>
public sealed class LocalizeGameObjectEvent(params LocalizeObjectData[] localizeObjectData) : LocaleFollower
{
    protected override Node Build() => new Node().Holding(localizeObjectData.Select(entry => entry.game_Object));

    private protected override void Follow()
    {
        var chosen = Array.Find(localizeObjectData, entry => entry.type == ArtLanguage)?.game_Object;
        foreach (var entry in localizeObjectData)
            entry.game_Object.SetActive(entry.game_Object == chosen);
    }
}

/// <summary>Gives the image on its node the picture that was made for the language, if there is one.</summary>
public sealed class LocalizeTextureEvent(params LocalizeTextureData[] localizeTextureData) : LocaleFollower
{
    protected override Node Build() => new Image();

    private protected override void Follow()
    {
        if (Array.Find(localizeTextureData, entry => entry.type == ArtLanguage) is { } entry)
            Node.Get<Image>()?.Picture = entry.texture;
    }
}
