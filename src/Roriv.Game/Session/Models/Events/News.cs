namespace Roriv.Game.Session.Models;

/// <summary>A page of the news feed.</summary>
public sealed class NewsDataModel
{
    public int page;
    public string lastBuildVersion = "";
    public List<BaseNews> news = [];
}

/// <summary>A piece of news. A forced one is shown even when the news were seen.</summary>
public class BaseNews
{
    public int Id;
    public DateTime Date;
    public bool IsForce;
}

/// <summary>What is new in a version.</summary>
public sealed class VersionModel : BaseNews
{
    public LocalizeName Title = new();
    public string Version = "";
    public int BuildNumber;
    public List<LocalizeName> Features = [];
    public string Img_1 = "";
    public string Img_2 = "";
    public string Redirect = "";
    public bool RedirectState;
}

/// <summary>A season of the year.</summary>
public enum SeasonType
{
    Spring,
    Summer,
    Fall,
    Winter,
}

/// <summary>The weather chosen for the lobby, which is kept for a day.</summary>
public sealed class Weather
{
    public bool state;
    public DateTime setTime;
    public SeasonType season;
    public int seasonIndex;
}
