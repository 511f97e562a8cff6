namespace Roriv.Game.Framework.Collecting;

/// <summary>When a flight starts by itself. With <see cref="Action"/>, only code starts it.</summary>
public enum RunType { OnCreated, OnEnabled, OnFirstFrame, Event, Action }

public enum SelectionPathType { Randomly, Sequencely }

/// <summary>Makes small objects one after another, and flies each along a way to where a reward is collected.</summary>
public sealed class CollectParticleManager : Component
{
    /// <summary>The parent of the flying objects; none is its own node.</summary>
    public Node? root;
    public RunType runType;
    public string runParticleEventName = "";

    /// <summary>Seconds by which every object comes later.</summary>
    public float delayToStart;
    public SelectionPathType selectionPathType;

    /// <summary>Makes one flying object.</summary>
    public required Func<IElement> particle;
    public int particleCount = 10;
    public float timeDistanceBetweenParticles = 1;
    public required List<CollectConfig> collectConfig;

    private readonly List<Node> particles = [];
    private int counter;
    private bool resetting;

    /// <summary>Starts a run. The objects of an earlier one finish their ways.</summary>
    public void ShowParticle(int count)
    {
        (resetting, counter, particleCount) = (false, 0, count);
        particles.RemoveAll(flying => !flying.Exists);
        Spawn().Forget();
    }

    /// <summary>Ends the run and removes what still flies.</summary>
    public void ResetParticle()
    {
        resetting = true;
        particles.ForEach(flying => flying.Destroy());
        particles.Clear();
    }

    public void ShowParticleByEvent(object? data)
    {
        if (data is CollectRewardUI reward)
            ShowParticle(reward.count);
        else
            Logger.LogError($"{runParticleEventName} was sent without a {nameof(CollectRewardUI)}.");
    }

    public CollectConfig GetCurrentConfig() =>
        collectConfig[selectionPathType == SelectionPathType.Randomly
            ? Chance.Range(0, collectConfig.Count)
            : counter % collectConfig.Count];

    protected override void OnCreated() => StartIf(RunType.OnCreated);

    protected override void OnEnabled()
    {
        counter = 0;
        StartIf(RunType.OnEnabled);
    }

    protected override void OnFirstFrame()
    {
        if (runType == RunType.Event && runParticleEventName != "")
            this.Listen(runParticleEventName, ShowParticleByEvent);
        StartIf(RunType.OnFirstFrame);
    }

    private void StartIf(RunType moment)
    {
        if (runType == moment)
            ShowParticle(particleCount);
    }

    private async Task Spawn()
    {
        for (; counter < particleCount && !resetting && Exists; counter++)
        {
            CreateParticle(GetCurrentConfig()).Forget();
            await Clock.Delay(timeDistanceBetweenParticles);
        }
    }

    private async Task CreateParticle(CollectConfig config)
    {
        await Clock.Delay(delayToStart);
        if (!Exists || resetting)
            return;
        var flying = (root ?? Node).Add(particle()).Node;
        flying.Scale = config.initialAreaConfig.scale;
        flying.LocalPosition = config.initialAreaConfig.PickPoint(isStart: true);
        particles.Add(flying);
        RunParticle(flying, config, 0);
    }

    private static void RunParticle(Node flying, CollectConfig config, int index)
    {
        if (index >= config.pathConfigs.Length)
        {
            flying.Destroy();
            return;
        }

        var (area, seconds, delay, ease) = config.pathConfigs[index];
        flying.MoveLocalTo(area.PickPoint(isStart: false), seconds).Eased(ease)
            .With(flying.ScaleTo(area.scale, seconds).Eased(ease))
            .Delayed(delay)
            .OnComplete(() => RunParticle(flying, config, index + 1));
    }
}
