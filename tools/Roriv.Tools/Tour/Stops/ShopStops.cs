/*
 * Builds the tour's screens of the shop. Each entry pairs a name with a function that takes a
 * Setup and returns a game already brought to the screen in question, so no game starts until a
 * stop's function is called. Most entries go through Tab, which arranges the account, starts in
 * the lobby and walks into one shop tab; they then click further or hand the game to Claim, Spin
 * or ScrollToEnd. Piggy and Hero leave the lobby by other routes, and Prices shows bare labels
 * without opening the shop.
 */
using Roriv.Game.Shop;
using Roriv.Game.Shop.Gifts;
using Roriv.Game.Shop.Tabs;
using Account = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The shop's tabs and questions, the piggy bank, and buying heroes, skins and cards.</summary>
internal sealed class ShopStops : IStops
{
    /// <summary>
    /// A name must be unique among the stops of a tour, because TourGuide refuses to run on a
    /// repeated one and also uses it as the picture's file name. SettleSeconds is the wait between
    /// a stop's last action and its picture: 0.6 for shop-gold-flying takes the picture soon after
    /// the click on the card.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        new("shop-daily", setup => Tab(setup, "DailyOffer", Rich)),
        new("shop-daily-newcomer", setup => Claim(Tab(setup, "DailyOffer"), "Daily 1")),
        new("shop-chests", setup => Tab(setup, "Chest")),
        new("shop-chests-claimed", setup => Claim(Tab(setup, "Chest", Rich), "Daily 9")),
        new("shop-chests-tokens", setup => ScrollToEnd(Tab(setup, "Chest", player => player.RewardTokens = 150))),
        new("shop-gems", setup => Tab(setup, "Gem")),
        new("shop-gems-later", setup => Tab(setup, "Gem", player => player.Shop.BoughtGems = true).Click("Daily 8").Wait(2)),
        new("shop-gold", setup => Tab(setup, "Coin", Rich)),
        new("shop-gold-flying", setup => Tab(setup, "Coin").Click("Daily 7")) { SettleSeconds = 0.6f },
        new("shop-doublers", setup => Tab(setup, "Coin").Wait(1).Click("More")),
        new("shop-gifts", setup => Tab(setup, "Gift")),
        new("shop-gifts-hint", setup => Tab(setup, "Gift").Click("WheelInfo")),
        new("shop-gifts-won", setup => Spin(Tab(setup, "Gift"))) { SettleSeconds = 0.3f },
        new("shop-cards", setup => Tab(setup, "CardOffer")),
        new("shop-cards-full", setup => Tab(setup, "CardOffer", OwnsEverything)),
        new("shop-cards-choice", setup => Tab(setup, "CardOffer", Rich).Click("Pack rare-cards-2")),
        new("shop-ask-hero-cards", setup => Tab(setup, "DailyOffer").Open("HeroPowerPointPopUp",
            new HeroPowerPointPopUpModel { heroId = 1, count = 10, currency = CurrencyType.Gold, value = 80 })),
        new("shop-ask-item-cards", setup => Tab(setup, "DailyOffer", Rich).Click("Daily 2")),
        new("shop-ask-doublers", setup => Tab(setup, "DailyOffer", Rich).Click("Daily 3")),
        new("shop-ask-hero", setup => Tab(setup, "DailyOffer", Rich).Click("Daily 6")),
        new("shop-ask-chest", setup => Tab(setup, "Chest", Rich).Click("Pack chest-mega")),
        new("shop-ask-mystery", setup => Tab(setup, "Chest", Rich).Click("Pack mystery")),
        new("shop-ask-wallet", setup => Tab(setup, "Gem").Click("Pack gems-80")),
        new("shop-prices", Prices),
        new("shop-piggy-filling", setup => Piggy(setup, gems: 42)),
        new("shop-piggy-ready", setup => Piggy(setup, gems: 136)),
        new("shop-skin", setup => Hero(setup, 3).Click("NextSkin").Wait(1).Click("BuySkin")),
        new("shop-card-offer", setup => Hero(setup, 3).Click("Item MainWeapon").Click("BuyCards")),
    ];

    /// <summary>
    /// Hero relies on this: both stops that use it open hero 3, which is added here at level 7.
    /// </summary>
    private static void Rich(Account player)
    {
        (player.Gold, player.Gems) = (12450, 980);
        player.UnlockEverything();
        player.AddHero(3, level: 7);
    }

    private static void OwnsEverything(Account player)
    {
        // The query is lazy, so each hero is added as the loop reaches it. The hero is appended to
        // its own items because it holds cards too: a hero with four items makes five takers, each
        // set to 100,000.
        foreach (var hero in Cast.Playable.Select(figure => player.AddHero(figure.Id, level: 11)))
            hero.Items.Values.Append(hero).ToList().ForEach(taker => taker.Cards = 100_000);
    }

    private static Playtest Prices(Setup setup)
    {
        var game = Playtest.InLobby(setup);
        var labels = Grid(columns: 2, gap: 60,
            Label(new(CurrencyType.Gem, "15"), "25%"),
            Label(new(CurrencyType.SKU, "gems_360"), "3X"),
            Label(new(CurrencyType.Gold, "0"), "100%"),
            Label(new(CurrencyType.Gold, "1200"), "1X"),
            Label(new(), "", ItemPriceLabel.PriceLabelMode.BattlePass),
            Label(new(), "", ItemPriceLabel.PriceLabelMode.CalendarEvent));
        game.Show(Group(Kit.Backdrop(), labels).Fill());
        return game;

        // A call that names no mode gets the enum's zero value, as the first four labels do. The
        // last two name theirs and pass a price with nothing set.
        static ItemPriceLabel Label(PurchasePrice price, string claim, ItemPriceLabel.PriceLabelMode mode = default) =>
            new ItemPriceLabel(height: 96).Wide(440).Init(price, [new() { WorthinessValue = claim }], onClick: null, mode);
    }

    /// <summary>
    /// The tab's name becomes part of the click path, so "Gem" clicks "Shop/Gem". The waits let the
    /// shop open before that click, and the tab before the caller's next one.
    /// </summary>
    private static Playtest Tab(Setup setup, string tab, Action<Account>? arrange = null) =>
        Playtest.InLobby(arrange ?? (_ => { }), setup).Click("ShopButton").Wait(0.7f).Click($"Shop/{tab}").Wait(1.2f);

    /// <summary>
    /// Works only with the chest tab open, since it finds the scroll view through that tab's
    /// controller. Position 0 is the end of the list.
    /// </summary>
    private static Playtest ScrollToEnd(Playtest game)
    {
        game.Find<ShopChestTabController>().Node.GetInChildren<ScrollView>()!.NormalizedPosition = 0;
        return game.Wait(1);
    }

    /// <summary>
    /// A wheel that has not started yet does not count as spinning either, so the one-second wait
    /// must come before the test, or WaitUntil could return at once.
    /// </summary>
    private static Playtest Spin(Playtest game) =>
        game.Click("Spin").Wait(1).WaitUntil(() => !game.Find<PickerWheel>().IsSpinning);

    private static Playtest Claim(Playtest game, string card)
    {
        game.Click(card).WaitForPage("Reward");
        // The number of taps is not fixed: the loop goes on until another page is on top. Without
        // the wait for "Reward" above, the test could fail on its first try and leave the reward
        // unopened.
        while (game.TopPage == "Reward")
            game.ClickAt(Screen.Size / 2).Wait(0.4f);
        return game;
    }

    private static Playtest Piggy(Setup setup, int gems) => Playtest.InLobby(
        player =>
        {
            player.Unlocked.Add(EventType.PiggyBank);
            player.Piggy.Gems = gems;
        },
        setup).Open("PiggyBankPopUp");

    private static Playtest Hero(Setup setup, int heroId) =>
        Playtest.InLobby(Rich, setup).Open("CharacterSelect", true).Click($"Hero {heroId}").WaitForPage("CharacterDetail");
}
