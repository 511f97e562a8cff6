using Roriv.Server.Community;

namespace Roriv.Server.Leaderboards;

/// <summary>The boards, by the names under which their periods and results are stored.</summary>
internal enum Board { Trophy, Weekly, Clan }

/// <summary>A player's, resident's or clan's entry on a board. The rank counts from 1; 0 is unplaced.</summary>
internal sealed record Standing(string Id, int Score)
{
    public int Rank { get; init; }

    public WeekRecord Week { get; init; }

    /// <summary>Only clans have it: a past winner may have broken up since.</summary>
    public string Name { get; init; } = "";

    /// <summary>No rank is shared. A tie goes to a player before a resident, and then to whoever was given first.</summary>
    public static List<Standing> Ranked(IEnumerable<Standing> entries) =>
    [
        .. entries.OrderByDescending(entry => entry.Score).ThenBy(entry => Resident.IsId(entry.Id))
            .Select((entry, i) => entry with { Rank = i + 1 }),
    ];

    public static Standing Of(string id, List<Standing> board) => board.Find(entry => entry.Id == id) ?? new(id, 0);
}

/// <summary>A clan as its board needs it.</summary>
/// <param name="Info">Its "Info" on the wire.</param>
internal sealed record BoardClan(string Id, string Name, object Info, IReadOnlyCollection<string> MemberIds);
