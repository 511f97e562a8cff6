using static Roriv.Tools.Sounds.Instruments;
using static Roriv.Tools.Sounds.Notation;
using static Roriv.Tools.Sounds.Synth;

namespace Roriv.Tools.Sounds.Recipes;

/// <summary>Weapons, hits and the signals of a battle.</summary>
internal static class BattleSounds
{
    public static IEnumerable<Recipe> All() => [.. Weapons(), .. Ultimates(), .. Events(), .. Small(), .. Signals()];

    private static RecipeTable Weapons() => new(SoundGroup.Battle)
    {
        { "SFX_Hero_DefaultWeapon", () => Pop(900, 220, 0.13) + Snap(2200) },
        {
            "SFX_Hero_DefaultWeapon_1",
            () => Thud(170, 0.13) + Wave.Series(3, 0.018, i => Pop(1300 - i * 200, 400, 0.06)) * 0.6 + Snap(2600, 0.1)
        },
        { "SFX_Hero_DefaultWeapon_2", () => Drum('D') * 0.6 + Drum('T') + Zap(1500, 500, 0.2) },
        { "SFX_Hero_DefaultWeapon_3", () => Whoosh(4500, 1500, 0.15, 0.25) * 0.5 + Metal(1480, 0.2) + Pop(1100, 500) * 0.6 },
        {
            "SFX_Hero_DefaultWeapon_4",
            () => Oud(165, 0).Struck(3) * 1.5 + Wood(700) * 0.4 + Whoosh(3500, 1400, 0.22, 0.15) * 0.7
        },
        { "SFX_Hero_DefaultWeapon_5", () => Whoosh(260, 700, 0.32) * 2 + Thud(85, 0.2) * 0.7 + Rubble(0.14) * 0.3 },
        { "SFX_Hero_DefaultWeapon_6", () => Pop(2400, 800, 0.16) * 0.6 + Phrase(Bell, 0.03, "A6 E6").Struck(4) },
        { "SFX_Hero_DefaultWeapon_7", () => Thud(120, 0.16) + Metal(620, 0.2) * 0.5 + Whoosh(900, 2600, 0.26).Tremolo(42, 0.7) },
        {
            "SFX_Hero_DefaultWeapon_8",
            () => (Whoosh(600, 2400, 0.3, 0.3) + Sine(420, 950, 0.3).Swell(0.3) * 0.6).Tremolo(22, 0.5)
        },
        { "SFX_Hero_DefaultWeapon_9", () => Metal(1050, 0.12) * 0.7 + Zap(700, 180, 0.11) + Snap(6000, 0.13) * 0.35 },
        {
            "SFX_Hero_DefaultWeapon_10",
            () => Scatter(4, 0.08, 1500, 3000, hertz => Ring(hertz, 0.2, 1, 2.76)) + Whoosh(6000, 2200, 0.22, 0.15) * 0.4
        },
        { "SFX_Hero_DefaultWeapon_16", () => Whoosh(1100, 280, 0.2, 0.5) * 1.6 + (Thud(95, 0.2) + Wood(240)).At(0.08) },
        { "SFX_Hero_DefaultWeapon_17", () => Bubbles(4, 0.13) + Whoosh(2600, 4200, 0.2, 0.2) * 0.5 },
        {
            "SFX_Hero_DefaultWeapon_18",
            () => Pop(260, 820, 0.07) + Ring(1750, 0.22, 1, 2.3).At(0.03) * 0.4 + Whoosh(500, 1300, 0.26) * 0.8
        },
        { "SFX_Pet_Weapon", () => Wave.Series(2, 0.06, _ => Pop(1800, 3000, 0.06)) },
        { "SFX_Hero_UltimateWeapon_Fire", () => Thud(190, 0.09) + Snap(2800, 0.07) + Metal(1400, 0.07) * 0.3 },
    };

    private static RecipeTable Ultimates() => new(SoundGroup.Fanfare)
    {
        { "SFX_Hero_UltimateWeapon", () => Mighty(Zap(1200, 150, 0.45)) },
        {
            "SFX_Hero_UltimateWeapon_1",
            () => Mighty(Boom(0.45) * 0.7 + Scatter(9, 0.35, 700, 1600, hertz => Pop(hertz, 300, 0.06)))
        },
        {
            "SFX_Hero_UltimateWeapon_2",
            () => Mighty(Drums(0.06, "TTD") + (Boom(1.1, 7000).Tremolo(13, 0.5) + Zap(2600, 200, 0.4)).At(0.1))
        },
        {
            "SFX_Hero_UltimateWeapon_3",
            () => Mighty(Wave.Series(4, 0.07, i => Whoosh(5000, 1200, 0.16) * 0.5 + Metal(1480 + i * 220, 0.2)))
        },
        {
            "SFX_Hero_UltimateWeapon_4",
            () => Mighty(Oud(110, 0.2) * 1.5 + Sine(2800, 1100, 0.55).Swell(0.15) * 0.3 + Whoosh(4500, 900, 0.5, 0.1))
        },
        { "SFX_Hero_UltimateWeapon_5", () => Mighty(Boom(0.9, 1400) * 0.7 + Rubble(0.7) * 2) },
        { "SFX_Hero_UltimateWeapon_6", () => Mighty(Phrase(Bell, 0.04, "D7 A6 F#6 D6 A5 D5") * 0.6 + Drone(294, 0.4) * 0.6) },
        { "SFX_Hero_UltimateWeapon_7", () => Mighty(Phrase(Horn, 0.45, "D3") + Whoosh(400, 2600, 0.7) + Bubbles(9, 0.6) * 0.5) },
        {
            "SFX_Hero_UltimateWeapon_8",
            () => Mighty(Whoosh(300, 2800, 0.9, 0.3).Tremolo(9, 0.7) * 2 + Sine(500, 1100, 0.8).Swell() * 0.15)
        },
        {
            "SFX_Hero_UltimateWeapon_9",
            () => Mighty(Wave.Series(5, 0.05, i => Metal(700 + i * 120, 0.1)) + Ney(1568, 0.35).At(0.25))
        },
        {
            "SFX_Hero_UltimateWeapon_10",
            () => Mighty(Whoosh(7000, 900, 0.8, 0.15) * 0.6 + Scatter(14, 0.6, 1500, 4200, hertz => Ring(hertz, 0.3, 1, 2.76)))
        },
        {
            "SFX_Hero_UltimateWeapon_16",
            () => Mighty(Buzz(950, 480, 0.7).Tremolo(14, 0.8).BandPass(1500).Swell(0.2) * 3 + Drums(0.09, "dd.dD"))
        },
        { "SFX_Hero_UltimateWeapon_17", () => Mighty(Phrase(Santur, 0.045, "D5 F#5 A5 B5 D6 F#6") + Bubbles(10, 0.5) * 0.6) },
        {
            "SFX_Hero_UltimateWeapon_18",
            () => Mighty(Bubbles(12, 0.4) + Whoosh(200, 1500, 0.8, 0.3) * 2 + Phrase(Ney, 0.1, "D5 Eb5 F#5:3") * 0.7)
        },
    };

    private static RecipeTable Events() => new(SoundGroup.Battle)
    {
        { "SFX_Hero_UltimateWeapon_Deploy", () => Thud(100) + Wave.Series(4, 0.06, i => Metal(600 + i * 170, 0.12)).At(0.08) },
        { "SFX_Hero_Item", () => Whoosh(600, 3500, 0.25) + Phrase(Bell, 0.05, "D6 A6").At(0.1) },
        { "SFX_Hero_Transform", () => Mighty(Buzz(110, 440, 0.5).LowPass(600, 3000).Swell(0.8) + Sparkle(0.5).At(0.3)) },
        { "SFX_Teleport", () => (Sine(300, 2400, 0.35).Tremolo(28, 0.8).Swell(0.7) + Sparkle(0.3).At(0.2)).Room() },
        { "SFX_Alive", () => (Whoosh(400, 3000, 0.4) + Phrase(Santur, 0.07, "D5 A5 D6:3") + Sparkle(0.5)).Room() },
        {
            "SFX_Fill_Rage",
            () => Buzz(220, 880, 0.25).LowPass(2500).Swell(0.8) * 0.6 + (Drum('D') + Phrase(Bell, 0.07, "A5 D6 A6:2")).At(0.2)
        },
        { "SFX_CapsuleExplode", () => Boom(0.5) + Scatter(9, 0.35, 1800, 4800, hertz => Metal(hertz, 0.18)) * 0.4 },
        { "SFX_Break_Stone", () => Thud(90, 0.3) * 0.6 + Rubble(0.45) * 1.5 },
        { "SFX_Break_Wood", () => Snap(1500, 0.1) + Thud(150, 0.12) * 0.6 + Scatter(7, 0.3, 260, 820, Wood) },
        { "SFX_Kick", () => Thud(135, 0.16) + Ring(310, 0.14, 1, 1.6) * 0.6 },
        { "SFX_Kick_Rage", () => Thud(100, 0.28) + Ring(280, 0.2, 1, 1.6) * 0.6 + Whoosh(3200, 600, 0.45, 0.1) },
        { "SFX_Bullet_HitPlayer", () => Thud(180, 0.12) + Snap(1700, 0.07) },
        { "SFX_Bullet_HitShield", () => Metal(740, 0.3) + Pop(500, 900) * 0.5 },
        { "SFX_Bullet_Explode", () => Boom(0.6) + Rubble(0.35) * 0.3 },
        { "SFX_Bullet_Blocked", () => Metal(1250, 0.2) + Wood(400) },
        { "Flag_Drop", () => Wood(300) + Phrase(Oud, 0.11, "A4 D4:2") + Whoosh(1500, 500, 0.25).Tremolo(20) * 0.5 },
        { "Flag_Pick_Teammate", () => (Drums(0.08, "tT") + Phrase(Horn, 0.08, "D5 F#5 A5:3")).Room() },
        { "Flag_Pick_Enemy", () => (Drums(0.13, "dD") + Phrase(Horn, 0.13, "Eb4 D4 A3:3")).Room() },
        { "SFX_LowHealth", () => Heartbeat(2, 0.8) },
        { "SFX_VerylowHealth", () => Heartbeat(4, 0.48) + Wave.Series(4, 0.48, _ => Ring(880, 0.2, 1, 2)) * 0.35 },
        { "SFX_Countdown", () => Wood(587) + Ring(880, 0.25, 1, 2, 3) },
    };

    private static RecipeTable Small() => new(SoundGroup.Soft)
    {
        { "SFX_Hero_EmptyWeapon", () => Wood(1500) * 0.7 + Wood(950).At(0.05) },
        { "SFX_Hero_Reload", () => Snap(2600) + Metal(1100, 0.08).At(0.12) + Wood(700).At(0.2) },
        { "SFX_Healing", () => Phrase(Bell, 0.07, "A5 D6 F#6").Fade(0.02, 0.2).Room() },
        { "SFX_Bullet_Miss", () => Snap(900, 0.1) },
        { "SFX_Bullet_HitBlock", () => Wood(380) + Rubble(0.08) * 0.3 },
        { "SFX_Bullet_Bounce", () => Pop(700, 1900, 0.12) + Wood(900) * 0.5 },
        { "SFX_Bullet_Done", () => Whoosh(1600, 600, 0.14, 0.2) },
    };

    private static RecipeTable Signals() => new(SoundGroup.Fanfare)
    {
        { "SUB_StartFight", () => (Drums(0.11, "D.TTD") + Phrase(Horn, 0.11, "D4:2 A4 A4 D5:6") + Gong().At(0.44) * 0.5).Room() },
        { "SUB_EndFight", () => (Gong() + Drums(0.14, "D.D.D") * 0.6 + Phrase(Horn, 0.14, "D5:2 A4:2 D4:6")).Room() },
        {
            "SFX_Overtime",
            () => (Phrase(Horn, 0.12, "A4 Bb4 A4 Bb4 D5:4") + Wave.Series(6, 0.12, _ => Metal(1760, 0.2)) * 0.4).Room()
        },
        { "SFX_Score_Goal", () => (Phrase(Horn, 0.1, "D5 G5 B5 D6:6") + Drums(0.1, "DTTD") + Crowd()).Room() },
    };

    private static Wave Mighty(Wave sound) => (sound + Thud(70, 0.4) * 0.7).Room(0.3);

    private static Wave Gong() => Ring(147, 2.2, 1, 1.48, 2.03, 2.71, 3.4, 4.6, 6.1) * 1.5;

    private static Wave Crowd() => Whoosh(800, 1300, 2, 0.2) * 0.9 + Scatter(40, 1.7, 1000, 2200, hertz => Snap(hertz)) * 0.3;

    /// <summary>High enough for small speakers, and longer than a blow, so that it is told from the hits of a fight.</summary>
    private static Wave Heartbeat(int beats, double gap) => Wave.Series(beats, gap, _ => Beat(185) + Beat(165).At(0.19) * 0.8);

    private static Wave Beat(double hertz) => (Thud(hertz, 0.2) * 0.7 + Ring(hertz * 2, 0.24, 1, 1.5, 2)).LowPass(1600);
}
