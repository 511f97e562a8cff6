/*
 * Keeps who invited whom in the referrals table and pays inviters in Cash for what their invitees
 * bring. A row's paid column holds the income already credited for that pair, while the income
 * itself is worked out afresh from the invitee's account. Naming an inviter gives the invitee his
 * gems at once and writes a row with nothing paid; the inviter gets his share at his own next
 * login. Register must run after the Login handler has been registered, since it puts the payment
 * in front of it.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Community;
using Roriv.Server.Logs;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Storage;

namespace Roriv.Server.Referrals;

/// <summary>Naming one's inviter, and what he earns by it.</summary>
internal sealed class ReferralRequests(ReferralRules rules, People people, Residents residents)
{
    public void Register(Router router, Database database)
    {
        // The key is the pair, so the table itself lets an invitee have several inviters, as when
        // several veterans share a resident. That a player names only one is kept by NameInviter.
        database.Define("referrals",
            "CREATE TABLE referrals (inviter_id TEXT, invitee_id TEXT, paid INTEGER, PRIMARY KEY (invitee_id, inviter_id))",
            "CREATE INDEX referrals_by_inviter ON referrals (inviter_id)");
        router.ForPlayer("GetReferralFriendsData", Describe);
        router.ForPlayer("SendReferralFriendInviteCode", NameInviter);
        router.Before("Login", PayInviter);
    }

    /// <summary>What his invitees have brought is counted in the credits that a veteran starts with.</summary>
    public void FurnishVeteran(Store store, Player player, DateTimeOffset now)
    {
        if (player.StartedAs != StartAs.Veteran)
            return;
        // Marks the income up to now as paid without adding Cash, so that PayInviter later pays
        // only the growth.
        foreach (var resident in residents.All.Where(resident => rules.VeteranInvitees.Contains(resident.Number)))
            Record(store, player.Id, resident.Id, paid: rules.IncomeFrom(resident.Account).Total);
    }

    /// <summary>
    /// Stores the new running total for the pair, not the amount just paid.
    /// </summary>
    private static void Record(Store store, string inviterId, string inviteeId, int paid) => store.Database.Execute(
        "INSERT INTO referrals VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET paid = $3", inviterId, inviteeId, paid);

    private static string? InviterOf(Store store, string id) =>
        store.Database.Query<string>("SELECT inviter_id FROM referrals WHERE invitee_id = $1", id).FirstOrDefault();

    /// <summary>This answer calls the gold "Coin".</summary>
    private static object Outcome(Player player, string status, Reward? reward = null) => new
    {
        Status = status,
        Reward = reward?.ToWire(),
        Coin = player.Gold,
        Gem = player.Gems,
        RewardToken = player.RewardTokens,
        player.Cash,
    };

    private static Refusal Refuse(string status) => new Refusal(status).As(request => Outcome(request.Player, status));

    /// <summary>
    /// Collected into a list before it returns, so PayInviter can write to the table while it loops
    /// over the result.
    /// </summary>
    private List<(Person Invitee, Income Income, int Paid)> InviteesOf(Store store, string id) =>
    [
        .. from row in store.Database.Rows(
               "SELECT invitee_id, paid FROM referrals WHERE inviter_id = $1 ORDER BY rowid",
               row => (Id: row.GetString(0), Paid: row.GetInt32(1)), id)
           let invitee = people.Get(store, row.Id)
           select (invitee, rules.IncomeFrom(invitee.Account), row.Paid),
    ];

    private object Describe(Request request)
    {
        var invitees = InviteesOf(request.Store, request.Player.Id);
        return new
        {
            HasInviter = InviterOf(request.Store, request.Player.Id) != null,
            SetInviterRemainingTime = Answer.Seconds(rules.DeadlineOf(request.Player) - request.Now),
            TotalIncome = invitees.Sum(entry => entry.Income.Total),
            rules.MaxTrophyIncome,
            Terms = new { rules.Gems, rules.TrophiesPerCredit, rules.PhoneIncome, rules.CommissionPercent },
            Invites = invitees.ToDictionary(entry => entry.Invitee.Id, entry => new
            {
                MetaData = entry.Invitee.Card,
                TrophyIncome = entry.Income.Trophies,
                PurchaseCommision = entry.Income.Commission,
                TelIncome = entry.Income.Phone,
            }),
        };
    }

    /// <summary>
    /// The check for a named inviter comes before the deadline, so that a repeat of the same name
    /// is still answered "Already" when the time is up. That answer shows the reward but pays
    /// nothing.
    /// </summary>
    private object NameInviter(Request request)
    {
        var (store, player, reward) = (request.Store, request.Player, Reward.Gems(rules.Gems));
        var inviter = people.FindByTypedId(store, request.Payload.Text("FriendPublicId"));
        if (inviter == null || inviter.Id == player.Id)
            return Refuse("InvalidPlayerPublicId");
        if (InviterOf(store, player.Id) is { } named)
            return named == inviter.Id ? Outcome(player, "Already", reward) : Refuse("AnotherPlayerInvited");
        if (request.Now >= rules.DeadlineOf(player))
            return Refuse("Timesup");
        // Keeps two players from being each other's inviter.
        if (InviteesOf(store, player.Id).Exists(entry => entry.Invitee.Id == inviter.Id))
            return Refuse("CannotSetFriendAsInvter");

        Record(store, inviter.Id, player.Id, paid: 0);
        player.Gems += rules.Gems;
        RewardLog.Write(request, reward, Place.Gift);
        return Outcome(player, "Ok", reward);
    }

    /// <summary>
    /// Pays the difference and raises paid to the total: with an income of 120 and 80 paid, Cash
    /// grows by 40, and the next login pays nothing until the income passes 120. An income below
    /// paid takes nothing back. All of it shares the login's transaction, so a refused login undoes
    /// both the Cash and the record.
    /// </summary>
    private void PayInviter(Request request)
    {
        // A login may come on a connection that has proved no player, and then there is nobody to
        // pay.
        if (request.Connection.PlayerId is not { } id)
            return;
        foreach (var (invitee, income, paid) in InviteesOf(request.Store, id).Where(entry => entry.Income.Total > entry.Paid))
        {
            request.Player.Cash += income.Total - paid;
            Record(request.Store, id, invitee.Id, income.Total);
        }
    }
}
