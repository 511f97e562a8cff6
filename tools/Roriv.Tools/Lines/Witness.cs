using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines;

/// <summary>Something that the player saw otherwise than it was, for longer than a line can excuse.</summary>
/// <param name="Rule">The same for all differences of one kind.</param>
internal sealed record Difference(string Rule, string Details, float Time, string Before);

/// <summary>
/// Compares what the player sees with what is so. He learns of a change late, so he may still see what was so a moment ago.
/// </summary>
internal sealed class Witness(Scene scene, Diary diary)
{
    /// <summary>Whoever is looked at again after a longer gap is looked at afresh.</summary>
    private const float LongestGap = 0.25f;

    private readonly Dictionary<(string Rule, object? Subject), Matter> matters = [];

    /// <summary>The first of each kind.</summary>
    public List<Difference> Differences { get; } = [];

    /// <param name="rule">What is compared. With the subject it names one thing that can be seen.</param>
    /// <param name="patience">The seconds for which old news may be shown, besides the line's own.</param>
    public void Compare<T>(string rule, object? subject, T shown, T real, float patience = 1, Func<string>? details = null)
        where T : notnull
    {
        var now = (float)scene.Game.Played.TotalSeconds;
        if (!matters.TryGetValue((rule, subject), out var matter) || now - matter.LookedAt > LongestGap)
            matters[(rule, subject)] = matter = new Matter();
        matter.LookedAt = now;
        if (matter.AgeOf(shown, real, now) <= patience + scene.Line.TripSeconds || matter.IsTold)
            return;

        matter.IsTold = true;
        var name = subject is Fighter fighter ? scene.NameOf(fighter) : $"{subject}";
        Report(rule, $"{name} shows {shown} instead of {real} {details?.Invoke()}".Trim());
    }

    /// <summary>The same for what is either as it should be or not.</summary>
    public void Expect(string rule, object? subject, bool isRight, float patience = 1, Func<string>? details = null) =>
        Compare(rule, subject, isRight, true, patience, details);

    public void Report(string rule, string details)
    {
        if (!Differences.Exists(difference => difference.Rule == rule))
            Differences.Add(new Difference(rule, details, scene.World.Time, diary.LastEntries));
    }

    private sealed class Matter
    {
        /// <summary>When each value was last the real one, or if it never was, when it was first shown.</summary>
        private readonly Dictionary<object, float> known = [];

        public float LookedAt { get; set; }
        public bool IsTold { get; set; }

        public float AgeOf(object shown, object real, float now)
        {
            if (shown.Equals(real))
            {
                known.Clear();
                IsTold = false;
            }

            known[real] = now;
            known.TryAdd(shown, now);
            return now - known[shown];
        }
    }
}
