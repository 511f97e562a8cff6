using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Community;
using Roriv.Server.Live;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Wiring;

/// <summary>
/// The server's features, wired together, a file each. What several of them share is a property, made at its first use.
/// Searches, battles and all else in memory end with them.
/// </summary>
internal sealed partial class Features
{
    private readonly Ground ground;
    private readonly List<Action<Player, DateTimeOffset>> catchUps = [];

    public Features(Ground ground, SendDatagram send)
    {
        this.ground = ground;
        Router = new Router(Begin, ground.Time, ground.Options.Log);
        Work = new TimedWork(Begin, ground.Time);
        Pushes = new Pushes(Work);
        Signals = new Signals(Pushes, ground.Time);
        Signals.Register(Router);
        Battles = new BattleHost(ground.Options.ContentFolder, ground.Time, ground.Random, send, Settle);
        Residents = new Residents(ground.Content);
        Presences = new Presences(Residents, Pushes, Battles, Work, ground);
        People = new People(Residents, Presences);

        AddAccounts();
        AddProgress();
        AddShop();
        AddCosmetics();
        AddMatches();
        AddInboxAndLogs();
        AddCalendar();
        AddFriends();
        AddParties();
        AddTournaments();
        AddBoardsAndReferrals();
        AddClans();
        AddProfiles();
    }

    public Router Router { get; }
    public TimedWork Work { get; }
    public Pushes Pushes { get; }
    public Signals Signals { get; }
    public BattleHost Battles { get; }
    public Residents Residents { get; }
    public Presences Presences { get; }
    public People People { get; }
    public StartingGoods StartingGoods { get; } = new();

    /// <summary>Runs work in a transaction of its own, and commits it.</summary>
    public T Transact<T>(Func<Store, T> work)
    {
        using var store = Begin();
        var result = work(store);
        store.Commit();
        return result;
    }

    private Store Begin()
    {
        boardClosing?.CloseEnded(Open, ground.Time.GetUtcNow());
        return Open();

        Store Open() => new(ground.Database, CatchUp);
    }

    /// <summary>Nothing runs on a timer for a stored player: seasons, quests and chests move on when he is next loaded.</summary>
    private void CatchUp(Store store, Player player)
    {
        var now = ground.Time.GetUtcNow();
        StartingGoods.CatchUp(store, player, now);
        EventSchedule.CatchUp(player, now);
        foreach (var catchUp in catchUps)
            catchUp(player, now);
    }
}
