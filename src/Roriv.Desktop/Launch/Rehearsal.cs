using Roriv.Engine.Drawing.Lines;
using Roriv.Game;

namespace Roriv.Desktop.Launch;

/// <summary>
/// Draws one thing of each kind under the splash screen. The graphics driver compiles a program for every kind when it
/// first meets it, which would otherwise happen while a page opens.
/// </summary>
internal sealed class Rehearsal : Component
{
    private readonly Queue<Func<Node>> samples = new(
    [
        () => Kit.Backdrop(),
        () => Kit.Veil(),
        () => Kit.Panel().Sized(900),
        () => new Box(Palette.Night, radius: 28).Sized(900),
        () => new Box(Palette.Veil, radius: 28).Sized(900),
        () => new Box(Palette.Veil, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 }.Sized(900),
        () => Group(Kit.Panel().Sized(400), Star()).Sized(300).Clipped(20),
        () => Group(Star().Set(star => star.Grey = 1)).Sized(300).Clipped(20),
        () => Star().Set(star => star.Grey = 1),
        () => new Image(Shapes.Star) { Additive = true }.Sized(200),
        () => new Image(Shapes.Star) { Gradient = new(Palette.Night, Palette.Cream) }.Sized(200),
        () => new Line(8) { Points = { new(0), new(90, 40), new(120, -30) } },
        () => new Mesh { Edge = Palette.Cream, EdgeWidth = 3 }.Set(mesh => mesh.AddTriangle(new(0), new(90, 40), new(60, -30))),
    ]);

    protected override Node Build() => new Canvas(SortingLayer.Background, order: int.MinValue);

    protected override void OnFrame()
    {
        Node.DestroyChildren();
        if (samples.TryDequeue(out var sample))
            Node.Add(sample());
        else
            Node.Destroy();
    }

    private static Node Star() => new Image(Shapes.Star).Sized(200);
}
