namespace Roriv.Game.Session.Models;

/// <summary>What a player can be reported for.</summary>
public enum ReportType
{
    InvalidName,
    InvalidChat,
    InvalidVoice,
    Cheat,
    InvalidClanName,
}

/// <summary>What the report pop-up is opened with: the player, and the reasons to offer.</summary>
public sealed class ReportUser
{
    public UserData userData = new();
    public List<ReportValue> reportTypes = [];
}

/// <summary>A reason, with the text that it is about.</summary>
public sealed class ReportValue
{
    public ReportType reportType;
    public string reportValue = "";
}

/// <summary>The clan that a report is about.</summary>
public sealed class ClanReportData
{
    public string clanId = "";
    public string clanName = "";
}
