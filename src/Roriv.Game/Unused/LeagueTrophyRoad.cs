using Roriv.Game.Progression.Roads;
using Roriv.Game.Progression.Trophies;

namespace Roriv.Game.Unused;

/// <summary>A league's mark: the badge of its kind, a star for each step within that kind, and a number of trophies.</summary>
public sealed class LeagueTrophyRoad : Component
{
    private readonly Image leagueIcon = Kit.Image(null, 130);
    private readonly Label number = Kit.Title("", 32);
    private readonly Node content = Row(gap: 2);

    /// <summary>An unknown league leaves it as it is.</summary>
    public void Init(float value, int league)
    {
        bool IsWanted(League entry) => entry.publicLeagueNumber == league;
        if (TrophyRoadData.Settings.leagueData.Find(kind => kind.leaguesNumber.Exists(IsWanted)) is not { } type)
            return;
        (number.Text, leagueIcon.Picture) = ($"{value}", type.leagueIcon());
        var stars = type.leaguesNumber.First(IsWanted).localLeagueNumber;
        content.Refill(Enumerable.Range(0, stars), _ => Kit.Image(Shapes.StarPlate(Palette.Saffron), 32));
    }

    protected override Node Build() =>
        Group(leagueIcon.At(0, 36), content.At(0, -34), SlicerTrophyRoad.TrophyCount(number)).Sized(160, 220);
}
