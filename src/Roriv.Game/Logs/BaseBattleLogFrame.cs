using Roriv.Game.Inbox;

namespace Roriv.Game.Logs;

/// <summary>One past battle, as it went for the player. One of a tournament shows only once that tournament is known.</summary>
public abstract class BaseBattleLogFrame(BattleLogModel battleLogModel, TeamModel teammate) : Component
{
    private readonly RepeatedRequest request = new();
    private readonly Label battleType = Kit.Title(ModeTexts.NameOf(battleLogModel.Mode), 26).Named("Mode");
    private Amount gain = null!;

    protected PlayerInBattleModel myPlayerData { get; } = teammate.players.First(IsMe);

    /// <summary>The player first, then his teammates.</summary>
    protected IEnumerable<PlayerInBattleModel> OwnSide => teammate.players.OrderBy(player => player != myPlayerData);

    protected IEnumerable<PlayerInBattleModel> Enemies =>
        battleLogModel.Teams.Where(team => team.teamId != teammate.teamId).SelectMany(team => team.players);

    protected Picture? ModeIcon => VisualDataMenu.Instance.GameModesData.GetGameModeIcon(battleLogModel.Mode);

    protected abstract Phrase Title { get; }

    protected abstract Tone titleColor { get; }

    private static Dictionary<string, TournamentInfoModel> KnownTournaments => Data.Instance.STournament.tournamentInfoData;

    /// <summary>None for a mode without a frame, and for a battle that lacks the player or an enemy team.</summary>
    public static BaseBattleLogFrame? Of(BattleLogModel battle)
    {
        if (!ModeRules.Competitive.Contains(battle.Mode) || battle.Teams.Find(team => team.players.Exists(IsMe)) is not { } own)
            return null;
        if (battle.Mode == GameMode.Hunt)
            return new HuntBattleLog(battle, own);
        return new BaseBattleLogTeams(battle, own) is var teams && teams.Enemies.Any() ? teams : null;
    }

    public static bool IsMe(PlayerInBattleModel player) => player.PlayerId == Data.Instance.SPlayerProfile.player.id;

    protected abstract Node Participants();

    protected override Node Build()
    {
        var (trophies, length) = (myPlayerData.Trophy, battleLogModel.EndDate - battleLogModel.StartDate);
        var duration = Strings.Entry("Inbox", "Duration").With("{minutes}", length.Minutes).With("{seconds}", length.Seconds);
        gain = new Amount(Kit.IconPicture("trophy"), $"{trophies:+0;-0;0}", height: 46).Named("Gain");
        gain.Label.Color = trophies < 0 ? Palette.Pomegranate.Light : Palette.Pistachio.Light;
        var heading = Row(gap: 14,
            Kit.Title(Title, 44).Set(title => title.Gradient = new(Palette.Cream, titleColor.Light)).Named("Result"),
            Space(4),
            Kit.Pill(56, gain),
            Spacer(),
            Kit.Pill(46, Kit.Icon("hourglass", 30), Kit.Caption(duration, 24).Named("Duration")),
            EntryLook.Moment(battleLogModel.StartDate),
            Kit.IconButton("play", Replay, size: 56, Palette.Turquoise).Named("Replay"));
        return EntryLook.Frame(EntryLook.Plate(titleColor, ModeIcon, battleType), heading, Participants().FillWidth())
            .Named("Battle");
    }

    protected override void OnCreated()
    {
        var id = myPlayerData.TournamentId;
        if (id == "")
            return;
        if (KnownTournaments.TryGetValue(id, out var known))
        {
            SetTournamentInfoDataToUi(known);
            return;
        }

        Node.SetActive(false);
        this.Listen(SocketIOController.Instance, socket => ref socket.GetTournamentInfoComplete, OnGetTournamentInfoCompleted);
        request.Start(this, () => SocketIOController.Instance.GetTournamentInfo(id));
    }

    private static void Replay() => Utility.Instance.ShowUnavailable();

    private void OnGetTournamentInfoCompleted(TournamentInfoModel info)
    {
        request.Stop();
        if (info.tournamentId == "null")
            return;
        KnownTournaments.TryAdd(info.tournamentId, info);
        if (info.tournamentId == myPlayerData.TournamentId && !Node.ActiveSelf)
            SetTournamentInfoDataToUi(info);
    }

    /// <summary>The tournament's name and points take the place of the mode's name and the trophies.</summary>
    private void SetTournamentInfoDataToUi(TournamentInfoModel info)
    {
        var points = TournamentPointData.GetTournamentPoint(battleLogModel.Mode, myPlayerData.Place, myPlayerData.Disconnected);

        // A series that is no longer held has no name.
        if (info.name.Text is { Length: > 0 } name)
            battleType.Text = name;
        (gain.Label.Text, gain.Label.Color) = ($"{points}", Palette.Saffron.Light);
        gain.Icon.Picture = Kit.IconPicture("tournament-point");
        gain.Node.Attach(new ImageDownloader(gain.Icon) { url = info.pointIconURL });
        Node.SetActive(true);
    }
}
