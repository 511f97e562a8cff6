namespace Roriv.Game.Battle;

/// <summary>The look of an arena: the pictures of one folder, and what its tiles are made of.</summary>
public sealed class Theme
{
    /// <summary>The eight edges and corners, the open water, and the four inner corners.</summary>
    private const int WaterPieces = 13;

    private readonly string folder;
    private readonly Dictionary<BlockType, TileLook> looks = [];

    /// <param name="decorations">The floor pictures that maps scatter about: quiet ones, which nobody takes for an item.</param>
    private Theme(string folder, Color themeColor, int[] decorations, string wallChip, string potChip)
    {
        (this.folder, this.themeColor) = (folder, themeColor);
        bLocksData.Add(new(BlockType.None_Cosmetic, [.. decorations.Select(index => Piece($"floor-{index}"))]));
        bLocksData.Add(Variants(BlockType.Water, "water", WaterPieces));
        AddTiles(BlockType.Hard, "hard", 3, "shadow", wallChip);
        AddTiles(BlockType.ExtremeHard, "extreme", 2, "shadow", "chip-stone");
        AddTiles(BlockType.Fence, "fence", 3, "shadow", "chip-wood");
        AddTiles(BlockType.Hidden, "hidden", 3, "hidden-under", "chip-leaf");
        AddTiles(BlockType.OneHit, "onehit", 3, "shadow-round", potChip);
        AddTiles(BlockType.Cosmetic, "cosmetic", 3, "shadow-round", "chip-clay");
    }

    public Color themeColor { get; }

    public List<BlockData> bLocksData { get; } = [];

    public static Theme Garden() => new("garden", Color.Hex(0x2B7A62), [3, 4, 5, 1, 3, 4], "chip-brick", "chip-clay");

    /// <summary>Its pots are lamps, which light the floor around them.</summary>
    public static Theme Bazaar()
    {
        var theme = new Theme("bazaar", Color.Hex(0x221C58), [3, 4, 1, 0, 3, 4], "chip-wood", "chip-glass");
        theme.looks[BlockType.OneHit] = theme.looks[BlockType.OneHit] with { Light = theme.Piece("light") };
        return theme;
    }

    /// <summary>None for the kinds of tower that have no look of their own.</summary>
    public static BaseTowerController? GetTower(TowerType towerType) => towerType switch
    {
        TowerType.Flag => new FlagTowerController(),
        TowerType.FlagDropArea => new FlagDropAreaTowerController(),
        TowerType.FootballGoal => new GoalTowerController(),
        TowerType.Pachinko => new PachinkoTowerController(),
        _ => null,
    };

    public Picture Piece(string name) => FieldArt.Load($"{folder}/{name}");

    public BlockData? TilesOf(BlockType type) => bLocksData.Find(tiles => tiles.type == type);

    /// <summary>None for what lies flat: water and the floor's decorations.</summary>
    public TileLook? LookOf(BlockType type) => looks.GetValueOrDefault(type);

    private BlockData Variants(BlockType type, string name, int count) =>
        new(type, [.. Enumerable.Range(0, count).Select(index => Piece($"{name}-{index}"))]);

    private void AddTiles(BlockType type, string name, int count, string under, string chip)
    {
        bLocksData.Add(Variants(type, name, count));
        var dust = Burst.Scatter("fx/dust", 5, reach: 0.8f, size: 0.8f, seconds: 0.5f);
        looks[type] =
            new TileLook(Piece(under), Piece($"{name}-broken"), Burst.Chips(chip, 2, 0.26f), dust + Burst.Chips(chip, 9, 0.4f));
    }
}

/// <summary>What goes with a standing tile's picture.</summary>
/// <param name="Under">Its shadow; for a bush, the outline that it shares with its neighbours.</param>
public sealed record TileLook(Picture Under, Picture Rubble, Burst Chipping, Burst Breaking, Picture? Light = null);

/// <summary>The arenas' looks, by the theme that match-making names.</summary>
public sealed class ThemeData
{
    public readonly List<ThemeValue> themes =
    [
        new(ThemeType.GreenJungle, new AssetReference("Themes/Garden", Theme.Garden)),
        new(ThemeType.Town, new AssetReference("Themes/Bazaar", Theme.Bazaar)),
    ];

    /// <summary>The one loaded last, to be released when its battle is over.</summary>
    public AssetReference? selectedTheme { get; private set; }

    public Theme defaultTheme => field ??= Theme.Garden();

    /// <summary>A theme that is unknown or cannot be loaded is replaced by the default.</summary>
    public async Task<Theme> Load(ThemeType type)
    {
        selectedTheme = themes.Find(theme => theme.type == type)?.reference;
        var loaded = selectedTheme is null ? null : await AddressableManager.Instance.Load<Theme>(selectedTheme);
        return loaded ?? defaultTheme;
    }
}

/// <summary>Where a theme is loaded from.</summary>
public sealed record ThemeValue(ThemeType type, AssetReference reference);
