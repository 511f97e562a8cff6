using static Roriv.Tools.Sounds.Instruments;
using static Roriv.Tools.Sounds.Notation;
using static Roriv.Tools.Sounds.Synth;

namespace Roriv.Tools.Sounds.Recipes;

/// <summary>Buttons, rewards, chests and toys. What has a pitch is in D major, the key of the lobby's tune.</summary>
internal static class MenuSounds
{
    public static IEnumerable<Recipe> All() =>
        [.. Controls(), .. Ticks(), .. Rewards(), .. Chests(), .. Toys(), .. ToySounds.All(), .. BoxTaps()];

    private static RecipeTable Controls() => new(SoundGroup.Menu)
    {
        { "SFX_Correct_Button", () => Wood(880) * 0.7 + Phrase(Oud, 0.045, "A5 D6").Struck(4) },
        { "SFX_Back_Menu", () => Wood(587) * 0.7 + Phrase(Oud, 0.05, "D5 A4").Struck(4) },
        {
            "SFX_Error_Button",
            () => Wave.Series(2, 0.12, i => Buzz(196 - i * 30, 180 - i * 30, 0.12).LowPass(1300).Fade(0.005, 0.04))
        },
        { "SFX_Open_Setting", () => Whoosh(500, 2200, 0.16) * 0.5 + Wave.Series(3, 0.045, i => Wood(600 + i * 150)) },
        { "SFX_Close_Setting", () => Whoosh(2200, 500, 0.16) * 0.5 + Wave.Series(3, 0.045, i => Wood(900 - i * 150)) },
        { "SFX_PopUp", () => Pop(330, 990, 0.11) + Bell(Hertz("A5"), 0).At(0.06) * 0.3 },
        { "SFX_PopupPanel", () => Whoosh(400, 1800, 0.22, 0.7) + Wood(440).At(0.17) },
        {
            "SFX_Apearing_Bubble_Background",
            () => Whoosh(300, 2400, 0.5) * 0.6 + Wave.Series(7, 0.055, i => Pop(300 + i * 90, 700 + i * 160))
        },
        {
            "SFX_Fading_Bubble_Background",
            () => Whoosh(2400, 300, 0.5) * 0.6 + Wave.Series(7, 0.055, i => Pop(840 - i * 90, 1500 - i * 150))
        },
        { "SFX_Open_TrophyRoad", () => Phrase(Santur, 0.05, "D4 F#4 A4 D5 F#5 A5:3").Room() },
        { "SFX_Select_Hero", () => Drums(0.08, "dT") + Phrase(Santur, 0.08, "D5 A5:2").Room() },
        { "SFX_CollectCoin", () => Phrase(Bell, 0.06, "A6 D7").Struck(3) + Coins(3, 0.12) * 0.5 },
        { "SFX_CollectGem", () => Phrase(Bell, 0.045, "F#6 A6 E7").Struck(2) + Sparkle(0.2) },
        { "SFX_CollectPassToken", () => Wood(1100) + Phrase(Bell, 0.06, "E6 B6").Struck(3) },
        { "SFX_CollectRewardToken", () => Wood(900) + Phrase(Bell, 0.06, "D6 A6").Struck(3) },
        { "SFX_CollectTrophy", () => Metal(Hertz("D6"), 0.4) * 0.6 + Phrase(Bell, 0.06, "A5 F#6").Struck(2) },
        { "SFX_GainHeart", () => Pop(300, 700) + Phrase(Bell, 0.09, "F#5 A5 D6").Room() },
        { "SFX_LoseHeart", () => Rubble(0.12) * 0.4 + Phrase(Oud, 0.14, "A4 F4 D4:2").Room() },
        {
            "SFX_BreakLock",
            () => Metal(900) + Snap(2500) + Scatter(4, 0.35, 1300, 2600, hertz => Metal(hertz, 0.2)).At(0.1) * 0.6
        },
        {
            "SFX_PiggyBank",
            () => Wave.Series(2, 0.15, i => Buzz(170, 260 + i * 60, 0.12).Tremolo(45).BandPass(900).Swell() * 4) + Coins(7, 0.5)
        },
        { "SFX_TutorialRewardLaunch", () => Whoosh(500, 4000, 0.45) + Sine(400, 1600, 0.4).Swell() * 0.3 + Sparkle(0.4).At(0.2) },
        { "SFX_PageTurn", () => Whoosh(1500, 4500, 0.25, 0.6) + Snap(1800).At(0.22) * 0.5 },
        { "SFX_Emoji", () => Pop(420, 1100) + Pop(700, 1500).At(0.07) * 0.7 },
        { "Portal", () => (Whoosh(250, 3500, 0.9, 0.6) + Phrase(Bell, 0.07, "D5 E5 F#5 A5 B5 D6 E6 F#6 A6") * 0.4).Room(0.4) },
        {
            "SFX_Menu_Select",
            () => Whoosh(500, 2200, 0.3).At(0.12) + Thud(120).At(0.62) * 0.6 + Phrase(Santur, 0.06, "A5 D6:2").At(0.62)
        },
        {
            "SFX_Menu_PowerUp",
            () => Buzz(147, 587, 0.6).LowPass(500, 3000).Swell(0.9) + (Phrase(Bell, 0.04, "D6 F#6 A6") + Sparkle(0.5)).At(0.58)
        },
        { "SFX_Menu_Happy", () => Phrase(Bell, 0.08, "A5 D6 F#6 A6") + Sparkle(0.6) },
        { "SFX_Menu_Sad", () => Phrase(Oud, 0.2, "F4 E4 D4:3").Room() },
    };

    private static RecipeTable Ticks() => new(SoundGroup.Soft)
    {
        { "SFX_Click", () => Wood(1175) + Pop(600, 900, 0.05) * 0.5 },
        { "SFX_NumberCounter", () => Ring(Hertz("A6"), 0.07, 1, 2) },
        { "SFX_Spinner", () => Wood(1480) + Wood(740) * 0.5 },
        { "SFX_Menu_Idle2", () => Wave.Series(2, 0.22, _ => Whoosh(700, 1800, 0.2)).At(0.5) },
        { "SFX_BitChest_IDEL", () => Rattle(420) },
        { "SFX_MegaChest_GigaChest_IDEL", () => Rattle(260) + Coins(4, 0.35).At(0.1) * 0.4 },
        { "SFX_EventChest_Idle", () => Rattle(340) + Sparkle(0.7) },
    };

    private static RecipeTable Rewards() => new(SoundGroup.Fanfare)
    {
        {
            "SFX_StartGame",
            () => (Drums(0.07, "ttTD") + Phrase(Horn, 0.07, "A4 - A4 D5:5") + Phrase(Santur, 0.07, "-:3 A5:4")).Room()
        },
        { "SFX_QuestDone", () => Flourish(0.08, "D5 F#5 A5 D6:4") },
        { "SFX_RankLevelUp", () => Fanfare(0.1, "A4 D5 F#5 A5:2 F#5 A5:6") },
        { "SFX_UnlockHero", () => Fanfare(0.12, "D5 D5 D5 A5:3 G5 A5 B5 D6:8") + Drums(0.12, "DttD..TTTD") },
        { "SFX_ThemeRewardPopup", () => Flourish(0.07, "A4 D5 E5 F#5 A5 B5 D6:5") },
        { "SFX_SpinnerCollect", () => Flourish(0.08, "F#5 A5 F#5 D6:4") + Coins(8, 0.6).At(0.2) * 0.6 },
        { "SFX_HeroPowerPointFullSlider", () => Sine(440, 1175, 0.3).Swell(0.8) * 0.4 + Flourish(0.06, "A5 D6:3").At(0.26) },
        { "SUB_UpgradeHero", () => Upgrade("D4 F#4 A4 E4 G4 B4 F#4 A4 D5 G4 B4 E5 A4 C#5 E5 G5", "D5:2 A4 D5 F#5:2 A5:8") },
        { "SUB_UpgradeHeroItem", () => Upgrade("D5 E5 F#5 G5 A5 B5", "A4 D5 F#5:6") },
    };

    private static RecipeTable Chests() => new(SoundGroup.Battle)
    {
        { "SFX_BitChest_HitGround", () => Landing(120) },
        { "SFX_MegaChest_GigaChest_HitGround", () => Landing(75) + Coins(6, 0.4).At(0.38) * 0.5 },
        { "SFX_EventChest_HitGround", () => Landing(95) + Sparkle(0.5).At(0.36) },
        { "SFX_OpenChest", () => Opening("D5 F#5 A5 D6 F#6:4") },
        { "SFX_EventChest_Open", () => Opening("A4 D5 E5 A5 D6 E6 A6:4") },
        { "SFX_ChestNextItem", () => Whoosh(700, 3500, 0.18, 0.7) + Flourish(0.05, "A5 D6:2").At(0.12) },
        { "SFX_EventChest_Change_Rare", () => Thud(110) + Flourish(0.06, "E5 A5 C#6 E6:4") },
        { "SFX_EventChest_Change_Legendary", () => Boom(0.6) * 0.6 + Fanfare(0.07, "D5 F#5 A5 D6:8") },
    };

    private static RecipeTable Toys() => new(SoundGroup.Menu)
    {
        { "SFX_Toy_Throw", () => Whoosh(900, 3200, 0.2) },
        { "SFX_Toy_Stick", () => Wood(330) + Buzz(140, 130, 0.3).Tremolo(32).LowPass(1200).Struck() },
        { "SFX_Toy_HitRed", () => Metal(520, 0.3) + Thud(130) * 0.6 },
        { "SFX_Toy_HitDoll", () => Thud(150, 0.12) + Buzz(900, 1400, 0.16).BandPass(1800).Swell().At(0.04) * 2 },
        { "SFX_Toy_Win", () => Flourish(0.08, "D5 F#5 A5 F#5 A5 D6:4") },
        { "SFX_Toy_Slice", () => Whoosh(5000, 1800, 0.14, 0.2) + Bubbles(2, 0.08).At(0.05) * 0.6 },
        { "SFX_Toy_Bounce", () => Pop(150, 380, 0.16).Drive(2) + Wood(500) * 0.4 },
        { "SFX_Toy_Bell", () => Metal(Hertz("A5"), 1.1).Room() },
    };

    private static IEnumerable<Recipe> BoxTaps() => new[] { "D5", "E5", "F#5", "A5", "D6" }.Select((note, i) =>
        new Recipe($"SFX_EventChest_Tap_{i + 1}", SoundGroup.Battle,
            () => [Thud(130, 0.15) * 0.7 + Phrase(Santur, 0.1, note).Room()]));

    private static Wave Rattle(double hertz) => Wave.Series(4, 0.09, i => Wood(hertz * (1 + i % 2 * 0.2))).At(0.1);

    /// <summary>The fall, the blow and the small bounce come when the chests' "drop" shows them.</summary>
    private static Wave Landing(double hertz) =>
        Whoosh(2000, 500, 0.35, 0.8) * 0.4
        + (Thud(hertz, 0.35) * 0.6 + Wood(hertz * 4)).At(0.35) + Wood(hertz * 3.4).At(0.68) * 0.4;

    private static Wave Opening(string notes) =>
        Buzz(70, 130, 0.35).Tremolo(38).BandPass(900).Swell(0.7) * 2 + (Thud(110) + Flourish(0.05, notes)).At(0.35);

    private static Wave Flourish(double eighth, string notes) =>
        (Phrase(Santur, eighth, notes) + Phrase(Bell, eighth, notes) * 0.4 + Sparkle(0.5).At(0.15)).Room(0.3);

    private static Wave Fanfare(double eighth, string notes) =>
        Phrase(Horn, eighth, notes).Room() + Flourish(eighth, notes) * 0.7;

    private static Wave Upgrade(string climb, string arrival)
    {
        var steps = climb.Split(' ').Length;
        var roll = Drums(0.045, new string('t', steps * 2)) + Phrase(Santur, 0.09, climb) * 0.6;
        return roll + (Drum('D') + Fanfare(0.11, arrival)).At(steps * 0.09);
    }
}
