using Roriv.Server.Battles;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Parties;

/// <summary>Knows who hasn't loaded the lobby since his last battle, and so still looks at its result.</summary>
internal sealed class ResultPages
{
    /// <summary>The mode of an ordinary battle, or none.</summary>
    private readonly Dictionary<string, GameMode?> readers = [];

    public bool IsAtOne(string playerId) => readers.ContainsKey(playerId);

    /// <summary>The mode for a new battle straight from the last result, though its turn may be over by then.</summary>
    public GameMode? ModeOf(string playerId) => readers.GetValueOrDefault(playerId);

    public void NoteResult(Store store, BattleOutcome outcome, DateTimeOffset now)
    {
        foreach (var seat in outcome.Seats.Where(seat => seat is { Deserted: false, Seat.Key: not null }))
            readers[seat.Seat.Key!.PlayerId] = outcome.Setup.Context is null ? outcome.Setup.Mode : null;
    }

    public void NoteLobby(Request request) => readers.Remove(request.Player.Id);
}
