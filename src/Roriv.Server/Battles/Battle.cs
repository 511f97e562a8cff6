namespace Roriv.Server.Battles;

/// <summary>One battle, from the first join to the last result frame.</summary>
public sealed class Battle(BattleSetup setup)
{
    public BattleSetup Setup => setup;

    /// <summary>The number of the map's theme, for the match-making answer.</summary>
    public int Theme => 0;

    /// <summary>Lets the holder of this key watch. The caller has checked that he may.</summary>
    public void AddViewer(SeatKey key)
    {
    }
}
