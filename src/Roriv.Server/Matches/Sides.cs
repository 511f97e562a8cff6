namespace Roriv.Server.Matches;

/// <summary>Deals a match's entrants to its teams.</summary>
internal static class Sides
{
    /// <summary>
    /// Each party stays together, and whoever comes next joins the smallest team, which spreads the people evenly.
    /// </summary>
    /// <returns>Null when a party would have to be split.</returns>
    public static List<Entrant>? Deal(ModeRules rules, IEnumerable<Entrant> entrants, int firstTeam = 0)
    {
        var (dealt, sizes) = (new List<Entrant>(), new int[rules.Teams]);
        var groups = entrants.GroupBy(entrant => entrant.PartyId ?? entrant.PlayerId);
        foreach (var group in groups.OrderByDescending(Enumerable.Count))
        {
            int team = Enumerable.Range(firstTeam, rules.Teams).Select(i => i % rules.Teams).MinBy(i => sizes[i]);
            if ((sizes[team] += group.Count()) > rules.TeamSize)
                return null;

            dealt.AddRange(group.Select(entrant => entrant.InTeam(team)));
        }

        return [.. dealt.OrderBy(entrant => entrant.Seat.Team)];
    }
}
