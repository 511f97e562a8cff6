using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Battles;

/// <summary>
/// Walks each step of a person as his client does: from the place that the server told it, and over the map as it sees it.
/// A grazed corner may part the two for a step or two. Where they part for longer, he sees his hero thrown back.
/// </summary>
internal sealed class Strides(HeroFighter hero, Mirror mirror)
{
    private const float LeastError = 0.1f;

    /// <summary>The server refuses a sample that comes too early.</summary>
    private const int MostErrors = 1;

    /// <summary>Walls and rounding may move a box by this much.</summary>
    private const float Hair = 0.02f;

    private readonly BattleGrid map = new(hero.World.Map.Width, hero.World.Map.Height, index =>
    {
        var (x, y) = Math.DivRem(index, hero.World.Map.Height);
        return hero.World.Terrain.TypeAt((int)mirror.Tile(x), y);
    });

    private int errors;

    /// <param name="direction">The step's, on the server's map.</param>
    /// <param name="told">The server's answer to it: where it began, and how fast it is.</param>
    public void Compare(Vector2 direction, MovementEvent told)
    {
        if (told.isForceMove)
            return;

        var speed = told.velocity.Length();
        var start = Walking.Aligned(told.position);
        var shown = Walking.Aligned(
            map.SimulateMove(start, direction with { X = mirror.Velocity(direction.X) } * speed, Motion.Interval));
        var real = hero.Motion.Corner with { X = mirror.Character(hero.Motion.Corner.X) };
        if (Vector2.Distance(start, real) > speed * Motion.Interval + Hair)
            throw new Foul("A hero hops", $"{hero.Pid} from {start} to {real}, going {direction}");

        errors = Vector2.Distance(shown, real) > LeastError ? errors + 1 : 0;
        if (errors > MostErrors)
            throw new Foul("A client shows its own hero elsewhere", $"{hero.Pid} at {shown} instead of {real}");
    }
}
