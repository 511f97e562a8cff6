using Roriv.Server.Clans;

namespace Roriv.Server;

/// <param name="Roles">By member.</param>
/// <param name="Lines">What the chat holds: texts, the numbers of emojis, and the words of events.</param>
public sealed record ClanSummary(string Id, string Name, Dictionary<string, int> Roles, List<string> Lines);

public sealed partial class PracticeServer
{
    public ClanSummary? ReadClanOf(string playerId) => Transact(store => store.ClanOf(playerId) is { } clan
        ? new ClanSummary(
            clan.Id,
            clan.Settings.Name,
            clan.Members.ToDictionary(member => member.Id, member => member.Role),
            clan.Life.Chat.Lines.ConvertAll(line => line.Content))
        : null);
}
