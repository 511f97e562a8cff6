namespace Roriv.Game.Battle;

/// <summary>The pictures that lie around a participant.</summary>
internal static class Sprites
{
    /// <summary>One of the battle's pictures with its origin on its node, at that many of its units to a cell.</summary>
    public static Image Of(string name, float unitsPerCell) =>
        Image.InWorld(Picture.Load($"battle/{name}"), unitsPerCell, Vector2.Zero);

    public static Picture[] Fx(params string[] names) => Array.ConvertAll(names, name => Picture.Load($"battle/fx/{name}"));
}
