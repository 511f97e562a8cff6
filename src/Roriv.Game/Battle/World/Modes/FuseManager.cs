namespace Roriv.Game.Battle;

/// <summary>Turns the changes between two lists of fuses into flights between the tower, the ground and the carriers.</summary>
public sealed class FuseManager : Component
{
    private readonly List<FuseItemController> _fuseItemList = [];
    private List<FuseData> _fuseDatas = [];

    /// <summary>How many fuses are carried by players.</summary>
    public int _fuseOnPlayers { get; private set; }

    private static BattleManager Battle => BattleManager.Instance;

    private PoolSystem<FuseItemController> Pool =>
        field ??= PoolManager.Instance.CreatePoolSystem<FuseItemController>(Battle.mapParent, count: 1)!;

    public void Init() => this.Listen(UDPClient.Instance, client => ref client.onFuseDataUpdatedAct, OnFuseDataUpdated);

    public int GetPlayerFuseCount(byte pid)
    {
        var count = 0;
        foreach (var fuse in _fuseDatas)
            count += fuse.ownerPid == pid ? 1 : 0;
        return count;
    }

    public void OnFuseDataUpdated(List<FuseData> pFuseDatas)
    {
        _fuseDatas = pFuseDatas;
        _fuseOnPlayers = Data.Instance.SBattleData.initialData.players.Keys.Sum(GetPlayerFuseCount);
        var isFirstFill = _fuseItemList.Count == 0 && pFuseDatas.Count >= 2;
        for (var i = 0; i < pFuseDatas.Count; i++)
        {
            var fuse = pFuseDatas[i] with { idx = i };
            if (i < _fuseItemList.Count)
                Move(_fuseItemList[i], fuse);
            else
                AddItem(fuse, isFirstFill);
        }

        foreach (var tower in Battle.ThemeManager.towersList)
            tower.Get<PachinkoTowerController>()?.CheckFuseInfo();
    }

    private static PlayerManager? Carrier(FuseData fuse) => fuse.isOnGround ? null : Battle.GetPlayerByPId(fuse.ownerPid);

    private static Vector2? TowerPlace(byte id) =>
        Battle.ThemeManager.towersList.Find(tower => tower.towerData.id == id)?.Node.WorldPosition;

    private static Vector2 GroundPlace(FuseData fuse) => Battle.mapParent.ToWorld(new(fuse.xPos, fuse.yPos));

    private void AddItem(FuseData fuse, bool isFirstFill)
    {
        var item = Pool.GetItem().At(fuse.xPos, fuse.yPos);
        item.fuseData = fuse;
        _fuseItemList.Add(item);
        item.Node.SetActive(fuse.isOnGround);
        var carrier = Carrier(fuse);
        carrier?.OnIncreaseFuse?.Invoke();
        if (isFirstFill)
            return;

        if (fuse.isOnGround)
            item.StartDrop(TowerPlace(0) ?? GroundPlace(fuse), GroundPlace(fuse), curve: true);
        else if (carrier is not null && TowerPlace(0) is { } source)
            item.StartDrop(source, carrier.Node, curve: true);
    }

    private static void Move(FuseItemController item, FuseData fuse)
    {
        var before = item.fuseData;
        if (before == fuse)
            return;

        item.fuseData = fuse;
        var (giver, taker) = (Carrier(before), Carrier(fuse));
        giver?.OnDecreaseFuse?.Invoke();
        taker?.OnIncreaseFuse?.Invoke();

        var start = before.isOnGround ? item.Node.WorldPosition : giver?.Node.WorldPosition ?? TowerPlace(before.ownerPid);
        item.StopDrop();
        if (fuse.isOnGround)
            item.StartDrop(start ?? GroundPlace(fuse), GroundPlace(fuse), curve: true);
        else if (taker is not null)
            item.StartDrop(start ?? taker.Node.WorldPosition, taker.Node, curve: false);
        else
            item.Node.SetActive(false);
    }
}

/// <summary>One fuse. It is hidden while somebody holds it.</summary>
public sealed class FuseItemController : FlyingItem
{
    public FuseData fuseData;

    protected override Node Build()
    {
        var fuse =
            Group(FieldArt.Sprite("bullets/halo", 1.3f).Tinted(Palette.Saffron.Light), FieldArt.Sprite("items/fuse", 1.25f));
        var hover = new Clip("Hover").Y(fuse, (0, 0.15f), (0.7f, 0.32f, Ease.InOutSine), (1.4f, 0.15f, Ease.InOutSine)).Looped();
        return Group(FieldArt.Sprite("items/fuse-shadow").At(0, -0.3f), fuse)
            .With(new Animator(hover) { Default = "Hover" }).Standing();
    }
}
