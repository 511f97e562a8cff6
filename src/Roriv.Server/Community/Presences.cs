using Roriv.Server.Battles;
using Roriv.Server.Live;
using Roriv.Server.Storage;
using Roriv.Server.Wiring;

namespace Roriv.Server.Community;

/// <summary>Knows where everybody is, and tells when that changes.</summary>
internal sealed class Presences
{
    private static readonly TimeSpan Pace = TimeSpan.FromSeconds(1);

    /// <summary>A resident stays this long after a battle with people, who may want to befriend it.</summary>
    private static readonly TimeSpan Lingering = TimeSpan.FromMinutes(10);

    private readonly Residents residents;
    private readonly Pushes pushes;
    private readonly BattleHost battles;
    private readonly TimedWork work;
    private readonly TimeProvider time;
    private readonly List<Func<string, Whereabouts?>> holds = [];
    private readonly Dictionary<string, Battle> fighting = [];
    private readonly Dictionary<string, DateTimeOffset> lingersUntil = [];

    /// <summary>What was last told of each resident and each connected person.</summary>
    private readonly Dictionary<string, Whereabouts> told = [];

    public Presences(Residents residents, Pushes pushes, BattleHost battles, TimedWork work, Ground ground)
    {
        (this.residents, this.pushes, this.battles, this.work, time) = (residents, pushes, battles, work, ground.Time);
        ground.Database.Define("presence", "CREATE TABLE last_seen (player_id TEXT PRIMARY KEY, at TEXT NOT NULL)");
        pushes.Arrived += NoteReturn;
        pushes.Arrived += CameOrWent;
        pushes.Left += CameOrWent;
        work.After(TimeSpan.Zero, LookAround);
    }

    /// <summary>Somebody's whereabouts have changed, up to a second ago. Each listener gets a transaction of its own.</summary>
    public event PlayerWork? Changed;

    /// <summary>A player has connected who has been here before, also if that was before a restart.</summary>
    public event PlayerWork? Returned;

    /// <summary>Keeps residents from their habits, and out of strangers' battles, for as long as a rule places them.</summary>
    /// <param name="rule">Gets a resident's id, and gives null to leave it alone. It is asked every second.</param>
    public void Hold(Func<string, Whereabouts?> rule) => holds.Add(rule);

    public bool IsFree(Resident resident) => Held(resident) == null && !IsFighting(resident);

    /// <summary>Those of these that are residents are in this battle until it ends.</summary>
    public void Follow(Battle battle, IEnumerable<string> ids)
    {
        foreach (string id in ids.Where(Resident.IsId))
            fighting[id] = battle;
    }

    public Presence Of(Person person)
    {
        if (person.Resident is { } resident)
            return Of(resident, time.GetUtcNow());

        var where = WhereIs(person.Id);
        return new Presence(where, where == Whereabouts.Offline ? LastSeen(person) : time.GetUtcNow());
    }

    private static DateTimeOffset LastSeen(Person person) => person.Store.Database
        .Query<DateTimeOffset>("SELECT at FROM last_seen WHERE player_id = $1", person.Id)
        .FirstOrDefault(person.Account.JoinedAt);

    private Presence Of(Resident resident, DateTimeOffset now)
    {
        if (IsFighting(resident))
            return new Presence(Whereabouts.Battle, now);

        var habit = resident.HabitAt(now);
        var leavesAt = lingersUntil.GetValueOrDefault(resident.Id);
        if (Held(resident) is { } held)
            return new Presence(held, held == Whereabouts.Offline ? habit.LastSeen : now);
        if (now < leavesAt || fighting.ContainsKey(resident.Id))
            return new Presence(Whereabouts.Menu, now);
        return leavesAt > habit.LastSeen ? habit with { LastSeen = leavesAt } : habit;
    }

    private Whereabouts WhereIs(string playerId) =>
        !pushes.IsConnected(playerId) ? Whereabouts.Offline
        : battles.RunningBattleOf(playerId) != null ? Whereabouts.Battle
        : Whereabouts.Menu;

    private bool IsFighting(Resident resident) =>
        fighting.TryGetValue(resident.Id, out var battle) && battles.Running.Contains(battle);

    private Whereabouts? Held(Resident resident) => holds.Select(rule => rule(resident.Id)).FirstOrDefault(at => at != null);

    private void NoteReturn(Store store, string playerId, DateTimeOffset now)
    {
        if (store.Database.Query<int>("SELECT 1 FROM last_seen WHERE player_id = $1", playerId).Count > 0)
            Returned?.Invoke(store, playerId, now);
    }

    private void CameOrWent(Store store, string playerId, DateTimeOffset now)
    {
        // Also on arrival, since a server that is killed sees nobody go.
        store.Database.Execute("INSERT OR REPLACE INTO last_seen VALUES ($1, $2)", playerId, now);
        told.TryAdd(playerId, Whereabouts.Offline);
        Note(playerId, WhereIs(playerId));
    }

    /// <summary>Battles begin and end, and habits turn, without a word to anyone. Looking finds them all in one way.</summary>
    private void LookAround(Store store, DateTimeOffset now)
    {
        work.After(Pace, LookAround);
        foreach (string playerId in told.Keys.Where(id => !Resident.IsId(id)).ToList())
            Note(playerId, WhereIs(playerId));

        foreach (var resident in residents.All)
        {
            if (!IsFighting(resident) && fighting.Remove(resident.Id))
                lingersUntil[resident.Id] = now + Lingering;
            Note(resident.Id, Of(resident, now).Where);
        }
    }

    private void Note(string id, Whereabouts where)
    {
        if (told.GetValueOrDefault(id, where) != where)
        {
            foreach (var listener in Delegate.EnumerateInvocationList(Changed))
                work.After(TimeSpan.Zero, (store, now) => listener(store, id, now));
        }

        told[id] = where;
        if (where == Whereabouts.Offline && !Resident.IsId(id))
            told.Remove(id);
    }
}
