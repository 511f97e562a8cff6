/*
 * Adds the greetings to a player's starting goods and registers the inbox, the reward log and the
 * battle log, which is the same one that the settlement was given.
 */
using Roriv.Server.Inboxes;
using Roriv.Server.Logs;
using Roriv.Server.Rewards;

namespace Roriv.Server;

internal sealed partial class Features
{
    private void AddInboxAndLogs(Claims claims, BattleLog battleLog)
    {
        StartingGoods.Add("welcome", (_, player, now) => ground.Content.Greetings.Greet(player, now));
        new InboxRequests(claims).Register(Router);
        RewardLog.Register(Router, ground.Database);
        battleLog.Register(Router, ground.Database);
    }
}
