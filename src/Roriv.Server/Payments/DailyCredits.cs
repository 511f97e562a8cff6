using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;

namespace Roriv.Server.Payments;

/// <summary>Credits are play money. Nothing sells them: a player gets some for each day on which he comes back.</summary>
internal static class DailyCredits
{
    public static void Grant(Player player, int credits, DateTimeOffset now)
    {
        int today = Cycle.Day(now).Number;
        if (today <= (player.Wallet.CreditDay ?? Cycle.Day(player.JoinedAt).Number))
            return;

        player.Wallet.CreditDay = today;
        player.Cash += credits;
    }
}
