using System.Runtime.CompilerServices;

namespace Roriv.Engine.Rigs;

/// <summary>A joint of a rig. What is set here stays, and is added to what the animations do.</summary>
public sealed class Bone
{
    private readonly Rig rig;
    private Dials dials;
    private bool isPlaced;

    internal Bone(Rig rig, Joint joint) => (this.rig, Joint) = (rig, joint);

    public string Name => Joint.Name;

    /// <summary>From its place in the drawing, in the drawing's units, with y pointing up.</summary>
    public Vector2 Position { get; set => rig.Change(ref field, value); }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation { get; set => rig.Change(ref field, value); }

    public Vector2 Scale { get; set => rig.Change(ref field, value); } = Vector2.One;

    /// <summary>False once the rig has been given another figure.</summary>
    public bool Exists => rig.FindBone(Name) == this;

    public Vector2 WorldPosition => Vector2.Transform(Joint.Pivot, rig.ToWorld(this));

    /// <summary>Where the drawing's "right" now points in the world, in degrees.</summary>
    public float WorldRotation => Vector2.TransformNormal(Vector2.UnitX, rig.ToWorld(this)).Angle();

    internal Joint Joint { get; }
    internal Bone? Parent { get; set; }
    internal string? Look { get; set; }
    internal bool IsMirrored { get; set; }
    internal float Alpha { get; private set; }

    /// <summary>Takes a point of the drawing at rest to where the pose has it.</summary>
    internal Matrix3x2 Posed { get; private set; }

    internal ref float this[Dial dial] => ref dials[(int)dial];

    internal void Rest() => (dials, Look, IsMirrored, isPlaced) = (default, null, false, false);

    internal void Place()
    {
        if (isPlaced)
            return;
        isPlaced = true;
        Parent?.Place();
        var stretch = 1 + this[Dial.Stretch];
        var scale = Scale * new Vector2(1 / stretch, stretch) * (1 + this[Dial.Grow]);
        Alpha = Maths.Clamp01(1 - this[Dial.Fade]) * (Parent?.Alpha ?? 1);
        Posed = Matrix3x2.CreateScale(scale, Joint.Pivot)
            * Matrix3x2.CreateRotation(float.DegreesToRadians(Rotation + this[Dial.Turn]), Joint.Pivot)
            * Matrix3x2.CreateTranslation(Position + new Vector2(this[Dial.X], this[Dial.Y]))
            * Matrix3x2.CreateScale(IsMirrored ? -1 : 1, 1, Joint.Pivot)
            * (Parent?.Posed ?? Matrix3x2.Identity);
    }

    [InlineArray((int)Dial.Aim + 1)]
    private struct Dials
    {
        private float first;
    }
}
