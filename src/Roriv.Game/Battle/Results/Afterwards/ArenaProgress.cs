/*
 * Shows how a battle moved the player's trophies, on a bar that covers one arena at a time. Build
 * sets up the earlier arena, still invisible, and Play returns a sequence that runs the bar
 * through each arena on the way and swaps the badge in between. ShowEnd sets the final state
 * without motion.
 */
using Roriv.Game.Lobby.Progress;

namespace Roriv.Game.Battle;

/// <summary>The player's trophies within the arena. Where the bar runs full or empty, the badge gives way to the next.</summary>
public sealed class ArenaProgress(GameResultPlayers record) : Component
{
    private const float SwapSeconds = 0.5f;
    private const float SwapDistance = 70;

    private readonly CustomSliderUi arenaSlider = new(Palette.Saffron, height: 56);
    private readonly Image arenaIcon = Kit.Image(null, 150);
    private readonly Label arenaValue = Kit.Title("", 32).Named("Arena");
    private Node bar = null!;

    private int First => (int)record.arenaPrevious;
    private int Last => (int)record.arenaNew;

    public Tween Play()
    {
        var motion = Tween.Sequence()
            .Append(Node.FadeTo(1, 0.2f))
            .Append(arenaIcon.Node.FadeTo(1, 0.2f))
            .Join(bar.ScaleTo(1, 0.2f))
            .Wait(0.3f);
        // Within one arena the direction is 1 even after a loss, but then the bar just runs from
        // the old to the new trophies.
        var direction = Last < First ? -1 : 1;
        for (var index = First; ArenaRange.Of(index) is { } arena; index += direction)
        {
            var (entry, exit) = direction > 0 ? (arena.Start, arena.End) : (arena.End, arena.Start);
            // Going up from index 2 to 4, the bar runs from trophyPrevious to the end of 2,
            // through the whole of 3, and from the start of 4 to trophyNew. Going down, each arena
            // is entered at its end and left at its start.
            motion.Append(arenaSlider.SetValueWithCounter(
                index == First ? (int)record.trophyPrevious : entry,
                index == Last ? (int)record.trophyNew : exit));
            // Leaves before AppendSwap, so that no badge change follows the last arena.
            if (index == Last)
                break;
            AppendSwap(motion, index + direction, direction);
        }
        return motion.Wait(0.3f);
    }

    public void ShowEnd()
    {
        Node.Alpha = 1;
        bar.Scaled(1);
        // The badge is put back in place as well, since a swap moves it sideways.
        arenaIcon.Faded(1).At(0, 0);
        ShowArena(Last, (int)record.trophyNew);
    }

    protected override Node Build()
    {
        bar = Column(gap: 6, arenaValue, Row(gap: 12, Kit.Icon("trophy", 60), arenaSlider.Wide(480).Named("ArenaBar"))).Scaled(0);
        ShowArena(First, (int)record.trophyPrevious);
        return Row(gap: 24, arenaIcon.Faded(0), bar).Padded(44, 14).With(Kit.PanelGround()).Faded(0);
    }

    /// <summary>
    /// ShowArena is called within the sequence, once the old badge has faded out. Going up, the old
    /// badge leaves towards -70 and the next comes in from 70, with the bar at its low edge (0);
    /// going down, the sides are reversed and the bar starts at its high edge (int.MaxValue).
    /// </summary>
    private void AppendSwap(Sequence motion, int next, int direction) => motion
        .Call(() =>
        {
            if (direction > 0)
                AudioManager.Sfx("SFX_RankLevelUp");
        })
        .Append(arenaIcon.Node.FadeTo(0, SwapSeconds))
        .Join(arenaIcon.MoveXTo(-direction * SwapDistance, SwapSeconds))
        .Call(() => ShowArena(next, direction > 0 ? 0 : int.MaxValue))
        .Wait(0.1f)
        .Append(arenaIcon.Node.FadeTo(1, SwapSeconds))
        .Join(Tween.Value(direction * SwapDistance, 0, SwapSeconds, x => arenaIcon.Node.X = x));

    private void ShowArena(int index, int trophies)
    {
        arenaValue.Phrase = Strings.Entry("FinishPanel", "Arena").With("{0}", index + 1);
        // Indexes count from 0 and badges from 1, and an arena beyond the last badge keeps that
        // one.
        arenaIcon.Picture = Art.ArenaBadge(Math.Min(index + 1, Art.Arenas));
        if (ArenaRange.Of(index) is { } arena)
            arenaSlider.SetCurrentValue(arena.Start, arena.End, trophies, isEndless: ArenaRange.Of(index + 1) is null);
    }
}
