using Roriv.Engine.Drawing;

namespace Roriv.Engine.Rigs;

// The pose is worked out only when somebody draws it or asks for a bone's place.
public sealed partial class Rig
{
    /// <summary>Moving parts never lie exactly on the screen's pixels, and would look soft without finer ones.</summary>
    private const float Oversampling = 1.4f;

    private readonly OrderedDictionary<string, Bone> bones = [];
    private Skin? skin;
    private bool isPosed;

    /// <summary>The name of one of the figure's skins; any other shows it as drawn.</summary>
    public string Skin
    {
        get;
        set => (field, skin) = (value, Figure?.FindSkin(value));
    } = "";

    /// <summary>Wide enough for a leap, or for a fall from above.</summary>
    protected internal override Rect? Bounds => Node.Rect.Grown(Math.Min(Node.Width, Node.Height) * 0.6f);

    public Bone? FindBone(string name) => bones.GetValueOrDefault(name);

    protected internal override void Draw(Painter painter)
    {
        if (Figure is null)
            return;
        Pose();
        var (scale, origin) = Fit();
        painter.BeginGroup(Bounds!.Value, Alpha);
        foreach (var (name, bone) in bones)
        {
            if (!bone.Joint.IsDrawn || bone.Alpha <= 0)
                continue;

            // The box carries the scale, because the painter makes pictures sharp for their box, not for a transformation.
            var (piece, zoom) = (Figure.Artwork.PieceOf(name, bone.Look, skin), scale * Oversampling);
            var transform = Matrix3x2.CreateScale(1 / Oversampling) * bone.Posed;
            transform.Translation = transform.Translation * scale + origin;
            painter.Draw(piece.Picture, new(piece.Box.Min * zoom, piece.Box.Size * zoom), transform, Color.WithAlpha(bone.Alpha));
        }

        painter.EndGroup();
    }

    internal void Change<T>(ref T setting, T value) => (setting, isPosed) = (value, false);

    internal Matrix3x2 ToWorld(Bone bone)
    {
        Pose();
        var (scale, origin) = Fit();
        return bone.Posed * new Matrix3x2(scale, 0, 0, scale, origin.X, origin.Y) * Node.LocalToWorld;
    }

    internal void Apply(TrackEntry entry, float weight)
    {
        if (entry.Animation is not { } animation)
            return;
        var share = entry.Share;
        foreach (var (name, dial, valueAt) in animation.Curves)
        {
            if (FindBone(name) is { } bone)
                bone[dial] += valueAt(share) * weight;
        }

        foreach (var (name, from, until, look) in animation.Looks)
        {
            // A look cannot be blended, so it changes half-way through a mix.
            if (weight >= 0.5f && share >= from && share <= until && FindBone(name) is { } bone)
                bone.Look = look;
        }
    }

    private (float Scale, Vector2 Origin) Fit()
    {
        var (box, frame) = (Node.Rect, Figure?.Artwork.Frame ?? Node.Rect);
        var scale = Math.Min(box.Width / frame.Width, box.Height / frame.Height);
        return (scale, box.Center - frame.Center * scale);
    }

    private void MakeBones()
    {
        bones.Clear();
        foreach (var joint in Figure?.Artwork.Joints ?? [])
            bones.Add(joint.Name, new Bone(this, joint));
        foreach (var bone in bones.Values)
            bone.Parent = bone.Joint.Parent is { } parent ? bones[parent] : null;
    }

    private void Pose()
    {
        if (isPosed)
            return;
        isPosed = true;
        foreach (var (_, bone) in bones)
            bone.Rest();
        foreach (var track in tracks)
            track.Apply();
        if (Figure?.Aiming is { } aiming)
            Aim(aiming);
        foreach (var (_, bone) in bones)
            bone.Place();
    }

    /// <summary>
    /// For a target behind the figure the arm swings over to that side, so that the weapon is never upside down.
    /// </summary>
    private void Aim(Aiming aiming)
    {
        var (target, arm, weapon) = (bones[aiming.Target], bones[aiming.Arm], bones[aiming.Weapon]);
        var weight = Maths.Clamp01(target[Dial.Aim]);
        if (weight <= 0 || target.Position == Vector2.Zero)
            return;
        var direction = target.Position - aiming.From;
        arm.IsMirrored = direction.X < -0.2f * Math.Abs(direction.Y) && weight >= 0.5f;
        var turn = ((direction with { X = direction.X * (arm.IsMirrored ? -1 : 1) }).Angle() - aiming.Tilt) * weight;
        arm[Dial.Turn] += turn * aiming.ArmShare;
        weapon[Dial.Turn] += turn * (1 - aiming.ArmShare);
    }
}
