namespace Roriv.Game.Progression.Trophies;

/// <summary>Where arenas, milestones and trophy counts lie along the road. Each arena and milestone has a slot.</summary>
public sealed class RoadLayout(TrophyRoadData settings, List<ArenaTrophyData> arenas, List<BaseTrophyModel> road)
{
    public float Length => XOf(road.Count + arenas.Count - 1) + settings.lastStepLenght;

    /// <summary>Each milestone with its place, and the arena that begins just before it, if any.</summary>
    public IEnumerable<(BaseTrophyModel Milestone, float X, ArenaDataClass? ArenaBefore)> Stops()
    {
        var placed = 0;
        foreach (var (index, milestone) in road.Index())
        {
            var begins = placed < Math.Min(arenas.Count, settings.arenaData.Count)
                && milestone.TrophyMilestone >= arenas[placed].startArenaTrophy;
            var arena = begins ? settings.arenaData[placed++] : null;
            yield return (milestone, XOf(index + placed), arena);
        }
    }

    /// <summary>A milestone's count falls on its slot, an arena's start on the arena's, and the rest evenly between.</summary>
    public float PlaceOf(int trophies)
    {
        var next = road.FindIndex(stop => trophies <= stop.TrophyMilestone);
        if (next < 0)
            return Length;

        var arena = arenas.FindIndex(range => range.startArenaTrophy <= trophies && trophies <= range.endArenaTrophy);
        var (lower, upper) = (next == 0 ? 0 : road[next - 1].TrophyMilestone, road[next].TrophyMilestone);
        if (arena >= 0)
        {
            lower = Math.Max(lower, arenas[arena].startArenaTrophy);
            upper = Math.Min(upper, arenas.ElementAtOrDefault(arena + 1)?.startArenaTrophy ?? upper);
        }

        // A milestone at its arena's very start leaves no stretch to share out.
        return XOf(next + arena + (upper > lower ? (float)(trophies - lower) / (upper - lower) : 1));
    }

    private float XOf(float slot) => settings.firstStepLenght + settings.roadStepLenght * slot;
}
