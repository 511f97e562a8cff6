namespace Roriv.Rules.Tests;

public sealed class TournamentPointTests
{
    [Theory]
    [InlineData(GameMode.Hunt, 2, false, 7)]
    [InlineData(GameMode.Hunt, 6, false, 1)]
    [InlineData(GameMode.Hunt, 6, true, 0)]
    [InlineData(GameMode.Football, 1, false, 10)]
    [InlineData(GameMode.Football, 1, true, 0)]
    [InlineData(GameMode.Football, 0, false, 0)]
    [InlineData(GameMode.Football, 3, false, 0)]
    public void A_draw_a_desertion_and_an_unknown_place_earn_nothing(GameMode mode, int place, bool disconnected, int points) =>
        Assert.Equal(points, TournamentPointData.GetTournamentPoint(mode, place, disconnected));
}
