/*
 * Each component's overridden frame hooks decide which lists it enters when it becomes active, and
 * its ListedHooks bits mirror that membership so it is never listed twice. Disabling only changes
 * the component's state; the next pass over a list drops it and clears its bit. Destroyed
 * components wait in a separate queue until RunDestroyed drains it.
 */
using System.Collections.Concurrent;

namespace Roriv.Engine.Scenes;

internal enum Hook { FirstFrame, FixedStep, Frame, LateFrame }

/// <summary>Calls the components' frame hooks in the order in which they were enabled, and their destroyed hooks.</summary>
internal sealed class Hooks
{
    private static readonly Hook[] All = Enum.GetValues<Hook>();
    private static readonly ConcurrentDictionary<Type, int> OverriddenByType = new();

    private readonly List<Component>[] listed = [.. All.Select(_ => new List<Component>())];
    private readonly Queue<Component> destroyed = new();
    private readonly Stack<List<Component>> spareLists = new();

    public static void Broadcast(Action<Component> report)
    {
        // A report may change the tree, hence the copy and the check for components destroyed by
        // an earlier report.
        foreach (var component in Stage.FindAll<Component>().ToList())
        {
            if (component.Exists)
                Log.Guard(report, component);
        }
    }

    public void Enlist(Component component)
    {
        var overridden = OverriddenByType.GetOrAdd(
            component.GetType(), static (_, sample) => All.Where(sample.Overrides).Sum(Bit), component);
        // Overriding FirstFrame and Frame gives 1 + 4 = 5; if Frame (4) is still listed, only 1 is
        // missing.
        var missing = overridden & ~component.ListedHooks;
        component.ListedHooks |= missing;
        foreach (var hook in All)
        {
            if ((missing & Bit(hook)) != 0)
                listed[(int)hook].Add(component);
        }
    }

    public void RunFirstFrames()
    {
        var waiting = listed[(int)Hook.FirstFrame];
        // Count is read afresh, so components enabled by these hooks get their first frame in this
        // pass too.
        for (var i = 0; i < waiting.Count; i++)
        {
            waiting[i].ListedHooks &= ~Bit(Hook.FirstFrame);
            if (waiting[i].IsActiveAndEnabled)
                Call(waiting[i], Hook.FirstFrame);
        }

        waiting.Clear();
    }

    public void Run(Hook hook)
    {
        RunFirstFrames();
        var components = listed[(int)hook];
        // Components enlisted during the pass land beyond count and wait for the next one.
        var (count, kept) = (components.Count, 0);
        for (var i = 0; i < count; i++)
        {
            var component = components[i];
            if (!component.IsActiveAndEnabled)
            {
                component.ListedHooks &= ~Bit(hook);
                continue;
            }

            // Compacts in place, keeping order: with the second of three inactive, kept ends at 2
            // and one entry is removed.
            components[kept++] = component;
            // A component re-enabled during this pass may still await its first frame, which must
            // come before this hook.
            if ((component.ListedHooks & Bit(Hook.FirstFrame)) == 0)
                Call(component, hook);
        }

        components.RemoveRange(kept, count - kept);
    }

    public void AddDestroyed(Component component) => destroyed.Enqueue(component);

    public void RunDestroyed()
    {
        // Components destroyed by these hooks are reported in the same call.
        while (destroyed.TryDequeue(out var component))
            component.ReportDestroyed();
    }

    /// <summary>Hooks switch other nodes while a list is in use, so one scratch list would not do.</summary>
    public List<Component> RentList() => spareLists.TryPop(out var list) ? list : [];

    public void Return(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }

    private static int Bit(Hook hook) => 1 << (int)hook;

    private static void Call(Component component, Hook hook) =>
        Log.Guard(static call => call.component.Run(call.hook), (component, hook));
}
