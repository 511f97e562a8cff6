using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Rewards;
using Roriv.Game.Shop;
using Roriv.Game.Shop.Offers;

namespace Roriv.Game.Cosmetics.Claiming;

/// <summary>Offers the shop's bundle that the hidden actions of a theme have opened.</summary>
public sealed class LobbyBundleRewardPopup : PopUpPage
{
    private readonly BundleBuyManager bundleBuyManager = new();
    private readonly Label title = Kit.Title("", 42);
    private readonly Node valueContents = Row(gap: 28);
    private readonly ItemPriceLabel priceLabel = new(height: 96);
    private readonly TimerManager timer = new(Kit.Title("", 28));
    private BundlePacks? bundlePacks;

    public override bool IsSpent => bundleBuyManager.IsSold;

    /// <summary>It is also shown again without data, after a question.</summary>
    public override void ShowPage(object? data)
    {
        bundlePacks = data as BundlePacks ?? bundlePacks;
        if (bundlePacks is not { } bundle)
            return;
        if (BundleSale.Find(bundle.Id) is null)
        {
            base.Back();
            return;
        }

        title.Text = bundle.Name.Text;
        valueContents.Refill(bundle.Groups(), ValueItem);
        priceLabel.Init(bundle.Price, bundle.Worthiness, bundleBuyManager.Select);
        bundleBuyManager.SetBundle(bundle);
        SetBundleTimer(bundle.ExpireDate);
    }

    public override void Back() => BackWithSound();

    public void SetBundleTimer(DateTime expireTime) => timer.Show(expireTime, TimerType.Auto, SetFinishTimer);

    public void SetFinishTimer() => BundleSale.Expire(this);

    protected override Node BuildView()
    {
        var stage = Group(
                Sparkle.Halo(Palette.Saffron, 1000).At(-140, 0),
                Group(DragonsPart("jaw"), DragonsPart("head")).At(290, 0),
                valueContents.At(-150, 0))
            .Sized(940, 350).With(new Box(new Gradient(Palette.Night, Palette.Pomegranate.Dark), 26)).Clipped(26);
        return Kit.PopUp(title, Kit.CloseButton(Back),
                Kit.Text(Strings.Entry("Themes", "BundleFound"), 34),
                stage,
                Row(gap: 40, Kit.Pill(60, Kit.Icon("clock", 42), timer), priceLabel.Wide(380)))
            .With(bundleBuyManager);
    }

    private static Image DragonsPart(string bone) => Kit.Image(Toys.Figure("dragon").Still(new(370, -300, 240, 240), bone), 330);

    private static Node ValueItem(BaseBundleReward group) =>
        Column(gap: 4, RewardLook.Of(group.First)?.View(180), Kit.Title($"{Math.Max(group.GetValue(), 1)}", 46))
            .Justified(Align.Center).Sized(250, 280).With(Kit.Well(26));
}
