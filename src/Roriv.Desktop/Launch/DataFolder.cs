using System.Net;
using Roriv.Engine.Device;
using Roriv.Server;

namespace Roriv.Desktop.Launch;

/// <summary>The folder of the player's data, held by one copy of the game at a time.</summary>
public sealed class DataFolder : IDisposable
{
    private readonly FileStream claim;

    /// <exception cref="StartFailure">It cannot be written, or another copy of the game is using it.</exception>
    public DataFolder(string root)
    {
        Root = root;
        try
        {
            // Writing is tried first, so that a lock that cannot be taken means one thing only.
            Directory.CreateDirectory(root);
            File.Create(PathOf(Path.GetRandomFileName()), bufferSize: 1, FileOptions.DeleteOnClose).Dispose();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new StartFailure($"The data folder {root} cannot be written. Choose another with --data.", failure);
        }

        try
        {
            claim = Claim(root);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new StartFailure($"Roriv is already running on {root}. A second copy needs its own --data folder.", failure);
        }
    }

    public string Root { get; }

    public static bool IsInUse(string root)
    {
        try
        {
            Claim(root).Dispose();
            return false;
        }
        catch (IOException)
        {
            return Directory.Exists(root);
        }
    }

    public string PathOf(string name) => Path.Combine(Root, name);

    /// <summary>
    /// Each server has its own store: one that doesn't know the player wipes it, and with it the account's code.
    /// </summary>
    public PreferenceStore OpenPreferences(DnsEndPoint? server)
    {
        var path = PathOf(server == null ? "preferences.json" : PreferenceStore.FileNameFor(server.Host, server.Port));
        try
        {
            return new PreferenceStore(path);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new StartFailure($"{path} cannot be read: {failure.Message}", failure);
        }
    }

    public void Dispose() => claim.Dispose();

    private static FileStream Claim(string root) =>
        PrivateFile.Open(Path.Combine(root, "in-use.lock"), FileMode.OpenOrCreate, FileShare.None);
}
