namespace Roriv.Server.Profiles;

public sealed partial class Profile
{
    /// <summary>The lobby theme that stands behind the profile.</summary>
    public int Background { get; set; }

    /// <summary>From when each theme's reward can be claimed again. One that was never claimed is not listed.</summary>
    public Dictionary<int, DateTimeOffset> NextThemeClaims { get; init; } = [];
}
