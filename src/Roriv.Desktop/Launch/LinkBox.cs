using Roriv.Engine.Device;

namespace Roriv.Desktop.Launch;

/// <summary>The file in which a second start leaves its app link for the copy that is running on the data folder.</summary>
public sealed class LinkBox(string dataFolder)
{
    private readonly string path = Path.Combine(dataFolder, "link.txt");

    /// <summary>False when no copy is running there.</summary>
    public bool TryLeave(string link)
    {
        try
        {
            if (!DataFolder.IsInUse(dataFolder))
                return false;
            PrivateFile.Write(path, link);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Gives each link once.</summary>
    public string? Take()
    {
        try
        {
            if (!File.Exists(path))
                return null;
            var link = File.ReadAllText(path);
            File.Delete(path);
            return link;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
