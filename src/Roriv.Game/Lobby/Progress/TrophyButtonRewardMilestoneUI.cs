namespace Roriv.Game.Lobby.Progress;

/// <summary>
/// The trophies that the bar spans for an arena. Older servers leave the last one open, so it is cut at the road's last milestone.
/// </summary>
public readonly record struct ArenaRange(int Index, int Start, int End)
{
    public static ArenaRange? Of(int index)
    {
        if (Data.Instance.SCaches.ArenaData.ElementAtOrDefault(index) is not { } arena)
            return null;

        var roadEnd = Data.Instance.STrophyRoad.Road is [.., var last] ? last.TrophyMilestone : int.MaxValue;
        return new(index, arena.startArenaTrophy, Math.Min(arena.endArenaTrophy, roadEnd));
    }

    /// <summary>From 0 to 1; an arena without any length is full.</summary>
    public float ShareOf(int trophies) => End > Start ? Maths.Clamp01((float)(trophies - Start) / (End - Start)) : 1;
}

/// <summary>The mark on the trophy bar at the next reward, which may lie in the next arena.</summary>
public sealed class TrophyButtonRewardMilestoneUI : Component
{
    private const float MoveSeconds = 0.3f;

    private readonly Image icon = Kit.Image(null, 36);
    private readonly Label mileStoneValue = Kit.Title("", 20).Mirrored().Named("Milestone");
    private int? lastMilestone;

    public void Init(ArenaRange arena)
    {
        var here = NextIn(arena);
        var next = here ?? NextIn(ArenaRange.Of(arena.Index + 1));
        Node.SetActive(next is not null);
        if (next is not { } milestone)
            return;

        icon.Picture = here is null ? Art.ArenaBadge(arena.Index + 2) : Kit.IconPicture("gift");
        var seconds = (lastMilestone ?? milestone) == milestone ? 0 : MoveSeconds;
        Tween.KillAll(this);
        Tween.Value(Node.AnchorMin.X, arena.ShareOf(milestone), seconds, Place).For(this);
        mileStoneValue.CountUp(lastMilestone ?? milestone, milestone, seconds);
        lastMilestone = milestone;
    }

    public void ResetMileStone()
    {
        Node.SetActive(false);
        Place(0);
    }

    protected override Node Build() => Group(mileStoneValue, icon).Mirrored().Hidden();

    private static int? NextIn(ArenaRange? range)
    {
        var store = Data.Instance.STrophyRoad;
        var reached = store.TrophyRoadData.TrophyRoadRewardQueue.Select(entry => entry.trophyMilestone);
        return store.Road.Select(stop => stop.TrophyMilestone).Except(reached)
            .Select(milestone => (int?)milestone)
            .FirstOrDefault(milestone => milestone >= range?.Start && milestone <= range?.End);
    }

    /// <summary>The number stands beyond the mark, clear of the fill, for as long as there is room.</summary>
    private void Place(float share)
    {
        var isBefore = share > 0.82f;
        Node.AnchorMin = Node.AnchorMax = new(share, 0.5f);
        mileStoneValue.Pivoted(isBefore ? Anchor.Right : Anchor.Left).At(isBefore ? -20 : 20, 0);
    }
}
