namespace Roriv.Rules.Join;

/// <summary>Where one member of a team enters the map.</summary>
public struct SpawnPoint : IWireRecord
{
    public byte teamId;
    public byte playerTeamIndex;
    public Vector2 postion;

    public void Transfer(Wire wire)
    {
        wire.Byte(ref teamId);
        wire.Byte(ref playerTeamIndex);
        postion.X = wire.Mirror.Tile(wire.Count((int)wire.Mirror.Tile(postion.X)));
        postion.Y = wire.Count((int)postion.Y);
    }
}

/// <summary>The arena as the join answer describes it.</summary>
public struct Map()
{
    public byte width;
    public byte height;
    public GameMode gameMode;

    /// <summary>Indexed [x, y] as this client sees the map.</summary>
    public MapBlock[,] blocks = new MapBlock[0, 0];

    public List<SpawnPoint> spawnPoints = [];
    public List<Tower> towers = [];

    /// <summary>Also tells the stream the map's size, which everything after it is mirrored by.</summary>
    internal void Transfer(Wire wire)
    {
        wire.Byte(ref width);
        wire.Byte(ref height);
        wire.Enum(ref gameMode);
        wire.Mirror = wire.Mirror with { MapWidth = width };
        wire.MapHeight = height;
        if (wire.IsReading)
        {
            gameMode = ModeRules.PlayedAs(gameMode);
            blocks = new MapBlock[width, height];
        }

        for (var index = 0; index < width * height; index++)
        {
            var placed = BlockAt(wire, index);
            ref var block = ref blocks[(int)placed.position.X, (int)placed.position.Y];
            int data = block.data;
            wire.Enum(ref block.blockType, bits: 4);
            wire.Bits(ref data, 4);
            block = placed with { blockType = block.blockType, data = (byte)data };
        }

        wire.List(spawnPoints);
        Tower.TransferGroups(wire, towers, inJoin: true);
    }

    /// <summary>An empty cell at the place that a server's tile index names.</summary>
    internal static MapBlock BlockAt(Wire wire, int index)
    {
        var (column, row) = wire.MapHeight == 0 ? (0, index) : Math.DivRem(index, wire.MapHeight);
        return new MapBlock
        {
            index = index,
            id = new Vector2(column, row),
            position = new Vector2(wire.Mirror.Tile(column), row),
        };
    }
}
