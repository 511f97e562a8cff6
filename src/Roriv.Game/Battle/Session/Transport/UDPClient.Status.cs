using System.Runtime.InteropServices;

namespace Roriv.Game.Battle;

// Snapshots. The mode's objects are announced only when they change.
public sealed partial class UDPClient
{
    public Action<List<DeathLog>>? onDeathLogUpdateAct;
    public Action<List<ReviveLog>>? onReviveLogUpdateAct;
    public Action<List<Tower>>? onPachinkoTowersUpdateAct;
    public Action<List<FuseData>>? onFuseDataUpdatedAct;

    /// <summary>The balls, and the battle time at which they were so.</summary>
    public Action<List<BallData>, float>? onBallDataUpdatedAct;

    /// <summary>Whether the countdown runs, and its value.</summary>
    public Action<bool, int>? onFuseCountdownUpdatedAct;

    public Action<bool, int>? onFootballCountdownUpdatedAct;

    // Copies, because whoever gets a list owns it and may write to it.
    private readonly List<FuseData> lastFuses = [];
    private readonly List<BallData> lastBalls = [];
    private readonly List<(byte Id, byte Value, byte Count)> lastPachinkos = [];
    private readonly List<(byte Id, byte Value, byte Count)> pachinkos = [];
    private int lastFuseCountdown;
    private ushort lastTick;

    private void OnStatus(Wire wire)
    {
        statistics.Open();
        var tick = StatusFrame.TickOf(wire.Unread.Span);
        if (tick < lastTick)
            return;

        lastTick = tick;
        var frame = wire.Transfer(new StatusFrame(map.gameMode));
        var isBack = frame.status.gameTime - told.BattleTime > NewsSeconds;
        told = (frame.status.gameTime, Clock.UtcNow);
        if (isBack)
            OldNews.Tell(() => Announce(frame));
        else
            Announce(frame);
    }

    private void Announce(StatusFrame frame)
    {
        AnnounceCountdown(frame);
        if (frame.deaths.Count > 0)
            onDeathLogUpdateAct?.Invoke(frame.deaths);
        if (frame.revives.Count > 0)
            onReviveLogUpdateAct?.Invoke(frame.revives);
        AnnouncePachinkos(frame.status.towers);
        if (frame.fuses.Count > 0 && Changed(lastFuses, frame.fuses))
            onFuseDataUpdatedAct?.Invoke(frame.fuses);
        if (Changed(lastBalls, frame.balls))
            onBallDataUpdatedAct?.Invoke(frame.balls, frame.status.gameTime);
        GetStatusComplete?.Invoke(frame.status);
    }

    private void AnnounceCountdown(StatusFrame frame)
    {
        if (map.gameMode == GameMode.Football && frame.countdownStarted)
        {
            onFootballCountdownUpdatedAct?.Invoke(true, frame.countdownValue);
        }
        else if (map.gameMode == GameMode.Fuse && frame.countdownValue != lastFuseCountdown)
        {
            lastFuseCountdown = frame.countdownValue;
            onFuseCountdownUpdatedAct?.Invoke(frame.countdownStarted, frame.countdownValue);
        }
    }

    private void AnnouncePachinkos(List<Tower> towers)
    {
        pachinkos.Clear();
        foreach (var tower in towers)
        {
            if (tower.towerType == TowerType.Pachinko)
                pachinkos.Add((tower.id, tower.value, tower.count));
        }

        if (pachinkos.Count > 0 && Changed(lastPachinkos, pachinkos))
            onPachinkoTowersUpdateAct?.Invoke(towers.FindAll(tower => tower.towerType == TowerType.Pachinko));
    }

    /// <summary>Also brings the remembered list up to date.</summary>
    private static bool Changed<T>(List<T> remembered, List<T> latest) where T : IEquatable<T>
    {
        if (CollectionsMarshal.AsSpan(remembered).SequenceEqual(CollectionsMarshal.AsSpan(latest)))
            return false;

        remembered.Clear();
        remembered.AddRange(latest);
        return true;
    }
}
