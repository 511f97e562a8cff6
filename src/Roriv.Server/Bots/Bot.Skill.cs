namespace Roriv.Server.Bots;

// How well a bot plays for its trophies.
public sealed partial class Bot
{
    /// <summary>
    /// A newcomer's rivals soon learn to fight back. Then they play no better for a long way, so that whoever levels up his heroes
    /// goes on climbing, and only the best players reach the masters.
    /// </summary>
    private static readonly (float Trophies, float Skill)[] Standings =
        [(0, 0), (50, 0.05f), (100, 0.45f), (3000, 0.48f), (5500, 1)];

    /// <summary>From 0 to 1, in a straight line from each standing to the next.</summary>
    public static float SkillAt(int trophies)
    {
        var next = Array.FindIndex(Standings, standing => standing.Trophies > trophies);
        if (next <= 0)
            return next < 0 ? 1 : 0;

        var (below, above) = (Standings[next - 1], Standings[next]);
        return float.Lerp(below.Skill, above.Skill, (trophies - below.Trophies) / (above.Trophies - below.Trophies));
    }
}
