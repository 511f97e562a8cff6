namespace Roriv.Game.Battle;

/// <summary>The colours that tell the players of a match apart, before and after it.</summary>
public static class SideColors
{
    public static Tone Own => Palette.Saffron;
    public static Tone Teammate => Palette.Turquoise;
    public static Tone Enemy => Palette.Pomegranate;
}
