namespace Roriv.Tools.Sounds.Recipes;

/// <summary>
/// The tutorials' wordless chatter. A bubble stays for as long as its line, so each lasts as long as its words take to read.
/// </summary>
internal static class TutorialLines
{
    private const double Between = 0.015, Breath = 0.045;

    private static readonly Throat Magpie = new(Hertz: 410, Size: 1.4, Growl: 0.35, Breath: 0.12, Waver: 0.03);

    /// <summary>Each word is a syllable. A comma holds it, and "!" and "?" end a sentence going down or up.</summary>
    private static readonly (string Name, double Seconds, string Chatter)[] Lines =
    [
        ("Hero1_Drop_01", 3, "ho oa! ua e a hi a, o e ai?"),
        ("Hero1_Tutorial_01", 3, "ha i a o, e ia? ho e a u ai!"),
        ("Black&White_1", 4.8, "ha ia, ho e a o ia! a hi e o, ha u i a e ho a ai!"),
        ("Black&White_2", 4.2, "o ho, e a i a! hu a e i o, a hi a e oa!"),
        ("Black&White_3", 3.4, "a ha! e i o a, hi a u e ia!"),
        ("Black&White_4", 4.4, "ho o ia! a e hu i a, o a hi e a o ha ai!"),
        ("Black&White_5", 3.8, "hi ha ia! o e a hu a, i e ha oa!"),
        ("Black&White_6", 3.8, "e a ho i a! ha u e o, a i hia?"),
        ("Black&White_7", 4.2, "ha o e ia? a hi u a e, ho a i e ai!"),
        ("Black&White_BattleReward", 4, "u hu ia! a e o hi a, e ha u i oa!"),
        ("Black&White_UpgradeHero", 4, "ha e i oa! o a hu e i, a ho e ia!"),
        ("Black&White_UpgradeItem", 3.8, "e ho a ia! hi a o u e, a i ha ai!"),
        ("Black&White_BattlePass", 4.2, "o i ha ea! a u e ho i a, he o a u ia!"),
        ("Black&White_ShopFreeReward", 4, "hi o a ua! e a ho i e, u a hi oa!"),
        ("Black&White_TutorialReward", 4.6, "ha ha ia! o e hi a u a, e o ha i a hu ai!"),
    ];

    public static IEnumerable<Recipe> All() => Lines.Select(line => new Recipe(line.Name, SoundGroup.Voice, () =>
        [(line.Name.StartsWith("Hero1") ? Voices.Heroes[1] : Magpie).Say(Syllables(line.Chatter, line.Seconds))]));

    private static Syllable[] Syllables(string chatter, double seconds)
    {
        const double Echo = 0.3;
        var syllables = chatter.Split(' ').Select(Intone).ToList();
        var spare = seconds - Echo - syllables.Sum(syllable => Between + (syllable.Letters[0] == 'h' ? Breath : 0));
        var scale = spare / syllables.Sum(syllable => syllable.Seconds);
        return [.. syllables.Select(syllable => syllable with { Seconds = syllable.Seconds * scale })];
    }

    private static Syllable Intone(string word, int position)
    {
        var (letters, pitch) = (word.TrimEnd(',', '!', '?'), position * 5 % 7 - 2);
        return word[^1] switch
        {
            '!' => new(letters, 2.4, 8, 0),
            '?' => new(letters, 2.4, 1, 9),
            ',' => new(letters, 1.8, pitch, pitch + 3),
            _ => new(letters, 1, pitch, pitch - 1),
        };
    }
}
