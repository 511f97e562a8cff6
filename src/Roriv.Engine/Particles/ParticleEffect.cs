using Roriv.Engine.Drawing;
using Roriv.Engine.Tweens;

namespace Roriv.Engine.Particles;

/// <summary>
/// Small pictures thrown out from a node, in the world or in the UI; lengths are in the node's units. An effect is one
/// initialiser: <c>new ParticleEffect("battle/fx/spark") { Burst = 12, Speed = (2, 4), Size = 0.3f, Lifetime = 0.5f }</c>.
/// Effects on the nodes below it play and stop with it.
/// </summary>
/// <param name="pictures">Each particle shows one of them.</param>
public sealed partial class ParticleEffect(params Picture[] pictures) : Graphic
{
    public ParticleEffect(params string[] pictures)
        : this(Array.ConvertAll(pictures, Picture.Load))
    {
    }

    public IReadOnlyList<Picture> Pictures { get; set; } = pictures;

    public bool PlaysWhenEnabled { get; set; } = true;

    /// <summary>Seconds from playing to the first particle.</summary>
    public float Delay { get; set; }

    /// <summary>
    /// Seconds for which it emits at its <see cref="Rate"/>; for a looping effect also the time between bursts.
    /// </summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>It begins as if it had run for a while, as weather should.</summary>
    public bool Prewarms { get; set; }

    /// <summary>Particles at the start of every lap.</summary>
    public int Burst { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    public int MaxParticles { get; set; } = 300;

    /// <summary>1 is normal.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Particles are born anywhere in a box of this size around the node.</summary>
    public Vector2 Area { get; set; }

    /// <summary>Particles are born this far out along their direction. With a negative speed they then fly inwards.</summary>
    public Between Radius { get; set; }

    /// <summary>Degrees, counter-clockwise from the right.</summary>
    public Between Direction { get; set; } = (0, 360);

    public Between Speed { get; set; }

    public Between Lifetime { get; set; } = 1;

    /// <summary>The longer side of a particle's picture.</summary>
    public Between Size { get; set; } = 1;

    /// <summary>Degrees at birth.</summary>
    public Between Rotation { get; set; }

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; set; }

    /// <summary>The picture's right points the way it flies.</summary>
    public bool FacesMotion { get; set; }

    /// <summary>An acceleration that keeps its direction however the node is turned.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>How quickly particles lose their speed: at 1, about two thirds of it in a second.</summary>
    public float Drag { get; set; }

    /// <summary>How far particles swing from side to side, as leaves and snow do.</summary>
    public float Sway { get; set; }

    /// <summary>Particles stay where they were born when the node moves on.</summary>
    public bool StaysBehind { get; set; }

    /// <summary>Each particle is tinted with one of them, and with <see cref="Graphic.Color"/>.</summary>
    public IReadOnlyList<Color> Colors { get; set; } = [Color.White];

    /// <summary>The tint that particles take on as they age.</summary>
    public Color? EndColor { get; set; }

    /// <summary>Multiplies the size, from birth at 0 to death at 1.</summary>
    public Curve? SizeOverLife { get; set; }

    /// <summary>Multiplies the opacity, from birth at 0 to death at 1.</summary>
    public Curve? AlphaOverLife { get; set; } = Curve.Falling;

    protected internal override Rect? Bounds => null;

    protected internal override void Draw(Painter painter)
    {
        var worldToLocal = StaysBehind ? painter.WorldToLocal : Matrix3x2.Identity;
        foreach (ref readonly var particle in Alive)
        {
            var life = particle.Age / particle.Lifetime;
            var scale = particle.Size / Size.Max * (SizeOverLife?.At(life) ?? 1);
            if (!(scale > 0))
                continue;

            // Every particle has the same box, so that all share the pixels of their picture.
            var shape = particle.Picture.Size;
            var box = Rect.Around(default, shape * Size.Max / Math.Max(shape.X, shape.Y));
            var turn = particle.Rotation + (FacesMotion ? particle.Velocity.Angle() : 0);
            var place = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(turn));
            place.Translation = particle.Position + new Vector2(Sway * MathF.Sin(particle.SwayPhase + 2 * particle.Age), 0);
            painter.Draw(particle.Picture, box, place * particle.Birthplace * worldToLocal, TintOf(particle, life));
        }
    }

    private Color TintOf(in Particle particle, float life)
    {
        var aged = EndColor is { } end ? Color.Lerp(particle.Tint, end, life) : particle.Tint;
        var tint = Color * aged;
        return tint.WithAlpha(tint.A * (AlphaOverLife?.At(life) ?? 1));
    }
}
