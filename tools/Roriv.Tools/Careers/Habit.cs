namespace Roriv.Tools.Careers;

/// <summary>How somebody plays: the hours at which he sits down each day, for how long, and how well he fights.</summary>
/// <param name="Skill">On the scale of the bots, from 0 to 1.</param>
internal sealed record Habit(string Name, int Minutes, float Skill, params int[] Hours)
{
    public static IReadOnlyList<Habit> All { get; } =
    [
        new("casual", 15, 0.5f, 18), new("regular", 30, 0.5f, 8, 19), new("devoted", 60, 0.5f, 10, 16, 21),
    ];
}
