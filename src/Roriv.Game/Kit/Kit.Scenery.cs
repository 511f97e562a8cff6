namespace Roriv.Game;

// What stands behind a page.
public static partial class Kit
{
    /// <summary>The town's domes in the last light, along its parent's foot.</summary>
    public static Node Skyline(float height)
    {
        var light = Color.Hex(0x7B3C7E);
        return Group(
                new Box(new Gradient(light.WithAlpha(0), light.WithAlpha(0.8f))).Fill(),
                new Image(Picture.Load("menu/chat/skyline")) { Fit = ImageFit.Stretch }.Tall(height).FillWidth().Pin(Anchor.Bottom))
            .Tall(height * 1.9f).FillWidth().Pin(Anchor.Bottom);
    }

    /// <summary>Puts the town behind a <see cref="FullPage"/> whose content leaves much of the backdrop bare.</summary>
    public static Node AtDusk(this Node page) => page.Set(_ => page.Add(new Dusk(page)).Node.SiblingIndex = 1);

    /// <summary>A hall's wall of faint arches. It ends at the horizon, so far above the middle of its parent.</summary>
    public static Node Arcade(float horizon) =>
        Row(gap: 36, Enumerable.Range(0, 9).Select(_ => new Image(Picture.Load("menu/match/arch")).Sized(260, 300)))
            .At(0, horizon + 150).Faded(0.07f);

    /// <summary>The hall's floor, from the horizon down.</summary>
    public static Node HallFloor(float horizon) => new Box(new Gradient(Color.Hex(0x3A2C80), Palette.Dusk))
        .Fill(0, -horizon, 0, 0).Set(floor => floor.Node.AnchorMax = Anchor.Right)
        .Holding(new Box(Palette.Night).Tall(4).FillWidth().Pin(Anchor.Top)).Node;
}
