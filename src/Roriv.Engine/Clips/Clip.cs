using Roriv.Engine.Drawing;
using Roriv.Engine.Tweens;

namespace Roriv.Engine.Clips;

/// <summary>
/// A keyed timeline, written in the view whose nodes it moves and played by an <see cref="Animator"/>:
/// <c>new Clip("UnLock").Scale(padlock, (0, 1), (0.2f, 1.3f, Ease.OutBack), (0.5f, 0)).At(0.5f, Unlocked)</c>.
/// It holds its last keys until another clip is played; then what it moved goes back to rest, so an empty clip is "idle".
/// </summary>
public sealed class Clip(string name)
{
    public string Name => name;

    /// <summary>Seconds until its last key or event.</summary>
    public float Length { get; private set; }

    public bool Loops { get; private set; }

    internal string? Next { get; private set; }

    internal List<ITrack> Tracks { get; } = [];

    internal List<(float Time, Action Action)> Events { get; } = [];

    /// <summary>Calls the action when the clip gets there, also when a long frame carries it past.</summary>
    public Clip At(float time, Action action)
    {
        Events.Insert(Events.FindLastIndex(other => other.Time <= time) + 1, (time, action));
        return Lasting(time);
    }

    /// <summary>Makes it at least that long.</summary>
    public Clip Lasting(float seconds)
    {
        Length = Math.Max(Length, seconds);
        return this;
    }

    public Clip Looped()
    {
        Loops = true;
        return this;
    }

    /// <summary>Names the clip that follows by itself, unless another is queued.</summary>
    public Clip Then(string next)
    {
        Next = next;
        return this;
    }

    /// <summary>Any number. Unlike the named tracks it has no rest to go back to.</summary>
    public Clip Value(Action<float> write, params Key<float>[] keys) => Add(null, write, keys, float.Lerp);

    /// <summary>The offset from the anchor, or from the place that a row or column gives.</summary>
    public Clip Position(Node node, params Key<Vector2>[] keys) =>
        Add(() => node.Position, value => node.Position = value, keys, Vector2.Lerp);

    public Clip X(Node node, params Key<float>[] keys) => Add(() => node.X, value => node.X = value, keys, float.Lerp);

    public Clip Y(Node node, params Key<float>[] keys) => Add(() => node.Y, value => node.Y = value, keys, float.Lerp);

    public Clip Scale(Node node, params Key<float>[] keys) =>
        Stretch(node, [.. keys.Select(key => new Key<Vector2>(key.Time, new(key.Value), key.Ease))]);

    /// <summary>The scale of each axis by itself.</summary>
    public Clip Stretch(Node node, params Key<Vector2>[] keys) =>
        Add(() => node.Scale, value => node.Scale = value, keys, Vector2.Lerp);

    public Clip Rotation(Node node, params Key<float>[] keys) =>
        Add(() => node.Rotation, value => node.Rotation = value, keys, float.Lerp);

    /// <summary>The opacity of the node with everything below it.</summary>
    public Clip Alpha(Node node, params Key<float>[] keys) =>
        Add(() => node.Alpha, value => node.Alpha = value, keys, Maths.Lerp);

    public Clip Tint(Graphic graphic, params Key<Color>[] keys) =>
        Add(() => graphic.Color, value => graphic.Color = value, keys, Color.Lerp);

    /// <summary>Shows one picture after another, as a flip-book does.</summary>
    public Clip Pictures(Image image, params Key<Picture?>[] keys) =>
        Add(() => image.Picture, value => image.Picture = value, keys, Hold);

    /// <summary>Switches a node on and off. Not for the animator's own node, which could never switch itself on again.</summary>
    public Clip Active(Node node, params Key<bool>[] keys) => Add(() => node.ActiveSelf, node.SetActive, keys, Hold);

    private static T Hold<T>(T before, T after, float share) => before;

    private Clip Add<T>(Func<T>? read, Action<T> write, Key<T>[] keys, Func<T, T, float, T> mix)
    {
        Tracks.Add(new Track<T>(read, write, keys, mix));
        return Lasting(keys[^1].Time);
    }
}
