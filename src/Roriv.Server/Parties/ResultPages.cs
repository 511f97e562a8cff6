using Roriv.Server.Battles;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Parties;

/// <summary>Knows who hasn't loaded the lobby since his last battle, and so still looks at its result.</summary>
internal sealed class ResultPages
{
    private readonly HashSet<string> readers = [];

    public bool IsAtOne(string playerId) => readers.Contains(playerId);

    public void NoteResult(Store store, BattleOutcome outcome, DateTimeOffset now) => readers.UnionWith(
        outcome.Seats.Where(seat => seat is { Deserted: false, Seat.Key: not null }).Select(seat => seat.Seat.Key!.PlayerId));

    public void NoteLobby(Request request) => readers.Remove(request.Player.Id);
}
