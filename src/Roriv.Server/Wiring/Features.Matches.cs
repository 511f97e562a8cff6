using Roriv.Server.Battles;
using Roriv.Server.Matches;
using Roriv.Server.Storage;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    /// <summary>A battle has been paid out, in the same transaction.</summary>
    public event Action<Store, BattleOutcome, DateTimeOffset>? Settled;

    public MatchMaker MatchMaker => field ??= new(
        Battles, BotEntrants, People, Presences, ground.Settings, ground.Time, ground.Options.Log);

    private BotEntrants BotEntrants => field ??= new(ground.Content, Residents, People, Presences, ground.Random);
    private ModeRotation Rotation => field ??= new(ground.Settings);

    private MatchRequests MatchRequests => field ??= new(
        MatchMaker, Rotation, People, ground.Content, ground.Settings, ground.Addresses,
        new TutorialBattles(Work, ground.Options.Log));

    private Settlement Settlement =>
        field ??= new(ground.Content, Road, Pass, Chests, PiggyBanks, BattleLog, Pushes, ground.Options.Log);

    public IReadOnlyDictionary<byte, PlayerRewards> Settle(BattleOutcome outcome) => Transact(store =>
    {
        var now = ground.Time.GetUtcNow();
        var rewards = Settlement.Settle(outcome, store, now);
        Settled?.Invoke(store, outcome, now);
        return rewards;
    });

    private void AddMatches() => MatchRequests.Register(Router);
}
