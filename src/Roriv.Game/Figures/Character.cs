using Roriv.Engine.Sound;
using Roriv.Game.Figures.Animations;

namespace Roriv.Game.Figures;

/// <summary>A hero or a pet as it is drawn: its figure in each skin, and the pictures cut from it.</summary>
public sealed class Character
{
    /// <summary>The point that weapons aim from, in the units of the "crosshair" bone's position.</summary>
    public static readonly Vector2 AimOrigin = new(0, 4);

    private readonly Lazy<Figure[]> figures;
    private readonly (Dye Main, Dye Accent)[] skins;

    internal Character(int id, string name, string file, Manner manner, params (Dye Main, Dye Accent)[] skins)
    {
        (Id, Name, SkinCount, this.skins) = (id, name, skins.Length + 1, skins);
        figures = new(() => Dress(Artwork.Load(file), manner));
    }

    public int Id { get; }
    public string Name { get; }

    /// <summary>Skin ids count from 0, the drawing's own colours.</summary>
    public int SkinCount { get; }

    /// <summary>How large it is in battle beside a hero.</summary>
    public float Size { get; init; } = 1;

    /// <summary>What it turns into while it is empowered, whichever skin its player owns.</summary>
    public Skin? EmpoweredSkin { get; init; }

    /// <summary>The middle of its head, in the drawing's coordinates.</summary>
    internal Vector2 HeadAt { get; init; } = new(128, 80);

    /// <summary>An unknown skin is the default one.</summary>
    public Figure Figure(int skinId = 0) => figures.Value[skinId >= 0 && skinId < SkinCount ? skinId : 0];

    /// <summary>The main colour of a skin. None for the default one, or one that it does not have.</summary>
    public Color? ColorOf(int skinId) =>
        skinId > 0 && skinId < SkinCount && Color.TryParse(skins[skinId - 1].Main.Base, out var color) ? color : null;

    /// <summary>A square from the chest up. The drawing is cut off at its edges, so it belongs in a frame.</summary>
    public Picture Portrait(int skinId = 0) => Figure(skinId).Still(Rect.Around(HeadAt + new Vector2(0, 16), new(184)));

    /// <summary>Head and shoulders with room around them, for the window of a card.</summary>
    public Picture Bust() => Figure().Still(Rect.Around(HeadAt + new Vector2(0, 12), new(232, 209)));

    /// <summary>For small places: a hero's head alone, or all of a pet. Nothing is cut off.</summary>
    public Picture Icon(int skinId = 0) =>
        Cast.Pets.Contains(this) ? Figure(skinId).Still() : Figure(skinId).Still(Rect.Around(HeadAt, new(180)), Anatomy.Head);

    /// <summary>Its own take of a sound, such as "Dialogue_Hero_Kill", or else the common one.</summary>
    public AudioClip Clip(string name) => AudioClip.Find($"{name}_{Id}") ?? AudioClip.Load(name);

    private Figure[] Dress(Artwork artwork, Manner manner)
    {
        var arm = artwork.HasBone(Anatomy.Arm) ? Anatomy.Arm : Anatomy.Weapon;
        Skin[] owned = [.. skins.Select((dyes, i) => Dye.Skin($"{i + 1}", artwork, dyes.Main, dyes.Accent))];
        var figure = new Figure(artwork, [.. BattleAnimations.For(manner), .. MenuAnimations.For(manner)])
        {
            Skins = EmpoweredSkin is null ? [.. owned] : [.. owned, EmpoweredSkin],
            Aiming = manner.ArmShare is { } share
                ? new(Anatomy.Crosshair, AimOrigin, arm, Anatomy.Weapon, share, manner.Tilt)
                : null,
        };
        return [figure, .. owned.Select(skin => figure with { InitialSkin = skin.Name })];
    }
}
