using Roriv.Engine.Sound;

namespace Roriv.Game.Cosmetics.Themes;

/// <summary>
/// What the themes' toys are made of. They are measured in the backdrop's units, and answer through controls, so that
/// nothing is touched through a button or a pop-up.
/// </summary>
public static class Toys
{
    public const float UnitsPerMetre = 100;

    /// <summary>The hero whose runs of wins and losses the themes count.</summary>
    public const int Barez = 1;

    /// <summary>A point of the backdrop's drawing, where y points down, as seen from the theme's middle.</summary>
    public static Vector2 Spot(float x, float y) => new(x - Canvas.ReferenceSize.X / 2, Canvas.ReferenceSize.Y / 2 - y);

    public static T Standing<T>(this T toy, float x, float y) where T : IElement => toy.Set(_ => toy.Node.Position = Spot(x, y));

    /// <summary>A drawing of <c>content/rigs/themes</c>.</summary>
    public static Figure Figure(string name, params RigAnimation[] animations) => new(Artwork.Load($"themes/{name}"), animations);

    /// <summary>It has its origin on its node, and loops its first animation.</summary>
    public static Rig Rig(string name, params RigAnimation[] animations)
    {
        var rig = Engine.Rigs.Rig.InWorld(Figure(name, animations), unitsPerCell: 1);
        if (animations is [var idle, ..])
            rig.Play(idle.Name, loop: true);
        return rig;
    }

    /// <summary>Plays an animation once, on top of the loop.</summary>
    public static void React(this Rig rig, string animation)
    {
        rig.Play(animation, track: 1);
        rig.QueueEmpty(track: 1);
    }

    /// <summary>The answer of a toy that has no animation for a touch.</summary>
    public static void Jiggle(this Node toy)
    {
        toy.CompleteTweens();
        toy.PunchScale(0.22f, 0.45f);
    }

    /// <summary>A place that glints, and answers as the pointer goes down: many toys have moved on before it comes up.</summary>
    public static PointerArea Touch(float width, float height, Action onTap)
    {
        var area = new PointerArea();
        area.Pressed += _ => onTap();
        return area.Sized(width, height).Holding(Glint(new(width, height)));
    }

    /// <summary>A toy that drifts out to that x takes no tap beyond the picture, where it may be off the screen.</summary>
    public static void KeepInReach(this Node touch, float x) =>
        touch.SetActive(2 * Math.Abs(x) + touch.Size.X < Canvas.ReferenceSize.X);

    /// <summary>Invites a touch.</summary>
    public static ParticleEffect Glint(Vector2 size) => new("battle/fx/twinkle")
    {
        Rate = 0.6f,
        Loops = true,
        Area = size * 0.7f,
        Lifetime = 0.7f,
        Size = (30, 44),
        Spin = 120,
        SizeOverLife = Curve.Arc,
        AlphaOverLife = null,
    };

    /// <summary>Bits that fly apart when it is played.</summary>
    public static ParticleEffect Burst(string picture, int count, Color color) => new($"battle/fx/{picture}")
    {
        PlaysWhenEnabled = false,
        Burst = count,
        Speed = (120, 340),
        Drag = 3,
        Gravity = new(0, -260),
        Lifetime = (0.4f, 0.8f),
        Size = (22, 46),
        Rotation = (0, 360),
        Colors = [color],
    };

    /// <summary>A toy sounds through a source of its own, which falls silent when the theme is hidden or muted.</summary>
    public static void Play(this AudioSource source, string sound, float volume = 1)
    {
        (source.Clip, source.Volume) = (AudioClip.Load(sound), volume);
        source.Play();
    }

    public static Audio Tune(string name) => new() { audioName = name, audioClip = AudioClip.Load(name) };

    /// <summary>Puts a theme together. Hidden actions that are no toy themselves need not be among its parts.</summary>
    public static Node Staging(this LobbyTheme theme, string name, params IEnumerable<IElement> parts)
    {
        var root = Group(parts).Fill().Named(name);
        return root.Holding(theme.secretActions.Where(action => action.Node.Parent is null)).With(theme);
    }
}
