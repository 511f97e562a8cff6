namespace Roriv.Game.Battle;

/// <summary>
/// Stands for one control in the editor. It keeps to its half of the screen and cannot be left on top of another.
/// </summary>
public sealed class DragHandler(string layoutName, Node picture, List<DragHandler> all, Action<DragHandler> onTouched) : Component
{
    private readonly Box frame = new(Color.Clear, Box.Round) { EdgeWidth = 6 };
    private Vector2 grip;

    public string LayoutName => layoutName;

    /// <summary>While it is dragged, this holds the last place where it stood free.</summary>
    public ButtonConfig Entry { get; private set; } = new();

    private float Radius => picture.Width / 2 * Entry.Scale;

    public void Show(ButtonConfig entry, bool isSelected)
    {
        Node.Place(Entry = entry);
        frame.Edge = isSelected ? Palette.Saffron : Color.Clear;
    }

    protected override Node Build()
    {
        var area = new PointerArea();
        area.Pressed += OnPressed;
        area.Dragged += OnDragged;
        area.Released += _ => onTouched(this);
        return Group(picture, frame.Fill(-10)).Sized(picture.Width).With(area);
    }

    private void OnPressed(Pointer pointer)
    {
        grip = Node.Position - pointer.In(Node.Parent!);
        onTouched(this);
    }

    private void OnDragged(Pointer pointer)
    {
        var room = Node.Parent!.Size * new Vector2(0.5f, 1);
        var half = new Rect(new(Entry.Side == DragSide.Left ? 0 : -room.X, 0), room).Grown(-Radius);
        Node.Position = Vector2.Clamp(pointer.In(Node.Parent) + grip, half.Min, half.Max);

        var isFree = !all.Exists(Overlaps);
        frame.Edge = isFree ? Palette.Saffron : Palette.Pomegranate;
        if (isFree)
            Entry.Position = Node.Position;
    }

    private bool Overlaps(DragHandler other) =>
        other != this && Vector2.Distance(other.Node.LocalPosition, Node.LocalPosition) < Radius + other.Radius;
}
