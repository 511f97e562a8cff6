namespace Roriv.Game.Figures.Visuals;

/// <summary>Something that one hero does differently in battle.</summary>
public abstract class HeroCostumeConfig;

/// <summary>The look of the tiles that a hero puts on the map, by its skin.</summary>
public sealed class SpawnTileConfig : HeroCostumeConfig
{
    public List<BlockSkinConfig> blockSkinConfigs = [];

    /// <summary>None means the map theme's own tiles. A skin without an entry is skin 0.</summary>
    public BlockData? Find(int skinId, BlockType type) =>
        (blockSkinConfigs.Find(config => config.skinId == skinId) ?? blockSkinConfigs.Find(config => config.skinId == 0))
        ?.tilesData.Find(tiles => tiles.type == type);
}

/// <summary>The tiles of one skin.</summary>
public sealed record BlockSkinConfig(int skinId, List<BlockData> tilesData);

/// <summary>The pictures that a kind of tile may have.</summary>
public sealed record BlockData(BlockType type, List<Picture> blocks);

/// <summary>The tracks on which a hero's capabilities and active items are animated.</summary>
public sealed class AnimationTrackConfig : HeroCostumeConfig
{
    public AnimationTrackData Track_Active01 = new(2, isLoop: false);
    public AnimationTrackData Track_Active02 = new(2, isLoop: false);
}

/// <summary>A rig's track, and whether what is played on it loops.</summary>
public sealed record AnimationTrackData(int trackIndex, bool isLoop);
