/*
 * Checks the order and number of hook calls as nodes enter the tree, are switched, are destroyed
 * or change scenes. Spies write their name and hook to one shared list, so calls of several nodes
 * stand in the order they were made. TakeCalls joins and empties that list, so a check sees what
 * came since the last one. Hooks start once a node is on the stage and active, and the per-frame
 * ones also need Frames.
 */
namespace Roriv.Engine.Tests.Scenes;

public sealed class HookTests : EngineTest
{
    private readonly List<string> calls = [];

    [Fact]
    public void A_branch_wakes_when_it_enters_the_tree_and_runs_its_hooks_in_order()
    {
        var parent = new Spy("a", calls).Holding(new Spy("b", calls));
        Assert.Equal("", TakeCalls());

        Stage.Add(parent);
        Assert.Equal("a created, b created, a enabled, b enabled", TakeCalls());

        Frames();
        // Each hook runs through the whole branch before the next one begins, and this one frame
        // contains two fixed steps.
        Assert.Equal("a first, b first, a fixed, b fixed, a fixed, b fixed, a frame, b frame, a late, b late", TakeCalls());
    }

    [Fact]
    public void Switching_a_parent_reaches_the_children_that_are_switched_on_themselves()
    {
        var (on, off) = (new Spy("on", calls), new Spy("off", calls).Hidden());
        var parent = Stage.Add(Elements.Group(on, off).Hidden());

        parent.SetActive(true);
        parent.SetActive(false);
        Frames();
        parent.SetActive(true);

        // Creation waits until the parent is switched on and happens once; off, which is hidden
        // itself, gets no call. No first frame is listed because the branch was hidden when the
        // frame ran.
        Assert.Equal("on created, on enabled, on disabled, on enabled", TakeCalls());
        Assert.False(off.Node.ActiveInTree);
    }

    [Fact]
    public void A_destroyed_node_is_absent_at_once_and_told_once_at_the_end_of_the_frame()
    {
        var spy = new Spy("a", calls);
        var parent = Stage.Add(Elements.Group(spy));
        TakeCalls();

        spy.Node.Destroy();
        spy.Node.Destroy();
        Assert.Equal((false, 0, null, "a disabled"), (spy.Exists, parent.Children.Count, Stage.Find<Spy>(true), TakeCalls()));

        Frames(2);
        Assert.Equal("a destroyed", TakeCalls());
    }

    [Fact]
    public void Clearing_a_list_whose_page_is_gone_does_not_hang()
    {
        var list = Elements.Group(new Node());
        Elements.Group(list).Destroy();

        // A background thread and a time limit turn an endless loop into a failed test that does
        // not keep the process alive.
        var clearing = new Thread(list.DestroyChildren) { IsBackground = true };
        clearing.Start();
        Assert.True(clearing.Join(TimeSpan.FromSeconds(20)));
    }

    [Fact]
    public void A_held_scene_waits_and_then_the_old_one_ends_before_the_new_one_begins()
    {
        var kept = new Node();
        kept.KeepAcrossScenes();
        Stage.Add(new Spy("old", calls));
        Stage.Define("Next", () => [new Spy("new", calls)]);
        var load = Stage.LoadAsync("Next");
        load.AllowActivation = false;
        Frames(5);
        Assert.Equal((0.9f, ""), (load.Progress, Stage.ActiveScene));
        TakeCalls();

        load.AllowActivation = true;
        Frames();

        // Only the start is compared, since the rest of the new scene's hooks for this frame
        // follow it.
        Assert.StartsWith("old disabled, old destroyed, new created, new enabled, new first", TakeCalls());
        Assert.True(load.IsDone && kept.Exists);
    }

    [Fact]
    public void A_failing_hook_is_logged_and_the_frame_goes_on()
    {
        // This is added before the spy, so the exception comes before the spy's own frame hook.
        Stage.Add(new Failing());
        Stage.Add(new Spy("a", calls));

        Frames();

        Assert.Contains("a frame", TakeCalls());
        Assert.Contains("broken", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Reparenting_can_keep_the_place_in_the_world()
    {
        var node = Stage.Add(new Node().At(3, 4).Turned(30));
        node.SetParent(Stage.Add(new Node().At(-1, 2).Turned(90).Scaled(2)), keepWorldPosition: true);

        // Under its parent the node's place becomes (1, -2): the offset (4, 2), turned back by 90
        // degrees and halved. Its own rotation becomes -60 degrees.
        Assert.True(Vector2.Distance(node.WorldPosition, new(3, 4)) < 1e-4f);
        Assert.Equal(30, node.WorldRotation, 0.01f);
        Assert.Equal(0.5f, node.Scale.X, 1e-4f);
    }

    private string TakeCalls()
    {
        var taken = string.Join(", ", calls);
        calls.Clear();
        return taken;
    }

    private sealed class Spy(string name, List<string> calls) : Component
    {
        protected override void OnCreated() => calls.Add($"{name} created");
        protected override void OnEnabled() => calls.Add($"{name} enabled");
        protected override void OnFirstFrame() => calls.Add($"{name} first");
        protected override void OnFixedStep() => calls.Add($"{name} fixed");
        protected override void OnFrame() => calls.Add($"{name} frame");
        protected override void OnLateFrame() => calls.Add($"{name} late");
        protected override void OnDisabled() => calls.Add($"{name} disabled");
        protected override void OnDestroyed() => calls.Add($"{name} destroyed");
    }

    private sealed class Failing : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("broken");
    }
}
