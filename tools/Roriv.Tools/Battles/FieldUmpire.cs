using Roriv.Server.Battles.Referees;
using Roriv.Server.Battles.Simulation;
using Roriv.Server.Bots;

namespace Roriv.Tools.Battles;

/// <summary>Looks over the map after each step.</summary>
internal sealed class FieldUmpire(World world, bool botsPlay)
{
    private const float LongestRest = 25, Nearby = 2;
    private const byte Ball = 0;

    private readonly List<HeroFighter> bots = botsPlay ? world.Heroes.FindAll(hero => hero.Seat.IsBot) : [];

    /// <summary>Since when each bot and the ball have been where they are.</summary>
    private readonly Dictionary<byte, (Vector2 Place, float Since)> rests = [];

    /// <summary>People may leave the ball alone, and a bot among them keeps the goal. But three bots fetch it.</summary>
    private bool HasTeamOfBots => bots.CountBy(bot => bot.Team).Any(team => team.Value == world.Rules.TeamSize);

    public void Watch()
    {
        world.Fighters.ForEach(Watch);
        if (world.IsFrozen || world.Rules.IsPractice)
            return;

        foreach (var bot in bots)
            WatchRest(bot.Pid, bot.Centre, isBusy: !bot.CanWalk || bot.Gun.SinceShot < 1 || IsWhereItShouldBe(bot));
        if (world.Referee is FootballReferee football)
            WatchRest(Ball, football.Ball, isBusy: football.Carrier is not null || !HasTeamOfBots);
    }

    private static bool IsWhereItShouldBe(HeroFighter bot) =>
        Errands.For(bot) is { } errand && Vector2.Distance(errand.Place, bot.Centre) < Nearby;

    private void Watch(Fighter fighter)
    {
        if (!world.Terrain.Fits(fighter.Motion.Destination))
            throw new Foul("Somebody stands in a wall", $"{fighter.Pid} at {fighter.Motion.Destination}");
        if (fighter.Health < 0 || fighter.Health > fighter.MaxHealth || fighter.IsAlive && fighter.Health == 0)
            throw new Foul("Somebody's health is wrong", $"{fighter.Pid} {fighter.State} {fighter.Health}/{fighter.MaxHealth}");
        if (!(fighter.Gun.Ammo >= 0 && fighter.Gun.Ammo <= fighter.Gun.Capacity))
            throw new Foul("Somebody's magazine is wrong", $"{fighter.Pid} {fighter.Gun.Ammo}/{fighter.Gun.Capacity}");
    }

    private void WatchRest(byte who, Vector2 place, bool isBusy)
    {
        if (isBusy || !rests.TryGetValue(who, out var rest) || Vector2.Distance(rest.Place, place) > Nearby)
            rests[who] = (place, world.Time);
        else if (world.Time - rest.Since > LongestRest)
            throw new Foul(who == Ball ? "The ball is left alone" : "A bot stands about", $"{who} at {place}");
    }
}
