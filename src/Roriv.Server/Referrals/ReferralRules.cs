using Roriv.Server.Accounts;

namespace Roriv.Server.Referrals;

/// <summary>What naming an inviter pays, and the credits that an invited player brings him.</summary>
/// <param name="BattlesToCount">Played to the end. Fewer tell nothing of a person, for accounts cost nothing.</param>
/// <param name="VeteranInvitees">The numbers of the residents whom a veteran has invited.</param>
internal sealed record ReferralRules(
    int DaysToName, int Gems, int BattlesToCount, int TrophiesPerCredit, int MaxTrophyIncome, int PhoneIncome,
    int CommissionPercent, int[] VeteranInvitees)
{
    public DateTimeOffset DeadlineOf(Player player) => player.JoinedAt.AddDays(DaysToName);

    public Income IncomeFrom(Player invitee) =>
        invitee.Record.Battles - invitee.Record.Desertions < BattlesToCount ? default : new(
            Math.Min(MaxTrophyIncome, invitee.Road.Highest / TrophiesPerCredit),
            invitee.Phone == null ? 0 : PhoneIncome,
            invitee.CreditsSpent * CommissionPercent / 100);
}

/// <summary>The credits that one invited player has brought so far.</summary>
internal readonly record struct Income(int Trophies, int Phone, int Commission)
{
    public int Total => Trophies + Phone + Commission;
}
