using Roriv.Game.Shop.Offers;
using Roriv.Game.Shop.Offers.Cards;

namespace Roriv.Game.Events.Tournaments.Detail;

/// <summary>The tab "Shop": the bundles of the catalogue that belong to a tournament.</summary>
public sealed class TournamentShopTabController : Component
{
    private const int LeastBundles = 3;
    private const float CardDelay = 0.15f;

    /// <summary>Two answers that name the same moment differ by their rounding and their time on the way.</summary>
    private static readonly TimeSpan SameMoment = TimeSpan.FromSeconds(5);

    private readonly Label title = Kit.Title("", 40);
    private readonly Countdown time = new();
    private readonly Node content = Column(gap: 24);

    /// <summary>One entry for each of its bundles, and an empty one for a bundle that the shop doesn't sell.</summary>
    public static List<OfferPopUpData?> OffersOf(TournamentSlot slot, TournamentDetail? detail)
    {
        if (!Data.Instance.SShop.HasData || detail is not { bundleIds: { Count: >= LeastBundles } ids } || ids.Contains(""))
            return [];

        return ids.ConvertAll(id => BundleSale.Find(id) is not { } bundle ? null : new OfferPopUpData
        {
            bundlePack = bundle,
            offerData = new() { bundleId = id, offerTime = slot.endDate < bundle.ExpireDate ? slot.endDate : bundle.ExpireDate },
        });
    }

    /// <param name="offers">At least one of them holds a bundle.</param>
    public void ShowTab(List<OfferPopUpData?> offers, DateTime tournamentEnd)
    {
        var first = offers.First(offer => offer is not null)!;
        title.Text = first.bundlePack.Name.Text;
        time.Show(TournamentLook.TournamentText("EndTournament"), first.offerData.EndTime, () => SetFinishTimer(tournamentEnd));
        var cards = offers.Index().Where(offer => offer.Item?.bundlePack.Formation != Formation.ThreePowerPoint)
            .Select(offer => OfferContent.CardOf(offer.Item?.bundlePack, offer.Index, BundleRewardItemFrom.Tournament)).ToList();
        content.Refill(cards.Chunk(2), pair => Row(gap: 24, pair));
        foreach (var (turn, card) in cards.OfType<OfferBundleShopItem>().Index())
            card.PlayAnimation(turn * CardDelay);
    }

    protected override Node Build() =>
        Column(gap: 24, Row(gap: 24, title, time.InPill(52)), content).With(Kit.PanelGround());

    private void SetFinishTimer(DateTime tournamentEnd)
    {
        BundleSale.Reload();
        EventManager.Instance.SendGlobalEvent("ClaimAllRewardInBundle");

        // When the tournament ends with its offer, the page leaves by itself, and for the list.
        if (tournamentEnd > Clock.Now + SameMoment && Node.GetInParent<Page>() is { isActivated: true })
            PageManager.Instance.BackToLastPage();
    }
}
