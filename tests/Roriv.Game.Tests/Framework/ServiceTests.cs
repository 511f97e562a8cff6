/*
 * Checks the services beneath the pages: singletons, global events, saved values, the restart
 * after an absence, and object pools. The tests reach them through static members or Instance and
 * then put their state to the test with a scene load, a destroy, a restart or a spell in the
 * background. Probe records its singleton hooks, and Item is a bare component for the pools.
 */
namespace Roriv.Game.Tests.Framework;

public sealed class ServiceTests : EmptyGameTest
{
    [Fact]
    public void A_singleton_is_set_up_once_survives_scenes_and_is_replaced_at_once_when_destroyed()
    {
        var first = Probe.Instance;
        // Loads the current scene anew, which the instance has to outlast.
        Stage.Load(game.Scene);
        game.Frames();
        Assert.Same(first, Probe.Instance);

        first.Destroy();
        // No frame has run since the destroy, so the replacement cannot wait for the next one.
        var second = Probe.Instance;
        game.Frames();
        Assert.Equal(["created", "destroyed"], first.Hooks);
        Assert.Equal(["created"], second.Hooks);
        Assert.Equal([first, second], Probe.allMonoSingletons);

        Runtime.Current.Quit();
        // After quitting, Instance still answers, with an instance whose destroy hook has run, and
        // no fresh one is made; Existing gives null.
        Assert.Equal(["created", "destroyed"], Probe.Instance.Hooks);
        Assert.Null(Probe.Existing);
    }

    [Fact]
    public void A_component_that_the_scene_supplies_becomes_the_instance()
    {
        var supplied = game.Show(new Probe());
        Assert.Same(supplied, Probe.Instance);
        Assert.Equal(["created"], supplied.Hooks);
    }

    [Fact]
    public void Listeners_hear_in_order_whatever_the_others_do()
    {
        var events = EventManager.Instance;
        Action<object?> twice = value => calls.Add($"twice {value}");
        game.Allow("broken listener");
        events.RegisterGlobalEvent("Test", twice);
        events.RegisterGlobalEvent("Test", _ => throw new InvalidOperationException("broken listener"));
        // Removes a listener in the middle of a send. The send under way still reaches the second
        // registration of twice, and this one call takes out both, as the next send shows.
        events.RegisterGlobalEvent("Test", _ => events.RemoveGlobalEvent("Test", twice));
        events.RegisterGlobalEvent("Test", twice);
        events.RegisterGlobalEvent("Test", value => calls.Add($"last {value}"));
        events.SendGlobalEvent("Test", 1);
        // The listeners outlive the manager that they were registered with: "last 2" is heard
        // through its replacement.
        events.Destroy();
        EventManager.Instance.SendGlobalEvent("Test", 2);
        Assert.Equal(["twice 1", "twice 1", "last 1", "last 2"], calls);
    }

    [Fact]
    public void Saved_values_come_back_after_a_restart_and_only_the_report_mark_survives_a_wipe()
    {
        // Markup signs, a control character and non-Latin letters must all come back unchanged
        // from the stored form.
        SaveManager.Save("texts", new List<string> { "سلام <&>", "bell\a" });
        SaveManager.Save("language", new LanguageData { languageType = LanguageType.Turkish, Code = "tr" });
        SaveManager.Save(SaveManager.MissionReportSentKey, 1);
        game.Restart();
        Assert.Equal(["سلام <&>", "bell\a"], SaveManager.Load<List<string>>("texts"));
        Assert.Equal(LanguageType.Turkish, SaveManager.Load<LanguageData>("language")?.languageType);

        SaveManager.DeleteAll();
        // The companion entries stored beside a value must go too, as nothing but the report mark
        // may remain.
        Assert.Equal(["mission_report_sent"], game.Preferences.Keys);
    }

    [Theory]
    [InlineData("value")]
    [InlineData("check")]
    [InlineData("salt")]
    public void A_tampered_value_reads_as_absent(string changed)
    {
        SaveManager.Save("gems", 41);
        Assert.Equal(41, SaveManager.Load<int>("gems"));
        // A value is kept with two companion entries, ending in _encryption_check and _used_key. A
        // change to any of the three makes Load return the type's default, 0 for an int.
        var store = game.Preferences;
        if (changed == "value")
            store.SetString("gems", store.GetString("gems").Replace("41", "99"));
        else if (changed == "check")
            store.DeleteKey("gems_encryption_check");
        else
            store.SetInt("gems_used_key", 8);
        Assert.Equal(0, SaveManager.Load<int>("gems"));
    }

    [Theory]
    [InlineData(60.5, true, false)]
    [InlineData(61, true, true)]
    [InlineData(3600, false, false)]
    public void Only_a_long_absence_restarts_the_game_and_only_when_that_is_allowed(double seconds, bool isAllowed, bool restarts)
    {
        // An empty Splash scene gives the restart somewhere to go, and the scene's name then tells
        // whether it happened.
        Stage.Define("Splash", () => []);
        ReloadManager.Instance.SetReloadState(isAllowed);
        // An absence of 60.5 seconds is let pass and one of 61 is not, so the limit lies between
        // them. Without permission even an hour changes nothing.
        game.Frames().Minimise(TimeSpan.FromSeconds(seconds));
        Assert.Equal(restarts, game.Scene == "Splash");
    }

    [Fact]
    public void A_return_without_a_recorded_departure_is_ignored()
    {
        // The game goes to the background before ReloadManager exists, so the manager sees only
        // the return and has no time to measure from.
        Runtime.Current.SetBackground(true);
        _ = ReloadManager.Instance;
        game.Skip(TimeSpan.FromHours(1));
        Runtime.Current.SetBackground(false);
        Assert.Equal("Test", game.Frames().Scene);
    }

    [Fact]
    public void A_tagged_pool_grows_before_it_runs_dry()
    {
        Assert.Null(ObjectPooling.SpawnFromPool("bullet"));
        ObjectPooling.Start(Stage.SceneRoot);
        ObjectPooling.StartPooling(new("bullet", () => new Item(), 2));
        // The tag is taken, so this call is ignored: one spawn from the pool of two leaves a
        // single item.
        ObjectPooling.StartPooling(new("bullet", () => new Item(), 9));
        var first = ObjectPooling.SpawnFromPool("bullet")!;
        Assert.Single(ObjectPooling.poolDictionary["bullet"]);
        ObjectPooling.SpawnFromPool("bullet");
        ObjectPooling.AddToPool("bullet", first);
        // The second spawn found one item and left five, so the pool had grown by five; the
        // returned item makes six.
        Assert.Equal(6, ObjectPooling.poolDictionary["bullet"].Count);
        Assert.False(first.Node.ActiveSelf);
    }

    [Fact]
    public void A_named_pool_takes_items_back_and_never_gives_one_that_went_with_its_scene()
    {
        var pool = PoolManager.Instance.CreatePoolSystem<Item>(Stage.SceneRoot, 1)!;
        var item = pool.GetItem();
        item.returnBackToPoolAct!();
        // The pool for this type and parent exists already, so it is given back and the new size
        // of 5 has no effect.
        Assert.Same(pool, PoolManager.Instance.CreatePoolSystem<Item>(Stage.SceneRoot, 5));
        Assert.Equal([item], pool.itemsList);

        // The waiting item is destroyed with its scene, so GetItem has to pass over it and supply
        // a live one.
        Stage.Load(game.Scene);
        game.Frames();
        Assert.True(pool.GetItem().Exists);
    }

    /// <summary>
    /// Hooks belongs to the instance, so a test can tell whose hooks ran and how often.
    /// </summary>
    private sealed class Probe : MonoSingleton<Probe>
    {
        public List<string> Hooks { get; } = [];

        protected override void OnCreateSingleton() => Hooks.Add("created");

        protected override void OnDestroySingleton() => Hooks.Add("destroyed");
    }

    /// <summary>
    /// Carries both pool interfaces, so one type serves the tagged and the named pool. The named
    /// pool fills in returnBackToPoolAct, which hands the item back when called.
    /// </summary>
    private sealed class Item : Component, IPooledObject, IPoolable
    {
        public Action? returnBackToPoolAct { get; set; }
        public Action? removeFromPoolAct { get; set; }
    }
}
