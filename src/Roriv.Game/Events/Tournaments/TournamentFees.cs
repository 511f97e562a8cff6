using Roriv.Game.Events.Tournaments.Listing;
using Roriv.Game.Heroes.Upgrades;
using Roriv.Game.Shop;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments;

/// <summary>Paying to join and paying for hearts. Nothing of one payment is kept for the next.</summary>
internal static class TournamentFees
{
    private static SocketIOController Socket => SocketIOController.Instance;

    private static Player Me => Data.Instance.SPlayerProfile.player;

    /// <param name="page">It asks in place of the slot, which a reload of the list may replace meanwhile.</param>
    /// <param name="beforeShop">Runs when he can't pay, and goes to the shop.</param>
    public static void Join(Page page, TournamentSlot slot, Action? beforeShop, Action<TournamentSlot> show)
    {
        var (id, fee) = (slot.tournamentId, slot.entranceFee);
        Ask(fee, slot.endDate, fee.IsFree ? FreeEntry(slot) : new CallBacks(), beforeShop, (payment, useGem) =>
        {
            var change = Change(page, "JoinTournament",
                () => Socket.JoinTournament(id, payment.Marketplace, useGem, payment.Token));
            Checkout.Start(change.On(socket => ref socket.JoinTournamentComplete, (JoinTournamentModel? answer, int paidCount) =>
            {
                if (answer?.tournamentId == id)
                    change.Take(() => Joined(answer, paidCount), () => show(slot));
            }));

            void Joined(JoinTournamentModel answer, int paidCount)
            {
                Checkout.Settle(fee, paidCount);
                var gemsSpent = StoreTotals(answer);
                slot = TournamentFacts.Listed(id) ?? slot;
                slot.joined = true;
                if (NameOf(fee) is { } currency)
                    Report(ResourceFlowType.Sink, currency, fee.Cost ?? 0, "TournamentJoin", "Consume");
                else if (!fee.IsInCredits)
                    return;
                Report(ResourceFlowType.Source, "Attempt", TournamentRules.FullHearts, "TournamentJoin", "Reward");
                if (useGem)
                    Report(ResourceFlowType.Sink, "Gem", gemsSpent, "CoinForTournamentJoin", "Exchange");
                AnalyticsManager.Design("Tournament", slot.name.EN, "Join");
            }
        });
    }

    public static void Recharge(Component asker, TournamentSlot slot, PurchasePrice fee, Action show)
    {
        var id = slot.tournamentId;
        Ask(fee, slot.endDate, new CallBacks(), beforeShop: () => PageManager.Instance.BackToLastPage(), (payment, useGem) =>
        {
            var change = Change(asker, "RechargeTournamentAttempts",
                () => Socket.RechargeTournamentAttempts(id, payment.Marketplace, useGem, payment.Token));
            Checkout.Start(change.On(socket => ref socket.RechargeTournamentAttemptsComplete,
                (RechargeTournamentAttemptsModel? answer, int _) =>
                {
                    if (answer?.tournamentId == id)
                        change.Take(() => Recharged(answer), show);
                }));

            void Recharged(RechargeTournamentAttemptsModel answer)
            {
                Checkout.Uncover();
                MarketplaceManager.ConsumeFromWallet(fee.Value);
                var gemsSpent = StoreTotals(answer);
                foreach (var record in new[] { slot, TournamentFacts.Listed(id) ?? slot })
                    (record.attempt, record.chargingFee) = (answer.attempt, answer.chargingFee);
                if (answer.chargingFee is not { } price || NameOf(price) is not { } currency)
                    return;
                Report(ResourceFlowType.Sink, "Attempt", price.Cost ?? 0, $"TournamentAttemptBy{currency}", "Consume");
                if (useGem)
                    Report(ResourceFlowType.Sink, "Gem", gemsSpent, "TokenForTournamentAttempt", "Exchange");
            }
        });
    }

    /// <summary>Asks the question that fits his balances. <paramref name="send"/> is told if gems stand in.</summary>
    /// <param name="ifSure">The question for a fee that he can pay as it stands.</param>
    private static void Ask(
        PurchasePrice fee, DateTime tournamentEnd, CallBacks ifSure, Action? beforeShop, Action<Payment, bool> send)
    {
        (ifSure.confirmCallback, ifSure.price, ifSure.offerEnd) = (() => Pay(useGem: false), fee, tournamentEnd);
        if (fee.IsInCredits)
            Pay(useGem: false);
        else if (GemsForMissingGold(fee) is { } gems)
            OfferGems(gems, tournamentEnd, () => Pay(useGem: true));
        else if (Checkout.CanPay(fee, beforeShop, tournamentEnd))
            Checkout.AskIfSure(ifSure);

        void Pay(bool useGem) => Checkout.Pay(fee, payment => send(payment, useGem), tournamentEnd);
    }

    private static WordedCallBacks FreeEntry(TournamentSlot slot) =>
        new(slot.name.Text, TournamentText("FreeEntry"), emblem: "tournament");

    /// <summary>None unless gold is missing and he has the gems for it.</summary>
    private static int? GemsForMissingGold(PurchasePrice fee) =>
        fee is { Currency: CurrencyType.Gold, IsAffordable: false, Cost: { } gold }
        && Utility.Instance.GetExChangeGemValue(ExchangeType.Gold, gold) is var gems && gems <= Me.gem
            ? gems
            : null;

    private static void OfferGems(int gems, DateTime tournamentEnd, Action confirm) => PageManager.Instance.ShowPageByName(
        nameof(UseGemPopUp), saveLast: true,
        new UseGemModel { gemValue = gems, callback = new() { confirmCallback = confirm, offerEnd = tournamentEnd } },
        changeBeforePageState: false);

    private static AccountChange Change(Component asker, string request, Func<bool> send) =>
        new(asker, request, send) { RepeatEvery = Data.Instance.socketRequestInterval, Failed = Checkout.Refused };

    /// <returns>The gems that went.</returns>
    private static int StoreTotals(JoinTournamentModel answer)
    {
        var gemsBefore = Me.gem;
        Me.SetBalances(answer.gold, answer.gem, answer.rewardToken, answer.cash);
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
        TournamentsManager.Existing?.GetTournamentsSummeryData();
        return gemsBefore - Me.gem;
    }

    private static string? NameOf(PurchasePrice price) => price.Currency switch
    {
        CurrencyType.Gold => "Coin",
        CurrencyType.Gem => "Gem",
        CurrencyType.RewardToken => "Token",
        _ => null,
    };

    private static void Report(ResourceFlowType flow, string currency, int amount, string itemId, string itemType) =>
        AnalyticsManager.Instance.SendResourceEvent(flow, currency, amount, itemId, itemType);
}
