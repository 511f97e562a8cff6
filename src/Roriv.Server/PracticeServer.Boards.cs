namespace Roriv.Server;

public sealed partial class PracticeServer
{
    /// <summary>The public id and the trophies of each resident, the best first.</summary>
    public IReadOnlyList<(string PublicId, int Trophies)> ResidentsByTrophies =>
    [
        .. features.Residents.All.Select(resident => (resident.Account.PublicId, resident.Account.Trophies))
            .OrderByDescending(resident => resident.Trophies),
    ];
}
