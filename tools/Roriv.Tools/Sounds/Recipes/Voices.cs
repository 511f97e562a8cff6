namespace Roriv.Tools.Sounds.Recipes;

/// <summary>The heroes' wordless exclamations: the same few phrases through each hero's own throat.</summary>
internal static class Voices
{
    private static readonly Throat Plain = new(Hertz: 220, Size: 1.1);

    public static readonly Dictionary<int, Throat> Heroes = new()
    {
        [1] = new(Hertz: 265, Size: 1.2),
        [2] = new(Hertz: 108, Size: 0.92, Pace: 1.15, Growl: 0.3),
        [3] = new(Hertz: 235, Size: 1.15, Pace: 0.85, Breath: 0.5),
        [4] = new(Hertz: 300, Size: 1.2, Pace: 0.95),
        [5] = new(Hertz: 72, Size: 0.75, Pace: 1.35, Growl: 0.6),
        [6] = new(Hertz: 385, Size: 1.35, Breath: 0.2),
        [7] = new(Hertz: 128, Size: 0.82, Pace: 1.25, Waver: 0.03),
        [8] = new(Hertz: 345, Size: 1.27, Pace: 0.85, Breath: 0.3),
        [9] = new(Hertz: 190, Size: 1.1, Pace: 0.8, Growl: 0.9, Waver: 0),
        [10] = new(Hertz: 175, Size: 1.12, Growl: 0.4, Breath: 0.25),
        [16] = new(Hertz: 135, Size: 0.95, Waver: 0.07, Growl: 0.2),
        [17] = new(Hertz: 280, Size: 1.13, Pace: 1.15, Waver: 0.045),
        [18] = new(Hertz: 150, Size: 1, Pace: 1.1, Breath: 0.4, Waver: 0.025),
    };

    private static readonly Dictionary<string, Syllable[]> Phrases = new()
    {
        ["Spawn"] = [new("he", 0.13, 0, 2), new("ia", 0.3, 3, 7)],
        ["Kill"] = [new("ha", 0.11, 7, 6), new("ha", 0.11, 5, 4), new("ha", 0.24, 4, -1)],
        ["Rage"] = [new("hi", 0.12, 2, 5), new("iaa", 0.5, 9, 5)],
        ["Capsule"] = [new("a", 0.12, 7, 8), new("oau", 0.5, 6, -6)],
        ["Select"] = [new("a", 0.12, 0, 1), new("ha", 0.28, 7, 4)],
        ["Happy"] = [new("iu", 0.18, 2, 7), new("hu", 0.42, 12, 8)],
        ["Sad"] = [new("o", 0.2, 2, 1), new("uou", 0.6, 0, -5)],
    };

    public static IEnumerable<Recipe> All() =>
        from phrase in Phrases
        from voice in Heroes.Select(hero => (Suffix: $"_{hero.Key}", Throat: hero.Value)).Append((Suffix: "", Throat: Plain))
        select new Recipe($"Dialogue_Hero_{phrase.Key}{voice.Suffix}", SoundGroup.Voice, () => [voice.Throat.Say(phrase.Value)]);
}
