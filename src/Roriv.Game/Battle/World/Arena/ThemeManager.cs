namespace Roriv.Game.Battle;

/// <summary>Builds the arena from the join answer's map, and keeps it in step with the server's tile events.</summary>
public sealed partial class ThemeManager : Component
{
    private Map map;
    private bool inverseState;

    /// <summary>Column by column, as this client sees the map. The physics reads this very array.</summary>
    public Block?[] mapBlocks { get; private set; } = [];

    public List<BaseTowerController> towersList { get; } = [];

    public Theme currentTheme { get; private set; } = null!;

    /// <summary>Plays the effects of tiles, bullets and items.</summary>
    public BurstPlayer Bursts { get; } = new();

    public BushShapes Bushes => field ??= new(this);

    public MapFloor Floor { get; private set; } = null!;

    private static BattleManager Battle => BattleManager.Instance;

    private static SBattleData Store => Data.Instance.SBattleData;

    public async Task Init(Map map)
    {
        this.map = map;
        currentTheme = await VisualDataBattle.Instance.ThemeData.Load(Store.matchMake.theme);
        if (!Exists)
            return;

        inverseState = Store.myTeamid == 1 && Battle.Mode.teammateModeState;
        mapBlocks = new Block?[map.width * map.height];
        Battle.camera.Background = currentTheme.themeColor;
        Battle.EnvironmentWall.Add(ArenaFrame.Around(new Vector2(map.width, map.height), currentTheme));
        Floor = Battle.mapParent.Add(new MapFloor(mapBlocks, map.width, map.height, currentTheme));
        Battle.mapParent.Holding(Bursts, new BushFader(this));

        LoadBlocks();
        LoadSpawnPoints();
        InitTowers();
        PoolBlocks();
        this.Listen(Battle, battle => ref battle.ReceiveEventsComplete, OnReceiveEventsComplete);
        this.Listen(Battle, battle => ref battle.GetResultCompleteEvent, OnGameResultComplete);
        this.Listen(HitPoints.Event, OnHitTile);
    }

    public Block? BlockAt(int x, int y) => Contains(x, y) ? mapBlocks[x * map.height + y] : null;

    private bool Contains(int x, int y) => x >= 0 && y >= 0 && x < map.width && y < map.height;

    private void LoadBlocks()
    {
        for (var slot = 0; slot < mapBlocks.Length; slot++)
        {
            var (x, y) = Math.DivRem(slot, map.height);
            var cell = map.blocks[x, y];
            var variant = cell.blockType switch
            {
                BlockType.None_Cosmetic => cell.data - 1,
                BlockType.Water => WaterTiling.IndexOf((dx, dy) => IsWater(x + dx, y + dy)),
                _ => cell.data,
            };
            if (currentTheme.TilesOf(cell.blockType)?.blocks.ElementAtOrDefault(variant) is not { } picture)
                continue;

            mapBlocks[slot] = Battle.mapParent.Add(MakeBlock(cell.blockType, picture).Hidden()).Init(cell);
        }
    }

    private bool IsWater(int x, int y) => Contains(x, y) && map.blocks[x, y].blockType == BlockType.Water;

    private Block MakeBlock(BlockType type, Picture picture, string poolTag = "") =>
        type == BlockType.Hidden ? new Cloud(this, picture, poolTag) : new Block(this, type, picture, poolTag);

    private void LoadSpawnPoints()
    {
        var mode = VisualDataBattle.Instance.BattleModeData.Of(map.gameMode);
        foreach (var point in map.spawnPoints)
        {
            var isOwn = point.teamId == Store.myTeamid;
            var marker = Battle.mapParent.Add(new SpawnPointController());
            marker.Init(point.postion, isTeammate: isOwn || !mode.teammateModeState, mode.spawnPointState);
            if (mode.teammateModeState && isOwn)
                Battle.camera_Battle.playerTeam ??= marker.Node;
            else if (mode.teammateModeState)
                Battle.camera_Battle.enemyTeam ??= marker.Node;
        }
    }

    private void InitTowers()
    {
        foreach (var tower in map.towers)
        {
            if (Theme.GetTower(tower.towerType) is not { } controller)
                continue;

            Battle.mapParent.Add(controller).Init(tower, map.width, inverseState);
            towersList.Add(controller);
        }
    }
}
