/*
 * Builds the twelve animated emojis once, each from its numbered artwork and a single animation.
 * Over starts an empty animation and the chained calls add movements of the root, head, face or
 * prop; Bouncing starts from a ready-made hop instead. EmojisData hands out the entries of All,
 * Instantiate turns one into a playing rig, and Icons takes a still picture of each.
 */
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Session.Catalogues;

/// <summary>An animated emoji: a pomegranate in some mood, with a prop such as tears or a crown.</summary>
public sealed class EmojiAsset
{
    /// <summary>
    /// Mood names the one animation, so Over and Instantiate must agree on it; the others name the
    /// parts that the animations move.
    /// </summary>
    private const string Mood = "mood", Head = "head", Face = "face", Prop = "prop";

    private EmojiAsset(int id, RigAnimation mood) => (Id, Figure) = (id, new(Artwork.Load($"emojis/{id}"), [mood]));

    /// <summary>
    /// The id also picks the artwork, emojis/3 for 3, and is what EmojisData and the icon tables
    /// search by.
    /// </summary>
    public static IReadOnlyList<EmojiAsset> All { get; } =
    [
        new(1, Bouncing(1.1).Sway(Prop, Grow, 0.1, 2)),
        new(2, Over(0.9).Hops(Head, Y, 4, 5).Sway(Head, Turn, 9).Sway(Face, Y, 2, 5).Sway(Prop, Grow, 0.12, 5)),
        new(3, Over(1.4).Sway(Head, Turn, 7).Hops(Prop, Grow, 0.25, 3)),
        new(4, Over(1).Shake(Head, Y, 3, 4).Sway(Face, Y, 1.5, 2).Sway(Prop, Stretch, 0.08, 4)),
        new(5, Over(1).Sway(Head, X, 2, 9).Keys(Head, Grow, (0.6, 0.08), (0.7, -0.04))
            .Keys(Prop, Grow, (0.6, -0.2), (0.75, 0.18))),
        new(6, Over(1.2).Keys(Artwork.Root, Stretch, (0.1, -0.12), (0.22, 0.14, Ease.OutBack), (0.7, 0.1))
            .Shake(Prop, Turn, 20, 4, 0.15)),
        new(7, Over(1.1).Sway(Face, Y, 3, 2).Hops(Prop, Grow, 0.2, 2).Sway(Prop, Turn, 10, 2)),
        new(8, Over(1.6).Sway(Head, Turn, 6, 2).Keys(Prop, Y, (0.2, 16, Ease.OutQuad), (0.35, 16), (0.55, 0, Ease.OutBounce))),
        new(9, Over(2.2).Sway(Artwork.Root, Stretch, 0.05).Sway(Head, Turn, 4, 1, 0.2).Sway(Prop, Grow, 0.18)),
        new(10, Over(0.9).Sway(Head, Turn, 11).Sway(Prop, Turn, 16, 3)),
        new(11, Over(1.8).Keys(Head, Turn, (0.25, 10), (0.75, 10)).Sway(Face, X, 3).Sway(Prop, Turn, 12, 2)),
        new(12, Bouncing(1.2).Hops(Prop, Y, 7, 2).Sway(Prop, Turn, 8)),
    ];

    public int Id { get; }

    public Figure Figure { get; }

    /// <summary>A new emoji of that size, playing for as long as it is shown.</summary>
    public Rig Instantiate(float size)
    {
        var rig = new Rig(Figure).Sized(size);
        rig.Play(Mood, loop: true);
        return rig;
    }

    internal static List<SprayIcon> Icons() => [.. All.Select(emoji => new SprayIcon(emoji.Id, emoji.Figure.Still()))];

    private static RigAnimation Over(double seconds) => new(Mood, seconds);

    /// <summary>
    /// Emojis 1 and 12 build on this and add only movements of the prop.
    /// </summary>
    private static RigAnimation Bouncing(double seconds) =>
        Over(seconds).Hops(Artwork.Root, Y, 7, 2).Sway(Artwork.Root, Stretch, 0.06, 2, 0.25).Sway(Head, Turn, 6);
}
