/*
 * Keeps the screen size in runtime-local state and maps points between nodes and the screen by
 * climbing the tree to a surface or the main camera.
 */
namespace Roriv.Engine.Drawing;

/// <summary>What the game draws on. Screen points are pixels from the lower left corner.</summary>
public static class Screen
{
    /// <summary>In pixels. The host sets it.</summary>
    public static Vector2 Size
    {
        get => Runtime.Local<State>().Size;
        set
        {
            // A size of 0 by 720 becomes 1 by 720, so Aspect has no zero to divide by.
            value = Vector2.Max(value, Vector2.One);
            if (Size == value)
                return;
            Runtime.Local<State>().Size = value;
            Stage.Root.InvalidateBranch();
        }
    }

    public static float Aspect => Size.X / Size.Y;

    public static Rect Rect => new(Vector2.Zero, Size);

    /// <summary>
    /// The left matrix applies first, so a point passes through the node, then its ancestors; a
    /// Surface ends the climb.
    /// </summary>
    public static Matrix3x2 LocalToScreen(this Node node) =>
        node.Surface?.ToScreen ?? node.LocalToParent * (node.Parent?.LocalToScreen() ?? Camera.Main.WorldToScreenMatrix);

    public static Rect ScreenRect(this Node node) => node.Rect.Transformed(node.LocalToScreen());

    public static Vector2 ScreenToLocal(this Node node, Vector2 point) =>
        Vector2.Transform(point, node.LocalToScreen().Inverted());

    private sealed class State
    {
        public Vector2 Size = new(1280, 720);
    }
}
