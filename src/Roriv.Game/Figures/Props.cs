using Roriv.Game.Figures.Animations;

namespace Roriv.Game.Figures;

/// <summary>The animated things that are not heroes.</summary>
public static class Props
{
    public const string GunOpenEvent = "MechanicRage_Skin0_fire_Open";
    public const string GunShotEvent = "fire_muzzle";
    public const string GunCloseEvent = "MechanicRage_Skin0_fire_Close";

    private static readonly Figure SmallChest = ChestOf("chest-small");
    private static readonly Figure BigChest = ChestOf("chest-big");
    private static readonly Figure MegaChest = ChestOf("chest-mega");

    /// <summary>A chest with the skins "common", "epic" and "legendary".</summary>
    public static Figure EventBox { get; } = ChestOf("event-box") with
    {
        InitialSkin = "common",
        Skins =
        [
            Dye.Skin("common", Artwork.Load("event-box"), Dye.Lapis, Dye.Ivory),
            Dye.Skin("epic", Artwork.Load("event-box"), Dye.Plum, Dye.Teal),
            Dye.Skin("legendary", Artwork.Load("event-box"), Dye.Gold, Dye.Ruby),
        ],
    };

    /// <summary>Plays "idle" and "jump".</summary>
    public static Figure Piggy { get; } = new(Artwork.Load("piggy"), PropAnimations.Piggy());

    /// <summary>Its "animation" unfolds it, fires and folds it away again.</summary>
    public static Figure MachineGun { get; } = new(Artwork.Load("turret"), [PropAnimations.MachineGun()]);

    /// <summary>Plays "drop", "idle", "tap", "claim" and "fixed".</summary>
    public static Figure Chest(ChestType type) => type switch
    {
        ChestType.MegaBox => MegaChest,
        ChestType.BigBox => BigChest,
        _ => SmallChest,
    };

    private static Figure ChestOf(string file) => new(Artwork.Load(file), PropAnimations.Chest());
}
