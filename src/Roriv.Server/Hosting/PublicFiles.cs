namespace Roriv.Server.Hosting;

/// <summary>The answer to an HTTP GET.</summary>
public sealed record HttpAnswer(int Status, string ContentType, byte[] Body)
{
    public static readonly HttpAnswer NotFound = new(404, "text/plain", []);
}

/// <summary>The files that anyone may fetch: the content folder's "remote" and "pictures", each under its own name.</summary>
internal sealed class PublicFiles(string contentFolder)
{
    private static readonly string[] Folders = ["remote", "pictures"];

    // A request only ever picks from this list, so no path of its making reaches the file system.
    private readonly Lazy<Dictionary<string, string>> files = new(() => Folders
        .Select(folder => Path.Combine(contentFolder, folder))
        .Where(Directory.Exists)
        .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        .ToDictionary(file => "/" + Path.GetRelativePath(contentFolder, file).Replace('\\', '/')));

    public HttpAnswer Get(string path) =>
        files.Value.TryGetValue(Uri.UnescapeDataString(path.Split('?')[0]), out string? file)
            ? new HttpAnswer(200, ContentTypeOf(file), File.ReadAllBytes(file))
            : HttpAnswer.NotFound;

    private static string ContentTypeOf(string file) => Path.GetExtension(file) switch
    {
        ".svg" => "image/svg+xml",
        ".png" => "image/png",
        ".jpg" => "image/jpeg",
        ".ogg" => "audio/ogg",
        ".json" => "application/json",
        _ => "application/octet-stream",
    };
}
