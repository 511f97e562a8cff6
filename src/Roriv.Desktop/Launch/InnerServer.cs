using Roriv.Engine.Assets;
using Roriv.Engine.Device;
using Roriv.Server;
using Roriv.Server.Hosting;

namespace Roriv.Desktop.Launch;

/// <summary>Starts the practice server inside the game's process.</summary>
public static class InnerServer
{
    /// <summary>
    /// Takes the port of the last start when it is free: pictures are cached by URL, and the port is part of it.
    /// </summary>
    public static async Task<ServerHost> Start(DataFolder data, LaunchOptions launch, IReadOnlyList<string> viewers)
    {
        var options = new ServerOptions
        {
            DataFolder = data.PathOf("server"),
            ContentFolder = Content.PathOf("server"),
            StartAs = launch.StartAs,
            Happenings = launch.Happenings,
            Viewers = viewers,
            Log = line => Log.Info($"Server: {line}"),
            OnFault = Log.Error,
        };
        var note = data.PathOf("server/last-port.txt");
        if (ReadPort(note) is { } lastPort)
        {
            try
            {
                return await ServerHost.StartAsync(options, port: lastPort);
            }
            catch (StartFailure failure)
            {
                Log.Info(failure.Message);
            }
        }

        var host = await ServerHost.StartAsync(options);
        Try(() => PrivateFile.Write(note, $"{host.Port}"));
        return host;
    }

    private static ushort? ReadPort(string note)
    {
        ushort? port = null;
        if (File.Exists(note))
            Try(() => port = ushort.TryParse(File.ReadAllText(note), out var last) ? last : null);
        return port;
    }

    /// <summary>Something else, such as a virus scanner, may hold the file for a moment. The game can do without it.</summary>
    private static void Try(Action use)
    {
        try
        {
            use();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Info(failure.Message);
        }
    }
}
