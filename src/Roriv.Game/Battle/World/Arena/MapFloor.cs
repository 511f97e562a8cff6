namespace Roriv.Game.Battle;

/// <summary>Draws all that lies flat on the cells in sight: decorations, rubble, ponds, and the shadows of what stands.</summary>
public sealed class MapFloor(Block?[] blocks, int width, int height, Theme theme) : Graphic
{
    /// <summary>How far a cell's pictures reach beyond it, in cells.</summary>
    private const float Overhang = 2;

    private readonly Picture?[] marks = new Picture?[blocks.Length];

    /// <summary>Each is drawn under a whole pond before the next, so that only its outer edge remains.</summary>
    private readonly Picture[] pondRims =
        [theme.Piece("water-under-1"), theme.Piece("water-under-2"), theme.Piece("water-under-3")];

    private enum Pass { Decorations, Marks, OuterRim, Rim, InnerRim, Water, Lights, Shadows }

    protected override Rect? Bounds => null;

    /// <summary>The remains of a tile stay for the rest of the battle.</summary>
    public void LeaveMark(Vector2 cell, Picture mark) => marks[(int)cell.X * height + (int)cell.Y] = mark;

    protected override Node Build() => new Node().Sorted(SortingLayer.Ground, 1);

    protected override void Draw(Painter painter)
    {
        var sight = Camera.Main.View.Transformed(painter.WorldToLocal).Grown(Overhang);
        var (left, right) = (Math.Max(0, (int)sight.Left), Math.Min(width - 1, (int)sight.Right));
        var (bottom, top) = (Math.Max(0, (int)sight.Bottom), Math.Min(height - 1, (int)sight.Top));
        for (var pass = Pass.Decorations; pass <= Pass.Shadows; pass++)
        {
            for (var y = top; y >= bottom; y--)
            {
                for (var x = left; x <= right; x++)
                    DrawCell(painter, pass, x * height + y, new Vector2(x, y));
            }
        }
    }

    private void DrawCell(Painter painter, Pass pass, int slot, Vector2 cell)
    {
        var tile = blocks[slot];
        var picture = (pass, tile?.block.blockType) switch
        {
            (Pass.Marks, _) => marks[slot],
            (Pass.Decorations, BlockType.None_Cosmetic) or (Pass.Water, BlockType.Water) => tile!.Picture,
            (Pass.OuterRim or Pass.Rim or Pass.InnerRim, BlockType.Water) => pondRims[pass - Pass.OuterRim],
            (Pass.Lights, _) => tile?.Look?.Light,
            (Pass.Shadows, _) => tile?.Look?.Under,
            _ => null,
        };
        if (picture is not null)
            painter.Draw(picture, FieldArt.BoxOf(picture, cell), Color.WithAlpha(pass == Pass.Shadows ? tile!.UnderAlpha : 1));
    }
}
