namespace Roriv.Game.Clans;

/// <summary>What the page "Clan" is opened with: the name of one of its sub-pages, and what that is handed.</summary>
public sealed record ClanPageData(string SubPageName = "", object? subPageData = null);
