/*
 * Prepares code, saved types, pictures and figures while start-up is still going on. StartLater
 * waits out the first steps and calls Start, which puts a Rehearsal on the stage to draw its
 * samples frame by frame and gives every other job a thread of its own. The jobs run side by side
 * in no set order. StartLater does not wait for them, but Start returns the threads to a caller
 * that wants to.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Roriv.Game;
using Roriv.Game.Figures;
using Roriv.Rules.Answers;

namespace Roriv.Desktop.Launch;

/// <summary>Does behind the splash screen what would otherwise hold up the first frame of each page.</summary>
internal static class WarmUp
{
    /// <summary>In seconds. Then start-up waits for the server.</summary>
    private const float FirstSteps = 0.7f;

    /// <summary>
    /// DeclaredOnly leaves an inherited method to the type that declares it, so it is not met again
    /// in every subclass.
    /// </summary>
    private const BindingFlags Everything = BindingFlags.DeclaredOnly
        | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>Start-up's first steps take a frame each, so what slows frames down comes after them.</summary>
    public static async Task StartLater()
    {
        await Clock.Delay(FirstSteps);
        Start();
    }

    /// <summary>Gives the threads that are at it.</summary>
    public static List<Thread> Start()
    {
        List<Action> works =
        [
            () => Compile(typeof(Runtime).Assembly, typeof(GameStart).Assembly, typeof(Rules.Modes.GameMode).Assembly),
            SavedTypes.Prepare,
            PreparePictures,
            PrepareFigures,
        ];
        Stage.Root.Add(new Rehearsal());
        return works.ConvertAll(InBackground);
    }

    private static void PreparePictures()
    {
        foreach (var name in Picture.Names)
            Picture.Load(name).Prepare();
    }

    private static void PrepareFigures()
    {
        var everybody = Cast.Heroes.Concat(Cast.Pets).SelectMany(
            character => Enumerable.Range(0, character.SkinCount).Select(skin => (Character: character, Skin: skin)));
        // First skins come first for the whole cast: two characters with two skins each go A0, B0,
        // A1, B1.
        foreach (var (character, skin) in everybody.OrderBy(each => each.Skin))
        {
            character.Figure(skin).Prepare();
            character.Portrait(skin).Prepare();
            character.Icon(skin).Prepare();
        }

        foreach (var chest in Enum.GetValues<ChestType>())
            Props.Chest(chest).Prepare();
        Props.EventBox.Prepare();
    }

    private static Thread InBackground(Action work)
    {
        // A background thread does not keep the process alive when the player quits early, and the
        // lowest priority favours the game's own threads.
        Thread thread = new(() => Log.Guard(work)) { IsBackground = true, Priority = ThreadPriority.Lowest, Name = "Warm-up" };
        thread.Start();
        return thread;
    }

    private static void Compile(params Assembly[] assemblies)
    {
        // A type with open type parameters has no code to compile until they are filled in, and a
        // delegate's methods are supplied by the runtime.
        var types = assemblies.SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate)));
        foreach (var method in types.SelectMany(type => type.GetMembers(Everything)).OfType<MethodBase>())
        {
            // Abstract methods have no body, and generic ones would need type arguments.
            // Constructors are MethodBase too, so they are compiled as well, but not run.
            if (method is { IsAbstract: false, ContainsGenericParameters: false })
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
