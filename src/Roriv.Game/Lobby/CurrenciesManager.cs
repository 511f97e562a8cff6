namespace Roriv.Game.Lobby;

/// <summary>The icon and the counter of one currency.</summary>
public sealed record CurrenciesData(CurrencyType type, Image icon, Label value);

// Not built yet: the bar's view and its counters.
/// <summary>The lobby's currency bar.</summary>
public sealed class CurrenciesManager : Component
{
    public readonly List<CurrenciesData> currencyData = [];

    public static CurrenciesManager? Instance => Stage.Find<CurrenciesManager>(includeInactive: true);
}
