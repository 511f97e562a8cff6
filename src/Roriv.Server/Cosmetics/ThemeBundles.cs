using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Shop;

namespace Roriv.Server.Cosmetics;

/// <summary>A bundle that sells a theme, or that a theme's hidden actions open.</summary>
internal sealed record ThemeBundle(Localized Name, Price Price, string Worthiness, Reward[] Rewards)
{
    /// <summary>The theme that it sells alone.</summary>
    public int? Theme => Rewards is [{ Type: RewardType.LobbyTheme, Id: var id }] ? id : null;
}

/// <summary>The themes' bundles. They are in everyone's catalogue, since buying a theme fetches nothing anew.</summary>
internal sealed class ThemeBundles(Dictionary<string, ThemeBundle> bundles) : IBundleShelf
{
    public IEnumerable<ShelvedBundle> OnSale(Request request)
    {
        var week = Cycle.Week(request.Now);
        return bundles.Where(each => IsOnSale(request.Player, each.Key, week)).Select(each => Shelve(request, each.Key, week));
    }

    /// <summary>Null when he has bought it in a bundle, and need only take it out.</summary>
    public Price? PriceOf(Player player, int theme, Price usual) =>
        bundles.FirstOrDefault(each => each.Value.Theme == theme) is { Key: { } id, Value: var bundle }
            ? player.Profile.ThemeBundleWeeks.ContainsKey(id) ? null : bundle.Price
            : usual;

    private bool IsOnSale(Player player, string id, Cycle week)
    {
        bool wasBought = player.Profile.ThemeBundleWeeks.TryGetValue(id, out int boughtIn);
        return bundles[id].Theme is { } theme
            ? !wasBought && !player.Profile.LobbyThemes.Owned.Contains(theme)
            : !wasBought || boughtIn != week.Number;
    }

    private ShelvedBundle Shelve(Request request, string id, Cycle week)
    {
        var (player, bundle) = (request.Player, bundles[id]);
        var description = new
        {
            bundle.Name,
            BackgroundURL = "",
            ExpireDate = Answer.Duration(week.EndsAt - request.Now),

            // The layouts for one to four items have these numbers.
            Formation = bundle.Rewards.Length,
            PurchaseLimit = 1,
            PurchaseCount = 0,
            AutoDisplay = false,
            bundle.Price,
            Worthiness = new Dictionary<int, string> { [0] = bundle.Worthiness },
            Rewards = bundle.Rewards.Select(reward => reward.ToWire()),
        };
        return new ShelvedBundle(id, description, new Ware(bundle.Price, () =>
        {
            player.Profile.ThemeBundleWeeks[id] = week.Number;
            var posted = player.Inbox.PostBundle(Place.ShopBundle, bundle.Name, request.Now, bundle.Rewards);
            return new Handover(bundle.Rewards, posted.Id);
        }));
    }
}
