namespace Roriv.Game.Lobby;

/// <summary>The flight that stands for one currency.</summary>
public sealed record CurrencyCollector(CurrencyType type, ParticleCollector collector);

/// <summary>Flies an amount of a currency from somewhere on the screen to its icon in the currency bar.</summary>
public sealed class CurrencyRewardParticleManager(params CurrencyCollector[] collectors) : Component
{
    private int flights;

    /// <summary>The one created last.</summary>
    public static CurrencyRewardParticleManager? Instance => Runtime.Local<Newest>().Manager;

    /// <summary>An amount that the player has already is still on its way to its counter.</summary>
    public bool IsFlying => flights > 0;

    public ParticleCollector GetCollector(CurrencyType currencyType) =>
        collectors.First(entry => entry.type == currencyType).collector;

    public void PlayCollectParticles(
        CurrencyType currency, int value, Node startPoint, Action? ShakingCollect = null, Action? FinishCollect = null)
    {
        var icon = CurrenciesManager.Instance.currencyData.First(entry => entry.type == currency).icon;
        PlayCollectParticles(icon, currency, value, startPoint, ShakingCollect, FinishCollect);
    }

    public void PlayCollectParticles(
        Node target, CurrencyType currency, int value, Node startPoint,
        Action? ShakingCollect = null, Action? FinishCollect = null)
    {
        var collector = GetCollector(currency);
        collector.Node.WorldPosition = startPoint.WorldPosition;
        collector.SetEndPosition(target);
        collector.collectParticleUI.animator = target.Get<Animator>();
        flights++;
        collector.CollectParticleByName(new CollectRewardUI { count = value }, ShakingCollect, () =>
        {
            flights--;
            FinishCollect?.Invoke();
        });
    }

    protected override Node Build() => new Node().Holding(collectors.Select(entry => entry.collector));

    protected override void OnCreated() => Runtime.Local<Newest>().Manager = this;

    private sealed class Newest
    {
        public CurrencyRewardParticleManager? Manager;
    }
}
