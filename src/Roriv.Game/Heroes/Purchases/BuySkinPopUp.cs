using Roriv.Game.Shop;
using Roriv.Game.Shop.Offers;

namespace Roriv.Game.Heroes.Purchases;

/// <summary>A hero in a skin that is for sale, with what it changes and its price.</summary>
public sealed partial class BuySkinPopUp : PopUpPage
{
    private readonly BundleBuyManager bundleBuyManager = new();
    private SkinPopUpData? skinPopUpData;

    public override bool IsSpent => bundleBuyManager.IsSold;

    /// <summary>It is shown again without data whenever a question over it closes.</summary>
    public override void ShowPage(object? data)
    {
        skinPopUpData = data as SkinPopUpData ?? skinPopUpData;
        if (skinPopUpData is not { } offer || Data.Instance.SCaches.FindHero(offer.heroId) is not { } hero
            || hero.skins.Find(skin => skin.skinId == offer.skinId) is not { } skin)
        {
            PageManager.Instance.BackToLastPage();
            return;
        }

        if (data is not null)
            LoadHero(offer).Forget();
        if (data is not null && offer.bundlePacks is { } pack)
            bundleBuyManager.SetBundle(pack);
        Fill(hero, skin, offer);
    }

    public override void Back() => BackWithSound();

    public void Select()
    {
        var offer = skinPopUpData!;
        AudioManager.Sfx("SFX_Correct_Button");
        if (offer.bundlePacks is not null)
            bundleBuyManager.Select();
        else if (PriceOf(offer).IsFree)
            Buy();
        else if (PriceOf(offer).IsAffordable)
            Checkout.AskIfSure(PriceOf(offer), Buy);
        else
            offer.currencyRequiredAction?.Invoke();
    }

    /// <summary>An opener that brings a purchase of its own also takes its answer.</summary>
    public void Buy()
    {
        if (skinPopUpData!.buySkinAction is { } ownPurchase)
            ownPurchase();
        else
            BuyHeroSkin(skinPopUpData.heroId, skinPopUpData.skinId);
    }

    private static PurchasePrice PriceOf(SkinPopUpData offer) =>
        offer.bundlePacks?.Price ?? new(offer.currency, $"{(int)offer.price}");

    private void BuyHeroSkin(int heroId, int skinId)
    {
        var change = new AccountChange(this, "BuyHeroSkin", () => SocketIOController.Instance.BuyHeroSkin(heroId, skinId))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
        };
        change.On(socket => ref socket.BuyHeroSkinComplete, (bought, errorState) =>
        {
            if (errorState || bought?.reward is not SkinRewardModel reward)
            {
                change.Take(Checkout.Refused);
                return;
            }

            change.Take(
                store: () =>
                {
                    Checkout.Uncover();
                    Data.Instance.SPlayerProfile.player.SetBalances(bought.gold, bought.gem, bought.rewardToken, bought.cash);
                    NewLook.Wear(this, reward, reward.Value.HeroId, reward.Value.SkinId);
                    AnalyticsManager.Design("BuySkinComplete", reward.Value.HeroId, "Skin", reward.Value.SkinId);
                },
                show: () =>
                {
                    PageManager.Instance.BackToLastPage();
                    NewLook.Show([reward]);
                },
                unseen: () => Detail.CharacterDetailPageController.Showing(heroId)?.SetHeroSelect(heroId, skinId));
        });
        Checkout.Start(change);
    }

    private async Task LoadHero(SkinPopUpData offer)
    {
        heroSkeleton.SetActive(false);
        if (await Data.Instance.HeroesSkinsData.LoadMenuHero(offer.heroId, offer.skinId) is not { } model || !Exists)
            return;

        heroSkeleton.SetActive(true);
        heroSkeleton.Figure = model.heroSkeletonDataAsset;
        if (heroSkeleton.HasAnimation("menu_idle"))
            heroSkeleton.Play("menu_idle", loop: true);
    }

    private void SetFinishTimer() => BundleSale.Expire(this);
}
