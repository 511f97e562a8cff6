namespace Roriv.Rules.Grid;

/// <summary>What stands on a cell.</summary>
public enum BlockType
{
    None_Cosmetic = 0,
    Hard = 1,
    Fence = 2,
    Hidden = 3,
    Water = 4,
    OneHit = 5,
    ExtremeHard = 6,
    Cosmetic = 7,
}

/// <summary>One cell of a battle map.</summary>
public struct MapBlock
{
    public BlockType blockType;

    /// <summary>Which of the theme's pictures of this type is shown.</summary>
    public byte data;

    public bool isDestroy;

    /// <summary>The server's column and row.</summary>
    public Vector2 id;

    /// <summary>Column and row as this client sees them, mirrored or not.</summary>
    public Vector2 position;

    /// <summary>The server's column × height + row, by which events name the cell.</summary>
    public int index;

    /// <summary>The type as the physics sees it: a destroyed tile is open ground.</summary>
    public readonly BlockType Standing => isDestroy ? BlockType.None_Cosmetic : blockType;
}
