namespace Roriv.Server;

/// <summary>What a new account starts with.</summary>
public enum StartAs
{
    /// <summary>One hero and nothing unlocked.</summary>
    Newcomer,

    /// <summary>Every hero and feature, with trophies and currencies, so that everything can be tried.</summary>
    Veteran,
}

/// <summary>How a practice server is set up.</summary>
public sealed record ServerOptions
{
    /// <summary>Holds the database and the outbox. Without one, both live in memory and end with the server.</summary>
    public string? DataFolder { get; init; }

    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content", "server");

    public StartAs StartAs { get; init; }

    public Happenings Happenings { get; init; } = Happenings.All;

    /// <summary>The public ids of the players who may watch the battles of others.</summary>
    public IReadOnlyList<string> Viewers { get; init; } = [];

    /// <summary>Takes one line for each sign-up, search, join, result and refusal.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Takes every exception that the server survived. Each is a bug of ours: bad input raises none.</summary>
    public Action<Exception> OnFault { get; init; } = _ => { };
}
