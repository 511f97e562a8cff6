namespace Roriv.Game.Battle;

/// <summary>Owns every bullet on screen, and passes each of the server's bullet events to the one it concerns.</summary>
public sealed class BulletManager : Component
{
    private const int poolSize = 10;

    private readonly Dictionary<int, Bullet> bulletsDictionary = [];
    private readonly Dictionary<int, LaserBeamDrawer> laserDrawers = [];
    private readonly List<Bullet> shown = [];

    public static BulletManager Instance => Battle.BulletManager;

    /// <summary>The bullets that are out of their pools, with the ropes and guns that outlast their delete event.</summary>
    public IReadOnlyList<Bullet> Shown => shown;

    public BulletSounds Sounds { get; } = new();

    private static BattleManager Battle => BattleManager.Instance;

    public void BulletPooling()
    {
        foreach (var kind in Data.Instance.SBattleData.initialData.bullets)
        {
            PoolOf(kind.bulletId, kind.ownerId, extraEffect: false);
            PoolOf(kind.bulletId, kind.ownerId, extraEffect: true);
        }

        this.Listen(Battle, battle => ref battle.ReceiveEventsComplete, OnReceiveEventsComplete);
        this.Listen(Battle, battle => ref battle.GetResultCompleteEvent, OnGameResult);
    }

    public void SpawnBullet(BulletSpawnEvent _bullet)
    {
        // The server uses ids again. Whatever still has this one could never be reached again.
        var fired = _bullet.battleBullet;
        DeleteBullet(fired.uniqueID);
        if (Data.Instance.SBattleData.battleStatus.gameEndState
            || PoolOf(fired.bulletID, fired.ownerId, fired.extraEffect) is not { } tag
            || ObjectPooling.SpawnFromPool(tag) is not Bullet bullet)
            return;

        bulletsDictionary[fired.uniqueID] = bullet;
        shown.Add(bullet);
        bullet.Spawn(_bullet, tag);
    }

    public void DeleteBullet(int _uniqueID)
    {
        if (bulletsDictionary.Remove(_uniqueID, out var bullet))
            bullet.BulletDone();
    }

    /// <summary>
    /// A bullet that ends by itself is forgotten too, so that its delete event cannot reach it in its next flight.
    /// </summary>
    public void ReturnToPool(Bullet bullet, string tag)
    {
        if (bulletsDictionary.GetValueOrDefault(bullet.bulletData.uniqueID) == bullet)
            bulletsDictionary.Remove(bullet.bulletData.uniqueID);
        shown.Remove(bullet);
        ObjectPooling.AddToPool(tag, bullet);
    }

    /// <summary>An owner has one beam, which lives as long as his body.</summary>
    public LaserBeamDrawer GetDrawer(PlayerManager owner)
    {
        var pid = owner.initialData.pid;
        if (!laserDrawers.TryGetValue(pid, out var drawer) || !drawer.Exists || drawer.Node.Parent != owner.Node)
            laserDrawers[pid] = drawer = owner.Node.Add(new LaserBeamDrawer(Battle.SideOfShooter(pid).Tone()));
        return drawer;
    }

    protected override Node Build() => Group(Sounds);

    /// <summary>
    /// The tag of the pool for an owner's bullets of a kind, started if need be. None for a kind without a look.
    /// </summary>
    private static string? PoolOf(int bulletId, byte ownerId, bool extraEffect)
    {
        var owner = Battle.GetPlayerInitialData(ownerId).battleHeroStatus;
        var dye = owner.skinId == 0 ? null : Cast.Hero(owner.heroId)?.ColorOf(owner.skinId);
        if (VisualDataBattle.Instance.BulletsData.Find(bulletId, dye, extraEffect) is not { } pool)
            return null;
        if (!ObjectPooling.mainPools.ContainsKey(pool.Tag))
            ObjectPooling.StartPooling(new(pool.Tag, pool.Make, poolSize));
        return pool.Tag;
    }

    /// <summary>Each event comes once: the transport drops those that the server repeats.</summary>
    private void OnReceiveEventsComplete()
    {
        foreach (var battleEvent in Data.Instance.SBattleData.gameEvents)
            Handle(battleEvent);
    }

    private void Handle(StatusEvent battleEvent)
    {
        switch (battleEvent.eventType, battleEvent)
        {
            case (StatusEventType.Event_Bullet_Spawn, BulletSpawnEvent spawn):
                SpawnBullet(spawn);
                break;
            case (StatusEventType.Event_Bullet_Bounce, BulletSpawnEvent bounce):
                Tracked(bounce.battleBullet.uniqueID)?.Bounce(bounce);
                break;
            case (StatusEventType.Event_Bullet_Delete, BulletEvent delete):
                DeleteBullet(delete.uniqueID);
                break;
            case (_, BulletPositionEvent impact):
                Tracked(impact.uniqueID)?.OnImpact(impact);
                break;
        }
    }

    private Bullet? Tracked(int uniqueID) => bulletsDictionary.GetValueOrDefault(uniqueID);

    private void OnGameResult()
    {
        Battle.ReceiveEventsComplete -= OnReceiveEventsComplete;
        foreach (var bullet in shown.ToArray())
            bullet.GameEnd();
    }
}
