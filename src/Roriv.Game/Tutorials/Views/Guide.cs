/*
 * Draws the guide as an animated rig, and in Portrait places him in front of two stars and a round
 * gradient. The figure with its two animations is static and shared, while each Guide moves a rig
 * of its own. That rig starts with "idle", and OnEnabled plays "talk" once over it each time.
 */
using static Roriv.Engine.Rigs.Dial;
using static Roriv.Game.Figures.Animations.Anatomy;

namespace Roriv.Game.Tutorials.Views;

/// <summary>Black&amp;White, the magpie who teaches the game. He chatters whenever he appears, and then waits.</summary>
public sealed class Guide(float size) : Component
{
    private const string Jaw = "jaw";

    /// <summary>
    /// Both names are used as plain strings further down, "idle" by the player and "talk" by
    /// OnEnabled, so rename them together.
    /// </summary>
    private static readonly Figure Magpie = new(Artwork.Load("guide-magpie"),
    [
        new RigAnimation("idle", 3)
            .Sway(Body, Stretch, 0.02, 2).Sway(Head, Turn, 3, 1, 0.2).Sway(Back, Turn, 5, 2).Sway(FarArm, Turn, 4).Blinks(0.6),
        new RigAnimation("talk", 3.2)
            .Hops(Jaw, Turn, -17, 15).Hops(Root, Y, 5, 4).Sway(Head, Turn, 6, 4).Sway(Body, Stretch, 0.03, 4)
            .Sway(FarArm, Turn, 16, 3).Sway(Arm, Turn, 9, 2, 0.3).Sway(Back, Turn, 9, 5).Blinks(0.35).Face(Happy, 0.78, 0.97),
    ]);

    private readonly SpineAnimationPlayer rig = new(new Rig(Magpie), "idle");

    /// <summary>He leans out of the game's star.</summary>
    public static Node Portrait(float size) => Group(
        Kit.Image(Shapes.Star, size * 1.16f).Tinted(Palette.Night),
        Kit.Image(Shapes.Star, size * 1.11f).Tinted(Palette.Saffron),
        new Box(new Gradient(Palette.Cream, Palette.Turquoise.Light), Box.Round) { Edge = Palette.Night, EdgeWidth = 4 }
            .Sized(size * 0.68f),
        new Guide(size * 0.98f).At(0, size * 0.02f)).Sized(size);

    protected override Node Build() => Group(rig.Sized(size)).Sized(size);

    protected override void OnEnabled() => rig.PlayOneShot("talk");
}
