namespace Roriv.Game.Battle;

/// <summary>A mode's display along the top of the screen. It follows the snapshots.</summary>
public abstract class BaseModeHUD : Component
{
    /// <summary>The distance of the top row from the screen's edge.</summary>
    public const float Top = 36;

    /// <summary>The clock between the two plates.</summary>
    public static readonly Vector2 RowSize = new(1032, 76);

    /// <summary>From the middle of the screen to the middle of a team's plate, with the clock between the two.</summary>
    protected const float PlateOffset = 304;

    /// <summary>What hangs under the top row.</summary>
    public Node? Pendant { get; protected set; }

    protected static BattleManager Battle => BattleManager.Instance;
    protected static int RequirePoint => Battle.Mode.requirePoint;

    protected static int PointOf(bool opponents) =>
        Math.Min(Battle.Store.ScoreOf(Battle.Store.myTeamid, opponents).point, Battle.Mode.maxPoint);

    /// <summary>The player's team has the left plate in every language.</summary>
    protected static Node Plate(bool opponents, params IEnumerable<IElement?> content) =>
        HudKit.Piece(opponents ? "score-plate-enemy" : "score-plate-own").Holding(content)
            .Pin(Anchor.Top, opponents ? PlateOffset : -PlateOffset, Top).Named(opponents ? "EnemyScore" : "OwnScore");

    /// <summary>Hangs under the clock.</summary>
    protected Node ModeIcon() => Pendant =
        Group(Kit.Image(VisualDataMenu.Instance.GameModesData.GetGameModeIcon(Battle.Store.map.gameMode), 44)).Sized(64)
            .With(new Box(Palette.Dusk, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 })
            .Pin(Anchor.Top, 0, Top + 70);

    protected abstract void SetModeData();

    protected override void OnCreated() => this.Listen(Battle, battle => ref battle.GetPlayerStatusEvent, SetModeData);
}
