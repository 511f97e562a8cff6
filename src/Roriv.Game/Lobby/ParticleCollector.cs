using Roriv.Game.Framework.Collecting;

namespace Roriv.Game.Lobby;

/// <summary>Flies an amount from where it stands to the counter that collects it, which shakes when the flight lands.</summary>
public sealed class ParticleCollector(CollectParticleUI collectParticleUI, Node finishPoint) : Component
{
    public CollectParticleUI collectParticleUI { get; } = collectParticleUI;

    /// <summary>The usual flight: icons burst out, hover, and dart to the finish.</summary>
    /// <param name="hover">Seconds between the burst and the dart. The dart itself takes a quarter.</param>
    public static ParticleCollector Of(Picture icon, string name = "", float delay = 0, float hover = 0.2f)
    {
        var finish = new Node();
        var flight = new CollectParticleManager
        {
            runType = RunType.Action,
            particle = () => Kit.Image(icon, 76),
            delayToStart = delay,
            timeDistanceBetweenParticles = 0.04f,
            collectConfig =
            [
                new(LimitedAreaConfig.Ring(0, 20, scale: 0.2f),
                    new PathConfig(LimitedAreaConfig.Ring(90, 190), 0.5f, easeType: Ease.OutBack),
                    new PathConfig(LimitedAreaConfig.In(finish, scale: 0.7f), 0.25f, hover, Ease.InQuad)),
            ],
        };
        var amount = Kit.Title("", 84).Tinted(Palette.Saffron.Light).Hidden();
        return new(new CollectParticleUI { name = name, value = amount, collectParticleManager = flight }, finish);
    }

    /// <summary>What a target needs on its icon: the clips "Idle" and "Shaking".</summary>
    public static Animator ShakerOf(Node icon) => icon.Attach(new Animator(
        new Clip("Idle"),
        new Clip("Shaking").Scale(icon, (0, 1), (0.05f, 1.25f), (0.14f, 1)).Looped())
    { Default = "Idle" });

    public void SetEndPosition(Node target) => finishPoint.WorldPosition = target.WorldPosition;

    public void CollectParticleByName(CollectRewardUI? data, Action? Shaking = null, Action? Finish = null) =>
        Collect(data, Shaking, Finish).Forget();

    /// <summary>Ends when the target has settled again.</summary>
    public async Task Collect(CollectRewardUI? data, Action? shaking = null, Action? finish = null)
    {
        var (flight, amount, target) =
            (collectParticleUI.collectParticleManager, collectParticleUI.value, collectParticleUI.animator);
        var paths = flight.collectConfig.SelectMany(config => config.pathConfigs).ToList();
        flight.ShowParticle(collectParticleUI.count);
        amount.Text = $"+{data?.count ?? 0}";
        _ = Tween.After(flight.delayToStart, () => PopUp(amount)).For(this);

        await Clock.Delay(flight.delayToStart + paths.Sum(path => path.delay + path.duration));
        if (!Exists)
            return;

        shaking?.Invoke();
        PlayOn(target, "Shaking");
        await Clock.Delay(paths.LastOrDefault()?.duration ?? 0);
        if (!Exists)
            return;

        PlayOn(target, "Idle");
        amount.SetActive(false);
        finish?.Invoke();
    }

    protected override Node Build() => Group(finishPoint, collectParticleUI.collectParticleManager, collectParticleUI.value);

    private static void PopUp(Label amount)
    {
        amount.SetActive(true);
        amount.Scaled(0.4f).ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    private static void PlayOn(Animator? target, string clip)
    {
        if (target.IsAlive())
            target.Play(clip);
    }
}
