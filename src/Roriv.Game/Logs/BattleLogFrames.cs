/*
 * Supplies the title, its colour and the row of participants that BaseBattleLogFrame leaves open,
 * once for team battles and once for a Hunt. Both classes read the player's Place, but through
 * different enums: a result for teams and a rank for a Hunt. Participants become PlayerBattleLog
 * components, turquoise for the own side and pomegranate for opponents.
 */
namespace Roriv.Game.Logs;

/// <summary>A battle of two teams, which face each other across the score.</summary>
public sealed class BaseBattleLogTeams(BattleLogModel battle, TeamModel own) : BaseBattleLogFrame(battle, own)
{
    /// <summary>
    /// The cast accepts any number. One that the enum doesn't define is shown as the bare number by
    /// Title and gets the common colour from titleColor.
    /// </summary>
    private TeammatePlace Result => (TeammatePlace)myPlayerData.Place;

    protected override Phrase Title => Enum.IsDefined(Result) ? Strings.Entry("FinishPanel", $"{Result}") : $"{Result}";

    protected override Tone titleColor => Result switch
    {
        TeammatePlace.Victory => Palette.Turquoise,
        TeammatePlace.Defeat => Palette.Pomegranate,
        _ => Palette.Of(Rarity.Common),
    };

    /// <summary>
    /// One player's GamePoint stands for his whole side, so Enemies must hold at least one player
    /// or First throws.
    /// </summary>
    protected override Node Participants() => Row(gap: 12,
        Side(OwnSide, Palette.Turquoise),
        Score(myPlayerData.GamePoint, Palette.Turquoise).Named("OwnScore"),
        Kit.Title(":", 44).Tinted(Palette.Lilac),
        Score(Enemies.First().GamePoint, Palette.Pomegranate).Named("EnemyScore"),
        Side(Enemies, Palette.Pomegranate));

    private static Node Side(IEnumerable<PlayerInBattleModel> players, Tone tone) =>
        Row(gap: 6, players.Select(player => new PlayerBattleLog(player, tone))).FillWidth().With(Kit.Well());

    private Node Score(int points, Tone tone) =>
        Column(gap: 0, Kit.Image(ModeIcon, 44), Kit.Title($"{points}", 48).Tall(60)).Sized(96, 124)
            .With(new Box(new Gradient(tone.Base, tone.Dark), radius: 20) { Edge = Palette.Night, EdgeWidth = 3 });
}

/// <summary>A Hunt, where everyone fought alone for a rank.</summary>
public sealed class HuntBattleLog(BattleLogModel battle, TeamModel own) : BaseBattleLogFrame(battle, own)
{
    private RankPlace Rank => (RankPlace)myPlayerData.Place;

    protected override Phrase Title => Enum.IsDefined(Rank) ? Strings.Entry("Inbox", $"{Rank}") : $"{Rank}";

    /// <summary>
    /// The rules of the mode decide which ranks count as a win, and they are told whether the
    /// battle belonged to a tournament.
    /// </summary>
    protected override Tone titleColor =>
        ModeRules.Of(GameMode.Hunt).IsVictory(myPlayerData.Place, isTournament: myPlayerData.TournamentId != "")
            ? Palette.Turquoise : Palette.Pomegranate;

    /// <summary>
    /// Prepending puts the own player first whatever his rank, so the order of the row doesn't tell
    /// the ranking.
    /// </summary>
    protected override Node Participants() => Row(gap: 44,
            Enemies.Select(enemy => new PlayerBattleLog(enemy, Palette.Pomegranate, showsRank: true))
                .Prepend(new PlayerBattleLog(myPlayerData, Palette.Turquoise, showsRank: true)))
        .With(Kit.Well());
}
