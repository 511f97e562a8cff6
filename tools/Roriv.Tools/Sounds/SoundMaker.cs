using System.Collections.Concurrent;
using Roriv.Tools.Sounds.Recipes;

namespace Roriv.Tools.Sounds;

/// <summary>Makes the game's sound files from their recipes, then decodes and measures each.</summary>
internal static class SoundMaker
{
    /// <summary>Returns the exit code: 1 if no name contains the filter, or a file has a fault.</summary>
    public static int Run(string folder, string filter)
    {
        Recipe[] all = [.. Music.All(), .. MenuSounds.All(), .. BattleSounds.All(), .. Voices.All(), .. TutorialLines.All()];
        var recipes = all.Where(recipe => recipe.Name.Contains(filter, StringComparison.OrdinalIgnoreCase)).ToList();
        if (recipes.Count == 0)
        {
            Console.Error.WriteLine($"No sound's name contains \"{filter}\".");
            return 1;
        }

        Directory.CreateDirectory(folder);
        var faults = Partitioner.Create(recipes, loadBalance: true).AsParallel()
            .SelectMany(recipe => Make(recipe, folder)).ToList();
        faults.ForEach(Console.Error.WriteLine);
        var bytes = new DirectoryInfo(folder).EnumerateFiles("*.ogg").Sum(file => file.Length);
        Console.WriteLine($"Made {recipes.Count} sounds with {faults.Count} faults; {folder} holds {bytes / 1e6:0.0} MB.");
        return faults.Count == 0 ? 0 : 1;
    }

    private static IEnumerable<string> Make(Recipe recipe, string folder)
    {
        var path = Path.Combine(folder, recipe.Name + ".ogg");
        var made = Mastering.Finish(recipe);
        OggFile.Write(path, made);
        return Mastering.Faults(recipe, made, OggFile.Read(path)).Select(fault => $"{recipe.Name} {fault}");
    }
}
