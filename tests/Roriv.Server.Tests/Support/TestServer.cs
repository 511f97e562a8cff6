using Roriv.Server.Accounts;

namespace Roriv.Server.Tests.Support;

/// <summary>A practice server on a manual clock. A fault that it swallowed fails the test when it is disposed.</summary>
internal sealed class TestServer : TimeProvider, IDisposable
{
    private readonly List<Exception> faults = [];
    private readonly List<TestClient> clients = [];
    private DateTimeOffset now = new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero);
    private TimeSpan uptime;

    public TestServer(string? dataFolder = null, StartAs startAs = StartAs.Newcomer, int seed = 1)
    {
        var options = new ServerOptions
        {
            DataFolder = dataFolder, StartAs = startAs, Happenings = Happenings.None, Log = Log.Add, OnFault = faults.Add,
        };
        Core = new PracticeServer(options, this, new Random(seed));
    }

    public PracticeServer Core { get; }
    public List<string> Log { get; } = [];

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => now;

    public override long GetTimestamp() => uptime.Ticks;

    public void Pass(double seconds) => Pass(TimeSpan.FromSeconds(seconds));

    public void Pass(TimeSpan time) => (now, uptime) = (now + time, uptime + time);

    public void SetClockBack(TimeSpan time) => now -= time;

    /// <summary>Unlike <see cref="Pass(double)"/> it lets the server run meanwhile: timed work, battles and searches.</summary>
    public void Wait(double seconds)
    {
        for (var end = now + TimeSpan.FromSeconds(seconds); now < end;)
        {
            Pass(TimeSpan.FromMilliseconds(100));
            Core.Tick();
            clients.ForEach(client => client.Tick(now));
        }
    }

    public TestClient Connect(Credentials? credentials = null)
    {
        clients.Add(new TestClient(Core, credentials));
        return clients[^1];
    }

    public TestClient NewPlayer(Action<Player>? arrange = null) => Connect(Core.AddPlayer(arrange: arrange));

    /// <summary>Settles a battle that a player ended in this place, with three kills.</summary>
    public PlayerRewards Fight(TestClient client, GameMode mode, int place, bool mvp = false, bool deserted = false)
    {
        var seat = new Seat("Arash", 0, client.Stored.SelectedHero) { Key = new SeatKey(client.Stored.Id, "game") };
        var result = new SeatOutcome(1, seat, place, 0, Kills: 3, Deaths: 1, Damage: 9000, Healing: 0, Revives: 0, deserted);
        var outcome = new BattleOutcome(new BattleSetup(mode, [seat]), [result], (byte)(mvp ? 1 : 2), TimeSpan.FromMinutes(2));
        return Core.Settle(outcome)[1];
    }

    public void Dispose()
    {
        Core.Dispose();
        Assert.Empty(faults);
    }
}
