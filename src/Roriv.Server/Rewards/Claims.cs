using Roriv.Server.Accounts;
using Roriv.Server.Logs;
using Roriv.Server.Requests;

namespace Roriv.Server.Rewards;

/// <summary>Pays claims and remembers the latest ones, so that a repeat can be told the same.</summary>
internal sealed class Claims(RewardGiver giver)
{
    private const int ReceiptsKept = 8;

    public static Receipt? ReceiptOf(Player player, string claim) => player.Receipts.FindLast(receipt => receipt.Claim == claim);

    public static Choice ChoiceIn(Request request) =>
        new(request.Payload.Int("SelectedHeroId"), request.Payload.Text("SelectedItemId"));

    /// <summary>Pays the reward, if there is one still unpaid, and answers with the claim's receipt.</summary>
    /// <param name="claim">Names the claim among all of this player's.</param>
    /// <param name="describe">Gets the status word and the list of what was paid.</param>
    public object Settle(
        Request request, string claim, Origin origin, Reward? unpaid, Choice choice,
        Func<string, IEnumerable<object>, object> describe)
    {
        var player = request.Player;
        if (unpaid != null)
        {
            if (giver.Give(player, unpaid, choice) is not { } paid)
                return Refusal.Invalid;

            RewardLog.Write(request, paid, origin);
            player.Receipts.Add(new Receipt(claim, request.Now, paid));
            player.Receipts.RemoveRange(0, Math.Max(0, player.Receipts.Count - ReceiptsKept));
        }

        object[] rewards = ReceiptOf(player, claim) is { } receipt ? [receipt.Paid.ToWire()] : [];
        return Answer.WithTotals(player, describe(Answer.Status(already: unpaid == null), rewards));
    }
}
