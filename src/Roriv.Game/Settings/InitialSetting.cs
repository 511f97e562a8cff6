namespace Roriv.Game.Settings;

/// <summary>Applies the saved language and sound choices, and switches the language.</summary>
public sealed class InitialSetting : MonoSingleton<InitialSetting>
{
    public const string MixerKey = "mixerDatas";
    private const string LanguageKey = "LanguageValue";

    /// <summary>The channels that the player can switch, with their usual volume in decibels.</summary>
    private readonly AudioVolume[] audioVolume = [.. Enum.GetValues<AudioType>().Select(type => new AudioVolume { type = type })];

    /// <summary>
    /// The language in force. A server that doesn't know the player starts with no saved values, and a newcomer can't reach
    /// the settings.
    /// </summary>
    private LanguageData? current;

    /// <summary>A language was asked for that the build does not have, and the default was applied instead.</summary>
    public event Action? OnLanguageChange;

    private static StoreConfigs Store => MarketplaceManager.Instance.marketPlaceData.storeConfig;

    public static void SetMixerData(IEnumerable<MixerData> mixerData)
    {
        var audio = AudioManager.Instance;
        foreach (var channel in mixerData)
            audio.masterMixer.SetFloat(
                $"{channel.audioType}", channel.IsActive ? channel.DefaultValue : audio.audioMixerMuteValue);
    }

    /// <summary>After a wipe of the saved values this writes the defaults again.</summary>
    public void Init()
    {
        ApplyLanguage();
        SetMixerData(InitMixerData());
    }

    public void ApplyLanguage() => ChangeLanguage(LoadLanguageLocale().Code);

    /// <summary>
    /// The language of the command line, else the saved one, else the one in force, else the build's default. It is saved.
    /// </summary>
    public LanguageData LoadLanguageLocale()
    {
        var asked = Store.languagesSupport.Find(language => Locale.Find(language.Code) == BuildSettings.Current.Language);
        var saved = SaveManager.Load<LanguageData>(LanguageKey);
        if (asked is null && Store.languagesSupport.Exists(language => language.languageType == saved?.languageType))
            return current = saved!;
        return Save(asked ?? current ?? DefaultLanguage());
    }

    /// <summary>The player's own choice, which from now on holds over the command line's.</summary>
    public void ChooseLanguage(LanguageData language)
    {
        BuildSettings.Current.Language = null;
        ChangeLanguage(Save(language).Code);
    }

    public void ChangeLanguage(string localCode)
    {
        var isSupported = Store.languagesSupport.Exists(language => language.Code == localCode);
        Strings.Locale = Locale.Find(isSupported ? localCode : Save(DefaultLanguage()).Code) ?? Strings.Locale;
        if (!isSupported)
            OnLanguageChange?.Invoke();
    }

    /// <summary>The switch of every channel: as saved, else on. They are saved again.</summary>
    public List<MixerData> InitMixerData()
    {
        var saved = SaveManager.Load<List<MixerData>>(MixerKey);
        var mixerDatas = audioVolume.Select((channel, i) => new MixerData
        {
            audioType = channel.type,
            IsActive = saved?.ElementAtOrDefault(i)?.IsActive ?? true,
            DefaultValue = channel.baseVolume,
        }).ToList();
        SaveManager.Save(MixerKey, mixerDatas);
        return mixerDatas;
    }

    private static LanguageData DefaultLanguage() =>
        new() { languageType = Store.defaultLanguageType, Code = Store.defaultLanguageCode };

    private LanguageData Save(LanguageData language)
    {
        SaveManager.Save(LanguageKey, language);
        return current = language;
    }
}
