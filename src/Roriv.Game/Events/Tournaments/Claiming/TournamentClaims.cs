/*
 * Works out what the player won in a finished tournament and claims it from the server. The
 * extension members serve the cards and pages that show prizes. Send repeats its request at the
 * configured interval, accepts only the answer for its own tournament, stores the new balances and
 * gives the bundle to the caller's callback.
 */
using Roriv.Game.Events.Tournaments.Listing;
using Roriv.Game.Shop;

namespace Roriv.Game.Events.Tournaments.Claiming;

/// <summary>What the player has won in a finished tournament, and claiming it.</summary>
internal static class TournamentClaims
{
    extension(TournamentHistorySlot slot)
    {
        /// <summary>His row among the winners of physical prizes.</summary>
        public TournamentHistoryLotteryRewardModel? OwnWin =>
            slot.tournamentHistoryLotteryRewards.Find(winner => TournamentFacts.IsMe(winner.playerId));

        // A physical win and ordinary rewards count alike, and a player may have both.
        public bool HasPrize => slot.OwnWin is not null || slot.tournamentMyRewards.rewards.Count > 0;

        // Winner and prize band are joined by index. A null winner matches no band, so the result
        // is null and callers need no check of their own.
        public TournamentResourceRewardBase? PrizeOf(TournamentHistoryLotteryRewardModel? winner) =>
            slot.tournamentLotteryRewards.Find(band => band.index == winner?.index) is { } band ? PrizeBand.Of(band).Prize : null;
    }

    /// <param name="show">Gets the bundle that holds the prize, or none if there is nothing to unpack.</param>
    public static void Send(Component asker, string tournamentId, string phoneNumber, Action<BundleInboxModel?> show)
    {
        var change = new AccountChange(
            asker, "ClaimTournamentRewards", () => SocketIOController.Instance.ClaimTournamentRewards(tournamentId, phoneNumber))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            Failed = Checkout.Refused,
        };
        Checkout.Start(change.On<TournamentClaimAnswer>(socket => ref socket.ClaimTournamentRewardsComplete,
            (bundle, gold, gem, rewardToken, id) =>
            {
                // The answer event is shared by all claims, so an answer that carries another
                // tournament's id is ignored.
                if (id == tournamentId)
                    change.Take(() => Store(gold, gem, rewardToken), () => show(bundle));
            }));
    }

    private static void Store(int gold, int gem, int rewardToken)
    {
        Checkout.Uncover();
        // The balances are set before "UpdateCurrencyData" goes out, so that its listeners read
        // the new amounts.
        Data.Instance.SPlayerProfile.player.SetBalances(gold, gem, rewardToken);
        TournamentsManager.Existing?.GetTournamentsSummeryData();
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
    }
}
