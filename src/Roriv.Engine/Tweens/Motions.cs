namespace Roriv.Engine.Tweens;

/// <summary>The motions of nodes. Each belongs to the node, also when it is called on one of the node's components.</summary>
public static class Motions
{
    /// <summary>Moves <see cref="Node.Position"/>: from the anchor in the UI, from the parent in the world.</summary>
    public static Tween MoveTo(this IElement element, Vector2 position, float seconds) =>
        Move(element.Node, node => node.Position, (node, value) => node.Position = value, position, seconds);

    public static Tween MoveXTo(this IElement element, float x, float seconds) =>
        Move(element.Node, node => node.X, (node, value) => node.X = value, x, seconds);

    public static Tween MoveYTo(this IElement element, float y, float seconds) =>
        Move(element.Node, node => node.Y, (node, value) => node.Y = value, y, seconds);

    /// <summary>Moves to a point measured from the parent's pivot, whatever the anchors are.</summary>
    public static Tween MoveLocalTo(this IElement element, Vector2 position, float seconds) =>
        Move(element.Node, node => node.LocalPosition, (node, value) => node.LocalPosition = value, position, seconds);

    public static Tween MoveWorldTo(this IElement element, Vector2 position, float seconds) =>
        Move(element.Node, node => node.WorldPosition, (node, value) => node.WorldPosition = value, position, seconds);

    public static Tween ScaleTo(this IElement element, float scale, float seconds) =>
        element.ScaleTo(new Vector2(scale), seconds);

    public static Tween ScaleTo(this IElement element, Vector2 scale, float seconds) =>
        Move(element.Node, node => node.Scale, (node, value) => node.Scale = value, scale, seconds);

    /// <summary>Turns all the way there: from 0 to 720 is two whole turns.</summary>
    public static Tween RotateTo(this IElement element, float degrees, float seconds) =>
        Move(element.Node, node => node.Rotation, (node, value) => node.Rotation = value, degrees, seconds);

    /// <summary>Adds to the scale and swings back.</summary>
    /// <param name="vibrato">Swings a second.</param>
    /// <param name="elasticity">How far it swings to the other side of its rest, from 0 to 1.</param>
    public static Tween PunchScale(this IElement element, float punch, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var node = element.Node;
        return new PunchTween(node, () => node.Scale, value => node.Scale = value, new(punch), seconds, vibrato, elasticity);
    }

    /// <summary>Knocks it aside and lets it swing back, like <see cref="PunchScale"/>.</summary>
    public static Tween PunchPosition(this IElement element, Vector2 punch, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var node = element.Node;
        return new PunchTween(node, () => node.Position, value => node.Position = value, punch, seconds, vibrato, elasticity);
    }

    /// <summary>Stops the motions of the node and its components where they are, without their completion actions.</summary>
    public static void KillTweens(this IElement element) => Tween.KillAll(element.Node);

    /// <summary>Takes the motions of the node and its components to their ends, with their completion actions.</summary>
    public static void CompleteTweens(this IElement element)
    {
        foreach (var tween in Tween.Of(element.Node))
            tween.Complete();
    }

    /// <summary>Undoes the motions of the node and its components and ends them: the way to start a punch anew.</summary>
    public static void RewindTweens(this IElement element)
    {
        foreach (var tween in Tween.Of(element.Node).Reverse())
        {
            tween.Rewind();
            tween.Kill();
        }
    }

    public static bool IsTweening(this IElement element) => Tween.Of(element.Node).Any(tween => tween.IsPlaying);

    private static Tween Move(Node node, Func<Node, float> read, Action<Node, float> write, float to, float seconds) =>
        Tween.Value(() => read(node), value => write(node, value), to, seconds).For(node);

    private static Tween Move(Node node, Func<Node, Vector2> read, Action<Node, Vector2> write, Vector2 to, float seconds) =>
        Tween.Value(() => read(node), value => write(node, value), to, seconds).For(node);
}
