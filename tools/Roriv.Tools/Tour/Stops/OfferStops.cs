/*
 * Offers the stops for the shop's offers, their pop-ups and lobby button, and the pass. Start logs
 * in a rich player and waits for the first pop-up, Lobby closes it, and Trigger then makes the
 * client's OffersManager start further offers. PopUp, Button and Busy build on that, and Tab opens
 * the shop and scrolls the offers. Layouts goes another way: it replaces the server's bundles and
 * makes the shop load again. Order matters throughout, since offers must be running before the
 * pop-up, button or tab that shows them is opened.
 */
using Roriv.Game.Shop;
using Roriv.Game.Shop.Offers;
using Roriv.Server;
using Roriv.Server.Catalogues;
using Roriv.Server.Offers;
using Roriv.Server.Rewards;
using Account = Roriv.Server.Accounts.Player;
using Reward = Roriv.Server.Rewards.Reward;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The offer tab with every layout and reward, the offers' pop-ups and lobby button, and the pass tab.</summary>
internal sealed class OfferStops : IStops
{
    private const string HeroOffer = "HeroCardOfferPopUpController";

    /// <summary>
    /// Layouts cuts slices from this array, so the order counts: Items[1..] is the three rewards
    /// without the chest, and Items[..2] is the chest and the gold.
    /// </summary>
    private static readonly Reward[] Items =
    [
        Reward.Chest(ChestType.MegaBox), Reward.Gold(1500), Reward.Gems(80), new(RewardType.RandomHero) { HeroRarity = 2 },
    ];

    private static readonly Reward[] Cosmetics =
    [
        new(RewardType.Avatar) { Id = 8 }, new(RewardType.Banner) { Id = 8 }, new(RewardType.LobbyTheme) { Id = 2 },
        new(RewardType.MysteryBox),
    ];

    private static readonly Reward[] Stars = [new(RewardType.Hero) { HeroId = 10 }, new(RewardType.Hero) { HeroId = 18 }];

    /// <summary>
    /// The four layout stops match the four rows of pages in Layouts, so a row added there needs a
    /// higher count here. The premium stop reopens the shop at the pass after buying, because the
    /// purchase leads away to another page.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        new("offers-hero", setup => Start(setup)),
        new("offers-arena", setup => PopUp(setup, OfferType.Arena, 3)),
        new("offers-pack", setup => PopUp(setup, OfferType.Resource, CurrencyType.Gem)) { SettleSeconds = 2 },
        new("offers-button-banner", setup => Lobby(setup)),
        new("offers-button-arena", setup => Button(setup, OfferType.Arena, 3, times: 1)),
        new("offers-button-plain", setup => Button(setup, OfferType.LoseByHero, 3, times: 3)),
        new("offers-tab", setup => Tab(Lobby(setup))),
        new("offers-tab-middle", setup => Tab(Busy(setup), offset: 952)),
        new("offers-tab-personal", setup => Tab(Busy(setup), offset: 1560)),
        new("offers-tab-packs", setup => Tab(Busy(setup), offset: 9000)),
        new("offers-skin", setup => Tab(Lobby(setup)).Click(SkinCard())),
        .. Enumerable.Range(0, 4).Select(page => new Stop($"offers-layouts-{page + 1}", setup => Layouts(setup, page))),
        new("offers-pass", setup => Pass(setup)),
        new("offers-pass-rewards", setup => Pass(setup).Click("RewardInfo")),
        new("offers-pass-premium", setup => Pass(setup).Click("Premium/Price").Click("Confirm").WaitForPage("BattlePass")
            .Wait(5).Open("Shop", new OpenShopData { fixOnTargetState = true, fixOnTargetType = "BattlePass" }).Wait(1)),
    ];

    private static void Rich(Account player)
    {
        (player.Gold, player.Gems, player.Cash, player.Road.Highest) = (12450, 380, 2000, 500);
        player.AddHero(3, level: 2);
        player.BundlesBought["lowGold_2"] = new(Round: 0, Count: 1);
    }

    /// <summary>
    /// C# evaluates Tab(Lobby(setup)) before the argument of Click, so this lookup happens when the
    /// game is running and the shop is open. There must be a pack with a skin among its rewards, or
    /// reading its Id throws.
    /// </summary>
    private static string SkinCard() => $"Bundle {PriceFacts.PackOf(reward => reward is SkinRewardModel)!.Id}";

    /// <summary>
    /// The hero offer opens by itself after login, and waiting for it here means that later steps
    /// don't run into a pop-up that is still on its way.
    /// </summary>
    private static Playtest Start(Setup setup) =>
        Playtest.LoggingIn(Rich, setup with { Happenings = Happenings.Offers }).WaitForPage(HeroOffer).Wait(1);

    private static Playtest Lobby(Setup setup) => Start(setup).Press(Key.Escape).WaitForPage("UIManager").Wait(0.5f);

    /// <summary>
    /// Makes the client poor for a moment, with 5 gems and 5 gold, while the offers are triggered,
    /// and then gives back what it had. This lets offers start that a rich player would not get,
    /// without the poverty showing in the picture. Only the client's copy of the player is touched.
    /// An offer that counts events gets them through times.
    /// </summary>
    private static Playtest Trigger(Playtest game, OfferType type, object? data, int times = 1)
    {
        var player = Data.Instance.SPlayerProfile.player;
        var before = (player.gem, player.gold);
        (player.gem, player.gold) = (5, 5);
        for (var i = 0; i < times; i++)
            OffersManager.Instance.SetOfferData(type, data);
        (player.gem, player.gold) = before;
        return game;
    }

    private static Playtest PopUp(Setup setup, OfferType type, object data)
    {
        var game = Trigger(Lobby(setup), type, data).Wait(0.5f);
        // First throws if the trigger started no offer of this type, so a stop that fails to set
        // up its offer doesn't pass unnoticed.
        return game.InFrame(RunningOffer.Of(type).First().ShowPopUp);
    }

    private static Playtest Button(Setup setup, OfferType type, object data, int times)
    {
        var game = Trigger(Lobby(setup), type, data, times);
        // The state of the hero offer that Start brought up is changed last, so that the button
        // can turn to the offer just triggered.
        OffersManager.Instance.SetOfferState("newHero_1");
        return game;
    }

    /// <summary>
    /// Starts four more offers on top of the one from login, to make the tab long enough for the
    /// stops that scroll to its middle and end. PlayCount takes no data and is triggered fifteen
    /// times.
    /// </summary>
    private static Playtest Busy(Setup setup)
    {
        var game = Trigger(Lobby(setup), OfferType.Arena, 2);
        Trigger(game, OfferType.GetNewHero, 3);
        Trigger(game, OfferType.PlayCount, null, times: 15);
        return Trigger(game, OfferType.Resource, CurrencyType.Gold).Wait(0.5f);
    }

    private static Playtest Tab(Playtest game, float offset = 0)
    {
        // The scroll offset is set only after a long wait, when the tab has been built and has
        // come to rest. Set earlier, it could be lost to the opening of the page.
        game.Click("ShopButton").Wait(3.5f);
        game.Find<ShopOfferTabController>().Node.GetInChildren<ScrollView>()!.Offset = offset;
        return game;
    }

    /// <summary>The layouts that the week's bundles don't use, and the rewards that they don't hold.</summary>
    private static Playtest Layouts(Setup setup, int page)
    {
        (Formation Layout, Reward[] Rewards)[][] pages =
        [
            [(Formation.TwoHeroes, Stars), (Formation.FourItems, Cosmetics), (Formation.ThreeItems, Items[1..])],
            [(Formation.OneHeroOneItem, [Stars[0], Items[0]]), (Formation.OneHeroThreeItems, [Stars[1], .. Items[1..]])],
            [(Formation.TwoHeroesOneItem, [.. Stars, Items[0]]), (Formation.TwoHeroesTwoItems, [.. Stars, .. Items[..2]])],
            [(Formation.TwoHeroesThreeItems, [.. Stars, .. Items[..3]]), (Formation.OneItem, [Cosmetics[2]])],
        ];
        var game = Playtest.InLobby(Rich, setup);
        var name = new Localized("Festival bundle", "بستهٔ جشن", "Şenlik paketi");
        // Each bundle's key is its layout's name, so a layout may come only once on a page; a
        // second one would make ToDictionary throw.
        game.Server.OfferBundles(pages[page].ToDictionary(each => $"{each.Layout}", each =>
            new BundleDeal(name, each.Layout, Price.InGems(200), each.Rewards)
            {
                Background = "bundle-sunset.svg",
            }));
        // The client already holds the bundles it got at login, so the shop is reset to fetch the
        // new ones, and Tab waits half a second before opening it.
        ShopManager.Existing!.ResetShop();
        return Tab(game.Wait(0.5f));
    }

    private static Playtest Pass(Setup setup) =>
        Playtest.InLobby(Rich, setup).Click("ShopButton").Wait(0.7f).Click("Shop/BattlePass").Wait(1.5f);
}
