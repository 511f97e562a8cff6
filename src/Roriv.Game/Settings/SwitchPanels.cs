/*
 * Draws the settings' switches, whose truth lies outside the toggle. SwitchPanel reads IsOn when
 * it is built, after a click and on every frame, and hands a click to Switch; the subclasses
 * supply both. The sound, notification and vibration panels save locally and apply the choice at
 * once, while the profile panel asks the server and waits for its answer.
 */
using Roriv.Game.Services.Notifications;

namespace Roriv.Game.Settings;

/// <summary>One line of the settings with a switch. Its caption dims while it is off.</summary>
public abstract class SwitchPanel(string key, string picture) : Component
{
    private static readonly Color OffTxtColor = Color.Hex(0x969696);

    private Label txt = null!;
    private Toggle toggle = null!;

    /// <summary>
    /// Read on every frame, so it has to stay cheap and free of side effects.
    /// </summary>
    protected abstract bool IsOn { get; }

    protected abstract void Switch(bool on);

    protected override Node Build()
    {
        txt = Kit.Title(Strings.Entry("Setting", key), 32);
        toggle = Kit.Switch(IsOn, OnClick).Named($"{key}Switch");
        // Needs both the label and the toggle, so it follows their creation.
        Refresh();
        return Row(gap: 18, Kit.Image(Picture.Load(picture), 56), txt, Spacer(), toggle)
            .Padded(20, 0).Tall(86).FillWidth().With(Kit.Well());
    }

    /// <summary>What the server keeps changes with its answer, which an earlier copy of the page may have asked for.</summary>
    protected override void OnFrame()
    {
        if (toggle.IsOn != IsOn)
            Refresh();
    }

    private void Refresh()
    {
        // Silent, so that correcting the toggle doesn't count as a click and call Switch again.
        toggle.SetSilently(IsOn);
        txt.Color = IsOn ? Palette.Cream : OffTxtColor;
    }

    private void OnClick(bool on)
    {
        AudioManager.Sfx("SFX_Click");
        Switch(on);
        // Puts the toggle back if Switch has not changed IsOn yet. A hidden profile switched on
        // shows off again until the server's answer arrives, and OnFrame then moves it.
        Refresh();
    }
}

/// <summary>
/// One sound channel's switch. The mixer must be an entry of mixerDatas, since the whole list is
/// saved and later read back by position.
/// </summary>
public sealed class SoundPanel(MixerData mixer, List<MixerData> mixerDatas)
    : SwitchPanel($"{mixer.audioType}", PictureOf(mixer.audioType))
{
    protected override bool IsOn => mixer.IsActive;

    protected override void Switch(bool on)
    {
        mixer.IsActive = on;
        InitialSetting.SetMixerData([mixer]);
        SaveManager.Save(InitialSetting.MixerKey, mixerDatas);
    }

    private static string PictureOf(AudioType channel) => channel switch
    {
        AudioType.Music => "menu/icons/music",
        AudioType.SFX => "battle/hud/voice-speaker",
        AudioType.Dialogue => "menu/icons/heroes",
        _ => "battle/hud/voice-microphone",
    };
}

public sealed class NotificationPanel() : SwitchPanel("Notifications", "menu/icons/inbox")
{
    private const string Key = "NotificationState";

    protected override bool IsOn => LocalNotification.Instance.state;

    /// <summary>
    /// Counts as on when the saved list has no entry for local notifications.
    /// </summary>
    public static void ApplySaved() => LocalNotification.Instance.state = Saved().Find(IsLocal)?.IsActive ?? true;

    protected override void Switch(bool on)
    {
        var notificationsData = Saved();
        // Changes only the local entry and saves the others along with it; without such an entry
        // nothing is switched.
        notificationsData.Find(IsLocal)?.IsActive = on;
        SaveManager.Save(Key, notificationsData);
        ApplySaved();
    }

    private static bool IsLocal(NotificationData entry) => entry.type == OnlineNotificationType.LocalNotification;

    /// <summary>
    /// A missing or empty list is replaced by one with an entry for each type, so Find has
    /// something to match.
    /// </summary>
    private static List<NotificationData> Saved() =>
        SaveManager.Load<List<NotificationData>>(Key) is { Count: > 0 } saved
            ? saved
            : [.. Enum.GetValues<OnlineNotificationType>().Select(type => new NotificationData { type = type })];
}

public sealed class VibrationPanel() : SwitchPanel("Vibration", "menu/icons/phone")
{
    private const string Key = "VibrationData";

    protected override bool IsOn => Vibration.Instance.IsEnabled;

    /// <summary>
    /// On until the player has made a choice.
    /// </summary>
    public static void ApplySaved() => Vibration.Instance.IsEnabled = SaveManager.Load<VibrationData>(Key)?.IsActive ?? true;

    protected override void Switch(bool on)
    {
        // Saved first, because ApplySaved reads the value back from storage.
        SaveManager.Save(Key, new VibrationData { IsActive = on });
        ApplySaved();
        // The choice is kept even on a device without a motor; the player is just told so.
        if (!Vibration.HasMotor)
            Utility.Instance.SetWarningDescription("Setting", "NoVibration");
    }
}

/// <summary>The server keeps this one, so the switch moves when it answers.</summary>
public sealed class VisibleProfilePanel() : SwitchPanel("VisibleProfile", "menu/match/eye")
{
    protected override bool IsOn => Profile.visibility;

    private static PlayerProfile Profile => Data.Instance.SPlayerProfile.player.profile;

    protected override void Switch(bool on)
    {
        var change = new AccountChange(this, "SetProfileVisible", () => SocketIOController.Instance.SetProfileVisible(on))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
        };
        // Stores the value that the server reports, not the one asked for. Profile is looked up
        // when the answer comes, so it lands in the player data of that moment.
        change.On(socket => ref socket.SetProfileVisibleComplete,
            visible => change.Take(() => Profile.visibility = visible)).Start();
    }
}
