using SkiaSharp;

namespace Roriv.Tools.Soak;

/// <summary>
/// What goes on between two steps: counting, drawing, starting a game that has quit, and keeping battles short.
/// </summary>
internal sealed class Watch(Playtest game, Random random, Journal journal, Tally tally)
{
    private const float SecondsBetweenPictures = 10;

    private TimeSpan nextPicture;
    private Server.Battles.Battle? battle;
    private float whistle;

    public void AfterStep()
    {
        if (tally.Look())
            Renderer.Capture().Dispose();
        if (game.Played >= nextPicture)
        {
            // All of our drawing runs. Filling the pixels too would take a third of the soak's time.
            using var canvas = new SKNoDrawCanvas((int)Screen.Size.X, (int)Screen.Size.Y);
            Renderer.Draw(canvas);
            nextPicture = game.Played + TimeSpan.FromSeconds(SecondsBetweenPictures);
        }

        if (game.HasQuit)
        {
            journal.Note("start again");
            game.Restart();
            tally.Restarts++;
        }

        CutBattleShort();
    }

    private bool Seats(Server.Battles.Battle running) => running.Setup.Seats.Any(seat => seat.Key?.PlayerId == game.PlayerId);

    /// <summary>Most are ended early, or there would be time for few. The practice ground has no end but the player's.</summary>
    private void CutBattleShort()
    {
        var running = game.Server.Battles.Running.LastOrDefault(Seats);
        var leftAlone = running?.Setup.Mode == GameMode.Tutorial1 ? 0.7 : 0.2;
        if (running != battle)
            (battle, whistle) = (running, random.Chance(leftAlone) ? float.MaxValue : random.Between(15, 60));
        if (battle is not { Setup.Mode: not GameMode.Try } || battle.World.Time < whistle)
            return;
        journal.Note($"the {battle.Setup.Mode} battle ends");
        battle.World.Referee.End(winner: random.Next(2));
    }
}
