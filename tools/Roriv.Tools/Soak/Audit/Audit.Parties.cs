namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    private static IEnumerable<string> PartyOnClient() => Party.Team is { TeamPlayers.Count: > 0 } team
        ? Teamed(team.Leader, $"{team.State}", team.TeamPlayers.Select(member => (member.Id, member.Joined, member.IsReady)))
        : [];

    private static IEnumerable<string> PartyOnServer(Playtest game) =>
        game.ServerParty is { } party ? Teamed(party.Leader, $"{party.State}", party.Members) : [];

    private static IEnumerable<string> Teamed(
        string leader, string state, IEnumerable<(string Id, bool Joined, bool IsReady)> members) =>
    [
        $"a party of {leader} in {state}",
        .. members.Select(member => $"{(member.Joined ? "" : "pending ")}{(member.IsReady ? "ready " : "")}member {member.Id}"),
    ];
}
