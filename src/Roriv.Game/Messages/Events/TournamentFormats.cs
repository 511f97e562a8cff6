/*
 * Turns tournament answers into summaries, running and past slots, and the detail record. Running
 * and History share Slot for the common members and add their own afterwards; Slot and Detail both
 * use Rank for the leaders and OwnRank for the player. Lists are filtered by ShowsLotteries, which
 * comes from the store configuration, and OwnRank takes the player's id and name from the profile,
 * so the results depend on both singletons and not on the answer alone.
 */
namespace Roriv.Game.Messages;

/// <summary>The lists and details of tournaments. A build without lotteries doesn't list the tournaments that have one.</summary>
internal static class TournamentFormats
{
    private static bool ShowsLotteries => MarketplaceManager.Instance.marketPlaceData.storeConfig.activeLotteryInTournament;

    /// <summary>
    /// Each record is built before the test, which needs its hasLottery; that is false when the
    /// answer leaves HasLottery out. OrderBy is stable, so tournaments with equal start dates keep
    /// the answer's order.
    /// </summary>
    public static List<TournamentSummaryModel> Summaries(Json json) =>
    [
        .. json.Members.Select(Summary)
            .Where(summary => ShowsLotteries || !summary.hasLottery)
            .OrderBy(summary => summary.StartDate),
    ];

    public static List<TournamentSlot> Running(Json json) =>
        [.. json.OptionalMembers("Tournaments").Where(IsListed).Select(RunningSlot)];

    public static List<TournamentHistorySlot> History(Json json) =>
        [.. json.OptionalMembers("History").Where(IsListed).Select(HistorySlot)];

    public static TournamentDetailModel Detail(Json json) => new()
    {
        tournamentDetail = new()
        {
            tournamentId = json["TournamentId"].Text,
            story = json["Story"].Localized(),
            totalScores = json["TotalScores"].Int,
            bundleIds = [.. json["BundleIds"].Items.Select(id => id.Text)],
            topRanks = [.. json.OptionalItems("Top100").Select(Rank)],
        },
        attempt = json["Attempt"].Int,
        myRank = OwnRank(json, "Top100"),
        chargingFee = ChargingFee(json),
        nextRechargeTime = json["NextRechargeTime"].FromNow(),
    };

    /// <summary>
    /// Null means that the answer gives no fee or a blank one, which is not the same as a price of
    /// 0.
    /// </summary>
    public static PurchasePrice? ChargingFee(Json json) => json.FindUnlessBlank("ChargingFee")?.GetDynamicPrice();

    /// <summary>
    /// Here a non-empty Lottery list is the sign of a lottery, where the summaries use the
    /// HasLottery flag.
    /// </summary>
    private static bool IsListed(Json tournament) => ShowsLotteries || !tournament.OptionalItems("Lottery").Any();

    private static TournamentSummaryModel Summary(Json json) => new()
    {
        tournamentId = json.Key,
        attempt = json["Attempt"].Int,
        joined = json["Joined"].Bool,
        hasReward = json["HasReward"].Bool,
        isComingSoon = json["IsComingSoon"].Bool,
        hasLottery = json.Find("HasLottery")?.Bool ?? false,
        StartDate = json["StartDate"].FromNow(),
    };

    private static TournamentSlot RunningSlot(Json json)
    {
        var slot = Slot<TournamentSlot>(json);
        slot.attempt = json["Attempt"].Int;
        slot.startDate = json["StartDate"].FromNow();
        slot.entranceFee = json["EntranceFee"].GetDynamicPrice();
        slot.chargingFee = ChargingFee(json);
        // SignupURL is read only where SignupRequired is given, even if that is false; otherwise
        // both members keep their defaults.
        if (json.FindUnlessBlank("SignupRequired") is { } signupRequired)
        {
            slot.signupRequired = signupRequired.Bool;
            slot.signupURL = json["SignupURL"].Text;
        }

        // An answer needs no NextRechargeTime for a tournament that the player hasn't joined.
        if (slot.joined)
            slot.nextRechargeTime = json["NextRechargeTime"].FromNow();
        return slot;
    }

    private static TournamentHistorySlot HistorySlot(Json json)
    {
        var slot = Slot<TournamentHistorySlot>(json);
        slot.hasUnclaimedRewards = json["HasUnclaimedRewards"].Bool;
        slot.published = json["Published"].Bool;
        // The same Lottery entries are read twice: Slot takes the prizes from them, and this line
        // the winners.
        slot.tournamentHistoryLotteryRewards = [.. json.OptionalItems("Lottery").Select(LotteryWinner)];
        slot.tournamentMyRewards.rewards = json.OptionalItems("PlayerRewards").Rewards();
        return slot;
    }

    private static T Slot<T>(Json json)
        where T : BaseTournamentSlot, new() => new()
        {
            tournamentId = json.Key,
            totalScores = json.Find("TotalScores")?.Int ?? 0,
            joined = json["Joined"].Bool,
            myRank = OwnRank(json, "Top3"),
            mode = (GameMode)json["Mode"].Int,
            top3 = [.. json.OptionalItems("Top3").Select(Rank)],
            name = json["Name"].Localized(),
            slotBackgroundURL = json["SlotBackgroundURL"].Text,
            rewardsImageURL = json["RewardsImageURL"].Text,
            pointIconURL = json["PointIconURL"].Text,
            liveUrl = json["LiveURL"].Text,
            endDate = json["EndDate"].FromNow(),
            tournamentLotteryRewards = [.. json.OptionalItems("Lottery").Select(LotteryPrize)],
            tournamentRewards = [.. json.OptionalItems("Rewards").Select(RankPrizes)],
        };

    /// <summary>
    /// The rank is the place in the list, not a member of the record: the entry with Index 0 gets
    /// rank 1. The result is right only while the answer lists the leaders from the first place
    /// down.
    /// </summary>
    private static TournamentTopRank Rank(Json json) => new()
    {
        playerMetaData = json["MetaData"].GetPlayerMetaData(),
        score = json["Score"].Int,
        playerId = json["PlayerId"].Text,
        rank = json.Index + 1,
    };

    // The player's row among the leaders, where there is one, goes before the separate rank and score.
    private static TournamentTopRank OwnRank(Json json, string leadersKey)
    {
        var me = Data.Instance.SPlayerProfile.player;
        // The fallback for a player outside the leaders. With Rank 57 and no row in Top3 the
        // result is 57; a player in the second row gets 2, whatever Rank says.
        var reported = new TournamentTopRank { rank = json["Rank"].Int, score = json["Score"].Int, playerId = me.id };
        var own = json.OptionalItems(leadersKey).Select(Rank).LastOrDefault(leader => leader.playerId == me.id, reported);
        // Rank makes a new object on each call, so the name and isMe are set on this copy and not
        // on the player's row in top3 or topRanks.
        own.playerMetaData.Name = me.name;
        own.isMe = true;
        return own;
    }

    private static TournamentLotteryRewardModel LotteryPrize(Json json) => new()
    {
        index = json.Index,
        startPlace = json["StartPlace"].Int,
        endPlace = json["EndPlace"].Int,
        rewardName = json["RewardName"].Localized(),
        rewardIconURL = json["RewardIconURL"].Text,
    };

    /// <summary>
    /// The index is merely the position in Lottery, so the player's rank comes from a member of its
    /// own.
    /// </summary>
    private static TournamentHistoryLotteryRewardModel LotteryWinner(Json json) => new()
    {
        index = json.Index,
        playerName = json["PlayerName"].Text,
        playerId = json["PlayerId"].Text,
        playerRank = json["PlayerRank"].Int,
        playerScore = json["PlayerScore"].Int,
    };

    private static TournamentRewardModel RankPrizes(Json json) =>
        new() { startPlace = json["StartPlace"].Int, endPlace = json["EndPlace"].Int, rewards = json["Rewards"].Items.Rewards() };
}
