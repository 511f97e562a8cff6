namespace Roriv.Game.Battle;

// Keeps the markers on the screen's edge from under the controls and the kill feed.
public sealed partial class InGameUi
{
    private readonly List<Rect> covered = [];

    private Node[] Covers => field ??=
    [
        moveJs.Base, shootJs.Base, rageJs.Base, petMoveJs.Base, petShootJs.Base,
        activeItemA.Node, activeItemB.Node, reload.Node, suicideButton.Node, emojiSprayayJoystick.Button, revive.Button,
    ];

    /// <summary>Draws a screen point towards the middle, so that it points the same way, until it lies under nothing.</summary>
    /// <param name="room">The canvas units that the marker needs around its middle.</param>
    public Vector2 ClearPlace(Vector2 point, Vector2 room)
    {
        var (middle, way) = (Screen.Rect.Center, point - Screen.Rect.Center);
        ListCovered();

        // Leaving one box may lead into one that was passed already.
        for (var i = 0; i < covered.Count; i++)
        {
            var box = Rect.Around(covered[i].Center, covered[i].Size + 2 * room * Canvas.ScaleFactor);
            if (!box.Contains(middle + way) || box.Contains(middle))
                continue;
            var gap = Vector2.Abs(Vector2.Clamp(middle, box.Min, box.Max) - middle) / Vector2.Max(Vector2.Abs(way), Vector2.One);
            (way, i) = (way * Math.Max(gap.X, gap.Y) * 0.999f, -1);
        }

        return middle + way;
    }

    private void ListCovered()
    {
        covered.Clear();
        battleInfoUi.ListRows(covered);
        foreach (var control in Covers)
        {
            if (control.ActiveInTree)
                covered.Add(control.ScreenRect());
        }
    }
}
