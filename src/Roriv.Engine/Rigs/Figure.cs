using Roriv.Engine.Drawing;

namespace Roriv.Engine.Rigs;

/// <summary>
/// What a <see cref="Rig"/> shows: a drawing with its animations and skins. It never changes, so rigs share it.
/// </summary>
public sealed record Figure(Artwork Artwork, IReadOnlyList<RigAnimation> Animations)
{
    public IReadOnlyList<Skin> Skins { get; init; } = [];

    /// <summary>The skin that a rig puts on when it is given this figure; a name that no skin has means "as drawn".</summary>
    public string InitialSkin { get; init; } = "";

    public Aiming? Aiming { get; init; }

    public RigAnimation? FindAnimation(string name)
    {
        for (var i = 0; i < Animations.Count; i++)
        {
            if (Animations[i].Name == name)
                return Animations[i];
        }

        return null;
    }

    /// <summary>Cuts out every look of every bone now, so that the first drawing is quick. Safe on any thread.</summary>
    public void Prepare() => Artwork.Prepare(FindSkin(InitialSkin));

    public Skin? FindSkin(string name) => Skins.FirstOrDefault(skin => skin.Name == name);

    /// <summary>
    /// The figure at rest in its initial skin: all of it, or what lies within a cut in the SVG's coordinates, or one bone.
    /// </summary>
    public Picture Still(Rect? cut = null, string? bone = null) =>
        Artwork.Still(FindSkin(InitialSkin), cut ?? Artwork.ViewBox, bone);
}

/// <summary>A colour swap: each "#RRGGBB" of the drawing that is a key is replaced by its value.</summary>
public sealed record Skin(string Name, IReadOnlyDictionary<string, string> Colours);

/// <summary>
/// Turns a weapon towards the <see cref="Bone.Position"/> of a target bone, as seen from <paramref name="From"/>, while an
/// animation turns up that bone's <see cref="Dial.Aim"/>. The arm does its share of the turn and the weapon the rest.
/// </summary>
/// <param name="Tilt">Degrees by which the weapon is drawn pointing upwards.</param>
public sealed record Aiming(string Target, Vector2 From, string Arm, string Weapon, float ArmShare, float Tilt = 0);
