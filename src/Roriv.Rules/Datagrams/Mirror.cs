namespace Roriv.Rules.Datagrams;

/// <summary>
/// Turns the server's x values into those of a client who sees the map mirrored, and back: each formula is its own inverse.
/// The default mirrors nothing.
/// </summary>
public readonly record struct Mirror(bool IsActive, float MapWidth)
{
    /// <summary>
    /// A hero's width and a hair, so that a box which touched a wall on its left stays out of the wall on its right.
    /// </summary>
    public const float playerMirrorOffset = 0.90001f;

    public float Tile(float x) => X(x, MirrorForm.Tile);

    public float Character(float x) => X(x, MirrorForm.Character);

    public float Velocity(float x) => IsActive ? -x : x;

    public float Angle(float degrees) => IsActive ? 360 - degrees : degrees;

    public float X(float x, MirrorForm form) => !IsActive ? x : form switch
    {
        MirrorForm.Tile => MapWidth - 1 - x,
        MirrorForm.Character => MapWidth - playerMirrorOffset - x,
        _ => MapWidth - x,
    };
}

/// <summary>What a position is the position of, which decides how it is mirrored.</summary>
public enum MirrorForm
{
    /// <summary>The left edge of something one cell wide.</summary>
    Tile,

    /// <summary>The left edge of a hero's box.</summary>
    Character,

    /// <summary>A point.</summary>
    Bullet,
}
