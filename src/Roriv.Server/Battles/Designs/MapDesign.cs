namespace Roriv.Server.Battles.Designs;

/// <summary>
/// A map file: the lines "mode: …" and "theme: …", then the cells from the top row down. maps/README.md has the marks.
/// </summary>
public sealed class MapDesign
{
    private readonly string[] rows;

    public MapDesign(string name, string[] lines)
    {
        Name = name;
        Mode = Enum.Parse<GameMode>(Header(lines, "mode"));
        Theme = int.Parse(Header(lines, "theme"));
        rows = [.. lines.Where(line => line.Length > 0 && !line.Contains(':')).Reverse()];
        if (rows.Length == 0 || rows.Any(row => row.Length != Width))
            throw new InvalidDataException($"The map {name} is no rectangle.");
    }

    public string Name { get; }
    public GameMode Mode { get; }
    public int Theme { get; }
    public int Width => rows[0].Length;
    public int Height => rows.Length;
    public Vector2 Centre => new Vector2(Width, Height) / 2;

    public BlockType TypeAt(int x, int y) => rows[y][x] switch
    {
        '#' => BlockType.Hard,
        '=' => BlockType.Fence,
        '*' => BlockType.Hidden,
        '~' => BlockType.Water,
        'o' => BlockType.OneHit,
        'X' => BlockType.ExtremeHard,
        'c' => BlockType.Cosmetic,
        _ => BlockType.None_Cosmetic,
    };

    /// <summary>Which of the theme's pictures a cell shows. Scattered by position, so that walls don't look stamped.</summary>
    public byte PictureAt(int x, int y, BlockType type)
    {
        var scatter = (x * 73856093 ^ y * 19349663) >>> 4;
        return (byte)(int)(type switch
        {
            BlockType.None_Cosmetic => rows[y][x] == '.' && scatter % 13 == 0 ? 1 + scatter / 13 % 6 : 0,
            BlockType.Water => 0,
            BlockType.ExtremeHard => scatter % 2,
            _ => scatter % 3,
        });
    }

    /// <summary>The centres of the cells with this mark, from left to right.</summary>
    public List<Vector2> Places(char mark) =>
    [
        .. from x in Enumerable.Range(0, Width)
           from y in Enumerable.Range(0, Height)
           where rows[y][x] == mark
           select new Vector2(x + 0.5f, y + 0.5f),
    ];

    /// <summary>Team 0 has the left half and team 1 the right.</summary>
    public List<Vector2> Places(char mark, int team) => Places(mark).FindAll(place => place.X < Centre.X == (team == 0));

    private string Header(string[] lines, string key) =>
        Array.Find(lines, line => line.StartsWith($"{key}:"))?[(key.Length + 1)..].Trim()
        ?? throw new InvalidDataException($"The map {Name} names no {key}.");
}
