using Roriv.Server.Inboxes;
using Roriv.Server.Logs;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    private BattleLog BattleLog => field ??= new(People);

    private void AddInboxAndLogs()
    {
        StartingGoods.Add("welcome", (_, player, now) => ground.Content.Greetings.Greet(player, now));
        catchUps.Add(ground.Content.Greetings.CatchUp);
        new InboxRequests(Claims).Register(Router);
        RewardLog.Register(Router, ground.Database);
        BattleLog.Register(Router, ground.Database);
    }
}
