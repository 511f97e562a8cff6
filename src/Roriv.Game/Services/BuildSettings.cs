using System.Text.Json;
using System.Text.Json.Serialization;
using Roriv.Engine.Assets;

namespace Roriv.Game.Services;

/// <summary>What differs between builds: <c>content/settings/build.json</c>, with the program's options on top.</summary>
public sealed class BuildSettings
{
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web)
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    public static string FilePath => Content.PathOf("settings/build.json");

    /// <summary>The settings that the host provided, else the file as it stands.</summary>
    public static BuildSettings Current => Runtime.OptionalService<BuildSettings>() ?? Runtime.Provide(Read());

    public StoreConfigs Store { get; init; } = new();

    public MarketplaceConfig Marketplace { get; init; } = new();

    public BuildFileModel Build { get; set; } = new();

    public StoreLinks StoreLinks { get; init; } = new();

    public required SavedValueChecks SavedValueChecks { get; init; }

    /// <summary>The address of the remote catalogue's folder; empty means "/remote/" on the game server.</summary>
    public string AssetUrl { get; set; } = "";

    public List<AnalyticTypeConfig> Analytics { get; init; } = [];

    public List<TrackerConfig> Trackers { get; init; } = [];

    public List<TestUserData> TestUsers { get; init; } = [];
    public MissionService MissionService { get; set; } = new();

    /// <summary>The public ids of the accounts that are offered to watch battles. The server has a list of its own.</summary>
    public List<string> AllowedIds { get; init; } = [];

    /// <summary>The language asked for at launch. It stands in for the saved choice until the player picks another.</summary>
    [JsonIgnore]
    public Locale? Language { get; set; }

    /// <summary>The app link that the game was opened with, until it has been followed.</summary>
    [JsonIgnore]
    public string? Link { get; set; }

    [JsonIgnore]
    public Uri AssetAddress => AssetUrl == ""
        ? new UriBuilder("http", Store.serverIP, Store.serverPort, "/remote/").Uri
        : new Uri(AssetUrl.TrimEnd('/') + "/");

    /// <exception cref="JsonException">The file is malformed.</exception>
    public static BuildSettings Read() =>
        JsonSerializer.Deserialize<BuildSettings>(File.ReadAllBytes(FilePath), Format) ?? throw new JsonException("It is empty.");
}

public sealed record BuildFileModel(string Version = "", long BuildNumber = 0, string ExportTime = "", string ExportTaker = "");

/// <summary>Key and salts of the check on saved values. Changing them makes all that was saved before read as absent.</summary>
public sealed record SavedValueChecks(string privateKey, string[] keys);

/// <summary>
/// The game's pages in this build's store. "{package}" stands for the package name; an empty link opens nothing.
/// </summary>
public sealed record StoreLinks(string Rate = "", string AppPage = "");

/// <summary>The outside service that credits a mission for each start. Without a host nothing is reported.</summary>
public sealed record MissionService(string Host = "", string Secret = "", long Mission = 0);

/// <summary>A named account to test with.</summary>
public sealed record TestUserData(string userName, string Id, string aut);
