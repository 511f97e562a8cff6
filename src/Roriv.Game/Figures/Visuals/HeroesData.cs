namespace Roriv.Game.Figures.Visuals;

/// <summary>The icons and view settings of heroes and pets.</summary>
public sealed class HeroesData
{
    public List<Heroes> heroes = [.. Cast.Heroes.Select(Entry)];
    public List<Heroes> pets = [.. Cast.Pets.Select(Entry)];

    public Picture? GetHeroIcon(int pIdx) => heroes.Find(hero => hero.id == pIdx)?.icon;

    private static Heroes Entry(Character character) => new()
    {
        id = character.Id,
        hero = character.Name,
        icon = character.Icon(),
        cameraOrthographicSize = character.Name switch
        {
            "Tondar" or "Sayeh" or "Sangi" or "Tufan" or "Shabrang" or "Yasa" => 6,
            "Zhina" => 8,
            "Mahak" => 9,
            _ => 7,
        },
        costumeConfig = character.Name switch
        {
            "Sangi" => Builds(BlockType.Hard, "tile-stone"),
            "Kolak" => Builds(BlockType.OneHit, "tile-ice"),
            "Yasa" => Builds(BlockType.Hidden, "tile-roses"),
            _ => null,
        },
    };

    private static SpawnTileConfig Builds(BlockType type, string picture) =>
        new() { blockSkinConfigs = [new(skinId: 0, [new(type, [Picture.Load($"items/{picture}")])])] };
}

/// <summary>How one hero or pet is shown.</summary>
public sealed class Heroes
{
    public int id;
    public string hero = "";

    /// <summary>How far from the hero its "crosshair" bone is put while it aims.</summary>
    public float aimRange = 10;

    /// <summary>The cells that his player sees above and below him: at least as many as his weapons reach.</summary>
    public int cameraOrthographicSize;

    public Picture? icon;
    public HeroCostumeConfig? costumeConfig;
    public AnimationTrackConfig? costumeAnimationConfig;
}
