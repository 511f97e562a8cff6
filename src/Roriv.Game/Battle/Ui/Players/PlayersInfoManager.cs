using Roriv.Engine.Device;

namespace Roriv.Game.Battle.Ui.Players;

/// <summary>The panel that lists everybody in the battle with their tallies, and holds the voice switches.</summary>
public sealed class PlayersInfoManager : Component
{
    private const string SavedAs = "VoiceValueData";
    private const string AudioGroupName = "Audio";
    private const float DecibelsUnderVoice = -15;

    private readonly VoiceValue voiceValue =
        SaveManager.Load<VoiceValue>(SavedAs) ?? new() { microphoneState = true, voiceState = true };
    private readonly List<PlayerInfo> allPlayerInfos = [];
    private readonly Node panel = Kit.Panel().Padded(28).Blocking().Named("PlayersPanel").Away();
    private readonly HudButton openButton;

    public PlayersInfoManager() =>
        openButton = new(Key.Tab, HudKit.Piece("button-item", 0.75f).Holding(Kit.Icon("friends", 52).At(0, 2)), OpenPlayersInfo);

    public bool IsOpen => panel.ActiveSelf && panel.Interactable;

    /// <summary>Voice needs a 64-bit ARM device.</summary>
    private static bool CpuSupport =>
        Environment.Is64BitProcess && Machine.Info.Processor.Contains("ARM", StringComparison.OrdinalIgnoreCase);

    private static BattleManager Battle => BattleManager.Instance;
    private static bool HasVoice => Battle.Mode.voiceState && CpuSupport;

    public void OpenPlayersInfo()
    {
        if (IsOpen)
        {
            ClosePlayersInfo();
            return;
        }
        AudioManager.Sfx("SFX_Correct_Button");
        panel.Appear(0.15f);
        panel.Scaled(0.85f).ScaleTo(1, 0.25f).Eased(Ease.OutBack);
    }

    public void ClosePlayersInfo()
    {
        if (!IsOpen)
            return;
        AudioManager.Sfx("SFX_Back_Menu");
        allPlayerInfos.ForEach(row => row.CloseDetails());
        panel.Vanish();
    }

    protected override Node Build() =>
        Group(openButton.Named("Players").Pin(Anchor.TopLeft, Kit.Margin, BaseModeHUD.Top - 6).Hidden(), panel.At(0, -30)).Fill();

    protected override void OnFirstFrame()
    {
        this.Listen(Battle, battle => ref battle.OnJoinCompleteEvent, SetPlayersInfo);
        this.Listen(Battle, battle => ref battle.GetResultCompleteEvent, () => SetVolume(underVoice: false));
    }

    protected override void OnFrame()
    {
        if (Input.WentDown(Key.Escape))
            ClosePlayersInfo();
    }

    protected override void OnDestroyed() => SetVolume(underVoice: false);

    private static void SetVolume(bool underVoice)
    {
        if (CpuSupport)
            AudioManager.Existing?.SetMixerChannelGain(AudioGroupName, underVoice ? DecibelsUnderVoice : 0);
    }

    private void SetPlayersInfo()
    {
        if (!Battle.Mode.playersInfoState)
            return;
        var allowsVoice = Battle.Mode.voiceState;
        var microphone = new VoiceChannel("voice-microphone", voiceValue.microphoneState, CpuSupport);
        var voices = new VoiceChannel("voice-speaker", voiceValue.voiceState, CpuSupport);
        foreach (var player in Battle.Store.initialData.players.Values.OrderBy(player => (Battle.SideOf(player.pid), player.pid)))
        {
            var channel =
                Battle.SideOf(player.pid) switch { PlayerType.Self => microphone, PlayerType.Teammate => voices, _ => null };
            allPlayerInfos.Add(new(player, allowsVoice ? channel?.AddMember() : null));
        }

        var header = Row(gap: 16,
            Kit.Heading(HudKit.Words("Players")),
            allowsVoice ? microphone.Switch.Named("Microphone") : null,
            allowsVoice ? voices.Switch.Named("Voice") : null,
            Kit.CloseButton(ClosePlayersInfo));
        panel.Holding(header.Wide(PlayerInfo.Width), Column(gap: 10, allPlayerInfos));
        openButton.Node.SetActive(true);
        microphone.Changed = voices.Changed = () => SaveVoice(microphone.IsOn, voices.IsOn);
        SetVolume(HasVoice && (microphone.IsOn || voices.IsOn));
    }

    private void SaveVoice(bool microphone, bool voices)
    {
        (voiceValue.microphoneState, voiceValue.voiceState) = (microphone, voices);
        SaveManager.Save(SavedAs, voiceValue);
        SetVolume(microphone || voices);
    }
}
