namespace Roriv.Game.Progression.Roads;

/// <summary>The small things that the roads, the quests and the book have in common.</summary>
public static class RoadParts
{
    /// <summary>An answer opens no page over the search for a battle, which hides the lobby, nor over a reward.</summary>
    public static bool MayInterrupt => PageManager.Instance.activePage is { isActivated: true, MayBeInterrupted: true };

    /// <summary>Puts its middle that far along the road, and that high over the road's middle.</summary>
    public static T OnRoad<T>(this T element, float x, float y) where T : IElement =>
        element.Pin(Anchor.Left).Pivoted(Anchor.Center).At(x, y);

    public static Image Chevron(TargetSide side, float size) =>
        Kit.Image(Shapes.Chevron, size).Turned(side == TargetSide.Left ? -90 : 90);

    public static KitButton ArrowButton(TargetSide side, Tone tone, Action onClick, float size = 80) =>
        new KitButton(tone, onClick, Chevron(side, size * 0.66f)).Sized(size);

    /// <summary>Stands at an edge of the road, and shows what lies beyond it.</summary>
    public static KitButton EdgeButton(TargetSide side, Action onClick, IElement content)
    {
        var (isLeft, chevron) = (side == TargetSide.Left, Chevron(side, 40));
        var face = Row(gap: 0, isLeft ? [chevron, content] : [content, chevron]).Unmirrored();
        return new KitButton(Palette.Turquoise, onClick, face)
            .Sized(124, 80).Pin(isLeft ? Anchor.Left : Anchor.Right, 16).Named($"{side}Target");
    }

    /// <summary>A few words in a dark capsule with a coloured rim.</summary>
    public static Node Tag(Color rim, float height, params IEnumerable<IElement?> children) =>
        Row(gap: 8, children).Padded(height * 0.42f, 0).Tall(height)
            .With(new Box(Palette.Night, Box.Round) { Edge = rim, EdgeWidth = 3 });

    public static Node Tick(float size = 60) =>
        new Box(Palette.Pistachio.Face, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 }.Sized(size).Node
            .Holding(Kit.Icon("check-cream", size * 0.62f));

    /// <summary>A hero who stands and breathes. None for one that has no figure.</summary>
    public static Rig? IdleHero(int heroId, int skinId, float size) => Cast.Hero(heroId) is { } hero
        ? new Rig(hero.Figure(skinId)).Sized(size).Set(rig => rig.Play("menu_idle", loop: true))
        : null;

    /// <summary>Swells and shrinks for as long as it is shown.</summary>
    public static Node Throbbing(this Node node, float swell = 1.06f) => node.With(new Animator(
        new Clip("Throb").Scale(node, (0, 1), (0.6f, swell, Ease.InOutSine), (1.2f, 1, Ease.InOutSine)).Looped())
    {
        Default = "Throb",
    });

    /// <summary>A padlock rattles, swells and is gone.</summary>
    public static Clip UnlockClip(Node padlock) => new Clip("UnLock")
        .Rotation(padlock, (0, 0), (0.08f, 18), (0.16f, -18), (0.24f, 14), (0.3f, 0))
        .Scale(padlock, (0, 1), (0.3f, 1.3f), (0.5f, 2.2f))
        .Alpha(padlock, (0.3f, 1), (0.5f, 0))
        .At(0.5f, () => padlock.SetActive(false));

    /// <summary>A server's text, which follows the language.</summary>
    public static Phrase AsPhrase(this LocalizeName text) => new(() => text.Text);
}
