namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    /// <summary>The bundles of the running rounds that he has bought. His entries are in a table of their own.</summary>
    public HashSet<string> CupBundles { get; init; } = [];
}
