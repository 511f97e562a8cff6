namespace Roriv.Tools.Lines.Quality;

/// <summary>What can go wrong for a moment without being a fault.</summary>
internal enum Hitch
{
    /// <summary>The player's own hero jumps, and no push explains it.</summary>
    Throw,

    /// <summary>He rests elsewhere than on the server.</summary>
    RestAside,

    BallJump,
    OtherJump,

    /// <summary>Shown, but never fired.</summary>
    FalseShot,
}

/// <summary>How one or more battles felt.</summary>
internal sealed class Figures
{
    public float Minutes { get; set; }
    public float BallMinutes { get; set; }
    public int Rests { get; set; }
    public int LostDatagrams { get; set; }

    /// <summary>From a key to the first step after a rest.</summary>
    public List<float> ReactionSeconds { get; } = [];

    public List<(Hitch Kind, string Details)> Hitches { get; } = [];

    public static Figures Sum(IEnumerable<Figures> parts)
    {
        var sum = new Figures();
        foreach (var part in parts)
        {
            sum.Minutes += part.Minutes;
            sum.BallMinutes += part.BallMinutes;
            sum.Rests += part.Rests;
            sum.LostDatagrams += part.LostDatagrams;
            sum.ReactionSeconds.AddRange(part.ReactionSeconds);
            sum.Hitches.AddRange(part.Hitches);
        }

        return sum;
    }

    public int Count(Hitch kind) => Hitches.Count(hitch => hitch.Kind == kind);

    /// <param name="time">On the battle's clock.</param>
    public void Add(Hitch kind, float time, string details) => Hitches.Add((kind, $"{time:0.00} s: {details}"));
}
