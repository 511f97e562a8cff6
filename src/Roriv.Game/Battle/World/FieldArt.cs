namespace Roriv.Game.Battle;

/// <summary>The pictures of the battlefield, which are all drawn to one scale.</summary>
public static class FieldArt
{
    public const float UnitsPerCell = 128;

    /// <summary>What lies between a place on the server's grid and where it is drawn.</summary>
    public static readonly Vector2 HalfCell = new(0.5f);

    public static Picture Load(string name) => Picture.Load($"battle/{name}");

    /// <summary>A picture whose origin lies on its node.</summary>
    public static Image Sprite(string name, float scale = 1) => Image.InWorld(Load(name), UnitsPerCell / scale, Vector2.Zero);

    /// <summary>A tile's picture, whose origin is its cell's upper left corner, with the cell's middle on its node.</summary>
    public static Image Tile(Picture picture) => Image.InWorld(picture, UnitsPerCell, new Vector2(UnitsPerCell / 2));

    /// <summary>The box that a tile's picture covers when it stands on that cell.</summary>
    public static Rect BoxOf(Picture tile, Vector2 cell) => new(
        cell + new Vector2(-0.5f, 0.5f) + new Vector2(tile.ViewBox.Left, -tile.ViewBox.Top) / UnitsPerCell,
        tile.Size / UnitsPerCell);

    /// <summary>Stands on the floor: hides what is behind it, and is hidden by what is in front.</summary>
    public static T Standing<T>(this T element) where T : IElement => element.Sorted(SortingLayer.Default, byDepth: true);

    /// <summary>It tells friend from foe, so it keeps its colour when the field turns grey.</summary>
    public static Node InColor(this Node node)
    {
        node.KeepsColor = true;
        return node;
    }

    /// <summary>The word by which the pictures of the player's team and of the other one differ.</summary>
    public static string SideOf(byte teamId) => teamId == Data.Instance.SBattleData.myTeamid ? "own" : "enemy";
}
