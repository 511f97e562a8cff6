namespace Roriv.Game.Battle;

// Keeps the markers on the screen's edge from under the controls, the score and the kill feed.
public sealed partial class InGameUi
{
    private const int MostBends = 12;

    /// <summary>
    /// The canvas units by which the other way must be shorter before a marker changes sides, or it would leap to and fro.
    /// </summary>
    private const float Loyalty = 200;

    private readonly List<Rect> covered = [];

    private Node[] Covers => field ??=
    [
        moveJs.Base, shootJs.Base, rageJs.Base, petMoveJs.Base, petShootJs.Base,
        activeItemA.Node, activeItemB.Node, reload.Node, suicideButton.Node, emojiSprayayJoystick.Button, revive.Button,
        battleUi.ping, battleUi.PlayersInfoManager.openButton.Node,
    ];

    /// <summary>
    /// Slides a marker along the screen's edge, by the shorter way, until it lies under nothing. Further inwards it would seem to
    /// stand for somebody there.
    /// </summary>
    /// <param name="point">Where it would stand, at the margin.</param>
    /// <param name="margin">The canvas units from the screen's edge to the marker's middle.</param>
    /// <param name="room">The canvas units that the marker needs around its middle.</param>
    /// <param name="last">Where it stands now, if it is shown.</param>
    public Vector2 ClearPlace(Vector2 point, Vector2 margin, Vector2 room, Vector2? last)
    {
        ListCovered(room);
        margin *= Canvas.ScaleFactor;
        var edge = Rect.Between(Screen.Rect.Min + margin, Screen.Rect.Max - margin);
        var (clockwise, counter) = (Slide(point, edge, room, turn: 1), Slide(point, edge, room, turn: -1));
        var (nearer, other) = clockwise.Way <= counter.Way ? (clockwise, counter) : (counter, clockwise);
        var isAtOther = last is { } shown && Vector2.Distance(shown, other.Place) < Vector2.Distance(shown, nearer.Place);
        return isAtOther && other.Way < nearer.Way + Loyalty * Canvas.ScaleFactor ? other.Place : nearer.Place;
    }

    /// <summary>The next clear place in that direction, and how far it is.</summary>
    private (Vector2 Place, float Way) Slide(Vector2 start, Rect edge, Vector2 room, int turn)
    {
        var (place, way) = (start, 0f);
        for (var bend = 0; bend < MostBends && CoverOf(UnderScore(place, room)) is { } box; bend++)
        {
            var heading = Heading(place - edge.Center, edge.Size / 2 - Vector2.One, turn);
            var farSide = heading.X + heading.Y > 0 ? box.Max : box.Min;
            var next = place + heading * (Vector2.Dot(farSide - place, heading) + 1);
            next = Vector2.Clamp(next, edge.Min, edge.Max);
            (place, way) = (next, way + Vector2.Distance(place, next));
        }

        return (UnderScore(place, room), way);
    }

    /// <summary>Along the side of a box on which the place lies, clockwise for a turn of 1.</summary>
    private static Vector2 Heading(Vector2 place, Vector2 half, int turn)
    {
        var x = place.X * turn;
        if (place.Y >= half.Y && x < half.X)
            return new(turn, 0);
        if (x >= half.X && place.Y > -half.Y)
            return -Vector2.UnitY;
        return place.Y <= -half.Y && x > -half.X ? new(-turn, 0) : Vector2.UnitY;
    }

    /// <summary>The upper edge bends round the score, which would hold a marker far from its target.</summary>
    private static Vector2 UnderScore(Vector2 place, Vector2 room)
    {
        var (unit, score) = (Canvas.ScaleFactor, BaseModeHUD.RowSize);
        var beside = Math.Abs(place.X - Screen.Rect.Center.X) - (score.X / 2 + room.X) * unit;
        var highest = Screen.Rect.Top - (BaseModeHUD.Top + score.Y + room.Y) * unit + Math.Max(0, beside);
        return place with { Y = Math.Min(place.Y, highest) };
    }

    private Rect? CoverOf(Vector2 place)
    {
        foreach (var box in covered)
        {
            if (box.Contains(place))
                return box;
        }

        return null;
    }

    private void ListCovered(Vector2 room)
    {
        covered.Clear();
        battleInfoUi.ListRows(covered);
        foreach (var control in Covers)
            Cover(control);
        Cover(HUDManager.currentModeHUD?.Pendant);
        for (var i = 0; i < covered.Count; i++)
            covered[i] = Rect.Around(covered[i].Center, covered[i].Size + 2 * room * Canvas.ScaleFactor);
    }

    private void Cover(Node? widget)
    {
        if (widget is { ActiveInTree: true })
            covered.Add(widget.ScreenRect());
    }
}
