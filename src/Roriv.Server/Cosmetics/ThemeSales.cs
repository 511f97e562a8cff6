/*
 * Sells one lobby theme per request. Purchase answers at once when the theme is already owned, and
 * otherwise lets the till run the sale with Find, which looks up the ware and its price.
 */
using Roriv.Server.Catalogues;
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Cosmetics;

/// <summary>Sells lobby themes. A purchase selects nothing, since the profile's chooser buys in the same way.</summary>
internal sealed class ThemeSales(Content content, Till till, RewardGiver giver, ThemeBundles bundles)
{
    public void Register(Router router) => router.ForPlayer("PurchaseLobbyTheme", Purchase);

    private object Purchase(Request request)
    {
        var (player, id) = (request.Player, request.Payload.Int("LobbyThemeId"));
        if (player.Profile.LobbyThemes.Owned.Contains(id))
            return Answer.WithTotals(player, new { Status = Answer.Already, LobbyThemeId = id });

        var answer = till.Sell(request, $"theme {id}", Find, _ => new { LobbyThemeId = id });
        // Lack of money keeps its own refusal; the other refusals are turned into Invalid. All
        // carry the totals and the theme's id.
        return answer is Refusal refusal
            ? (refusal == Refusal.NotEnough ? refusal : Refusal.Invalid).WithTotals(new { LobbyThemeId = id })
            : answer;

        // Null means not for sale: an unknown or inactive theme, one without a price, or one for
        // which the bundles give no price. The theme is given only when the ware's delegate runs,
        // not by looking it up.
        Ware? Find() =>
            content.Themes.GetValueOrDefault(id) is { Active: true, Price: { } usual }
            && bundles.PriceOf(player, id, usual) is { } price
                ? new Ware(price, () => new Handover([giver.Give(player, new Reward(RewardType.LobbyTheme) { Id = id })]))
                : null;
    }
}
