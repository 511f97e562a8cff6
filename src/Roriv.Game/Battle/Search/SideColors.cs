namespace Roriv.Game.Battle;

/// <summary>The colours that tell the players of a match apart, before and after it.</summary>
public static class SideColors
{
    public static Color Own => Palette.Saffron;
    public static Color Teammate => Palette.Turquoise;
    public static Color Enemy => Palette.Pomegranate;
}
