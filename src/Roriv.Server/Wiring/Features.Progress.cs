using Roriv.Server.Chests;
using Roriv.Server.Heroes;
using Roriv.Server.Pass;
using Roriv.Server.PiggyBank;
using Roriv.Server.Rewards;
using Roriv.Server.Trophies;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    private RewardGiver Giver => field ??= new(ground.Content, new ChestFiller(ground.Content, ground.Random), ground.Random);
    private Claims Claims => field ??= new(Giver);
    private TrophyRoad Road => field ??= new(ground.Content.Trophies, Claims);
    private Quests Quests => field ??= new(ground.Content.Quests, ground.Random);
    private PassAnswers PassAnswers => field ??= new(ground.Content.Pass, ground.Content.Stories, Quests, ground.Addresses);
    private BattlePass Pass => field ??= new(ground.Content.Pass, ground.Content.Prices, PassAnswers, Claims);
    private Releases Releases => field ??= new(ground.Content.Releases, ground.Settings, ground.Database);
    private HeroRequests HeroRequests => field ??= new(ground.Content);
    private BattleChests Chests => field ??= new(ground.Content, Claims);
    private PiggyBanks PiggyBanks => field ??= new(ground.Content.Piggy, Till);

    private void AddProgress()
    {
        catchUps.AddRange(Releases.CatchUp, Road.CatchUp, Pass.CatchUp, Quests.CatchUp, Chests.CatchUp, PiggyBanks.CatchUp);
        HeroRequests.Register(Router);
        Road.Register(Router);
        Pass.Register(Router);
        Chests.Register(Router);
        PiggyBanks.Register(Router);
    }
}
