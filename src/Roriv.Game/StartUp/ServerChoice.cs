using Roriv.Engine.Device;

namespace Roriv.Game.StartUp;

/// <summary>Which server the game is on. Each has saved values of its own: one that doesn't know the player wipes them.</summary>
internal static class ServerChoice
{
    public static ServerConfigs Main => new() { URl = Store.serverIP, Port = Store.serverPort };

    /// <summary>Where the main server has sent this device, if anywhere.</summary>
    public static ServerConfigs? SavedTestServer
    {
        get => Machine.MainPreferences.GetString(SaveManager.TestServerKey) is var address
            && address.LastIndexOf(':') is > 0 and var colon
            && int.TryParse(address[(colon + 1)..], out var port)
                ? new() { URl = address[..colon], Port = port }
                : null;
        set
        {
            if (value is null)
                Machine.MainPreferences.DeleteKey(SaveManager.TestServerKey);
            else
                Machine.MainPreferences.SetString(SaveManager.TestServerKey, $"{value.URl}:{value.Port}");
            Machine.MainPreferences.Save();
        }
    }

    private static StoreConfigs Store => MarketplaceManager.Instance.marketPlaceData.storeConfig;

    public static void MoveTo(ServerConfigs server)
    {
        var main = Machine.MainPreferences;
        Machine.Preferences = server == Main ? main : main.ForServer(server.URl, server.Port);
        Data.Instance.serverConfigs = server;
    }
}
