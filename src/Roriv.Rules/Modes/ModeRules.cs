namespace Roriv.Rules.Modes;

/// <summary>The numbers of a mode that the client's HUD and the server's referee must agree on.</summary>
/// <param name="RequirePoint">The score that wins.</param>
/// <param name="PlaySeconds">Regular play time, without the opening.</param>
/// <param name="Mirrored">Team 1 sees the map mirrored left to right.</param>
/// <param name="SkipsFlyOver">The camera starts on the hero, so the opening is short.</param>
public sealed record ModeRules(
    GameMode Mode, int Teams, int TeamSize, int RequirePoint, int PlaySeconds,
    int OvertimeSeconds, bool Mirrored, bool SkipsFlyOver)
{
    private static readonly ModeRules[] Table =
    [
        new(GameMode.Hunt, Teams: 6, TeamSize: 1, RequirePoint: 8, 150, 30, Mirrored: false, SkipsFlyOver: false),
        new(GameMode.KillPoint, Teams: 2, TeamSize: 3, RequirePoint: 10, 150, 30, Mirrored: true, SkipsFlyOver: false),
        new(GameMode.Fuse, Teams: 2, TeamSize: 3, RequirePoint: 10, 180, 30, Mirrored: true, SkipsFlyOver: false),
        new(GameMode.CaptureTheFlag, Teams: 2, TeamSize: 3, RequirePoint: 3, 180, 60, Mirrored: true, SkipsFlyOver: false),
        new(GameMode.Football, Teams: 2, TeamSize: 3, RequirePoint: 3, 150, 60, Mirrored: true, SkipsFlyOver: false),
        new(GameMode.OutLast, Teams: 2, TeamSize: 3, RequirePoint: 1, 150, 30, Mirrored: true, SkipsFlyOver: false),
        new(GameMode.Try, Teams: 2, TeamSize: 1, RequirePoint: 1, 480, 0, Mirrored: false, SkipsFlyOver: true),
        new(GameMode.Tutorial1, Teams: 2, TeamSize: 1, RequirePoint: 1, 480, 0, Mirrored: false, SkipsFlyOver: true),
        new(GameMode.Tutorial2, Teams: 2, TeamSize: 1, RequirePoint: 3, 480, 0, Mirrored: false, SkipsFlyOver: true),
    ];

    /// <summary>The modes that match-making offers.</summary>
    public static IReadOnlyList<GameMode> Competitive { get; } =
        [GameMode.Hunt, GameMode.KillPoint, GameMode.Fuse, GameMode.CaptureTheFlag, GameMode.Football, GameMode.OutLast];

    public int Players => Teams * TeamSize;

    /// <summary>Everyone fights alone, and a place is a rank rather than a draw, win or loss.</summary>
    public bool IsFreeForAll => Teams > 2;

    public int LastPlace => IsFreeForAll ? Teams : 2;

    /// <summary>A try-out or scripted tutorial: nothing is earned, and it ends without a result.</summary>
    public bool IsPractice => Mode is GameMode.Try or GameMode.Tutorial1 or GameMode.Tutorial2;

    /// <summary>How long everyone stands still after the clock starts, while the client plays its opening.</summary>
    public float OpeningSeconds => SkipsFlyOver ? 2.83f : 6f;

    public static ModeRules Of(GameMode mode) =>
        Array.Find(Table, rules => rules.Mode == PlayedAs(mode)) ?? throw new ArgumentException($"{mode} is no playable mode.");

    /// <summary>When everyone fights alone, the better half wins; in a tournament only the first.</summary>
    public bool IsVictory(int place, bool isTournament = false) =>
        place == 1 || (IsFreeForAll && !isTournament && place <= Teams / 2);

    /// <summary>The third and fourth tutorial battles are played, and shown, as Hunt.</summary>
    public static GameMode PlayedAs(GameMode mode) => mode is GameMode.Tutorial3 or GameMode.Tutorial4 ? GameMode.Hunt : mode;
}
