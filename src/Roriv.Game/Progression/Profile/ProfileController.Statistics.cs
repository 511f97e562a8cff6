using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Profile;

// The way to the next milestone, and the six figures.
public sealed partial class ProfileController
{
    private const int horizontalLayoutLimit = 3;

    /// <summary>The way from the milestone reached to the next one; 1 at the road's end, or without a road.</summary>
    public static float ShareOfWay(int trophies, List<BaseTrophyModel> road)
    {
        var reached = road.FindLast(stop => stop.TrophyMilestone <= trophies)?.TrophyMilestone ?? 0;
        return NextStop(trophies, road) is { } next ? (float)(trophies - reached) / (next.TrophyMilestone - reached) : 1;
    }

    private static BaseTrophyModel? NextStop(int trophies, List<BaseTrophyModel> road) =>
        road.Find(stop => stop.TrophyMilestone > trophies);

    private static Node Cell(string icon, string key, int value, Color ink) => Row(gap: 18,
            Kit.Image(Picture.Load($"menu/{icon}"), 56),
            Column(gap: 0,
                Kit.Text($"{value}", 32).Tinted(ink).Tall(40).Named("Value"),
                Kit.Caption(Text(key), 22).Tall(30).WideBetween(0, 250)).Aligned(Align.Start))
        .Padded(18, 0).Justified(Align.Start).Tall(80).FillWidth().With(Kit.Well()).Named(key);

    private Node TrophyProgress()
    {
        var road = Data.Instance.STrophyRoad.Road;
        var next = NextStop(profile.Trophy, road);
        trophyHint = new DialogBox(DialogBox.Words(Text("TrophyHint"))) { side = SideType.Up };
        var row = Row(gap: 18,
            Kit.Icon("trophy", 52),
            Kit.Title($"{profile.Trophy}", 42).Tinted(Palette.Saffron.Light),
            new ProgressBar(Palette.Saffron, 38) { Value = ShareOfWay(profile.Trophy, road) }.FillWidth()
                .Holding(trophyHint.Sorted(SortingLayer.Page, order: 5)),
            next is null ? null : Kit.Caption($"{next.TrophyMilestone}"),
            next is null ? null : Group(RoadRewardLook.Of(next.Reward)?.Picture(56)).Sized(56));
        return row.Tall(62).FillWidth().With(new Button(ShowTrophyHint)).Named("TrophyProgress");
    }

    private Node Statistics()
    {
        var (battles, ranks) = (profile.MatchResult, profile.CurrentLeaderboardsResult);
        Node[] cells =
        [
            Cell("icons/trophy", "Current Trophy", profile.Trophy, Palette.Saffron.Light),
            Cell("match/crown", "Highest Trophy", profile.HighestTrophy, Palette.Saffron.Light),
            Cell("icons/swords", "TotalBattels", battles.Win + battles.Lose + battles.Draw, Palette.Saffron.Light),
            Cell("icons/leaderboard", "LeaderboardRank", Math.Max(0, ranks?.Main?.Rank ?? 0), Palette.Cream),
            Cell("icons/calendar", "WeeklyLeagueRank", Math.Max(0, ranks?.Weekly?.Rank ?? 0), Palette.Cream),
            Cell("icons/flame", "WinsStack", battles.WinStreak, Palette.Cream),
        ];
        return Column(gap: 12, cells.Chunk(horizontalLayoutLimit).Select(row => Row(gap: 16, row).FillWidth())).FillWidth();
    }
}
