namespace Roriv.Tools.Sounds;

/// <summary>Sounds of a group are equally loud; the value is that loudness in dB below full scale.</summary>
internal enum SoundGroup
{
    Fanfare = -14,
    Voice = -15,
    Battle = -16,
    Menu = -18,

    /// <summary>Ticks and hums that repeat many times.</summary>
    Soft = -22,
    Music = -25,
}

/// <summary>How one sound file is made: a wave for each channel.</summary>
internal sealed record Recipe(string Name, SoundGroup Group, Func<Wave[]> Make, bool Loops = false);

/// <summary>Mono recipes of one group, written as a table.</summary>
internal sealed class RecipeTable(SoundGroup group) : List<Recipe>
{
    public void Add(string name, Func<Wave> make) => Add(new Recipe(name, group, () => [make()]));
}
