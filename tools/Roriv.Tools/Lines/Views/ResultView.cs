namespace Roriv.Tools.Lines.Views;

/// <summary>The page that ends a battle.</summary>
internal static class ResultView
{
    private const float CountingSeconds = 5;

    public static void Look(Scene scene, Witness witness)
    {
        scene.Game.WaitForPage("GameResult").Wait(CountingSeconds);
        foreach (var hero in scene.World.Heroes)
        {
            var (row, tally) = (scene.Game.TextOf($"Row {hero.Pid}"), $"{hero.Tally.Kills} {hero.Tally.Deaths}");
            if (!row.Contains($"{tally} "))
                witness.Report("A result's tally is wrong", $"{scene.NameOf(hero)} has {tally}, not {row}");
        }
    }
}
