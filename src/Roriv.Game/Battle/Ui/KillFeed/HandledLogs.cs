namespace Roriv.Game.Battle;

/// <summary>
/// Which numbered entries have been dealt with. Snapshots repeat recent entries, and the numbers wrap after 255.
/// </summary>
public sealed class HandledLogs
{
    private const int Numbers = 256;

    private readonly bool[] handled = new bool[Numbers];

    /// <summary>True the first time that a number comes on each lap.</summary>
    public bool Add(byte logIndex)
    {
        if (handled[logIndex])
            return false;
        handled[logIndex] = true;
        for (var ahead = Numbers / 4; ahead < Numbers * 3 / 4; ahead++)
            handled[(logIndex + ahead) % Numbers] = false;
        return true;
    }
}
