namespace Roriv.Game.Session.Models;

/// <summary>A link that waits to be followed.</summary>
public class DeepLinkData;

/// <summary>A link that came during a tutorial, and the toast that is shown instead.</summary>
public sealed class DeepLinkInTutorailData(string message) : DeepLinkData
{
    public string toastTextMessage = message;
}

/// <summary>A link to a feature that is still locked, and the toast that says so.</summary>
public sealed class DeepLinkLockedByTrophyData(string message) : DeepLinkData
{
    public string lockedByTrophyMessage = message;
}

/// <summary>A link that opens a page.</summary>
public sealed class DeepLinkShowPageData(string page, object? data = null) : DeepLinkData
{
    public string pageAddressFromDeepLink = page;
    public object? pageDataFromDeepLink = data;
}
