namespace Roriv.Rules.Events;

/// <summary>Tiles break. An index is the server's column × height + row.</summary>
public sealed class TileDestroyEvent() : StatusEvent(StatusEventType.Event_Tile_Destroy)
{
    public List<ushort> destroyedTileId = [];

    private protected override void TransferBody(Wire wire)
    {
        foreach (ref var index in wire.Entries(destroyedTileId, longCount: true))
            wire.UInt16(ref index);
    }
}

/// <summary>Tiles burn away.</summary>
public sealed class TileBurnEvent() : StatusEvent(StatusEventType.Event_Tile_Burn)
{
    public List<ushort> burnedTileId = [];

    private protected override void TransferBody(Wire wire)
    {
        foreach (ref var index in wire.Entries(burnedTileId, longCount: true))
            wire.UInt16(ref index);
    }
}

/// <summary>A hero builds tiles.</summary>
public sealed class TileSpawnEvent() : StatusEvent(StatusEventType.Event_Tile_Spawn)
{
    public byte ownerPid;
    public BlockType tileType;
    public List<MapBlock> mapBlocks = [];

    private protected override void TransferBody(Wire wire)
    {
        wire.Byte(ref ownerPid);
        wire.Enum(ref tileType);
        foreach (ref var block in wire.Entries(mapBlocks, longCount: true))
        {
            wire.UInt16(ref block.index);
            block = Map.BlockAt(wire, block.index) with { blockType = tileType };
        }
    }
}
