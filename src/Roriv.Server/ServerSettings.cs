using System.Net;
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;

namespace Roriv.Server;

/// <summary>What may be changed while the server runs.</summary>
public sealed class ServerSettings
{
    /// <summary>By its first two numbers: an older client is out of date, and a newer one goes to the test server.</summary>
    public string Version { get; set; } = typeof(ServerSettings).Assembly.GetName().Version!.ToString(3);

    public int MinorVersion { get; set; }

    public DnsEndPoint? TestServer { get; set; }

    /// <summary>Sends clients that were moved here back to their main server.</summary>
    public bool ResetToMainServer { get; set; }

    public StartAs StartAs { get; set; }

    public Happenings Happenings { get; set; }

    /// <summary>Runs on every new account before it is stored.</summary>
    public Action<Player>? ArrangeNewPlayer { get; set; }

    /// <summary>The mode that is always on offer.</summary>
    public GameMode StableMode { get; set; } = GameMode.Hunt;

    /// <summary>The modes that take turns beside the stable one.</summary>
    public IReadOnlyList<GameMode> RotatingModes { get; set; } = [.. ModeRules.Competitive.Except([GameMode.Hunt])];

    public TimeSpan RotationPeriod { get; set; } = TimeSpan.FromMinutes(3);

    /// <summary>How long a search waits for other people before bots fill the match.</summary>
    public TimeSpan SearchTime { get; set; } = TimeSpan.FromSeconds(3);

    /// <summary>The public ids of the players who may watch the battles of others.</summary>
    public HashSet<string> Viewers { get; } = [];

    public List<NewsItem> News { get; } = [];
}
