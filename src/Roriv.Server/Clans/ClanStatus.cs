namespace Roriv.Server.Clans;

/// <summary>The statuses that several clan answers share.</summary>
internal static class ClanStatus
{
    public const string NotFound = "clan not found";
    public const string Full = "clan is full";
    public const string NoPermission = "has no permission";
    public const string Invalid = "invalid";
}
