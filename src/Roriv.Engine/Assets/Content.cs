namespace Roriv.Engine.Assets;

/// <summary>The files that ship with the game.</summary>
public static class Content
{
    /// <summary>The folder "content" beside the program, or above it in a working copy.</summary>
    public static string Root { get; } = FindRoot();

    public static string PathOf(string relativePath) => Path.Combine(Root, relativePath);

    private static string FindRoot()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "fonts")))
                return content;
        }

        throw new DirectoryNotFoundException($"The game's content is missing beside {AppContext.BaseDirectory}.");
    }
}
