/*
 * Builds the server's features on a Ground and connects them through shared objects, delegates and
 * events. The constructor first makes the services that others need, then the router, and then
 * lets each feature register its requests. Stores are opened through Begin, whose callback CatchUp
 * brings a loaded player up to date. A finished battle enters through Settle, which pays it out
 * and raises Settled before the commit.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Catalogues;
using Roriv.Server.Chests;
using Roriv.Server.Community;
using Roriv.Server.Heroes;
using Roriv.Server.Live;
using Roriv.Server.Lobby;
using Roriv.Server.Logs;
using Roriv.Server.Matches;
using Roriv.Server.Pass;
using Roriv.Server.Payments;
using Roriv.Server.PiggyBank;
using Roriv.Server.Profiles;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Storage;
using Roriv.Server.Trophies;
using Roriv.Server.Tutorials;

namespace Roriv.Server;

/// <summary>What the features are built on, and what outlasts a restart.</summary>
internal sealed record Ground(
    ServerOptions Options,
    TimeProvider Time,
    Random Random,
    Content Content,
    Database Database,
    ServerSettings Settings,
    Outbox Outbox)
{
    /// <summary>
    /// Not a positional member, so deconstructing a Ground leaves it out. The features that take it
    /// share this one instance.
    /// </summary>
    public Addresses Addresses { get; } = new();
}

/// <summary>The server's features, wired together. Searches, battles and all else in memory end with them.</summary>
internal sealed partial class Features
{
    private readonly Ground ground;
    private readonly Action<Player, DateTimeOffset>[] catchUps;
    private readonly Settlement settlement;

    public Features(Ground ground, SendDatagram send)
    {
        this.ground = ground;
        var (options, time, random, content, _, settings, outbox) = ground;

        // Begin is handed over while most members are still unset. No player may be loaded through
        // it until the constructor has filled what CatchUp reads, above all catchUps.
        Work = new TimedWork(Begin, time);
        Pushes = new Pushes(Work);
        Signals = new Signals(Pushes, time);

        var giver = new RewardGiver(content, new ChestFiller(content, random), random);
        Till = new Till(content.Prices);
        var claims = new Claims(giver);
        var road = new TrophyRoad(content.Trophies, claims);
        var quests = new Quests(content.Quests, random);
        var passAnswers = new PassAnswers(content.Pass, content.Stories, quests, ground.Addresses);
        var pass = new BattlePass(content.Pass, content.Prices, passAnswers, claims);
        var chests = new BattleChests(content, claims);
        var piggyBanks = new PiggyBanks(content.Piggy, Till);
        // CatchUp runs these in the order given here.
        catchUps = [road.CatchUp, pass.CatchUp, quests.CatchUp, chests.CatchUp, piggyBanks.CatchUp, content.Greetings.CatchUp];

        // Settle reads the settlement field, which is assigned only further down, so no battle may
        // end before that.
        Battles = new BattleHost(options.ContentFolder, time, random, send, Settle);
        NewPlayers = new NewPlayers(content, settings, random, options.Log);
        StartingGoods.Add("cosmetics", (_, player, _) => player.Profile.Equip(content.Accounts.Cosmetics));
        var rotation = new ModeRotation(settings);
        Residents = new Residents(content);
        Presences = new Presences(Residents, Pushes, Battles, Work, ground);
        People = new People(Residents, Presences);
        var battleLog = new BattleLog(People);
        settlement = new Settlement(content, road, pass, chests, piggyBanks, battleLog, Pushes, options.Log);
        var bots = new BotEntrants(content, Residents, People, Presences, random);
        var maker = MatchMaker = new MatchMaker(Battles, bots, People, Presences, settings, options.Log);
        var matches = new MatchRequests(
            maker, rotation, People, content, settings, ground.Addresses, new TutorialBattles(Work, options.Log));

        // With Begin as its source of stores, the router works on players who have been caught up.
        // It must exist before the first Register below.
        Router = new Router(Begin, time, options.Log);
        new CatalogueRequests(content, settings, ground.Addresses).Register(Router);
        new SignIn(content, NewPlayers, People, matches).Register(Router);
        new AccountLinks(outbox).Register(Router);
        new PlayerData(rotation).Register(Router);
        new HeroRequests(content).Register(Router);
        new TutorialRequests(content.Tutorials).Register(Router);
        Signals.Register(Router);
        ProfileRequests.Register(Router);
        // Comes before cosmetics, calendar and tournaments, which put bundles on the shop's
        // shelves.
        AddShop(giver);
        AddCosmetics(claims, giver);
        road.Register(Router);
        pass.Register(Router);
        chests.Register(Router);
        piggyBanks.Register(Router);
        matches.Register(Router);
        AddInboxAndLogs(claims, battleLog);
        AddCalendar(matches, giver);
        AddFriends();
        AddParties(matches, rotation);
        AddTournaments(matches);
        AddBoardsAndReferrals();
        AddClans();
        AddProfiles(claims);
    }

    /// <summary>A battle has been paid out, in the same transaction.</summary>
    public event Action<Store, BattleOutcome, DateTimeOffset>? Settled;

    public Router Router { get; }
    public TimedWork Work { get; }
    public Pushes Pushes { get; }
    public Signals Signals { get; }
    public BattleHost Battles { get; }
    public Residents Residents { get; }
    public Presences Presences { get; }
    public People People { get; }
    public MatchMaker MatchMaker { get; }
    public NewPlayers NewPlayers { get; }
    /// <summary>
    /// Set by an initializer, so it is there before the constructor's body adds the first goods.
    /// </summary>
    public StartingGoods StartingGoods { get; } = new();

    /// <summary>Runs work in a transaction of its own, and commits it.</summary>
    public T Transact<T>(Func<Store, T> work)
    {
        // If the work throws, Commit is skipped, the store is disposed of and the exception goes
        // on to the caller.
        using var store = Begin();
        var result = work(store);
        store.Commit();
        return result;
    }

    /// <summary>
    /// Rewards come first, then the subscribers of Settled, with the same store and the same time.
    /// A subscriber that throws therefore keeps the whole payout from being committed.
    /// </summary>
    public IReadOnlyDictionary<byte, PlayerRewards> Settle(BattleOutcome outcome) => Transact(store =>
    {
        var now = ground.Time.GetUtcNow();
        var rewards = settlement.Settle(outcome, store, now);
        Settled?.Invoke(store, outcome, now);
        return rewards;
    });

    private Store Begin()
    {
        // Ended boards are closed before the caller gets his store. The closing is handed Open and
        // not Begin, since a store opened through Begin would start the closing again, without
        // end.
        boardClosing?.CloseEnded(Open, ground.Time.GetUtcNow());
        return Open();

        Store Open() => new(ground.Database, CatchUp);
    }

    /// <summary>Nothing runs on a timer for a stored player: seasons, quests and chests move on when he is next loaded.</summary>
    private void CatchUp(Store store, Player player)
    {
        // One time is taken for all steps, so that they agree on what has ended. Starting goods
        // come first, so the later steps find a new player already equipped.
        var now = ground.Time.GetUtcNow();
        StartingGoods.CatchUp(store, player, now);
        EventSchedule.CatchUp(player, now);
        foreach (var catchUp in catchUps)
            catchUp(player, now);
    }
}
