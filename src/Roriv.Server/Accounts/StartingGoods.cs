using Roriv.Server.Storage;

namespace Roriv.Server.Accounts;

internal delegate void GiveGoods(Store store, Player player, DateTimeOffset now);

/// <summary>What every account gets once: a new one at sign-up, an older one when it is next loaded.</summary>
internal sealed class StartingGoods
{
    private readonly OrderedDictionary<string, GiveGoods> goods = [];

    /// <param name="name">Is stored with each player who has had them. Under a new name, all get them again.</param>
    public void Add(string name, GiveGoods give) => goods.Add(name, give);

    public void CatchUp(Store store, Player player, DateTimeOffset now)
    {
        foreach (var (name, give) in goods)
        {
            if (player.StartingGoods.Add(name))
                give(store, player, now);
        }
    }
}
