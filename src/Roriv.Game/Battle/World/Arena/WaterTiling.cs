namespace Roriv.Game.Battle;

/// <summary>Chooses a water cell's picture by its neighbours, so that a pond has one rim all round.</summary>
public static class WaterTiling
{
    /// <param name="isWater">Whether the cell that many steps to the right and up is water.</param>
    /// <returns>0 1 2 along the top, 3 and 4 the sides, 5 6 7 along the bottom, 8 open water, 9 to 12 inner corners.</returns>
    public static int IndexOf(Func<int, int, bool> isWater)
    {
        var around = (N: isWater(0, 1), S: isWater(0, -1), W: isWater(-1, 0), E: isWater(1, 0),
            NW: isWater(-1, 1), NE: isWater(1, 1), SW: isWater(-1, -1), SE: isWater(1, -1));
        return around switch
        {
            { SW: false, S: false, W: false } => 5,
            { S: false, W: true, E: true } => 6,
            { SE: false, S: false, E: false } => 7,
            { W: false, S: true, N: true } => 3,
            { E: false, S: true, N: true } => 4,
            { NW: false, N: false, W: false } => 0,
            { N: false, W: true, E: true } => 1,
            { NE: false, N: false, E: false } => 2,
            not { N: true, S: true, E: true, W: true } => 8,
            { NW: false } => 10,
            { SE: false } => 11,
            { SW: false } => 9,
            { NE: false } => 12,
            _ => 8,
        };
    }
}
