/*
 * Handles the three requests by which a player changes his entry in a round. Join and Recharge
 * first look for a sign that the work is done already, then check, charge and save, and both
 * answer through Paid. Claim posts the prizes to the inbox and stores the bundle's id in the
 * entry, which marks the prize as claimed.
 */
using System.Text.RegularExpressions;
using Roriv.Server.Payments;
using Roriv.Server.Requests;

namespace Roriv.Server.Tournaments;

/// <summary>Joining a round, buying its hearts back and claiming its prize. The entry tells each one's repeat.</summary>
internal sealed partial class TournamentRequests(Cups cups, Lottery lottery, Till till)
{
    public void Register(Router router)
    {
        router.ForPlayer("JoinTournament", Join);
        router.ForPlayer("RechargeTournamentAttempts", Recharge);
        router.ForPlayer("ClaimTournamentRewards", Claim);
    }

    /// <summary>
    /// Call it after the charge and with the saved entry, as the hearts and totals are read from
    /// what it is given.
    /// </summary>
    private static object Paid(Request request, Round round, Entry entry, bool already) => Answer.WithTotals(request.Player, new
    {
        Status = Answer.Status(already),
        TournamentId = round.Id,
        Attempt = entry.HeartsAt(request.Now),
        round.Series.ChargingFee,
        PaidPurchaseCount = request.Player.Wallet.PaidPurchases,
    });

    /// <summary>A practice prize is never sent, so the number is only looked at.</summary>
    private static bool HasValidNumber(Payload payload) =>
        payload.Has("PhoneNumber") && MobileNumber().IsMatch(Digits.ToLatin(payload.Text("PhoneNumber").Trim()));

    /// <summary>
    /// Eleven digits, the first two being 09, and nothing around them. [0-9] matches Latin digits
    /// alone, so the text has to go through ToLatin first.
    /// </summary>
    [GeneratedRegex(@"\A09[0-9]{9}\z")]
    private static partial Regex MobileNumber();

    private object Join(Request request)
    {
        var player = request.Player;
        if (cups.Named(request) is not { } round)
            return Refusal.Invalid;
        // Comes before the other checks, so a repeated request is answered without a second fee,
        // even when the round has ended since.
        if (request.Store.EntryIn(round, player.Id) is { } earlier)
            return Paid(request, round, earlier, already: true);
        if (!player.Unlocked.Contains(EventType.Tournament) || (round.Series.NeedsPhone && player.Phone == null))
            return new Refusal("locked");
        if (round.PhaseAt(request.Now) != Phase.Running)
            return Refusal.Invalid;
        // The last check, so nobody pays for a round that he is then refused. If the charge fails,
        // no entry is saved.
        if (till.Charge(request, round.Series.EntranceFee) is { } refusal)
            return refusal;

        var entry = new Entry(round.Id, player.Id);
        request.Store.Save(entry);
        return Paid(request, round, entry, already: false);
    }

    private object Recharge(Request request)
    {
        // A series without a ChargingFee fails this pattern as well, so its hearts can't be
        // bought.
        if (cups.Playing(request) is not ({ Series.ChargingFee: { } fee } round, var entry))
            return Refusal.Invalid;
        // A heart left counts as a repeat: nothing is charged, and hearts can be bought only at
        // zero.
        if (entry.HeartsAt(request.Now) > 0)
            return Paid(request, round, entry, already: true);
        if (till.Charge(request, fee) is { } refusal)
            return refusal;

        request.Store.Save(entry = entry with { FullAt = request.Now });
        return Paid(request, round, entry, already: false);
    }

    private object Claim(Request request)
    {
        var (player, now) = (request.Player, request.Now);
        if (cups.Named(request) is not { } round || round.PhaseAt(now) != Phase.Published
            || request.Store.EntryIn(round, player.Id) is not { ScoredAt: not null } entry)
            return Refusal.Invalid;

        // The stored bundle id tells a repeat, which skips the draw, the number check and the
        // posting.
        bool already = entry.BundleId != null;
        if (!already)
        {
            var ranking = cups.RankingOf(round, request);
            // Asking may draw a prize, but the draw is stored. A winner refused below for his
            // number is still the winner when he tries again.
            bool wonPhysical = round.Series.Lottery
                .Any(prize => lottery.WinnerOf(request.Store, round, ranking, prize)?.PlayerId == player.Id);
            if (wonPhysical && !HasValidNumber(request.Payload))
                return new Refusal("invalid phone number");

            // The rewards may be an empty array when no band holds his rank. The bundle is posted
            // all the same, and its id ends the claim.
            var bundle = player.Inbox.PostBundle(Place.Tournament, round.Series.Name, now, ranking.RewardsOf(player.Id));
            request.Store.Save(entry = entry with { BundleId = bundle.Id });
        }

        // A repeat may come when the inbox no longer finds the bundle, and then gets only the
        // status and totals.
        var waiting = player.Inbox.Find(entry.BundleId)?.ToWire(now) ?? Answer.Empty;
        var claimed = new { Status = Answer.Status(already), TournamentId = round.Id };
        return Answer.WithTotals(player, Answer.Joined(waiting, claimed));
    }
}
