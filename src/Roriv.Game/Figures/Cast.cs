/*
 * Holds one shared Character for each hero and pet, created when the class is first used. Their
 * drawings are loaded later, when a figure is first asked for. Each pair of dyes adds a skin to
 * the default one, with the main colour first. The lists at the end gather the entries, and Pets
 * also decides how icons and weapon sounds are chosen elsewhere.
 */
using Roriv.Game.Figures.Animations;
using static Roriv.Game.Figures.Dye;

namespace Roriv.Game.Figures;

/// <summary>Everybody who can be drawn, by the server's ids.</summary>
public static class Cast
{
    /// <summary>The heroes that players can own.</summary>
    public static IReadOnlyList<Character> Playable { get; } =
    [
        new(1, "Barez", "01-barez", new(), (Gold, Plum), (Jade, Ruby)),
        new(2, "Tondar", "02-tondar", new(Weight: 1.2, Bounce: 0.9), (Ruby, Ivory), (Plum, Teal)),
        new(3, "Sayeh", "03-sayeh", new(Weight: 0.8, Bounce: 0.8, Attack.Throw), (Ruby, Gold), (Teal, Ivory)),
        new(4, "Zhina", "04-zhina", new(Weight: 0.9, Bounce: 1.1, ArmShare: 0.85f), (Lapis, Ivory), (Plum, Gold))
        {
            HeadAt = new(104, 76),
        },
        new(5, "Sangi", "05-sangi", new(Weight: 1.5, Bounce: 0.55, Attack.Throw, ArmShare: 0.8f), (Gold, Ruby), (Rose, Plum))
        {
            HeadAt = new(128, 72),
        },
        new(6, "Mahak", "06-mahak", new(Weight: 0.85, Bounce: 1.2), (Teal, Ivory), (Ruby, Rose)) { HeadAt = new(128, 90) },
        new(7, "Nahang", "07-nahang", new(Weight: 1.3, Tilt: 10), (Lapis, Ruby), (Jade, Rose)),
        new(8, "Tufan", "08-tufan", new(Weight: 0.85, Bounce: 1.35, Attack.Swing), (Plum, Gold), (Lapis, Rose))
        {
            HeadAt = new(110, 80),
        },
        new(9, "Pich", "09-pich", new(Weight: 0.8, Bounce: 0.6), (Plum, Ivory), (Ruby, Teal)),
        new(10, "Kolak", "10-kolak", new(Bounce: 1.15, Tilt: 10), (Lapis, Gold), (Jade, Ruby)),
        new(16, "Shabrang", "16-shabrang", new(Weight: 1.2, Bounce: 1.1, Attack.Swing), (Teal, Gold), (Gold, Ruby)),
        new(17, "Yasa", "17-yasa", new(Weight: 1.15, Bounce: 0.7), (Gold, Teal), (Plum, Rose)),
        new(18, "Dud", "18-dud", new(Weight: 1.1, Bounce: 0.6, Attack.Throw, Hover: 7), (Teal, Gold), (Ruby, Lapis))
        {
            // His smoke catches fire.
            EmpoweredSkin = new(
                "blazing",
                new Dictionary<string, string> { ["#C3B4E6"] = "#FFB35C", ["#917CC6"] = "#F2552C", ["#3B2C70"] = "#8F1D2C" }),
        },
    ];

    /// <summary>Shabrang's body while he is transformed.</summary>
    public static Character WingedShabrang { get; } =
        new(116, "Shabrang", "16-shabrang-winged", new(Weight: 1.2, Attack: Attack.Swing, Hover: 10), (Teal, Gold), (Gold, Ruby))
        {
            Size = 1.15f,
        };

    /// <summary>
    /// Without dyes it has the default skin alone, and a null ArmShare leaves its figure without
    /// aiming.
    /// </summary>
    public static Character Dummy { get; } = new(104, "Dummy", "dummy", new(Weight: 1.2, Bounce: 1.3, ArmShare: null));

    /// <summary>
    /// Size divides the rig's units per cell: 140 / 0.6 is about 233, so it stands at 60% of a
    /// hero's scale.
    /// </summary>
    public static Character Nightingale { get; } =
        new(101, "Nightingale", "pet-nightingale", new(Weight: 0.7, Bounce: 1.6, ArmShare: null), (Gold, Teal), (Plum, Rose))
        {
            Size = 0.6f,
            HeadAt = new(136, 116),
        };

    /// <summary>
    /// HeadAt places only the portrait and the bust here, since a pet's icon shows the whole
    /// figure.
    /// </summary>
    public static Character Scarab { get; } =
        new(102, "Scarab", "pet-scarab", new(Weight: 0.6, Bounce: 0.4, ArmShare: null, Stride: 7), (Plum, Gold), (Ruby, Lapis))
        {
            Size = 0.6f,
            HeadAt = new(170, 160),
        };

    /// <summary>
    /// An ArmShare of 1 still aims, unlike null. BattleHeroAsset repeats the ids 101 to 103 as
    /// constants to choose a sound, so change them in both places.
    /// </summary>
    public static Character Turret { get; } =
        new(103, "Turret", "turret", new(Weight: 1.3, Bounce: 0.5, ArmShare: 1), (Plum, Ivory), (Ruby, Teal)) { Size = 0.75f };

    /// <summary>
    /// Static initialisers run from top to bottom, so this must stay below Playable and
    /// WingedShabrang, which would otherwise still be null.
    /// </summary>
    public static IReadOnlyList<Character> Heroes { get; } = [.. Playable, WingedShabrang];

    /// <summary>
    /// Also has to follow its entries. Contains compares references, so a second Character with the
    /// same id would not count as a pet.
    /// </summary>
    public static IReadOnlyList<Character> Pets { get; } = [Nightingale, Scarab, Turret, Dummy];

    /// <summary>
    /// Finds 116, the winged body, as well as the playable heroes; a pet's id or an unknown one
    /// gives null.
    /// </summary>
    public static Character? Hero(int id) => Heroes.FirstOrDefault(hero => hero.Id == id);
}
