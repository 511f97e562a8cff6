using Roriv.Server.Battles.Referees;

namespace Roriv.Tools.Balance;

/// <summary>Counts how often the object of a mode is won: a flag or the ball is taken, or a countdown begins.</summary>
internal sealed class Prizes(Referee referee)
{
    private object?[] holders = [];

    public int Count { get; private set; }

    public void Watch()
    {
        object?[] now = referee switch
        {
            FlagReferee flags => [flags.Bases[0].Thief, flags.Bases[1].Thief],
            FootballReferee football => [football.Carrier],
            FuseReferee fuses => [fuses.Counting],
            _ => [],
        };
        Count += now.Where((holder, i) => holder is not null && holders.ElementAtOrDefault(i) is null).Count();
        holders = now;
    }
}
