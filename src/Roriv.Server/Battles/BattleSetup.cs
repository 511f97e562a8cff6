namespace Roriv.Server.Battles;

/// <summary>Who fights, and in which mode. <see cref="ModeRules.Of"/> says how many teams of what size a mode takes.</summary>
/// <param name="Seats">The seat at index i gets participant id i + 1. Teams are numbered from 0, without gaps.</param>
public sealed record BattleSetup(GameMode Mode, IReadOnlyList<Seat> Seats)
{
    /// <summary>The name of the map; left out, one of the mode's maps is drawn.</summary>
    public string? Map { get; init; }

    /// <summary>Whatever the match-maker wants back with the outcome, such as a tournament.</summary>
    public object? Context { get; init; }
}

/// <summary>One hero's place in a battle, taken by a person or a bot.</summary>
public sealed record Seat(string Name, int Team, int HeroId)
{
    /// <summary>Null for a bot.</summary>
    public SeatKey? Key { get; init; }

    /// <summary>The person's, or that of the resident whom the bot plays.</summary>
    public string PlayerId { get; init; } = "";

    public int HeroLevel { get; init; } = 1;
    public int SkinId { get; init; }

    /// <summary>Also sets how well a bot plays.</summary>
    public int Trophies { get; init; }

    /// <summary>Levels by item key ("MainWeapon", "UltimateWeapon", "4", "7", "11"). An item not owned is absent or 0.</summary>
    public IReadOnlyDictionary<string, int> ItemLevels { get; init; } = new Dictionary<string, int>();

    public IReadOnlyList<int> Emojis { get; init; } = [1, 2, 3, 4];
    public IReadOnlyList<int> Sprays { get; init; } = [1, 2, 3, 4];

    /// <summary>His party comes straight from the result of its last battle.</summary>
    public bool IsRematch { get; init; }

    public bool IsBot => Key is null;
}

/// <summary>What a join request must name. Opponents know the player id, so the game id is a secret of that one seat.</summary>
public sealed record SeatKey(string PlayerId, string GameId);
