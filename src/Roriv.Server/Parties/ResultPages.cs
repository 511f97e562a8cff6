using Roriv.Server.Battles;
using Roriv.Server.Matches;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Parties;

/// <summary>Knows who hasn't loaded the lobby since his last battle began, and so looks at its result once it has ended.</summary>
internal sealed class ResultPages
{
    /// <summary>The mode of an ordinary battle, or none.</summary>
    private readonly Dictionary<string, GameMode?> readers = [];

    public bool IsAtOne(string playerId) => readers.ContainsKey(playerId);

    /// <summary>The mode for a new battle straight from the last result, though its turn may be over by then.</summary>
    public GameMode? ModeOf(string playerId) => readers.GetValueOrDefault(playerId);

    /// <summary>At its beginning, since whoever is sent off is back in the lobby before its end.</summary>
    public void NoteBattle(Store store, Match match)
    {
        if (!match.IsCompetitive)
            return;
        var setup = match.Battle.Setup;
        foreach (var key in setup.Seats.Select(seat => seat.Key).OfType<SeatKey>())
            readers[key.PlayerId] = setup.Context is null ? setup.Mode : null;
    }

    public void NoteLobby(Request request) => readers.Remove(request.Player.Id);
}
