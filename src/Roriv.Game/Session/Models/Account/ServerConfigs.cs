namespace Roriv.Game.Session.Models;

/// <summary>The version that the server expects, and where a newer client is to go instead.</summary>
public sealed class ServerVersionConfig
{
    public VersionConfig VersionConfigs = new();
    public ServerConfigs TestServerConfigs = new();

    /// <summary>False where the build's test server stands in.</summary>
    public bool NamesTestServer;

    public bool ResetAndConnectToMainServer;
}

/// <summary>A version of the game.</summary>
public sealed record VersionConfig
{
    public string Major = "";
    public int Minor;
}

/// <summary>The address of a game server.</summary>
public sealed record ServerConfigs
{
    public string URl = "";
    public int Port;
}

/// <summary>The settings that the server hands out at start-up.</summary>
public sealed class Configs
{
    public BattlePassConfig BattlePassConfigs = new();
    public URLs UrlConfigs = new();
    public List<ExChangeModel> ExChangeConfigs = [];
    public Dictionary<string, int> SKUToCash = [];
    public SplashScreenConfig SplashScreenConfig = new();
}

/// <summary>The picture behind the next start-up, and where the logo stands on it.</summary>
public sealed class SplashScreenConfig
{
    public string? ImageURL;
    public string LogoPosition = "Left";
}

/// <summary>The addresses behind the social buttons.</summary>
public sealed class URLs
{
    public string instagram = "";
    public string whatsapp = "";
}
