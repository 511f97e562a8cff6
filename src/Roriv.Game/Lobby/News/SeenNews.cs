namespace Roriv.Game.Lobby.News;

/// <summary>What this device remembers of the news that the player has seen.</summary>
internal static class SeenNews
{
    public static string AppVersion => BuildSettings.Current.Build.Version;

    /// <summary>The build of the news that were visited last.</summary>
    public static string VisitedVersion
    {
        get => SaveManager.Load<string>("VisitedVersion") ?? "";
        set => SaveManager.Save("VisitedVersion", value);
    }

    /// <summary>The program's version when the news last opened by themselves.</summary>
    public static string CurrentVersion
    {
        get => SaveManager.Load<string>("CurrentVersion") ?? "";
        set => SaveManager.Save("CurrentVersion", value);
    }

    public static List<BaseNews> UnseenOf(NewsDataModel page)
    {
        var seen = SaveManager.Load<DateTime>("SeenLastNewsDate");
        return page.news.FindAll(entry => entry.Date > seen);
    }

    public static void MarkSeen(NewsDataModel page)
    {
        if (UnseenOf(page) is [_, ..] unseen)
            SaveManager.Save("SeenLastNewsDate", unseen.Max(entry => entry.Date));
    }
}
