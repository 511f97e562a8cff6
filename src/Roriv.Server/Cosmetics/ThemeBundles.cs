using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Offers;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Shop;

namespace Roriv.Server.Cosmetics;

/// <summary>A bundle that sells a theme, or that a theme's hidden actions open.</summary>
internal sealed record ThemeBundle(Localized Name, Price Price, string Worthiness, Reward[] Rewards)
{
    /// <summary>The theme that it sells alone.</summary>
    public int? Theme => Rewards is [{ Type: RewardType.LobbyTheme, Id: var id }] ? id : null;

    /// <summary>The layouts for one to four items have these numbers.</summary>
    public BundleDeal Deal => new(Name, (Formation)Rewards.Length, Price, Rewards) { AutoDisplay = false, Claim = Worthiness };
}

/// <summary>The themes' bundles. They are in everyone's catalogue, since buying a theme fetches nothing anew.</summary>
internal sealed class ThemeBundles(Dictionary<string, ThemeBundle> bundles, BundleSales sales) : IBundleShelf
{
    public IEnumerable<ShelvedBundle> OnSale(Request request)
    {
        var week = Cycle.Week(request.Now);
        return bundles.SelectMany(each =>
            sales.Shelve(request, each.Key, each.Value.Deal, week.EndsAt, round: each.Value.Theme is null ? week.Number : 0));
    }

    /// <summary>Null when he has bought it in a bundle, and need only take it out.</summary>
    public Price? PriceOf(Player player, int theme, Price usual) =>
        bundles.FirstOrDefault(each => each.Value.Theme == theme) is { Key: { } id, Value: var bundle }
            ? player.BundlesBought.ContainsKey(id) ? null : bundle.Price
            : usual;
}
