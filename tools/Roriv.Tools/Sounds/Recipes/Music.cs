using static Roriv.Tools.Sounds.Instruments;

namespace Roriv.Tools.Sounds.Recipes;

/// <summary>The tunes.</summary>
internal static class Music
{
    private static readonly Groove Stroll = new("D..tT.d.T.t.", "..j.j...j.J.", "D.ttT.tTtTTT", "0..2..", "023432");
    private static readonly Groove Dusk = new("d.....t...t.", "......j.....", "d.....t.t.tt", "0.....", "0.2.34");
    private static readonly Groove Gallop = new("D.tTt.D.T.t.", "J.j.j.J.j.j.", "DtTtTtDTTTTT", "0.02.0", ".xx.xx");
    private static readonly Groove Charge =
        new("D.T.t.T.D.t.T.tt", "j.j.J.j.j.j.J.j.", "D.TtT.TtDtTtTTTT", "0..00.2.", ".x.x.xx.");
    private static readonly Groove Terrace =
        new("D...C..dD.D.C...", "j.J.j.J.j.J.j.J.", "C.C.C.C.TtTtTTTT", "0.2.0.23", ".x.x.x.x");
    private static readonly Groove Tiptoe =
        new("D..t..d.t.d.T.t.", "..j...j...j...jj", "D..t..d.ttttTtTT", "0..0..0.", "32423242");

    private static readonly Strain Garden = new("D D G A D G C D",
        "A4:2 D5 D5:2 E5 | F#5:2 E5 D5:2 A4 | B4:2 D5 G5:2 F#5 | E5:3 -:2 A4 |"
        + "F#5:2 G5 A5:2 F#5 | G5 F#5 E5 D5:2 B4 | C5:2 D5 E5 F#5 E5 | D5:6");

    private static readonly Strain Fountain = new("Bm D G D Em Bm C A",
        "F#5:3 B5:3 | A5:2 G5 F#5:3 | G5:2 A5 B5 A5 G5 | F#5:6 |"
        + "E5:2 F#5 G5:2 E5 | F#5 E5 D5 B4:3 | C5:2 E5 G5 F#5 E5 | E5:3 A4:3");

    private static readonly Strain Lantern = new("Dm Dm C Dm F Gm C Dm",
        "D5:3 A5:3 | G5 A5 G5 F5:2 E5 | E5:2 F5 G5:2 E5 | F5 E5 D5 D5:3 |"
        + "F5:2 A5 C6:3 | Bb5 A5 G5 G5:2 A5 | G5 F5 E5 C5:2 E5 | D5:6");

    private static readonly Strain Moonrise = new("Bb F Gm Dm Bb F Gm A",
        "F5:2 G5 Bb5:3 | A5:2 G5 F5:3 | G5:2 F5 D5:2 E5 | F5:6 |"
        + "D5 F5 Bb5 D6:3 | C6:2 Bb5 A5:3 | Bb5 A5 G5 F5 E5 D5 | E5:3 C#5:3");

    private static readonly Strain Waiting = new("Am Am F E Am Dm E E",
        "A4 - C5 - E5:2 D5 C5 | B4 C5 A4:2 -:4 | A4 - C5 - F5:2 E5 D5 | E5:4 -:4 |"
        + "A5 - G#5 - A5:2 E5:2 | F5 E5 D5:2 F5 E5 D5 C5 | B4 C5 D5 B4 G#4:2 B4:2 | E5:4 -:4");

    private static readonly Strain Clash = new("D D Cm D Gm Cm Cm D",
        "D5 D5 Eb5 F#5 G5:2 F#5 Eb5 | F#5:2 Eb5 D5 D5:2 A4:2 | C5 C5 D5 Eb5 G5:2 Eb5 C5 | D5:6 -:2 |"
        + "G5 G5 A5 Bb5 A5:2 G5 F#5 | G5:2 F#5 Eb5 Eb5:2 C5:2 | Eb5 F#5 G5 F#5 Eb5 D5 C5 Eb5 | D5:6 -:2");

    private static readonly Strain Banners = new("Gm D Cm D Gm Cm Eb D",
        "G5:3 A5 Bb5:4 | A5:3 G5 F#5:4 | G5:3 F#5 Eb5:2 G5:2 | F#5:2 Eb5:2 D5:4 |"
        + "Bb5:3 C6 D6:4 | C6:2 Bb5 A5 G5:4 | G5 A5 Bb5 G5 Eb5:2 G5:2 | A5:2 F#5:2 D5:4");

    private static readonly Strain Bazaar = new("Am Am Dm Am F Dm E Am",
        "E5:2 E5 E5 D5 C5 | D5 C5 B4 A4:3 | F5:2 F5 F5 E5 D5 | E5 D5 C5 E5:3 |"
        + "A5:2 G5 F5:2 E5 | D5 E5 F5 A5 F5 D5 | E5 D5 C5 B4 G#4 B4 | A4:5 -");

    private static readonly Strain Rooftops = new("C G Am E F C Dm E",
        "G5:3 E5:2 G5 | B5:3 G5:3 | A5:2 B5 C6 B5 A5 | G#5:3 E5:3 | F5:2 A5 C6:3 | G5:2 E5 C5:3 | D5 E5 F5 A5 G5 F5 | E5:5 -");

    private static readonly Strain Chant = new("G C G D G C D G",
        "D5:2 G5:2 G5 F#5 G5:2 | E5:2 G5:2 C5:4 | D5:2 G5:2 B5 A5 G5:2 | A5:6 -:2 |"
        + "B5:2 B5 A5 G5:2 D5:2 | E5 F#5 G5 E5 C5:2 E5:2 | D5 - D5 - F#5:2 A5:2 | G5:6 -:2");

    private static readonly Strain Dribble = new("Em C G D Em C F D",
        "E5 G5 B5 G5 E5 G5 B5:2 | C6 B5 A5 G5 E5:4 | D5 G5 B5 G5 D5 G5 B5:2 | A5 G5 F#5 E5 D5:4 |"
        + "G5:3 F#5 E5:2 B4:2 | C5 D5 E5 G5 E5:4 | F5:3 G5 A5:2 F5:2 | F#5:2 A5:2 D5:4");

    private static readonly Strain Triumph = new("D G D A D G A D",
        "D5 F#5 A5 D6:3 | B5:2 A5 G5:2 B5 | A5:2 F#5 D5 E5 F#5 | E5:5 A4 |"
        + "D5 F#5 A5 D6:3 | B5 C#6 D6 B5:2 G5 | A5:2 G5 F#5:2 E5 | D5:6");

    private static readonly Strain Lament = new("Dm Gm A Dm Bb Gm A Dm",
        "A5:3 F5:2 E5 | G5:3 D5:3 | E5:2 F5 E5 D5 C#5 | D5:6 | F5:2 G5 F5:2 D5 | Bb4:3 D5:3 | C#5:2 D5 E5:2 C#5 | D5:6");

    private static readonly Strain Carousel = new("D A A D G D A D",
        "A5 G#5 A5 F#5:2 D5 | E5 D#5 E5 C#5:2 A4 | G5 F#5 G5 E5:2 C#5 | D5 F#5 A5 D6:3 |"
        + "B5 A#5 B5 G5:2 D5 | A5 G#5 A5 F#5:2 D5 | E5 F#5 G5 A5 B5 C#6 | D6:3 -:3");

    private static readonly Strain Orbit = new("D E D E Bm G Em A",
        "D5:2 A5 F#5:3 | E5:2 B5 G#5:3 | F#5:2 D6 A5:3 | G#5:2 F#5 E5:3 |"
        + "D5 F#5 B5 D6:3 | B5:2 A5 G5:3 | E5 G5 B5 A5:2 G5 | E5:6");

    private static readonly Strain Drift = new("Bm E Bm E G D Em A",
        "F#5:3 D6:3 | C#6:2 B5 G#5:3 | F#5:3 B5:2 C#6 | B5:6 |"
        + "D6:3 B5:2 A5 | F#5:5 E5 | G5:3 B5:2 D6 | C#6:3 A5:3");

    public static IEnumerable<Recipe> All()
    {
        yield return Of("Music_Menu", new Tune(0.235, Stroll,
            new(Garden, Santur, Drums: false), new(Garden, Santur, Oud), new(Fountain, Ney), new(Garden, Ney, Santur),
            new(Fountain, Santur, Oud)));
        yield return Of("Music_Splash", new Tune(0.33, Dusk, new(Lantern, Santur), new(Moonrise, Ney, Oud)));
        yield return Of("Music_Theme", new Tune(0.25, Stroll,
            new(Lantern, Bell, Drums: false), new(Moonrise, Santur), new(Lantern, Ney, Santur), new(Moonrise, Ney, Oud)));
        yield return Of("Music_Theme_Funfair", new Tune(0.2, Stroll,
            new(Carousel, Bell, Oud), new(Carousel, Horn, Santur), new(Fountain, Bell, Oud), new(Carousel, Ney, Bell)));
        yield return Of("Music_Theme_Stars", new Tune(0.36, Dusk,
            new(Orbit, Bell, Drums: false), new(Drift, Ney), new(Orbit, Ney, Santur), new(Drift, Bell, Santur)));
        yield return Of("Music_MatchMaking",
            new Tune(0.23, Tiptoe, new(Waiting, Oud), new(Waiting, Santur), new(Waiting, Ney, Oud)));

        yield return Of("SUB_WinFight", new Tune(0.21, Gallop,
            new(Triumph, Horn, Santur), new(Fountain, Santur, Oud), new(Triumph, Santur, Drums: false))
        { Loops = false });
        yield return Of("SUB_LooseFight", new Tune(0.32, Dusk, new(Lament, Ney), new(Lament, Santur)) { Loops = false });
        yield return Of("SUB_DrawFight",
            new Tune(0.3, Stroll, new(Lantern, Santur, Oud), new(Lantern, Oud, Drums: false)) { Loops = false });

        (string Name, Tune Tune)[] battles =
        [
            ("Music_Battle", new Tune(0.205, Charge,
                new(Clash, Santur, Oud), new(Clash, Ney, Santur), new(Banners, Horn, Santur),
                new(Banners, Santur, Drums: false))),
            ("Music_Battle_2", new Tune(0.17, Gallop,
                new(Bazaar, Oud, Oud), new(Bazaar, Santur, Oud), new(Rooftops, Ney, Santur), new(Bazaar, Santur, Drums: false),
                new(Rooftops, Horn, Santur), new(Bazaar, Ney, Santur))),
            ("Music_Battle_Football", new Tune(0.21, Terrace,
                new(Chant, Horn, Oud), new(Dribble, Santur, Oud), new(Chant, Santur, Horn), new(Dribble, Ney, Santur))),
        ];
        foreach (var (name, tune) in battles)
        {
            yield return Of(name, tune);
            yield return Of(name + "_Overtime", tune.Hurried());
        }
    }

    private static Recipe Of(string name, Tune tune) => new(name, SoundGroup.Music, () => Performance.Play(tune), tune.Loops);
}
