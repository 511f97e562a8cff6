/*
 * Builds the panels that ControlLesson shows for keys and mouse. Each public method creates one
 * clip, hands it to the helpers that draw its keys, mice and phases, and lets them add their own
 * tracks to it. Panel then loops that clip on the finished row, so all parts of a panel share one
 * timeline. Times are counted in beats of 0.8 s.
 */
using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Views;

/// <summary>The panels on which keys and mouse press themselves, beat by beat.</summary>
internal static class KeyCards
{
    private const float Beat = 0.8f;

    /// <summary>The middle between the two sticks, from the screen's, and the scale at which the widest panel fits there.</summary>
    private const float BetweenSticks = -175, FitsBetweenSticks = 0.85f;

    public static Node Move()
    {
        // One beat for each of the four keys, 3.2 s in all.
        var clip = new Clip("Play").Lasting(4 * Beat);
        return Panel(clip, Captioned("KeysMove", Cluster(clip, size: 76)).Padded(60, 0));
    }

    public static Node Aim()
    {
        // Three phases of a beat each and a rest of 0.4 s make 2.8 s.
        var clip = new Clip("Play").Lasting(3 * Beat + 0.4f);
        var (aiming, seeds) = (HudKit.Piece("lesson-mouse-held", 0.85f), Row(gap: 6, Seed(18), Seed(26)).Unmirrored());
        // The held mouse swings within the second beat: left at 1 s, right at 1.36 s, back at 1.6
        // s. Only then do the seeds appear and fly from 50 to 76.
        clip.X(aiming, (Beat, 0), (1.25f * Beat, -22), (1.7f * Beat, 22), (2 * Beat, 0))
            .Alpha(seeds, (0, 0), (2 * Beat, 0), (2.2f * Beat, 1)).X(seeds, (2 * Beat, 50), (2.8f * Beat, 76, Ease.OutQuad));
        // The movement keys get no clip and stay still, so that only the numbered phases move. The
        // last mouse is let go at 1.76 s, just when the seeds are fully visible.
        return Panel(clip,
            Captioned("KeysMove", Cluster(clip: null, size: 56)),
            new Box(Palette.Edge, radius: 2).Sized(3, 160),
            Phase(clip, 0, "KeysHold", Mouse(clip, Key.MouseLeft, 0.2f, 3 * Beat)),
            Arrow(90),
            Phase(clip, 1, "KeysAim", Group(Arrow(-90).At(-72, 0), Arrow(90).At(72, 0), aiming)),
            Arrow(90),
            Phase(clip, 2, "KeysLetGo", Group(Mouse(clip, Key.MouseLeft, 0.2f, 2.2f * Beat), seeds.At(76, 26))))
            .At(BetweenSticks, 0).Scaled(FitsBetweenSticks);
    }

    /// <summary>A key and a mouse button that do the same.</summary>
    public static Node Either(Phrase key, Key button, string caption)
    {
        // The key is down from 0.1 to 0.6 s and the mouse button from 0.8 to 1.28 s, so they take
        // turns.
        var clip = new Clip("Play").Lasting(2 * Beat);
        var choice = Row(gap: 28,
            Cap(clip, key, 92, beat: 0), Kit.Caption(Bubbles.Words("KeysOr"), 32), Mouse(clip, button, Beat, 1.6f * Beat));
        return Panel(clip, Captioned(caption, choice).Padded(40, 0));
    }

    public static Node Reload()
    {
        var clip = new Clip("Play").Lasting(1.4f * Beat);
        return Panel(clip, Captioned("KeysReload", Cap(clip, "R", 92, beat: 0)).Padded(50, 0));
    }

    /// <summary>
    /// The parts are arguments and so are built before this runs; by the time the clip is looped
    /// here, it has all their tracks.
    /// </summary>
    private static Node Panel(Clip clip, params IElement[] parts) => Row(gap: 18, parts).Unmirrored().Padded(30, 0).Tall(226)
        .With(Kit.PanelGround().Set(ground => (ground.Edge, ground.EdgeWidth) = (Palette.Saffron, 4)))
        .With(new Animator(clip.Looped()) { Default = "Play" });

    private static Node Captioned(string key, IElement picture) => Column(gap: 6, picture, Kit.Title(Bubbles.Words(key), 32));

    /// <summary>One of several numbered moves, lit during its beat.</summary>
    private static Node Phase(Clip clip, int beat, string caption, IElement picture)
    {
        var light = new Box(Palette.Violet, radius: 20) { Edge = Palette.Saffron.Light, EdgeWidth = 4 }.Fill().Floating();
        // Beat 1 is lit from 0.81 to 1.6 s. The extra 0.01 keeps beat 0 from having two keys at
        // time 0.
        clip.Active(light, (0, false), (beat * Beat + 0.01f, true), ((beat + 1) * Beat, false));
        return Group(light, Captioned(caption, Group(picture).Sized(190, 112)),
                Kit.StarBadge(Kit.Title($"{beat + 1}", 24), Palette.Turquoise, 46).Pin(Anchor.TopLeft, 6, 6))
            .Sized(214, 180).With(Kit.Well(20));
    }

    private static Node Cluster(Clip? clip, float size) => Column(gap: 0,
        Cap(clip, "W", size, beat: 0),
        Row(gap: 0, Cap(clip, "A", size, beat: 1), Cap(clip, "S", size, beat: 2), Cap(clip, "D", size, beat: 3)).Unmirrored());

    private static Node Cap(Clip? clip, Phrase key, float size, int beat)
    {
        var (up, down) = (HudKit.PictureOf("lesson-key"), HudKit.PictureOf("lesson-key-held"));
        var cap = new Image(up) { Fit = ImageFit.Sliced, Border = new(22, 24), PictureScale = size / up.Size.Y };
        var letter = new Label(key, new TextStyle(size * 0.42f, FontWeight.Black)).Tinted(Palette.Night).At(0, size * 0.07f);
        // Beat 1 gives 0.9 to 1.4 s, which leaves a gap before the next key goes down at 1.7 s.
        var (from, until) = (beat * Beat + 0.1f, (beat + 0.75f) * Beat);
        // The letter's keys come in pairs 0.01 s apart, so that it jumps down and up with the
        // picture instead of sliding. Without a clip the cap just stays up.
        clip?.Pictures(cap, (0, up), (from, down), (until, up))
            .Y(letter, (from - 0.01f, size * 0.07f), (from, -1), (until - 0.01f, -1), (until, size * 0.07f));
        // A label longer than one character gets a wide cap: at size 92, 257.6 instead of 92. The
        // sliced picture stretches to fit.
        return Group(cap.Fill(), letter).Sized($"{key}".Length > 1 ? size * 2.8f : size, size);
    }

    private static Image Mouse(Clip clip, Key button, float from, float until)
    {
        var mouse = HudKit.Piece("lesson-mouse", 0.85f);
        // Both buttons share one held picture, which is mirrored for the right one.
        mouse.Node.Scale = new(button == Key.MouseRight ? -1 : 1, 1);
        clip.Pictures(mouse, (0, mouse.Picture), (from, HudKit.PictureOf("lesson-mouse-held")), (until, mouse.Picture));
        return mouse;
    }

    private static Image Arrow(float degrees) => Kit.Image(Shapes.Chevron, 40).Turned(degrees);

    private static Box Seed(float size) =>
        new Box(Palette.Saffron, Box.Round) { Edge = Palette.Night, EdgeWidth = 3 }.Sized(size);
}
