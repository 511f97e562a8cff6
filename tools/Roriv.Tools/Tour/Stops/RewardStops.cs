/*
 * Supplies stops for the lobby's chest slots and for the page that presents a reward. The chest
 * stops build on Chests, which fills the slots, or on Running, which goes on to start a chest
 * through clicks. The reward stops end up in Show, which hands a model to RewardManager within a
 * frame and waits for the page; View wraps this for a single model and a number of taps. The
 * models in the static fields are shared between stops, some of them also as the content of a
 * chest or box.
 */
using Roriv.Game.Rewards;
using Roriv.Server.Pass;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The lobby's chests, and a view of every kind of reward.</summary>
internal sealed class RewardStops : IStops
{
    private static readonly BaseRewardModel Gold = new GoldRewardModel(RewardsType.Gold, new(80));
    private static readonly BaseRewardModel Points = new HeroPowerPointRewardModel(RewardsType.HeroPowerPoint, new(1, 14));
    private static readonly BaseRewardModel ItemPoints =
        new ItemPowerPointRewardModel(RewardsType.ItemPowerPoint, new(1, "MainWeapon", 3));
    private static readonly BaseRewardModel Hero = new HeroRewardModel(RewardsType.Hero, new(6));
    private static readonly BaseRewardModel Avatar = new AvatarRewardModel(new(7));
    private static readonly BaseRewardModel Banner = new BannerRewardModel(new(6));
    private static readonly BaseRewardModel Gem = new GemRewardModel(RewardsType.Gem, new(12));
    private static readonly BaseRewardModel Tulips = new ResourceARrwardModel(RewardsType.CalendarEventResourceA, new(40));
    private static readonly BaseRewardModel Lanterns = new ResourceBRrwardModel(RewardsType.CalendarEventResourceB, new(9));
    /// <summary>
    /// Static fields are initialised in the order they are written, so Tulips, Lanterns and Banner
    /// must stay above this line. Moved below it, they would enter the box as null.
    /// </summary>
    private static readonly BaseRewardModel Box =
        new CalendarEventBoxRewardModel(RewardsType.CalendarEventBox, new(BoxType.Legendary, [Tulips, Lanterns, Banner]));

    public IEnumerable<Stop> Stops =>
    [
        new("chest-slots", setup => Chests(setup)),
        new("chest-start", setup => Chests(setup).Click("Chest 1")),
        new("chest-skip", setup => Running(setup).Click("Chest 1")),
        new("chest-locked", setup => Running(setup).Click("Chest 2")),
        new("chest-sure", setup => Running(setup).Click("Chest 1").Click("Confirm")),
        new("chest-no-gems", setup => Running(setup).Click("Chest 2").Click("Confirm")),
        new("chest-queue", setup => Running(setup, Subscription.PremiumPlus).Click("Chest 2")),
        View("gold", Gold),
        View("gem", Gem),
        View("token", new RewardTokenRewardModel(RewardsType.RewardToken, new(5))),
        View("pass-token", new PassTokenRewardModel(RewardsType.PassToken, new(30))),
        View("doubler", new PassTokenDoublerRewardModel(RewardsType.PassTokenDoubler, new(200))),
        View("event-resource", Tulips),
        View("hero-points", Points),
        View("item-points", ItemPoints),
        View("emoji", new EmojiRewardModel(new(7))),
        View("spray", new SprayRewardModel(new(7))),
        View("hero", Hero) with { SettleSeconds = 5 },
        View("skin", new SkinRewardModel(RewardsType.Skin, new(4, 1))) with { SettleSeconds = 5 },
        View("theme", new LobbyThemeRewardModel(new(0))),
        View("mystery-box", Avatar),
        View("mystery-box-open", Avatar, taps: 1),
        View("chest", Chest(Gold)) with { SettleSeconds = 3 },
        View("chest-content", Chest(Banner, Hero), taps: 1),
        View("event-box", Box, taps: 4),
        new("reward-chest-open", setup =>
            Show(Collector(setup), Chest(Gold, Gem, Points, ItemPoints, Hero, Avatar, Lanterns)).Click("SkipAll"))
        {
            SettleSeconds = 2,
        },
        new("reward-choose-hero", ChooseHero),
        new("reward-choose-confirm", setup => ChooseHero(setup).Click("Choice 2")),
        new("reward-choose-item", ChooseItem),
        new("reward-choose-item-confirm", setup => ClickFirstChoice(ChooseItem(setup).Wait(1))),
    ];

    /// <summary>
    /// Each call gathers its arguments into a new list, though the models in it may be the shared
    /// ones. The chest type is MegaBox whatever the content.
    /// </summary>
    private static ChestRewardModel Chest(params List<BaseRewardModel> details) =>
        new(RewardsType.Chest, new(ChestType.MegaBox, details));

    /// <summary>
    /// Gives a settle time of 2 seconds, which a caller replaces through a with expression on the
    /// finished stop, as the hero and the skin do with 5.
    /// </summary>
    private static Stop View(string name, BaseRewardModel reward, int taps = 0) => new($"reward-{name}", setup =>
    {
        var game = Show(Playtest.InLobby(setup), reward);
        // The wait comes before the click, so that the previous step has time to play out. The
        // event box with its 4 taps thus spends 6 seconds here before its settle time begins.
        for (var i = 0; i < taps; i++)
            game.Wait(1.5f).Click("RewardView");
        return game;
    })
    { SettleSeconds = 2 };

    /// <summary>
    /// The claim names the trophy road as its place for all kinds of reward, so differences between
    /// the stops come from the model and the player alone.
    /// </summary>
    private static Playtest Show(Playtest game, BaseRewardModel reward) => game
        .InFrame(() => RewardManager.Instance.ShowReward(reward, new TrophyRoadClaimModel { placeType = Place.TrophyRoad }))
        .WaitForPage("Reward");

    /// <summary>
    /// Level and cards follow from the id: hero 5 gets level 5 and 35 cards. Id 6 is left out, the
    /// number that the Hero model carries.
    /// </summary>
    private static Playtest Collector(Setup setup) =>
        Playtest.InLobby(
            player => Array.ForEach([2, 3, 4, 5, 7, 8, 9], id => player.AddHero(id, level: id).Cards = 7 * id), setup);

    private static Playtest ChooseHero(Setup setup) =>
        Show(Collector(setup), new ChoosablePowerPointRewardModel(RewardsType.ChoosablePowerPoint, new(50)));

    private static Playtest ChooseItem(Setup setup) =>
        Show(Collector(setup), new ChoosableItemPowerPointRewardModel(RewardsType.ChoosableItemPowerPointRare, new(20)));

    /// <summary>
    /// The name is matched by its start because the rest of it is not fixed here. First throws when
    /// no such node is clickable, so the choices must be up by now; the caller waits a second for
    /// them.
    /// </summary>
    private static Playtest ClickFirstChoice(Playtest game) =>
        game.Click(game.Clickable.First(node => node.Name.StartsWith("Choice", StringComparison.Ordinal)));

    /// <summary>
    /// The first chest gets the setup's own present as its opening time, and the others keep what
    /// Add gives them, so the slots do not all look alike.
    /// </summary>
    private static Playtest Chests(Setup setup, Subscription pass = default) => Playtest.InLobby(
        player =>
        {
            player.Pass.Subscription = pass;
            player.Chests.Add(ChestType.SmallBox).OpensAt = setup.Now;
            player.Chests.Add(ChestType.BigBox);
            player.Chests.Add(ChestType.MegaBox);
        },
        setup);

    /// <summary>
    /// Takes the same clicks as a player would, and the closing wait lets the lobby settle before a
    /// stop clicks again. The pass is handed on so that chest-queue can try a second chest under
    /// PremiumPlus.
    /// </summary>
    private static Playtest Running(Setup setup, Subscription pass = default) =>
        Chests(setup, pass).Click("Chest 1").Click("Confirm").Wait(1);
}
