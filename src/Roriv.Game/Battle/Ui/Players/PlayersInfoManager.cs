namespace Roriv.Game.Battle;

/// <summary>The panel that lists everybody in the battle with their tallies, and holds the voice switches.</summary>
public sealed class PlayersInfoManager : Component
{
    private const string Microphone = "voice-microphone", Speaker = "voice-speaker";

    public readonly HudButton openButton;

    private readonly List<PlayerInfo> allPlayerInfos = [];
    private readonly Node panel = Kit.Panel().Padded(28).Blocking().Named("PlayersPanel").Away();

    public PlayersInfoManager() =>
        openButton = new(Key.Tab, HudKit.Piece("button-item", 0.75f).Holding(Kit.Icon("friends", 52).At(0, 2)), OpenPlayersInfo);

    public bool IsOpen => panel.ActiveSelf && panel.Interactable;

    private static BattleManager Battle => BattleManager.Instance;

    public void OpenPlayersInfo()
    {
        if (IsOpen)
        {
            ClosePlayersInfo();
            return;
        }
        AudioManager.Sfx("SFX_Correct_Button");
        PhysicalBack.SetOpen(true, ClosePlayersInfo);
        panel.Appear(0.15f);
        panel.Scaled(0.85f).ScaleTo(1, 0.25f).Eased(Ease.OutBack);
    }

    public void ClosePlayersInfo()
    {
        if (!IsOpen)
            return;
        AudioManager.Sfx("SFX_Back_Menu");
        allPlayerInfos.ForEach(row => row.CloseDetails());
        PhysicalBack.SetOpen(false, ClosePlayersInfo);
        panel.Vanish();
    }

    protected override Node Build() =>
        Group(openButton.Named("Players").Pin(Anchor.TopLeft, Kit.Margin, BaseModeHUD.Top - 6).Hidden(), panel.At(0, -30)).Fill();

    protected override void OnFirstFrame() => this.Listen(Battle, battle => ref battle.OnJoinCompleteEvent, SetPlayersInfo);

    protected override void OnDisabled() => PhysicalBack.SetOpen(false, ClosePlayersInfo);

    private void SetPlayersInfo()
    {
        if (!Battle.Mode.playersInfoState)
            return;
        var players = Battle.Store.initialData.players.Values;
        foreach (var player in players.OrderBy(player => (Battle.SideOf(player.pid), player.pid)))
        {
            var icon =
                Battle.SideOf(player.pid) switch { PlayerType.Self => Microphone, PlayerType.Teammate => Speaker, _ => null };
            allPlayerInfos.Add(new(player, VoiceSwitch(icon), isInUpperHalf: allPlayerInfos.Count < players.Count / 2));
        }

        var header = Row(gap: 16,
            Kit.Heading(HudKit.Words("Players")),
            VoiceSwitch(Microphone)?.Named("Microphone"),
            VoiceSwitch(Speaker)?.Named("Voice"),
            Kit.CloseButton(ClosePlayersInfo));
        panel.Holding(header.Wide(PlayerInfo.Width), Column(gap: 10, allPlayerInfos));
        openButton.Node.SetActive(true);
    }

    /// <summary>No desktop carries voice, so its switch looks half there and answers with a warning.</summary>
    private static IElement? VoiceSwitch(string? icon)
    {
        if (icon is null || !Battle.Mode.voiceState)
            return null;
        return Kit.Pressable(Group(HudKit.Piece(icon, 0.75f)).Sized(64).With(Kit.Well()).Faded(0.5f), () =>
        {
            AudioManager.Sfx("SFX_Correct_Button");
            Utility.Instance.SetWarningDescription("ErrorTable", "This feature is unavailable for you");
        });
    }
}
