namespace Roriv.Game.Battle;

/// <summary>The pieces and motions that the battle's screen is put together from.</summary>
public static class HudKit
{
    public const float ShowSeconds = 0.5f;
    public const float HideSeconds = 0.25f;

    public static Phrase Words(string key) => Strings.Entry("InGame", key);

    public static Picture PictureOf(string name) => Picture.Load($"battle/hud/{name}");

    /// <summary>One of the HUD's pictures, at the size at which it was drawn.</summary>
    public static Image Piece(string name, float scale = 1)
    {
        var picture = PictureOf(name);
        return new Image(picture).Sized(picture.Size.X * scale, picture.Size.Y * scale);
    }

    /// <summary>A dark disc with a groove for a ring.</summary>
    public static Image Socket(float size) => Kit.Image(PictureOf("button-socket"), size);

    /// <summary>A picture that fills clockwise, empty at first.</summary>
    public static Image Dial(string name, float size) =>
        new Image(PictureOf(name)) { FillFrom = FillFrom.Clockwise, FillAmount = 0 }.Sized(size);

    /// <summary>The cap that tells which key works a control.</summary>
    public static Node KeyCap(Phrase key) =>
        KeyCap(Kit.Text(key, 25).Tinted(Palette.Night).Set(label => label.KeepsLatinDigits = true));

    public static Node MouseCap(Key button) => KeyCap(Piece(button == Key.MouseLeft ? "mouse-left" : "mouse-right"));

    /// <summary>A row of caps on the lower edge of a control.</summary>
    public static Node Keys(params Node[] caps) => Row(gap: 4, caps).Unmirrored().Pin(Anchor.Bottom, 0, -14).Named("Keys");

    /// <summary>Cuts a ring into that many slots; a single slot needs no mark.</summary>
    public static void Slice(Node ring, int slots, float radius)
    {
        ring.DestroyChildren();
        for (var i = 0; i < slots && slots > 1; i++)
        {
            var angle = 90 + 360f * i / slots;
            ring.Add(new Box(Palette.Night)).Sized(5, 13).Turned(angle + 90).Node.Position = Maths.Direction(angle) * radius;
        }
    }

    /// <summary>A light that leaves a control again and again, to call for a press.</summary>
    public static Image Ripple(Color color, float size, float growth)
    {
        var ring = Kit.Image(Picture.Load("battle/fx/ring-thin"), size).Tinted(color);
        var clip = new Clip("Ripple").Scale(ring, (0, 0.8f), (0.9f, growth, Ease.OutQuad))
            .Alpha(ring, (0, 1), (0.4f, 0.9f), (0.9f, 0));
        return ring.With(new Animator(clip.Lasting(1.3f).Looped()) { Default = "Ripple" });
    }

    /// <summary>Breathes for as long as it is shown.</summary>
    public static T Pulsing<T>(this T element, float scale, float seconds) where T : IElement
    {
        var clip = new Clip("Pulse")
            .Scale(element.Node, (0, 1), (seconds / 2, scale, Ease.InOutSine), (seconds, 1, Ease.InOutSine));
        return element.With(new Animator(clip.Looped()) { Default = "Pulse" });
    }

    /// <summary>Hidden, and ready to be faded in.</summary>
    public static T Away<T>(this T element) where T : IElement => element.Faded(0).Hidden();

    public static void Appear(this Node node, float seconds = ShowSeconds)
    {
        Tween.KillAll(node);
        node.Interactable = true;
        node.SetActive(true);
        node.FadeTo(1, seconds);
    }

    /// <summary>Its controls stop working at once; it is switched off when it has faded.</summary>
    public static void Vanish(this Node node, float seconds = HideSeconds)
    {
        Tween.KillAll(node);
        node.Interactable = false;
        if (seconds <= 0)
            node.Away();
        else
            node.FadeTo(0, seconds).OnComplete(() => node.SetActive(false));
    }

    /// <summary>Fades in or out, unless that is where it is going already.</summary>
    public static void FadeWhen(this Node node, bool shown, float showSeconds = ShowSeconds, float hideSeconds = HideSeconds)
    {
        if (shown == (node.ActiveSelf && node.Interactable))
            return;
        if (shown)
            node.Appear(showSeconds);
        else
            node.Vanish(hideSeconds);
    }

    public static void Bump(this IElement element, float punch = 0.3f)
    {
        element.KillTweens();
        element.Node.Scale = Vector2.One;
        element.PunchScale(punch, 0.25f);
    }

    /// <summary>A share from 0 to 1; of nothing it is 0.</summary>
    public static float Share(float part, float whole) => whole > 0 ? Maths.Clamp01(part / whole) : 0;

    private static Node KeyCap(IElement face) =>
        Row(gap: 0, face).Padded(7, 0).Tall(36).WideBetween(36, 200)
            .With(new Box(new Gradient(Palette.Cream, Palette.Sand), radius: 8) { Edge = Palette.Night, EdgeWidth = 3 });
}
