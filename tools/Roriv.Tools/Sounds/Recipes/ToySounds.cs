using static Roriv.Tools.Sounds.Instruments;
using static Roriv.Tools.Sounds.Notation;
using static Roriv.Tools.Sounds.Synth;

namespace Roriv.Tools.Sounds.Recipes;

/// <summary>The creatures and things of the lobby's themes.</summary>
internal static class ToySounds
{
    private static readonly Throat Crow = new(Hertz: 520, Size: 1.3, Growl: 0.9, Breath: 0.3);
    private static readonly Throat Ghost = new(Hertz: 210, Size: 0.95, Breath: 0.6, Waver: 0.06);
    private static readonly Throat King = new(Hertz: 70, Size: 0.72, Growl: 0.5);
    private static readonly Throat Lamb = new(Hertz: 360, Size: 1.25, Waver: 0.05);
    private static readonly Throat Dragon = new(Hertz: 66, Size: 0.62, Growl: 1, Breath: 0.45);

    public static IEnumerable<Recipe> All() => new RecipeTable(SoundGroup.Menu)
    {
        { "SFX_Toy_Kick", () => Thud(120, 0.16) + Snap(1500, 0.03) * 0.6 },
        { "SFX_Toy_BatPop", () => Pop(420, 1300) + Squeak(2600).At(0.04) * 0.4 },
        { "SFX_Toy_BatPop_2", () => Pop(520, 1600) + Squeak(3100).At(0.04) * 0.4 },
        { "SFX_Toy_Squeak", () => Wave.Series(2, 0.1, i => Squeak(2100 + i * 400)) },
        { "SFX_Toy_Crow", () => Wave.Series(2, 0.3, _ => Crow.Say([new("aa", 0.22, 2, -2)])).Room() },
        { "SFX_Toy_Scarecrow", () => (Ghost.Say([new("uou", 0.7, 0, 5)]) + Rubble(0.15) * 0.15).Room() },
        { "SFX_Toy_Stone", () => King.Say([new("hu", 0.45, 2, -3)]) + Rubble(0.3) * 0.3 },
        { "SFX_Toy_Quake", () => King.Say([new("oa", 1, 0, 6)]) + Boom(1.3, 900) * 0.4 + Rubble(1) * 0.3 },
        { "SFX_Toy_Knock", () => Wood(220) + Coins(2, 0.08).At(0.03) * 0.3 },
        { "SFX_Toy_Creak", () => Buzz(55, 110, 0.4).BandPass(700, 1300, 5).Swell() * 2 + Sparkle(0.6).At(0.3) },
        { "SFX_Toy_Ratchet", () => Wave.Series(3, 0.035, i => Metal(1300 + i * 90, 0.05)) },
        { "SFX_Toy_Unlock", () => Metal(420, 0.2) + Thud(110, 0.15) + Phrase(Bell, 0.08, "D5 A5 D6:3").At(0.15).Room() },
        { "SFX_Toy_Slice_2", () => Whoosh(4200, 1400, 0.16, 0.2) + Bubbles(3, 0.1).At(0.05) * 0.6 },
        { "SFX_Toy_Rain", () => Whoosh(2400, 900, 0.35) * 0.4 + Bubbles(6, 0.45).At(0.05) },
        { "SFX_Toy_Sheep", () => Lamb.Say([new("eae", 0.65, 2, -1)]).Tremolo(13, 0.6) },
        { "SFX_Toy_Radio", () => Wave.Series(4, 0.07, i => Pop(900 + i % 2 * 500, 1000 + i * 300, 0.07)).Room() },
        { "SFX_Toy_Growl", () => Dragon.Say([new("ou", 0.9, 0, -3)]).Room() },
        { "SFX_Toy_Growl_2", () => Dragon.Say([new("hu", 0.3, 1, 2), new("ao", 0.7, 3, -4)]).Room() },
        { "SFX_Toy_Roar", () => (Dragon.Say([new("oaao", 1.4, 8, 1)]) + Whoosh(300, 1400, 1.4) * 0.3).Drive(1.5).Room() },
    };

    private static Wave Squeak(double hertz) => Sine(hertz, hertz * 1.4, 0.08).Swell();
}
