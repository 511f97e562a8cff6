/*
 * Supplies stops for the trophy road, the battle pass with its quests, and the story book. Most
 * helpers first write the player's state in a lambda, then bring up the page, and leave the last
 * clicks to the stop. The pass helpers form a chain: Archive starts from Pass and Book from
 * Archive, while Bought and Previous branch off from Pass. Items draws a sheet of road items
 * instead of opening a page. Some stops repeat a helper with another SettleSeconds, to show a
 * later moment of the same run.
 */
using Roriv.Game.Progression.Roads;
using Roriv.Game.Progression.Trophies;
using Roriv.Game.Unused;
using Roriv.Server.Pass;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The trophy road, the battle pass, the quests and the story book.</summary>
internal sealed class RoadStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("road-trophies", setup => Road(setup)) { SettleSeconds = 1.5f },
        new("road-trophies-start", setup => Road(setup, trophies: 24, claimedUpTo: 0).Click("Info")),
        new("road-trophies-ahead", setup => Road(setup).Wait(1).Click("NextArena")) { SettleSeconds = 1.5f },
        new("road-new-arena", setup => NewArena(setup)) { SettleSeconds = 1.4f },
        new("road-new-arena-heroes", setup => NewArena(setup)) { SettleSeconds = 3.5f },
        new("road-reset", setup => Reset(setup)) { SettleSeconds = 4.2f },
        new("road-reset-done", setup => Reset(setup)) { SettleSeconds = 19 },
        new("road-items", setup => Items(setup, first: 0)),
        new("road-items-more", setup => Items(setup, first: 21)),
        new("road-pass", setup => Pass(setup)) { SettleSeconds = 2 },
        new("road-pass-premium", setup => Pass(setup, Subscription.Premium, tier: 10)) { SettleSeconds = 2 },
        new("road-pass-end", setup => Pass(setup, Subscription.PremiumPlus, tier: 30)) { SettleSeconds = 2 },
        new("road-pass-skip", setup => Pass(setup).Click("SkipTier")),
        new("road-pass-buy", setup => Pass(setup).Open("ConfirmPurchaseBattlePassPopUp", new CallBacks { value = 169 })),
        new("road-pass-bought", setup => Bought(setup, isDeluxe: false)),
        new("road-pass-bought-plus", setup => Bought(setup, isDeluxe: true)),
        new("road-pass-locks", setup => Bought(setup, isDeluxe: true)) { SettleSeconds = 3.1f },
        new("road-pass-previous", Previous) { SettleSeconds = 2 },
        new("road-quests", setup => Pass(setup).Click("Quest")),
        new("road-quests-season", setup => Pass(setup).Click("Quest").Wheel("QuestStrip", -60)),
        new("road-story-archive", setup => Archive(setup)) { SettleSeconds = 1.5f },
        new("road-story-book", setup => Book(setup)) { SettleSeconds = 2 },
        new("road-story-turning", setup => Book(setup).Wait(2).Click("Previous")) { SettleSeconds = 0.8f },
        new("road-story-older", setup => Book(setup).Click("Previous").Wait(2.5f).Click("Previous").Wait(2.5f).Click("Next"))
        {
            SettleSeconds = 0.6f,
        },
        new("road-story-popup", setup => Book(setup).Click("Popup 1")),
    ];

    /// <summary>
    /// Highest is set a sixteenth above the present count, in whole numbers: 372 gives 372 + 23 =
    /// 395, and 24 gives 25.
    /// </summary>
    private static Playtest Road(Setup setup, int trophies = 372, int claimedUpTo = 270) => Playtest.InLobby(
        player =>
        {
            (player.Trophies, player.Road.Highest) = (trophies, trophies + trophies / 16);
            // Adds all numbers from 1 to the limit, so the code needs no knowledge of where the
            // stops lie. A limit of 0 gives an empty range and claims nothing.
            player.Road.Claimed.UnionWith(Enumerable.Range(1, claimedUpTo));
        },
        setup).Open("TrophyRoad");

    /// <summary>
    /// The page is waited for and not opened, so the game itself must bring it up when the player
    /// returns from battle with 105 trophies instead of 95.
    /// </summary>
    private static Playtest NewArena(Setup setup) => Playtest.InLobby(player => player.Trophies = 95, setup)
        .ReturnFromBattle(player => player.Trophies = 105).WaitForPage("TrophyRoad");

    private static Playtest Reset(Setup setup) => Playtest.LoggingIn(
        player =>
        {
            // The inner assignment passes its value on, so the player's total grows by exactly
            // what the hero gets. Hero 1 has 333 and hero 17 has 701, and the twelve together add
            // 5744.
            foreach (var id in (int[])[1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 16, 17])
                player.Trophies += player.AddHero(id).Trophies = 310 + 23 * id;
            // The season ended a day before the setup's present, so the login finds it over. That
            // is why this helper starts from LoggingIn and then waits for the road to appear.
            player.Road.SeasonEndsAt = setup.Now.AddDays(-1);
        },
        setup).WaitForPage("TrophyRoad");

    /// <summary>
    /// One of each kind in turn through the claim states, also the kinds that no road has now, and the leagues.
    /// </summary>
    private static Playtest Items(Setup setup, int first)
    {
        var game = Playtest.InLobby(setup);
        BaseRewardModel[] rewards =
        [
            .. Data.Instance.STrophyRoad.Road.Select(stop => stop.Reward),
            .. Data.Instance.SBattlePass.BattlePass.CurrentBattlePass.AllRewards,
            new MysteryBoxRewardModel(new([])),
            new LobbyThemeRewardModel(new(0)),
            new CalendarEventBoxRewardModel(RewardsType.CalendarEventBox, new(BoxType.Common, [])),
        ];
        // A kind is a type, except that event rewards of one type also count as different when
        // their Value differs; for other models that half of the key is null. The 21 taken fill
        // three rows of the seven-column grid, and the second sheet skips those same 21.
        var kinds = rewards.DistinctBy(reward => (reward.Type, (reward as EventRewardModel)?.Value)).Skip(first).Take(21);
        // The list is needed because the items are used twice, in the grid and in the loop that
        // sets their states. A lazy query would build new items the second time, and the shown
        // ones would stay without a state.
        var items = kinds.Select(reward => new TrophyRoadItem(new() { Reward = reward }, RoadRewardLook.Of(reward)!)).ToList();
        // The leagues come on the second sheet alone; with first at 0 the range is empty.
        var leagues = Enumerable.Range(0, first > 0 ? 6 : 0).Select(_ => new LeagueTrophyRoad()).ToList();
        var sheet = Grid(columns: 7, gap: 16, [.. items, .. leagues]).Scaled(0.9f);
        game.Show(new Canvas(SortingLayer.Overlay).Holding(Kit.Backdrop(), sheet));
        // The states run through the enum values 1 to 4 and start over, so the fifth item has the
        // same state as the first.
        foreach (var (index, item) in items.Index())
            item.SetState(new() { stateType = (TrophyState)(index % 4 + 1) });
        // Takes one league from each group of three, at a different place within it: the six
        // indexes give 1, 5, 9, 10, 14 and 18, with 500 to 3000 as the first argument.
        foreach (var (index, league) in leagues.Index())
            league.Init(500 * (index + 1), league: 3 * index + index % 3 + 1);
        return game;
    }

    /// <summary>
    /// The tier must be at least 1, because the claimed ranges below are tier - 1 long and Range
    /// throws on a negative count.
    /// </summary>
    private static Playtest Pass(Setup setup, Subscription held = Subscription.Free, int tier = 8) => Playtest.InLobby(
        player =>
        {
            player.UnlockEverything();
            (player.Gems, player.Pass.Subscription, player.Pass.Tier, player.Pass.Tokens) = (900, held, tier, 65);
            // Tiers are claimed from 0 to tier - 2: tier 8 gives 0 to 6, which leaves the latest
            // rewards unclaimed.
            player.Pass.FreeClaimed.UnionWith(Enumerable.Range(0, tier - 1));
            // Without a bought pass the range is empty, so nothing on the paid side counts as
            // claimed.
            player.Pass.PaidClaimed.UnionWith(Enumerable.Range(0, held == Subscription.Free ? 0 : tier - 1));
            player.Pass.LastTierRewards = tier == 30 ? 2 : 0;

            // The goals that only some days have. The season brings the others.
            var daily = new Server.Pass.Quest(QuestGoalType.Rematch, 2, 40) { IsDaily = true, EndsAt = setup.Now.AddHours(9) };
            // The template itself is never added. The copies keep its daily mark and its end in
            // nine hours, and change just what they name.
            player.Quests.AddRange(
                daily with { Id = "again" },
                daily with { Id = "heal", GoalType = QuestGoalType.Heal, Goal = 6000, Value = 2350 },
                daily with { Id = "revive", GoalType = QuestGoalType.Revive, HeroId = 1, Value = 1 });
        },
        setup).Open("BattlePass", "CurrentBattlePass");

    /// <summary>
    /// Starts from a free pass and buys through the controller instead of the pop-up's buttons. It
    /// returns without waiting, so the settle time alone decides which moment of the purchase is
    /// seen.
    /// </summary>
    private static Playtest Bought(Setup setup, bool isDeluxe)
    {
        var game = Pass(setup);
        SocketIOController.Instance.PurchaseBattlePass(isDeluxe, marketplace: 0);
        return game;
    }

    private static Playtest Previous(Setup setup)
    {
        var game = Pass(setup, Subscription.Premium, tier: 4);
        // The running pass also takes the place of the previous one. This happens before the road
        // is built and shown, so the data is there by the time either step could read it.
        var pass = Data.Instance.SBattlePass.BattlePass;
        (pass.Previous, pass.PreviousBattlePass) = (pass.Current, pass.CurrentBattlePass);
        var road = new PreviousBattlePassManager();
        game.Show(new Canvas(SortingLayer.Overlay)
            .Holding(Kit.FullPage(Strings.Entry("UI", "LobbyBattlePass"), () => { }, road)));
        road.Show(rewardToTarget: null, scrolls: true);
        return game;
    }

    private static Playtest Archive(Setup setup) => Pass(setup, tier: 16).Click("Story");

    /// <summary>
    /// Depends on the archive having an entry named "Season 30". The second of waiting comes before
    /// the click on it.
    /// </summary>
    private static Playtest Book(Setup setup) => Archive(setup).Wait(1).Click("Season 30").WaitForPage("BattlePassStoryPage");
}
