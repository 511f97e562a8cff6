using Roriv.Server.Live;
using Roriv.Server.Storage;

namespace Roriv.Server.Clans;

/// <summary>Stores a changed clan, and has everyone whom that concerns fetch it again.</summary>
internal sealed class ClanNews(Signals signals)
{
    /// <param name="gone">Who has just ceased to be a member.</param>
    public void Publish(Store store, Clan clan, params string[] gone)
    {
        store.Save(clan);
        foreach (string id in clan.Members.Select(member => member.Id).Concat(gone))
            signals.Send(store, id, SignalType.ClanChanged);
    }
}
