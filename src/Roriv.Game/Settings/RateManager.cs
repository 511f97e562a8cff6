namespace Roriv.Game.Settings;

/// <summary>Asks the player to rate the game. Whoever opened it opens the store's page.</summary>
public sealed class RateManager : QuestionPopUp
{
    public const string PageName = "RatePopUp";

    protected override Node BuildView() => Question("Setting", "Rate", Row(gap: 12, Enumerable.Range(-2, 5).Select(Star)));

    private static Image Star(int fromMiddle) => Kit.Image(Shapes.StarPlate(Palette.Saffron), 124 - 14 * Math.Abs(fromMiddle));
}
