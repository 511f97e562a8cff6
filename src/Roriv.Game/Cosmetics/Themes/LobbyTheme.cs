using Roriv.Engine.Sound;

namespace Roriv.Game.Cosmetics.Themes;

/// <summary>
/// The root of a theme. It plays the theme's music, and offers its reward when the owner has done all hidden actions.
/// </summary>
public sealed class LobbyTheme : Component
{
    public Action? OnInitialize;
    public string RewardPopupName = "";
    public Audio? backgroundMusic;
    public SecretAction[] secretActions = [];

    /// <summary>The lobby's weather reaches it.</summary>
    public bool HasSky { get; init; } = true;

    /// <summary>It stands in the lobby as the player's own: neither as a picture elsewhere, nor as the party leader's.</summary>
    public bool isMyOwnTheme { get; private set; }

    public LobbyThemeModel themeModel { get; private set; } = new();

    private BundlePacks? Bundle => Data.Instance.SShop.Shop.BundlePacks.Find(bundle => bundle.Id == themeModel.BundleId);

    public void SetThemeModel(int id) => themeModel = Data.Instance.SLobbyThemes.GetLobbyThemeData(id) ?? new() { Id = id };

    public void InitializeTheme()
    {
        PlayMusic();
        (Node.IgnoresPointer, Node.Clips) = (false, false);
        isMyOwnTheme = themeModel.Id == Data.Instance.SPlayerProfile.player.SelectedLobbyThemeId;
        OnInitialize?.Invoke();
    }

    public void PlayMusic()
    {
        if (backgroundMusic is { audioClip: { } clip } music)
            AudioManager.Instance.Play(
                AudioType.Music, "BaseMusic", music.audioName, clip, loop: true, music.volume, music.pitch);
        else
            AudioManager.Instance.Play(AudioType.Music, "Music_Menu", loop: true);
    }

    /// <summary>For a theme that is only a picture, as behind a profile.</summary>
    public void MuteTheme()
    {
        foreach (var source in Node.GetAllInChildren<AudioSource>())
            source.Enabled = false;
    }

    /// <summary>A theme stands on a canvas, where a shake of the camera would move nothing.</summary>
    public void Shake(float amount, float seconds)
    {
        Node.CompleteTweens();
        Node.PunchPosition(new(amount, amount / 2), seconds, vibrato: 24);
    }

    public bool ThemeRewardIsBundle() => !string.IsNullOrEmpty(themeModel.BundleId);

    /// <summary>Never to a guest of the party's leader, whose hidden actions don't count.</summary>
    public bool IsRewardAvailable()
    {
        if (!isMyOwnTheme)
            return false;

        if (ThemeRewardIsBundle())
            return Bundle is not null;

        return themeModel is { HasReward: true, Reward: not null }
            && OwnedThemes.Find(themeModel.Id) is { } owned
            && (owned.claimTime is null || Clock.Now >= owned.claimTime);
    }

    public bool AllActionsPassed() => Array.TrueForAll(secretActions, static action => action.IsCompleted);

    public void CheckReward()
    {
        if (!IsRewardAvailable())
            return;

        AudioManager.Sfx("SFX_ThemeRewardPopup");
        PageManager.Instance.ShowPageByName(RewardPopupName, data: ThemeRewardIsBundle() ? Bundle : themeModel);
    }

    public void ResetSecretActions() => Array.ForEach(secretActions, static action => action.Reset());

    /// <summary>Outside the mixer, a prop's sound would not obey the player's settings.</summary>
    protected override void OnCreated()
    {
        foreach (var source in Node.GetAllInChildren<AudioSource>(includeInactive: true))
            source.Output ??= AudioManager.Instance.GetOutputAudioMixer(AudioType.SFX);
    }

    protected override void OnFrame()
    {
        if (!isMyOwnTheme || secretActions is [])
            return;

        Array.ForEach(secretActions, static action => action.Evaluate());

        // A knife can land after a pop-up has opened, and the reward's would take its place unanswered.
        if (!AllActionsPassed() || PageManager.Existing?.activePopUp is not null)
            return;

        CheckReward();
        ResetSecretActions();
    }
}

/// <summary>A prop that answers a tap, by default only while its theme's reward can be claimed.</summary>
public sealed class LoobyThemeIntractableObject(LobbyTheme lobbyTheme, Action OnIntract, bool CheckReWard = true) : Component
{
    protected override void OnCreated() => Node.Attach(new Button(() =>
    {
        if (!CheckReWard || lobbyTheme.IsRewardAvailable())
            OnIntract();
    }));
}
