/*
 * Gives callers a snapshot of a player's party, built inside one transaction.
 */
namespace Roriv.Server;

/// <summary>
/// Members is a new list of tuples, so changing it leaves the party alone.
/// </summary>
public sealed record PartySummary(string Leader, TeamState State, List<(string Id, bool Joined, bool IsReady)> Members);

public sealed partial class PracticeServer
{
    /// <summary>Null for a player without a party.</summary>
    public PartySummary? ReadParty(string playerId) => Transact(_ => features.Parties.Of(playerId) is { } party
        ? new PartySummary(party.Leader, party.State, party.Members.ConvertAll(each => (each.Id, each.Joined, each.IsReady)))
        : null);
}
