namespace Roriv.Game.Battle;

/// <summary>The collider layers of a battle.</summary>
public static class BattleLayers
{
    /// <summary>Walls that stop a shot.</summary>
    public const int Block = 6;

    /// <summary>Tiles that conceal whoever stands in them.</summary>
    public const int Bush = 7;

    public const int Me = 11;
    public const int Teammates = 12;
    public const int Enemies = 13;

    /// <summary>Marks the wide circle around a participant, which lies on his layer but is not his body.</summary>
    public const string ViewRangeTag = "ViewRange";

    public static int Of(PlayerType side) => side switch
    {
        PlayerType.Self => Me,
        PlayerType.Teammate => Teammates,
        _ => Enemies,
    };
}
