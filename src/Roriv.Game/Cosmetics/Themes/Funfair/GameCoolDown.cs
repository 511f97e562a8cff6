using System.Globalization;
using Roriv.Engine.Device;

namespace Roriv.Game.Cosmetics.Themes.Funfair;

/// <summary>
/// Rests the wheel for a day after an attempt, under a countdown. The end of a lost attempt's rest is kept on the device;
/// that of a won one is the theme's claim time. Only the player's own theme in the lobby has a cool-down.
/// </summary>
public sealed class GameCoolDown(LobbyTheme theme, WheelController wheelController) : Component
{
    public const string CooldownKey = "WheelGameCooldownEndNew";

    private const string CooldownKeyPrev = "WheelGameCooldownEnd";
    private const double CooldownSeconds = 24 * 3600;

    /// <summary>A reward that never comes again is shown as this far away.</summary>
    private const double LongestShown = 999 * 3600;

    public Action? OnRestart, OnStop;

    private readonly TimerManager timer = new(Kit.Title("", 28).Named("CoolDown"));
    private Node cooldownPanel = null!;

    /// <summary>In Unix seconds; 0 while the game can be played.</summary>
    private double cooldownEndTime;
    private bool initialized;

    private static PreferenceStore Store => Machine.Preferences;

    private static double Now => Math.Floor((Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds);

    public void ShowTimer()
    {
        var end = Now + CooldownSeconds;
        Logger.Log($"Cooldown Started. End Time: {end}");
        Keep(end.ToString(CultureInfo.InvariantCulture));
        RestUntil(end);
        cooldownPanel.Faded(0).FadeTo(1, 1);
        OnStop?.Invoke();
    }

    public void OnWin()
    {
        ShowTimer();
        Keep(null);
    }

    protected override Node Build() => Group(cooldownPanel = Column(gap: 2, Kit.Icon("clock", 72), timer)
        .Justified(Align.Center).Sized(220).With(new Box(Palette.Night.WithAlpha(0.78f), Box.Round)).Hidden());

    protected override void OnFirstFrame()
    {
        if (!theme.isMyOwnTheme)
            return;

        Store.DeleteKey(CooldownKeyPrev);
        Store.Save();
        Load();
        initialized = true;

        // The lobby is built before the owned themes, with their claim times, have arrived.
        this.Listen(SocketIOController.Instance, socket => ref socket.GetPlayerLobbyThemesComplete, _ => Load());
    }

    /// <summary>The label stops counting while it is hidden, and he may have played this wheel in a leader's lobby.</summary>
    protected override void OnEnabled()
    {
        if (initialized && (Store.HasKey(CooldownKey) || !theme.IsRewardAvailable()))
            Load();
        else if (cooldownEndTime != 0)
            RestUntil(cooldownEndTime);
    }

    private static void Keep(string? endTime)
    {
        if (endTime is null)
            Store.DeleteKey(CooldownKey);
        else
            Store.SetString(CooldownKey, endTime);
        Store.Save();
        Logger.Log(endTime is null ? "Cooldown Cleared." : $"Cooldown Saved: {endTime}");
    }

    private void Load()
    {
        if (Store.HasKey(CooldownKey))
        {
            var text = Store.GetString(CooldownKey);
            Logger.Log($"Cooldown Loaded: {text}");
            if (!double.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var end))
                Logger.LogWarning("Cooldown value could not be parsed.");
            RestUntil(end);
            return;
        }

        Logger.Log("No cooldown found.");
        if (OwnedThemes.Find(theme.themeModel.Id) is { } owned)
            RestUntil(Now + (owned.claimTime - Clock.Now ?? TimeSpan.Zero).TotalSeconds);
    }

    private void RestUntil(double endTime)
    {
        var remaining = endTime - Now;
        if (remaining is not > 0)
        {
            Clear();
            return;
        }

        Logger.Log($"Cooldown Remaining: {remaining} seconds");
        (cooldownEndTime, wheelController.Enabled) = (endTime, false);
        cooldownPanel.SetActive(true);
        var shown = (int)Math.Ceiling(Math.Min(remaining, LongestShown));
        Logger.Log($"Timer: {shown / 3600:D2}:{shown / 60 % 60:D2}:{shown % 60:D2}");
        timer.Show(shown, TimerType.HMS, () =>
        {
            Logger.Log("Cooldown Timer Finished.");
            Clear();
        });
    }

    /// <summary>An attempt that is under way goes on.</summary>
    private void Clear()
    {
        var wasResting = cooldownEndTime != 0;
        (cooldownEndTime, wheelController.Enabled) = (0, true);
        cooldownPanel.SetActive(false);
        Keep(null);
        if (wasResting)
            OnRestart?.Invoke();
    }
}
