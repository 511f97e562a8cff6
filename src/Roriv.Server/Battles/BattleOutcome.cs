namespace Roriv.Server.Battles;

/// <summary>
/// Stores what a finished battle earned and returns it by participant id, for the result frame. A participant who is left out
/// keeps the trophies of his seat and gets nothing. Called once a battle, and never for Try or the two scripted tutorials.
/// </summary>
public delegate IReadOnlyDictionary<byte, PlayerRewards> SettleBattle(BattleOutcome outcome);

/// <summary>How a battle ended.</summary>
public sealed record BattleOutcome(BattleSetup Setup, IReadOnlyList<SeatOutcome> Seats, byte MvpPid, TimeSpan Duration)
{
    /// <summary>
    /// The place that counts. Who walks away takes the last, whatever the bot in his seat made of it, and in Hunt those behind
    /// him move up.
    /// </summary>
    public int PlaceOf(SeatOutcome seat)
    {
        var rules = ModeRules.Of(Setup.Mode);
        return seat.Deserted ? rules.LastPlace
            : !rules.IsFreeForAll ? seat.Place
            : seat.Place - Seats.Count(other => other.Deserted && other.Place < seat.Place);
    }
}

/// <summary>How one participant did.</summary>
/// <param name="Place">His hero's: in team modes 0 is a draw, 1 a win and 2 a loss; in Hunt it is the rank, from 1.</param>
/// <param name="TeamPoints">The final score of the participant's team.</param>
/// <param name="Deserted">A person who never came, left, or was kicked for idling, so that a bot finished for him.</param>
public sealed record SeatOutcome(
    byte Pid, Seat Seat, int Place, int TeamPoints, int Kills, int Deaths, int Damage, int Healing, int Revives, bool Deserted)
{
    /// <summary>How much the person himself walked and fired; logged for reports of controls that did nothing.</summary>
    public (int Steps, int Shots) Activity { get; init; }

    public bool Won => Place == 1;
}
