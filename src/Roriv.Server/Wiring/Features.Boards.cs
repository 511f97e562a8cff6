using Roriv.Server.Leaderboards;
using Roriv.Server.Referrals;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    private BoardClosing? boardClosing;

    public Boards Boards => field ??= new(ground.Database, Residents);

    private void AddBoardsAndReferrals()
    {
        boardClosing = new BoardClosing(Boards, ground.Content);
        Settled += (store, outcome, _) => Boards.CountBattle(store, outcome);
        new BoardRequests(Boards, ground.Content.Boards, People).Register(Router);

        var referrals = new ReferralRequests(ground.Content.Referrals, People, Residents);
        referrals.Register(Router, ground.Database);
        StartingGoods.Add("referrals", referrals.FurnishVeteran);
    }
}
