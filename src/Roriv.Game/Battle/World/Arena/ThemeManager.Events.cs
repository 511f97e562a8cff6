namespace Roriv.Game.Battle;

// Tiles that are hit, broken, burnt and built.
public sealed partial class ThemeManager
{
    private const int TilePoolSize = 15;

    private void OnReceiveEventsComplete()
    {
        foreach (var battleEvent in Store.gameEvents)
        {
            switch (battleEvent)
            {
                case TileDestroyEvent destroyed:
                    foreach (var index in destroyed.destroyedTileId)
                        ShakeFor(Demolish(SlotOf(index), burn: false));
                    break;
                case TileBurnEvent burned:
                    foreach (var index in burned.burnedTileId)
                        Demolish(SlotOf(index), burn: true);
                    break;
                case TileSpawnEvent spawned:
                    SpawnTiles(spawned);
                    break;
                case { eventType: StatusEventType.Event_Tile_Destroy_All }:
                    DemolishAll();
                    break;
            }
        }
    }

    private void OnGameResultComplete() => Battle.ReceiveEventsComplete -= OnReceiveEventsComplete;

    private void OnHitTile(object? data)
    {
        if (data is not HitPoints hit)
            return;

        foreach (var point in hit.points)
            BlockAt((int)point.X, (int)point.Y)?.PlayHitTile();
    }

    /// <summary>Events number the cells as the server sees them.</summary>
    private int SlotOf(int index) =>
        inverseState ? index % map.height + map.height * (map.width - 1 - index / map.height) : index;

    private bool IsSlot(int slot) => slot >= 0 && slot < mapBlocks.Length;

    /// <summary>
    /// Gives the tile that broke, if any. Water cannot break, so it keeps its slot and goes on stopping heroes.
    /// </summary>
    private Block? Demolish(int slot, bool burn)
    {
        if (!IsSlot(slot) || mapBlocks[slot] is not { block.blockType: not BlockType.Water } tile)
            return null;

        mapBlocks[slot] = null;
        tile.OnDestroyTile(burn);
        return tile;
    }

    private void DemolishAll()
    {
        for (var slot = 0; slot < mapBlocks.Length; slot++)
        {
            if (mapBlocks[slot]?.block.blockType is not (BlockType.None_Cosmetic or BlockType.ExtremeHard))
                Demolish(slot, burn: false);
        }
    }

    private static void ShakeFor(Block? broken)
    {
        if (broken is { OnScreen: true } and not Cloud && Battle.MainPlayer?.playerData.state == PlayerStatusType.Alive)
            Battle.camera_Battle.Shake(ShakeMeasure.Intense);
    }

    private void SpawnTiles(TileSpawnEvent spawned)
    {
        var type = spawned.tileType;
        if (type is BlockType.None_Cosmetic or BlockType.Water
            || (TilesBuiltBy(spawned.ownerPid, type) ?? currentTheme.TilesOf(type)) is not { blocks: [_, ..] pictures })
            return;

        foreach (var cell in spawned.mapBlocks)
        {
            var slot = SlotOf(cell.index);
            if (!IsSlot(slot))
                continue;

            Demolish(slot, burn: false);
            if (mapBlocks[slot] is null)
                mapBlocks[slot] = (ObjectPooling.SpawnFromPool(PoolOf(type, Chance.Pick(pictures))) as Block)?.Init(cell);
        }
    }

    /// <summary>Pets and transformed heroes build in the skin of their owner.</summary>
    private static BlockData? TilesBuiltBy(byte pid, BlockType type)
    {
        var builder = Battle.GetPlayerInitialData(pid);
        var pet = Store.initialData.petsInitData.GetValueOrDefault(pid);
        var body = builder.transformState ? Battle.GetTransformInitialData(pid) : builder.battleHeroStatus;
        var skinId = Battle.GetPlayerInitialData(pet?.ownerid ?? pid).battleHeroStatus.skinId;
        var hero = body is null ? null : Battle.GetHero(body.heroId, isPet: pet is not null);
        return (hero?.costumeConfig as SpawnTileConfig)?.Find(skinId, type);
    }

    /// <summary>Makes the tiles that the battle's bodies can build before any is needed.</summary>
    private void PoolBlocks()
    {
        var join = Store.initialData;
        foreach (var player in join.players.Values)
            PoolBlocks(player.battleHeroStatus.heroId, isPet: false, player.pid);
        foreach (var form in join.transformHeroes)
            PoolBlocks(form.heroId, isPet: false, form.ownerId);
        foreach (var pet in join.playerPet)
            PoolBlocks(pet.petId, isPet: true, pet.ownerId);
    }

    private void PoolBlocks(int heroId, bool isPet, byte ownerPid)
    {
        if (Battle.GetHero(heroId, isPet)?.costumeConfig is not SpawnTileConfig costume)
            return;

        var skinId = Battle.GetPlayerInitialData(ownerPid).battleHeroStatus.skinId;
        foreach (var type in Enum.GetValues<BlockType>())
            costume.Find(skinId, type)?.blocks.ForEach(picture => PoolOf(type, picture));
    }

    /// <summary>The tag of the pool of such tiles, which is started when it is first asked for.</summary>
    private string PoolOf(BlockType type, Picture picture)
    {
        var tag = $"Tile{type}{picture.Name}";
        ObjectPooling.StartPooling(new(tag, () => MakeBlock(type, picture, tag), TilePoolSize));
        return tag;
    }
}

/// <summary>The cells around the spot where a bullet met the grid.</summary>
public sealed class HitPoints
{
    public const string Event = "HitTileEvent";

    public readonly List<Vector2> points = [];
    public string hitName = "";
}
