namespace Roriv.Server.Tests.Battles;

/// <summary>How a battle goes for a beginner. It runs on request: <c>-explicit only -showLiveOutput</c>.</summary>
public class PaceTests(ITestOutputHelper output)
{
    private const int Battles = 60;

    private static readonly BattleContent Content = new BattleRig().Host.Content;

    [Fact(Explicit = true)]
    public void ABeginnerHasTimeToFindHimselfInHunt()
    {
        var seconds = Measure("Hunt, standing still: killed after", GameMode.Hunt, player => player.StandUntilKilled().Seconds);
        Assert.True(seconds[0] >= 15);
    }

    [Fact(Explicit = true)]
    public void OutlastIsMoreThanOneSkirmish()
    {
        var seconds = Measure("Outlast: lasts", GameMode.OutLast, player => player.FightToTheEnd().Seconds);
        Assert.True(seconds[Battles / 2] >= 60);
    }

    [Theory(Explicit = true)]
    [InlineData(GameMode.KillPoint)]
    [InlineData(GameMode.CaptureTheFlag)]
    [InlineData(GameMode.Fuse)]
    public void ABeginnerIsOnHisFeetMostOfTheTime(GameMode mode)
    {
        var percent = Measure($"{mode}: % of the time down", mode, player => 100 * player.FightToTheEnd().DownShare);
        Assert.True(percent.Average() < 30);
    }

    /// <summary>One figure for each battle, from the least to the greatest.</summary>
    private List<float> Measure(string what, GameMode mode, Func<PlainPlayer, float> play)
    {
        var players = Enumerable.Range(0, Battles).Select(seed => new PlainPlayer(Content, mode, seed)).ToList();
        var figures = players.Select(play).Order().ToList();
        output.WriteLine(
            $"{what} {figures[0]:0} to {figures[^1]:0}, median {figures[Battles / 2]:0}, mean {figures.Average():0}; "
            + $"he won {players.Count(player => player.World.Referee.Winner == 0)} of {Battles}");
        return figures;
    }
}
