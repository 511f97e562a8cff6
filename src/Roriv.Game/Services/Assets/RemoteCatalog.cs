using System.Text.Json;
using System.Text.RegularExpressions;

namespace Roriv.Game.Services.Assets;

/// <summary>The server's "catalog.json": the files under each label.</summary>
public sealed record RemoteCatalog(Dictionary<string, List<RemoteFile>> Labels)
{
    private static readonly JsonSerializerOptions Strict = new()
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    /// <summary>Nothing for a catalogue that is malformed or names a file that it must not.</summary>
    public static RemoteCatalog? Parse(byte[] json)
    {
        try
        {
            var catalog = JsonSerializer.Deserialize<RemoteCatalog>(json, Strict);
            var isSound = catalog?.Labels.Values.All(files => files?.TrueForAll(file => file?.IsSound() == true) == true);
            return isSound == true ? catalog : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

/// <summary>A file on the asset host. It is cached under its hash, so its name never becomes a path on this machine.</summary>
public sealed partial record RemoteFile(string Name, long Size, string Sha256)
{
    private const long MaxSize = 256 * 1024 * 1024;

    public bool IsSound() => Size is >= 0 and <= MaxSize && NamePattern().IsMatch(Name) && HashPattern().IsMatch(Sha256);

    [GeneratedRegex(@"\A\w[\w.-]*(/\w[\w.-]*)*\z")]
    private static partial Regex NamePattern();

    [GeneratedRegex(@"\A[0-9a-f]{64}\z")]
    private static partial Regex HashPattern();
}
