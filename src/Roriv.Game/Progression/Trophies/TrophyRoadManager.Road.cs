using Roriv.Game.Progression.Roads;
using Roriv.Game.Progression.Trophies.Arenas;

namespace Roriv.Game.Progression.Trophies;

// Lays out the road, and gives its items their claim states.
public sealed partial class TrophyRoadManager
{
    public readonly List<BaseTrophyRoad> trophyRoadItems = [];

    private readonly List<ArenaMileStoneTrophyRoad> arenaTrophyRoadMileStoneItems = [];

    /// <summary>What the road on screen was made from. It is made anew when any of that changes.</summary>
    private (List<BaseTrophyModel> Road, int Trophy, int Highest, bool Celebrates)? builtFor;

    /// <summary>The one reward that can be claimed now: the first that was reached and not claimed.</summary>
    private BaseTrophyRoad? Claimable => trophyRoadItems.Find(item => item.state == TrophyState.Receivable);

    internal void UpdateClaimState()
    {
        var receivable = true;
        foreach (var item in trophyRoadItems)
        {
            var state = MilestoneClaim.EntryOf(item.trophyMilestone) switch
            {
                null => TrophyState.Lock,
                { claimed: true } => TrophyState.Received,
                _ => receivable ? TrophyState.Receivable : TrophyState.Open,
            };
            receivable &= state != TrophyState.Receivable;
            item.SetState(new TrophyRoadClaimModel
            {
                placeType = Place.TrophyRoad,
                trophyMilestone = item.trophyMilestone,
                stateType = state,
            });
        }
    }

    private void SetTrophyRoad()
    {
        if (Store.Road.Count == 0 || Arenas.Count == 0)
            return;

        var wanted = (Store.Road, Standing.Trophy, Standing.HighestTrophy, openNewArenaState);
        var isCelebrating = openNewArenaAnimationImage.Node.ActiveSelf && builtFor is { Celebrates: true };
        if (isCelebrating)
            return;
        if (builtFor != wanted)
            Init();
        builtFor = wanted;
        UpdateClaimState();
        SetArenaData();
        if (!showOpenTrophyRoadPageAnimation)
            MoveToClaimable();
    }

    private void Init()
    {
        trophyItemsContent.DestroyChildren();
        marksContent.DestroyChildren();
        trophyRoadItems.Clear();
        arenaTrophyRoadMileStoneItems.Clear();

        var layout = new RoadLayout(Settings, Arenas, Store.Road);
        foreach (var (milestone, x, arena) in layout.Stops())
        {
            if (arena is not null)
                PlaceArena(arena, x - Settings.roadStepLenght);
            PlaceMilestone(milestone, x);
        }

        trophyScroll.Content.Wide(layout.Length);
        trophyProgress.Wide(layout.Length).Reach = layout.PlaceOf(Standing.Trophy);
        highestTrophyProgress.Wide(layout.Length).Reach =
            Standing.HighestTrophy > Standing.Trophy ? layout.PlaceOf(Standing.HighestTrophy) : 0;
        currentTrophy.X = Math.Min(trophyProgress.Reach, layout.Length - Settings.lastStepLenght / 2);
        trophyCount.Text = $"{Standing.Trophy}";
    }

    private void PlaceArena(ArenaDataClass arena, float x)
    {
        var view = new ArenaTrophyRoad(arena, isCurrentArena: arena.arenaIndex == Standing.Arena, openNewArenaState);
        trophyItemsContent.Add(view.OnRoad(x, Settings.arenaYPosition));
        arenaTrophyRoadMileStoneItems.Add(marksContent.Add(new ArenaMileStoneTrophyRoad(arena).OnRoad(x, Settings.barYPosition)));
    }

    private void PlaceMilestone(BaseTrophyModel milestone, float x)
    {
        var trophies = milestone.TrophyMilestone;
        var mark = new SlicerTrophyRoad().Init(trophies, Standing.Trophy, BaseSeasonType.None);
        marksContent.Add(mark.OnRoad(x, Settings.barYPosition));
        if (RoadRewardLook.Of(milestone.Reward) is not { } look)
            return;
        var item = new TrophyRoadItem(milestone, look).Named($"Milestone {trophies}");
        trophyRoadItems.Add(trophyItemsContent.Add(item.OnRoad(x, Settings.trophyItemPositionY)));
    }
}
