namespace Roriv.Tools.Careers;

/// <summary>How somebody plays: the hours at which he sits down each day, for how many minutes, and how well he fights.</summary>
/// <param name="People">So many live like this for each seed. Few battles say little, so the less they play the more they are.</param>
/// <param name="Skill">On the scale of the bots, from 0 to 1.</param>
internal sealed record Habit(string Name, int People, int Minutes, float Skill, params int[] Hours)
{
    public static List<Habit> All { get; } =
    [
        new("casual", 8, 15, 0.5f, 18), new("regular", 3, 30, 0.5f, 8, 19), new("devoted", 2, 60, 0.5f, 10, 16, 21),
    ];

    public int MinutesADay => Minutes * Hours.Length;
}
