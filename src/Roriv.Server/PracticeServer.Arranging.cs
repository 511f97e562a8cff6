using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Matches;
using Roriv.Server.Requests;
using Roriv.Server.Storage;
using Roriv.Server.Wiring;

namespace Roriv.Server;

// What the owner of the server, usually a test, may do to it directly. None of it can be reached over the network.
public sealed partial class PracticeServer
{
    public ServerSettings Settings => ground.Settings;

    public Outbox Outbox => ground.Outbox;

    /// <summary>Only for the thread that also calls <see cref="Tick"/>.</summary>
    public BattleHost Battles => features.Battles;

    /// <summary>Replaced at every stop.</summary>
    internal Features Features => features;

    /// <summary>The names of the requests that have a handler.</summary>
    public IReadOnlyCollection<string> Requests => features.Router.Names;

    /// <summary>The ids of all players, the oldest account first.</summary>
    public IReadOnlyList<string> PlayerIds => Transact(store => store.PlayerIds);

    /// <summary>Makes an account that is past the name step.</summary>
    public Credentials AddPlayer(string name = "Arash", Action<Player>? arrange = null) => Transact(store =>
    {
        var credentials = features.NewPlayers.Create(store, name, Now);
        var player = store.Get(credentials.PlayerId);
        player.Renames = 1;
        arrange?.Invoke(player);
        return credentials;
    });

    /// <summary>A copy of what is stored of a player.</summary>
    public Player Read(string playerId) => Transact(store => store.Get(playerId));

    /// <summary>Changes what is stored of a player. His client learns of it when it next asks.</summary>
    public void Edit(string playerId, Action<Player> change) => Transact(store =>
    {
        change(store.Get(playerId));
        return true;
    });

    /// <summary>Runs <paramref name="change"/> between two ticks, so that it may touch a battle from any thread.</summary>
    public void Arrange(Action change) => Guarded(change);

    public void Ban(string playerId, SignInErrorReason reason, TimeSpan duration) =>
        Impose(playerId, new Block(true, reason, Now + duration));

    public void Interrupt(string playerId, SignInErrorReason reason, TimeSpan duration) =>
        Impose(playerId, new Block(false, reason, Now + duration));

    /// <summary>Sends an event to every connection of a player, such as "Reload".</summary>
    public void Push(string playerId, string name, object? body = null) =>
        Guarded(() => features.Pushes.SendNow(playerId, name, body ?? Answer.Empty));

    public void Signal(string playerId, SignalType type, object? data = null, bool mayBeLate = true) =>
        Guarded(() => features.Work.Now((store, _) => features.Signals.Send(store, playerId, type, data, mayBeLate)));

    /// <summary>Seats a player in a battle with bots, which his client finds at its next login or search.</summary>
    public Battle StartBattle(string playerId, GameMode mode, Staging? staging = null) => Transact(store =>
        features.MatchMaker.Start(store, mode, [Entrant.Of(features.People.Get(store, playerId))], staging).Battle);

    /// <summary>Stores the outcome of a battle as if it had just been fought.</summary>
    public IReadOnlyDictionary<byte, PlayerRewards> Settle(BattleOutcome outcome)
    {
        using var pass = gate.Enter();
        return features.Settle(outcome);
    }

    private void Impose(string playerId, Block block)
    {
        Edit(playerId, player => player.Block = block);
        if (block.Notice(Now) is { } notice)
            Push(playerId, notice.Name, notice.Body);
    }

    private T Transact<T>(Func<Store, T> work)
    {
        using var pass = gate.Enter();
        return features.Transact(work);
    }
}
