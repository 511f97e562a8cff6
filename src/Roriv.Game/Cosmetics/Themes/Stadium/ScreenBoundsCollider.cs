using Roriv.Engine.Physics;

namespace Roriv.Game.Cosmetics.Themes.Stadium;

/// <summary>Four unseen walls: along the theme's top and sides, which follow the window, and along the painted floor.</summary>
public sealed class ScreenBoundsCollider(float floor) : Component
{
    private const float Thickness = Toys.UnitsPerMetre;

    /// <summary>Tells the room between the new walls.</summary>
    public Action<Rect>? OnRebuilt;

    private bool hasWalls;
    private Vector2 builtFor;

    /// <summary>They are built in the next frame, when the theme has its size.</summary>
    public void CreateWalls() => hasWalls = true;

    protected override Node Build() => Group().Fill();

    protected override void OnFrame()
    {
        if (!hasWalls || Node.Size == builtFor)
            return;

        builtFor = Node.Size;
        var room = Rect.Between(Node.Rect.Min with { Y = floor }, Node.Rect.Max);
        var outside = room.Grown(Thickness);
        Node.DestroyChildren();
        Node.Holding(
            Wall("Bottom", outside.Min, new(outside.Right, room.Bottom)),
            Wall("Top", new(outside.Left, room.Top), outside.Max),
            Wall("Left", outside.Min, new(room.Left, outside.Top)),
            Wall("Right", new(room.Right, outside.Bottom), outside.Max));
        OnRebuilt?.Invoke(room);
    }

    private static Node Wall(string name, Vector2 from, Vector2 to) =>
        new Node(name).With(new RigidBody { Box = Rect.Between(from, to), IsKinematic = true });
}
