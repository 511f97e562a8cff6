namespace Roriv.Game.Tests.Framework;

public sealed class ServiceTests : EmptyGameTest
{
    [Fact]
    public void ASingletonIsSetUpOnceSurvivesScenesAndIsReplacedAtOnceWhenDestroyed()
    {
        var first = Probe.Instance;
        Stage.Load(game.Scene);
        game.Frames();
        Assert.Same(first, Probe.Instance);

        first.Destroy();
        var second = Probe.Instance;
        game.Frames();
        Assert.Equal(["created", "destroyed"], first.Hooks);
        Assert.Equal(["created"], second.Hooks);
        Assert.Equal([first, second], Probe.allMonoSingletons);

        Runtime.Current.Quit();
        Assert.Equal(["created", "destroyed"], Probe.Instance.Hooks);
        Assert.Null(Probe.Existing);
    }

    [Fact]
    public void AComponentThatTheSceneSuppliesBecomesTheInstance()
    {
        var supplied = game.Show(new Probe());
        Assert.Same(supplied, Probe.Instance);
        Assert.Equal(["created"], supplied.Hooks);
    }

    [Fact]
    public void ListenersHearInOrderWhateverTheOthersDo()
    {
        var events = EventManager.Instance;
        Action<object?> twice = value => calls.Add($"twice {value}");
        game.Allow("broken listener");
        events.RegisterGlobalEvent("Test", twice);
        events.RegisterGlobalEvent("Test", _ => throw new InvalidOperationException("broken listener"));
        events.RegisterGlobalEvent("Test", _ => events.RemoveGlobalEvent("Test", twice));
        events.RegisterGlobalEvent("Test", twice);
        events.RegisterGlobalEvent("Test", value => calls.Add($"last {value}"));
        events.SendGlobalEvent("Test", 1);
        events.Destroy();
        EventManager.Instance.SendGlobalEvent("Test", 2);
        Assert.Equal(["twice 1", "twice 1", "last 1", "last 2"], calls);
    }

    [Fact]
    public void SavedValuesComeBackAfterARestartAndOnlyTheReportMarkSurvivesAWipe()
    {
        SaveManager.Save("texts", new List<string> { "سلام <&>", "bell\a" });
        SaveManager.Save("language", new LanguageData { languageType = LanguageType.Turkish, Code = "tr" });
        SaveManager.Save(SaveManager.MissionReportSentKey, 1);
        game.Restart();
        Assert.Equal(["سلام <&>", "bell\a"], SaveManager.Load<List<string>>("texts"));
        Assert.Equal(LanguageType.Turkish, SaveManager.Load<LanguageData>("language")?.languageType);

        SaveManager.DeleteAll();
        Assert.Equal(["mission_report_sent"], game.Preferences.Keys);
    }

    [Theory]
    [InlineData("value")]
    [InlineData("check")]
    [InlineData("salt")]
    public void ATamperedValueReadsAsAbsent(string changed)
    {
        SaveManager.Save("gems", 41);
        Assert.Equal(41, SaveManager.Load<int>("gems"));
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
    public void OnlyALongAbsenceRestartsTheGameAndOnlyWhenThatIsAllowed(double seconds, bool isAllowed, bool restarts)
    {
        Stage.Define("Splash", () => []);
        ReloadManager.Instance.SetReloadState(isAllowed);
        game.Frames().Minimise(TimeSpan.FromSeconds(seconds));
        Assert.Equal(restarts, game.Scene == "Splash");
    }

    [Fact]
    public void AReturnWithoutARecordedDepartureIsIgnored()
    {
        Runtime.Current.SetBackground(true);
        _ = ReloadManager.Instance;
        game.Skip(TimeSpan.FromHours(1));
        Runtime.Current.SetBackground(false);
        Assert.Equal("Test", game.Frames().Scene);
    }

    [Fact]
    public void ATaggedPoolGrowsBeforeItRunsDry()
    {
        Assert.Null(ObjectPooling.SpawnFromPool("bullet"));
        ObjectPooling.Start(Stage.SceneRoot);
        ObjectPooling.StartPooling(new("bullet", () => new Item(), 2));
        ObjectPooling.StartPooling(new("bullet", () => new Item(), 9));
        var first = ObjectPooling.SpawnFromPool("bullet")!;
        Assert.Single(ObjectPooling.poolDictionary["bullet"]);
        ObjectPooling.SpawnFromPool("bullet");
        ObjectPooling.AddToPool("bullet", first);
        Assert.Equal(6, ObjectPooling.poolDictionary["bullet"].Count);
        Assert.False(first.Node.ActiveSelf);
    }

    [Fact]
    public void ANamedPoolTakesItemsBackAndNeverGivesOneThatWentWithItsScene()
    {
        var pool = PoolManager.Instance.CreatePoolSystem<Item>(Stage.SceneRoot, 1)!;
        var item = pool.GetItem();
        item.returnBackToPoolAct!();
        Assert.Same(pool, PoolManager.Instance.CreatePoolSystem<Item>(Stage.SceneRoot, 5));
        Assert.Equal([item], pool.itemsList);

        Stage.Load(game.Scene);
        game.Frames();
        Assert.True(pool.GetItem().Exists);
    }

    private sealed class Probe : MonoSingleton<Probe>
    {
        public List<string> Hooks { get; } = [];

        protected override void OnCreateSingleton() => Hooks.Add("created");

        protected override void OnDestroySingleton() => Hooks.Add("destroyed");
    }

    private sealed class Item : Component, IPooledObject, IPoolable
    {
        public Action? returnBackToPoolAct { get; set; }
        public Action? removeFromPoolAct { get; set; }
    }
}
