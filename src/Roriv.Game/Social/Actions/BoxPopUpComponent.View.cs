/*
 * Draws a bubble with one button for each entry of types, and places it beside a point with an
 * arrow towards that point. Build makes the bubble at scale 0, so it is unseen until it is scaled
 * up. ButtonOf takes icon, caption and colour from LookOf and passes a press on to Press. PointAt
 * measures the finished bubble, so it needs the view built and its node in a parent.
 */
namespace Roriv.Game.Social.Actions;

public sealed partial class BoxPopUpComponent
{
    /// <summary>From the point to the bubble: room for the arrow.</summary>
    private const float Distance = 40;

    /// <summary>
    /// The paper's corner radius is the outer one less this, 26 - 5 = 21, which keeps the outline
    /// equally wide round the corners.
    /// </summary>
    private const float Rim = 5;

    private readonly Node arrow = Kit.Image(Picture.Load("menu/bubble-arrow"), 56).Floating();
    private Node root = null!;

    // The paper lies over the arrow and the arrow over the rim, so that the outline goes round both without a seam.
    protected override Node Build() => Group(
        root = Column(gap: 10, [arrow, new Box(Palette.Cream, 26 - Rim).Fill(Rim).Floating(), .. types.Select(ButtonOf)])
            .Padded(18, 18, 18, 22).With(new Box(Palette.Night, 26)).Blocking())
        .Scaled(0).Named("BoxPopUp");

    /// <summary>
    /// A type without a line of its own gets the look of a kick.
    /// </summary>
    private static (string Icon, Phrase Caption, Tone Tone) LookOf(BoxPopUpItemTypes type) => type switch
    {
        BoxPopUpItemTypes.Add => ("icons/plus", Strings.Entry("UI", "ActionAdd"), Palette.Turquoise),
        BoxPopUpItemTypes.Report => ("match/flag", Strings.Entry("UI", "ActionReport"), Palette.Iris),
        BoxPopUpItemTypes.Delete => ("icons/bin", Strings.Entry("UI", "ActionDelete"), Palette.Pomegranate),
        BoxPopUpItemTypes.Message => ("icons/chat", Strings.Entry("UI", "ActionMessage"), Palette.Turquoise),
        BoxPopUpItemTypes.Profile => ("icons/person", Strings.Entry("UI", "ActionProfile"), Palette.Sky),
        BoxPopUpItemTypes.Accept => ("icons/check", Strings.Entry("UI", "ActionAccept"), Palette.Pistachio),
        BoxPopUpItemTypes.Friend => ("icons/friends", Strings.Entry("UI", "ActionFriend"), Palette.Iris),
        BoxPopUpItemTypes.Invited => ("icons/clock", Strings.Entry("UI", "ActionInvited"), Palette.Iris),
        BoxPopUpItemTypes.Promote => ("icons/upgrade", Strings.Entry("UI", "ActionPromote"), Palette.Pistachio),
        BoxPopUpItemTypes.Demote => ("icons/upgrade", Strings.Entry("UI", "ActionDemote"), Palette.Saffron),
        BoxPopUpItemTypes.ClanDetail => ("icons/clan", Strings.Entry("UI", "ActionClan"), Palette.Sky),
        _ => ("icons/leave", Strings.Entry("UI", "ActionKick"), Palette.Pomegranate),
    };

    /// <summary>
    /// Demote shares the upgrade icon with Promote and turns it upside down. A false state leaves
    /// the button visible but not interactable.
    /// </summary>
    private Node ButtonOf(BoxPopUpItemTypeState action)
    {
        var (icon, caption, tone) = LookOf(action.type);
        var face = Row(gap: 12,
            Kit.Image(Picture.Load($"menu/{icon}"), 44).Turned(action.type == BoxPopUpItemTypes.Demote ? 180 : 0),
            Kit.Title(caption, 28).AlignedTo(TextAlign.Start).FillWidth()).Padded(18, 0).FillWidth();
        return new KitButton(tone, () => Press(action), face) { Interactable = action.state }
            .Sized(310, 72).Named($"{action.type}");
    }

    /// <summary>It hangs below the point or stands above it, and moves as far as it must to stay on the screen.</summary>
    private void PointAt(Vector2 point, BoxPopUpArrow direction)
    {
        // The size read next depends on the buttons, so the layout must be settled first.
        root.SettleLayout();
        var (half, up) = (root.Size / 2, direction == BoxPopUpArrow.Up ? 1 : -1);
        // Positions count from the parent's centre, so this is how far the bubble's middle may go
        // each way with 12 left free at the edge.
        var room = Node.Parent!.Size / 2 - half - new Vector2(12);
        // For a bubble 300 high and direction Up, the middle lies 150 + 40 = 190 below the point,
        // before clamping.
        var middle = Vector2.Clamp(point - new Vector2(0, up * (half.Y + Distance)), -room, room);
        // Keeps the arrow off the rounded corners: a bubble 346 wide gives 173 - 56 = 117 to
        // either side.
        var reach = half.X - 56;

        (Node.Position, root.Position) = (point, middle - point);
        // When clamping has pushed the bubble sideways, the arrow slides the other way to stay
        // level with the point, as far as reach allows.
        arrow.Position = new(Math.Clamp(point.X - middle.X, -reach, reach), up * (half.Y + 10));
        arrow.Rotation = -90 * up;
    }
}
