/*
 * Checks how colliders report overlaps and how casts and outlines meet shapes. The constructor
 * puts a circle, hero, on the stage and writes entries as +name and exits as -name to reports.
 * Most tests place boxes with Box, step frames so that overlaps are worked out, and compare that
 * list, while the cast test asks Casts and Outline directly and steps no frame.
 */
using Roriv.Engine.Physics;

namespace Roriv.Engine.Tests.Physics;

public sealed class ColliderTests : EngineTest
{
    private readonly CircleCollider hero = new();
    private readonly List<string> reports = [];

    public ColliderTests()
    {
        Stage.Add(hero);
        hero.Entered += other => reports.Add($"+{other.Node.Name}");
        hero.Exited += other => reports.Add($"-{other.Node.Name}");
    }

    [Fact]
    public void Walking_through_bushes_enters_and_leaves_each_once_and_other_layers_not_at_all()
    {
        hero.Meets = LayerMask.Of(0);
        Box("a", x: 2);
        Box("b", x: 4);
        Box("water", x: 3, layer: 4);
        foreach (var x in new[] { 0, 1.5f, 2, 4, 7 })
        {
            hero.Node.X = x;
            Frames(2);
        }

        // Moving from 2 to 4 leaves a and enters b in one go, and the entry is reported before the
        // exit.
        Assert.Equal(["+a", "+b", "-a", "-b"], reports);
    }

    [Theory]
    [InlineData("hide the bush")]
    [InlineData("destroy the bush")]
    [InlineData("disable the hero")]
    [InlineData("destroy the hero")]
    public void An_overlap_ends_once_when_either_side_goes(string how)
    {
        var bush = Box("bush", x: 0);
        Frames();
        Action end = how switch
        {
            "hide the bush" => () => bush.SetActive(false),
            "destroy the bush" => bush.Node.Destroy,
            "disable the hero" => () => hero.Enabled = false,
            _ => hero.Node.Destroy,
        };
        end();
        Frames(2);
        Assert.Equal(["+bush", "-bush"], reports);
    }

    [Fact]
    public void What_a_handler_destroys_is_not_entered_afterwards()
    {
        Box("first", x: 0);
        var second = Box("second", x: 0);
        // This handler runs after the constructor's, so first is already recorded when second is
        // destroyed.
        hero.Entered += _ => second.Node.Destroy();
        Frames(2);
        Assert.Equal(["+first"], reports);
    }

    [Fact]
    public void Casts_find_the_nearest_shape_on_their_layers_as_it_is_turned_and_scaled()
    {
        var far = Box("far", x: 9, layer: 6);
        var diamond = Box("diamond", x: 5, layer: 6);
        (diamond.Node.Rotation, diamond.Node.Scale) = (45, new(2));
        var walls = LayerMask.Of(6);

        var hit = Casts.Line(new(0, 0.2f), new(20, 0.2f), walls)!.Value;
        Assert.Same(diamond, hit.Collider);
        // A side of 2 turned by 45 degrees reaches √2 from the centre at x = 5; at y = 0.2 the
        // edge lies 0.2 further in.
        Assert.Equal(5.2f - MathF.Sqrt(2), hit.Point.X, 0.001f);
        Assert.Equal(135, hit.Normal.Angle(), 0.01f);
        Assert.Null(Casts.Line(default, new(3.5f, 0), walls));
        Assert.Null(Casts.Ray(new(10, 0), Vector2.UnitX, 99, LayerMask.All));
        Assert.Equal(2.5f, Casts.Ray(new(0, 3), -Vector2.UnitY, 99, LayerMask.All)?.Distance);

        // The nearest corner is (0.8, 0.8) from the diamond's centre, and 1.6 > √2; at the second
        // place it is (0.6, 0.6), and 1.2 < √2. Upright bounding boxes would overlap both times.
        far.Node.Position = new(6.3f, 1.3f);
        Assert.False(far.Outline.Overlaps(diamond.Outline));
        far.Node.Position = new(6.1f, 1.1f);
        Assert.True(far.Outline.Overlaps(diamond.Outline));
    }

    private static BoxCollider Box(string name, float x, int layer = 0) =>
        Stage.Add(new Node(name) { X = x, Layer = layer }).Attach(new BoxCollider());
}
