using Roriv.Server.Hosting;

namespace Roriv.Server.Tests.Hosting;

public sealed class GateTests
{
    private readonly Gate gate = new();
    private readonly List<string> visits = [];

    [Fact]
    public void Battles_go_before_all_who_wait()
    {
        List<Thread> waiting;
        using (gate.Enter())
        using (gate.Enter())
            waiting = [Send("request"), Send("request"), Send("battle", forBattles: true)];
        waiting.ForEach(thread => thread.Join());

        Assert.Equal(["battle", "request", "request"], visits);
    }

    /// <summary>Returns when the visitor stands at the gate.</summary>
    private Thread Send(string visitor, bool forBattles = false)
    {
        var thread = new Thread(() =>
        {
            using var pass = gate.Enter(forBattles);
            visits.Add(visitor);
        });
        thread.Start();
        SpinWait.SpinUntil(() => thread.ThreadState == ThreadState.WaitSleepJoin);
        return thread;
    }
}
