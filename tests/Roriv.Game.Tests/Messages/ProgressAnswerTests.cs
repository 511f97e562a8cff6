/*
 * Checks how Socket reads the answers about battle passes, the trophy road, matches, tournaments
 * and calendar events. The constants hold fragments of payload that several rows share, and the
 * theories pass them through AssertAnswer, which compares the callback's arguments with the
 * expected notation. Some tests first put values into Data.Instance or BuildSettings.Current,
 * because the reading also depends on what is already held and on the settings of the build. A
 * change to a constant therefore has to be followed into each expectation that rests on it.
 */
namespace Roriv.Game.Tests.Messages;

/// <summary>The answers about the roads, matches, tournaments and events.</summary>
public sealed class ProgressAnswerTests : ConnectedTest
{
    /// <summary>
    /// Id and Token are texts here and are read as the numbers 27 and 40. FreeRewards is keyed by
    /// tier, and its key 0 becomes Tier:0 in a list. Without outer braces the fragment can stand
    /// inside Current's parent together with others.
    /// </summary>
    private const string Progress = """
        Current:{Id:'27', Token:'40', SubscriptionType:'Premium', CurrentTier:2, FreeRewards:{0:{Claimed:true}},
        PremiumRewards:{}}
        """;

    /// <summary>
    /// The spans come in two shapes: '1-00:00:00' with days gives 86,400 seconds, and '02:30:00'
    /// without them gives 2 × 3,600 + 30 × 60 = 9,000. The empty TimeSpan is read as a time that
    /// was never set.
    /// </summary>
    private const string PassTimes = """
        EndTime:'1-00:00:00', DeluxeToken:9, TotalPassTokenDoubler:8, DailyQuests:{PassToken:5, Count:3, TimeSpan:''},
        PassTokenFiller:{Max:200, Fill:20, Available:60, TimeSpan:'02:30:00'}
        """;

    /// <summary>
    /// Only the second story part is given, and the expected Parts still has three entries, so a
    /// missing part keeps its place as an empty one. In the first gradient the outer colours arrive
    /// in reverse order, 0000FF and then FF0000, and the unreadable middle part 'x' does no harm.
    /// </summary>
    private const string Story = """
        Images:{Banner:'b', PopupImage1:'p1', PopupImage2:'p2', StoryBG:'s', Thumbnail:'t'}, Texts:{Name:{EN:'n'},
        StoryPart2:{EN:'2'}, PopupTitle2:{EN:'t2'}, PopupBackgroundGradient1:'#FF0000,x,#0000FF',
        PopupBackgroundGradient2:'#000000,#000000,#000000'}
        """;

    /// <summary>
    /// Numbers stand for names: Mode 5 is read as Hunt and GoalType 2 as Kill. The expiry of ten
    /// minutes becomes 600.
    /// </summary>
    private const string Quest = "{Id:'q', Goal:5, Value:1, HeroId:2, PassToken:30, Mode:5, GoalType:2, ExpireTime:'0-00:10:00'}";
    /// <summary>
    /// Two names change on the way in: Teamup is read as TeamUp and EmojiAndSpray as EmojiSpray.
    /// Tournament is not sent and must come out false.
    /// </summary>
    private const string Unlocks = """
        UnlockedEvents:{Quests:true, ModeSwitching:false, ShopDailyOffer4:true, ShopDailyOffer5:false, ShopDailyOffer6:false,
        Teamup:true, Clan:false, EmojiAndSpray:true}
        """;

    /// <summary>
    /// The own seat is found through MyPid 3, which sits in team 1 with hero 7. The first player
    /// has no PlayerId and gets an empty one, the second has no IsAI and counts as human, and
    /// HeroLevel 2.5 is cut to 2. Mode 9 is read as Hunt, as Mode 5 is in the quests and battle
    /// logs.
    /// </summary>
    private const string FoundMatch = """
        {Status:'already', PlayersCount:2, PlayerRequired:2, HasTeam:false, CanCancel:false, Server:{Addr:'h', Port:9},
        Game:{GameId:'g', Mode:9}, MyPid:3, Theme:2, Teams:{
        0:[{Pid:1, MetaData:@card, HeroId:5, Trophy:6, SkinId:1, HeroLevel:2.5, ItemLevels:{4:1}, IsAI:true}],
        1:[{Pid:3, MetaData:@card, HeroId:7, Trophy:0, SkinId:0, HeroLevel:1, ItemLevels:{}, PlayerId:'me'}]}}
        """;

    /// <summary>
    /// Shared by a running and a past tournament, which use Rank and Score differently. The past
    /// one takes its own rank from here, 9 with a score of 8, whereas the running one takes it from
    /// the player's entry in Top3.
    /// </summary>
    private const string Tournament = """
        Rank:9, Score:8, Mode:10, SlotBackgroundURL:'s', RewardsImageURL:'r', PointIconURL:'p', LiveURL:'l', EndDate:'1-02:00:00'
        """;

    private const string Summary = "Attempt:2, Joined:true, HasReward:false, IsComingSoon:false";
    /// <summary>
    /// One entry holds both a range of places with its prize and a winner. It is read into two
    /// lists, tournamentLotteryRewards for the first and tournamentHistoryLotteryRewards for the
    /// second.
    /// </summary>
    private const string Lottery =
        "Lottery:[{StartPlace:1, EndPlace:5, RewardIconURL:'i', PlayerName:'Ali', PlayerId:'a', PlayerRank:2, PlayerScore:7}]";

    /// <summary>
    /// The later tournament is sent first, and the expectation has the early one first, so the
    /// result is ordered by start: -60 seconds comes before 86,400.
    /// </summary>
    private const string Summaries =
        "{late:{" + Summary + ", StartDate:'1-00:00:00'}, early:{" + Summary + ", HasLottery:true, StartDate:'-0-00:01:00'}}";

    /// <summary>
    /// The entry for 'me' stands second in Top3, so the own rank is 2 with 20 points and not the 9
    /// and 8 of the shared part, and the name is the held 'Mina' and not the sent 'Old'.
    /// ChargingFee is the text 'null' and is read as no fee. With three dollar signs, three braces
    /// in a row mark an insertion, so JSON braces that would run together are kept apart by spaces.
    /// </summary>
    private const string Tournaments = $$$"""
        {Tournaments:{t:{ {{{Tournament}}}, Attempt:2, Joined:true, StartDate:'0-00:00:10', EntranceFee:@price,
        ChargingFee:'null', SignupRequired:true, SignupURL:'u', NextRechargeTime:'0-00:01:00', Lottery:[],
        Rewards:[{StartPlace:1, EndPlace:2, Rewards:[@gold]}], Top3:[{MetaData:@card, Score:30, PlayerId:'a'},
        {MetaData:{Name:'Old'}, Score:20, PlayerId:'me'}]} }, History:{h:{ {{{Tournament}}}, Joined:false,
        HasUnclaimedRewards:true, Published:true, PlayerRewards:[@gold], {{{Lottery}}} } } }
        """;

    /// <summary>
    /// A claim of 'LastTier' has no number, so it arrives as tier 0 with its name in a later
    /// argument. Claimed:'true' is a text and counts as unclaimed, and the road's first entry, an
    /// unknown reward without a Milestone, is dropped. In the trophy reset, hero 1 stays at 9
    /// trophies and is left out. ServerDate counts ticks of 100 nanoseconds, so its final 1
    /// vanishes when seconds are rounded to 60, while 0 is held at -31,536,000,000 seconds, or
    /// 365,000 days. Switchable modes come back in an order of their own, not as sent.
    /// </summary>
    [Theory]
    [InlineData("GetBattlePass", $$$"""
        { {{{Progress}}}, {{{PassTimes}}}, CurrentBattlePass:{Id:27, DisplayInfo:{PremiumWorthiness:3, PremiumPlusWorthiness:4,
        {{{Story}}} }, Tiers:{1:{Token:'10', FreeReward:@gold, PremiumReward:{}, PremiumPlusReward:{Type:'Gem', Value:{Count:1}
        } }, LastTier:{Token:90, Reward:@gold} } }, NextQuests:{TimeSpan:'0-02:00:00', Quests:{Free:[{PassToken:1}],
        Premium:[{PassToken:2, IsBig:true, Category:3}]} }, Quests:{Daily:[{{{Quest}}}], Special:[{{{Quest}}}],
        Events:{e:{{{Quest}}} }, BattlePass:{week:{Free:[{{{Quest}}}], Premium:[{{{Quest}}}]} } } }
        """, """
        {Current:{Id:27, Token:40, SubscriptionType:'Premium', CurrentTier:2, FreeRewards:[{Tier:0, Claimed:true}]},
        HasRoad:true, EndTime:86400, DeluxeToken:9, TotalPassTokenDoubler:8, DailyQuests:{PassToken:5, Count:3,
        TimeSpan:'never set'}, PassTokenFiller:{Max:200, Fill:20, Available:60, TimeSpan:9000}, CurrentBattlePass:{Id:27,
        PremiumWorthiness:3, PremiumPlusWorthiness:4, premiumRewards:[], premiumPlusRewards:[{Type:'Gem'}], AllRewards:[@gold,
        {Type:'Gem'}, @gold], Tiers:[{Tier:1, Token:10, PremiumReward:null}, {Tier:0, isLastTier:true}],
        DisplayInfo:{battlePassId:27, BannerURL:'b', Story:{StoryBackgroundURL:'s', ThumbnailURL:'t', Parts:[{}, {EN:'2'}, {}]},
        Popups:[{ImageURL:'p1', backroundGradient:['0000FF', 'FF0000']}, {Title:{EN:'t2'}}]}}}, {NextQuests:{TimeSpan:7200,
        QuestsData:[{IsPremium:false, PassToken:1}, {IsPremium:true, IsBig:true, Category:3}]}, Quests:[{QuestType:'Daily',
        QuestData:[{Id:'q', Goal:5, Value:1, HeroId:2, PassToken:30, Mode:'Hunt', GoalType:'Kill', ExpireTime:600}]},
        {QuestData:[]}, {QuestData:[{Id:'q'}]}, {QuestData:[{IsPremium:false}, {IsPremium:true}]}]}
        """)]
    [InlineData("GetPastBattlePasses", "{26:{DisplayInfo:{" + Story + "}}, 27:{DisplayInfo:{Images:{Banner:'b'}, Texts:{}}}, "
        + "28:{DisplayInfo:{" + Story + "}}}", "[{battlePassId:28, Name:{EN:'n'}}]")]
    [InlineData("PurchaseBattlePass", "{Status:'ok', Gem:2, EndTime:'0-00:01:00', " + Progress + "}", "{Id:27}, 60, 2, null, 0")]
    [InlineData("UpgradeBattlePass", "{Status:'ok', Gem:2, Cash:4, PaidPurchaseCount:1, EndTime:'0-00:01:00', " + Progress + "}",
        "{Id:27}, 60, 2, 4, 1")]
    [InlineData("SkipBattlePassTier", "{Status:'ok', Gem:2, " + Progress + "}", "{CurrentTier:2}, 2")]
    [InlineData("SkipBattlePassTier", "{Status:'poor'}", null)]
    [InlineData("ClaimBattlePassReward",
        "{Status:'ok', Tier:7, @totals, IsPrevious:false, RewardLine:'PremiumPlus', Rewards:[@gold]}",
        "7, 'ok', [@gold], 2, 1, 3, null, '', false, 'PremiumPlus'")]
    [InlineData("ClaimBattlePassReward", "{Status:'already', Tier:'LastTier', Gem:2, Gold:1, IsPrevious:true, RewardLine:1}",
        "0, 'already', [], 2, 1, null, null, 'LastTier', true, 'Free'")]
    [InlineData("GetTrophyRoad", """
        {Trophy:1, HighestTrophy:2, HighestSeasonTrophy:3, Arena:4, HighestArena:5, TrophyRoadSeasonId:6,
        TrophyRoadExpireTime:3600, IsReset:true, HeroesTrophy:{12:340}, TrophyRoadRewards:{10:{Claimed:true},
        20:{Claimed:'true'}}, TrophyRoad:[{Reward:@unknown}, {Milestone:10, Reward:@gold}]}
        """, """
        {Trophy:1, HighestTrophy:2, HighestSeasonTrophy:3, Arena:4, HighestArena:5, CurrentSeasonId:6, CurrentSeasonEndDate:3600,
        Heroes:[{HeroId:12, Trophy:340}], TrophyRoadRewardQueue:[{trophyMilestone:10, claimed:true}, {claimed:false}]},
        [{TrophyMilestone:10, Type:'Gold', Reward:@gold}], true
        """)]
    [InlineData("ClaimTrophyRoadReward", "{Status:'ok', Milestone:10, @totals, Rewards:[@gold]}", "10, 'ok', [@gold], 2, 1, 3")]
    [InlineData("ClaimResetTrophyRoadRewards",
        "{Status:'ok', Gem:2, Gold:1, ResetHeroResult:{1:{OldTrophy:9, NewTrophy:9}, 2:{OldTrophy:9, "
        + "NewTrophy:5, Rewards:[@gold]}}}",
        "'ok', [{heroId:2, oldTrophy:9, newTrophy:5, rewards:[@gold]}], 2, 1, null")]
    [InlineData("DoneTutorialTask", "{@totals, Rewards:null}", "1, 2, [], {Items:[]}, null")]
    [InlineData("DoneTutorialTask", "{@totals, Rewards:[@gold], TaskName:'Rate'}", "1, 2, [@gold], {Items:[]}, 'Rate'")]
    [InlineData("DoneTutorialTask", "{@totals, IsBundle:'True', Rewards:{Type:14, @bundle}}",
        "1, 2, [], {Place:'GiftBundle', @Bundle}, null")]
    [InlineData("GetPlayerData", "{Modes:{ExpireTimeSpan:'0-00:01:00', AvailableModes:[2, 4, 1], SwitchableModes:[1, 3, 4, 5]}, "
        + Unlocks + ", ServerDate:639080496600000001}", """
        {Modes:{ExpireTimeSpan:60, SwitchableModes:['CaptureTheFlag', 'Hunt', 'Fuse', 'OutLast']}, ServerDate:60,
        UnlockedEvents:{Quests:true, ShopDailyOffer4:true, TeamUp:true, EmojiSpray:true, Tournament:false}}
        """)]
    [InlineData("GetPlayerData", "{Modes:{ExpireTimeSpan:'0-00:01:00', AvailableModes:[3], SwitchableModes:[1, 3]}, "
        + Unlocks + ", ServerDate:0}",
        "{Modes:{AvailableModes:['OutLast'], SwitchableModes:['Fuse', 'OutLast']}, ServerDate:-31536000000}")]
    public void Roads(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    [Fact]
    public void A_battle_pass_without_its_road_keeps_the_held_one()
    {
        // The held road gets 30 because the answer's progress names 27; finding 30 afterwards
        // proves that the road was kept and not rebuilt from the progress.
        Data.Instance.SBattlePass.BattlePass.CurrentBattlePass.Id = 30;
        AssertAnswer(
            "GetBattlePass",
            "{" + Progress + "," + PassTimes + ", CurrentBattlePass:{}, NextQuests:{TimeSpan:'', Quests:{}}, Quests:{}}",
            "{HasRoad:false, CurrentBattlePass:{Id:30}}, {NextQuests:{TimeSpan:'never set'}}");
    }

    /// <summary>
    /// A count of 1,000,000 is cut to 20. Replace looks for the exact text Count:3, so a new count
    /// in PassTimes must be changed here too, or the ordinary value would be sent instead.
    /// </summary>
    [Fact]
    public void A_count_of_daily_quests_cannot_fill_the_memory_with_their_cards() => AssertAnswer(
        "GetBattlePass",
        "{" + Progress + "," + PassTimes.Replace("Count:3", "Count:1000000")
            + ", CurrentBattlePass:{}, NextQuests:{TimeSpan:'', Quests:{}}, Quests:{}}",
        "{DailyQuests:{Count:20}}, {}");

    [Fact]
    public void A_battle_pass_without_progress_has_none_whatever_is_held()
    {
        // Without a held token other than 0, the expected zeros would prove nothing.
        Data.Instance.SBattlePass.BattlePass.Current.Token = 40;
        AssertAnswer(
            "GetBattlePass",
            "{Current:{}, " + PassTimes + ", CurrentBattlePass:{}, NextQuests:{TimeSpan:'', Quests:{}}, Quests:{}}",
            "{HasProgress:false, Current:{Id:0, Token:0}}, {}");
    }

    /// <summary>
    /// When CanCancel is absent it follows the status: true while 'finding', false once 'canceled'.
    /// FindTeamMatch passes a team before its error text, while FindTryMatch and FindTutorialMatch
    /// pass only the match and the error, which is empty when none was sent. GetPlayerMatchData
    /// reads the same payload as FindMatch but marks the result as a viewer's. In the battle logs
    /// StartDate and EndDate are seconds in the past, so 600 becomes -600, and the text in
    /// Disconnected:'true' counts as false.
    /// </summary>
    [Theory]
    [InlineData("FindMatch", FoundMatch, """
        {status:'already', playersCount:2, playerRequired:2, canCancel:false, addr:'h', port:9, gameId:'g', mode:'Hunt', myPid:3,
        theme:'Town', isViewer:false, teams:[{teamid:0, players:[{pid:1, playerMetaData:@card, heroId:5, trophy:6, skinId:1,
        heroLevel:2, itemLevels:{4:1}, isAI:true, playerId:''}]}, {teamid:1, players:[{playerId:'me', isAI:false}]}]}, null, ''
        """)]
    [InlineData("FindTeamMatch", """
        {Status:'finding', PlayersCount:1, PlayerRequired:6, HasTeam:true, Mode:10,
        Teammates:[{metaData:@card, playerId:'a', trophy:1, heroId:2, skinId:3, heroLevel:4, itemLevels:{11:5}}]}
        """, """
        {hasTeam:true, canCancel:true, mode:'Football', teams:[],
        teammates:[{playerMetaData:@card, playerId:'a', trophy:1, heroId:2, skinId:3, heroLevel:4, itemLevels:{11:5}}]}, null, ''
        """)]
    [InlineData("FindTeamMatch", "{Status:'canceled', Team:{Id:'t', Leader:'a', State:0, TeamPlayers:[{}, {}]}}",
        "{status:'canceled', canCancel:false}, {Id:'t'}, ''")]
    [InlineData("FindTryMatch", "{Error:'busy'}", "{status:''}, 'busy'")]
    [InlineData("FindTutorialMatch", FoundMatch, "{gameId:'g'}, ''")]
    [InlineData("CancelFindMatch", "{Status:'ok'}", "'ok'")]
    [InlineData("CancelFindTeamMatch", "{Status:'late'}", "'late'")]
    [InlineData("ChangeHero", "{SelectedHeroId:1, SelectedSkinId:2}", "1, 2")]
    [InlineData("GetPlayerMatchData", FoundMatch, "{isViewer:true, gameId:'g'}")]
    [InlineData("GetPlayerMatchData", "{Status:'finding'}", null)]
    [InlineData("GetBattleLogs", """
        {Battles:[{StartDate:600, EndDate:420, Mode:5, Teams:{1:[{MetaData:@card, PlayerId:'a', Place:2, Trophy:-4, HeroId:3,
        MVP:true, GamePoint:7, Disconnected:'true'}]}}]}
        """, """
        [{StartDate:-600, EndDate:-420, Mode:'Hunt', Teams:[{teamId:1, players:[{PlayerId:'a', Place:2, Trophy:-4, HeroId:3,
        MVP:true, GamePoint:7, Disconnected:false, TournamentId:''}]}]}]
        """)]
    public void Matches(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    [Fact]
    public void A_found_match_notes_the_own_seat()
    {
        AssertAnswer("FindTryMatch", FoundMatch, "{}, ''");
        // The seat is not among the callback's arguments but is written to the shared battle data,
        // so it is read there once the answer has been handled.
        Notation.AssertLike("{myPid:3, myTeamid:1, myHeroId:7}", Data.Instance.SBattleData);
    }

    /// <summary>
    /// Item a is a single purchase and already listed in PurchasesShopItems, so its reward is null;
    /// item b sends IsSinglePurchase as a text, which counts as false, and keeps its reward. A
    /// calendar season of -1 is accepted without the other fields. In the tournament detail the
    /// player's rank of 120 lies outside Top100 and is built from Rank and Score. A bundle whose Id
    /// is null is passed as null while its totals still arrive. Refused calendar purchases call
    /// back with empty values, and a missing Status is read as 'error'.
    /// </summary>
    [Theory]
    [InlineData("GetAllTournamentsSummary", Summaries,
        "[{tournamentId:'early', hasLottery:true, StartDate:-60}, {tournamentId:'late', attempt:2, joined:true}]")]
    [InlineData("GetAllTournaments", Tournaments, """
        [{tournamentId:'t', attempt:2, mode:'Football', startDate:10, endDate:93600, entranceFee:@Price, chargingFee:null,
        signupRequired:true, signupURL:'u', nextRechargeTime:60, slotBackgroundURL:'s', rewardsImageURL:'r', pointIconURL:'p',
        liveUrl:'l', tournamentRewards:[{startPlace:1, endPlace:2, rewards:[@gold]}], top3:[{rank:1, score:30},
        {playerMetaData:{Name:'Old'}, isMe:false}], myRank:{rank:2, score:20, playerMetaData:{Name:'Mina'}, isMe:true}}],
        [{tournamentId:'h', myRank:{rank:9, score:8, playerId:'me'}, published:true, tournamentMyRewards:{rewards:[@gold]},
        tournamentLotteryRewards:[{endPlace:5, rewardIconURL:'i'}], tournamentHistoryLotteryRewards:[{playerRank:2,
        playerScore:7}]}]
        """)]
    [InlineData("JoinTournament", "{Status:'ok', TournamentId:'t', @totals}",
        "{tournamentId:'t', gold:1, gem:2, rewardToken:3, cash:null}, 0")]
    [InlineData("JoinTournament", "{Status:'poor'}", "null, -1")]
    [InlineData("RechargeTournamentAttempts", "{Status:'ok', TournamentId:'t', Attempt:3, @totals, Cash:4, ChargingFee:@price}",
        "{attempt:3, cash:4, chargingFee:@Price}, 0")]
    [InlineData("GetTournamentDetail", """
        {Status:'ok', TournamentId:'t', Story:{EN:'s'}, Attempt:1, TotalScores:99, BundleIds:null, Rank:120, Score:3,
        Top100:[{MetaData:@card, Score:30, PlayerId:'a'}], NextRechargeTime:'0-00:01:00'}
        """, """
        {tournamentDetail:{tournamentId:'t', story:{EN:'s'}, totalScores:99, bundleIds:[], topRanks:[{rank:1}]}, attempt:1,
        myRank:{rank:120, score:3, isMe:true}, nextRechargeTime:60}
        """)]
    [InlineData("GetTournamentDetail", "{Status:'gone'}", "null")]
    [InlineData("ClaimTournamentRewards", "{Status:'ok', Type:15, @bundle, @totals, TournamentId:'t'}",
        "{Place:'Tournament', @Bundle}, 1, 2, 3, 't'")]
    [InlineData("ClaimTournamentRewards", "{Status:'ok', Id:null, @totals, TournamentId:'t'}", "null, 1, 2, 3, 't'")]
    [InlineData("GetTournamentInfo", "{TournamentId:'t', Name:{TR:'n'}}", "{tournamentId:'t', pointIconURL:'', name:{TR:'n'}}")]
    [InlineData("GetCalendarEvent", "{Status:'ok', SeasonId:-1}", "'ok', {SeasonId:-1}")]
    [InlineData("GetCalendarEvent", """
        {Status:'ok', SeasonId:3, ButtonImageUrl:'u', EndTime:3600, GameMode:10, KeyPackBig:{Price:@price, Count:9},
        KeyPackSmall:{Price:@price, Count:2}, Keys:1, ResourceA:2, ResourceB:3, NextKeyAvailableTime:4, NextSlotAvailableTime:5,
        FreeSlots:6, Boxes:7, UsedSlots:8, KeyPackBigPurchaseCount:9, KeyPackSmallPurchaseCount:10, PurchasesShopItems:{a:1},
        ShopItems:{a:{IsSinglePurchase:true, Reward:@gold, Price1:@price, Price2:null},
        b:{IsSinglePurchase:'true', Reward:@gold, Price1:@price, Price2:@price}}}
        """, """
        'ok', {SeasonId:3, EndDate:3600, GameMode:'Football', BigKeyPack:{packId:'Big', Count:9}, SmallKeyPack:{Count:2},
        KeyCount:1, ResourceA:2, ResourceB:3, NextKeyAvailableTime:4, NextSlotAvailableTime:5, FreeSlots:6, Boxes:7,
        UsedSlots:8, KeyPackBigPurchaseCount:9, KeyPackSmallPurchaseCount:10, PurchasedItems:['a'], ShopItems:[{uniqueId:'a',
        isSinglePurchase:true, reward:null, price2:null}, {isSinglePurchase:false, reward:@gold, price2:@Price}]}
        """)]
    [InlineData("PurchaseCalendarEventShopItem",
        "{Status:'ok', Player:{ResourceA:8, ResourceB:9}, Rewards:[@gold], IdempotencyKey:'k', @totals, Cash:4}",
        "[@gold], 8, 9, 'k', 'ok', {@totals, Cash:4}")]
    [InlineData("PurchaseCalendarEventShopItem", "{Status:'poor'}", "[], 0, 0, '', 'poor', {Gold:null}")]
    [InlineData("PurchaseCalendarEventKeyPack",
        "{Status:'ok', Keys:7, PackId:'Big', KeyPackBigPurchaseCount:8, KeyPackSmallPurchaseCount:9, @totals, Cash:4}",
        "'ok', {PackId:'Big', KeyCount:7, BigPackPurchaseCount:8, SmallPackPurchaseCount:9}, {@totals}")]
    [InlineData("PurchaseCalendarEventKeyPack", "{Keys:7}", "'error', {KeyCount:7}, {Gold:null}")]
    [InlineData("OpenCalendarEventBox", "{Status:'ok', Reward:@gold, BoxId:1, Keys:2, ResourceA:3, ResourceB:4, Boxes:5}",
        "@gold, 1, 2, 3, 4, 5, 'ok'")]
    [InlineData("OpenCalendarEventBox", "{Status:'no key'}", "{Type:'None'}, 0, 0, 0, 0, 0, 'no key'")]
    public void Events(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    /// <summary>
    /// 'early' is flagged HasLottery and goes, as does the past tournament h with its lottery
    /// entry. Tournament t stays, because its Lottery list is empty.
    /// </summary>
    [Theory]
    [InlineData("GetAllTournamentsSummary", Summaries, "[{tournamentId:'late'}]")]
    [InlineData("GetAllTournaments", Tournaments, "[{tournamentId:'t'}], []")]
    public void A_build_without_lotteries_leaves_them_out(string name, string answer, string expected)
    {
        // Has to be set before the answer is pushed, since the lists that reach the callback are
        // already filtered.
        BuildSettings.Current.Store.activeLotteryInTournament = false;
        AssertAnswer(name, answer, expected);
    }
}
