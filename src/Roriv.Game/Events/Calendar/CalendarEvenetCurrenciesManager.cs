/*
 * Shows the event's three amounts as a row of counters and keeps them in step with the running
 * event. Kinds pairs each currency with its sound and the amount to read, and currencyData holds
 * one counter for each, in the same order. A change of currencies writes the amounts at once and
 * then raises OnCurrenciesUpdate, while a collected reward can instead let the counters run up.
 */
using Roriv.Game.Lobby;
using static Roriv.Game.Events.Calendar.RunningEvent;

namespace Roriv.Game.Events.Calendar;

/// <summary>The event page's counters: keys, tulips and lanterns.</summary>
public sealed class CalendarEvenetCurrenciesManager : Component
{
    /// <summary>
    /// The order matters: the counters are built from it and matched to it by position, and KeyIcon
    /// relies on the key being first. The amounts are functions, so they are read anew at each
    /// update.
    /// </summary>
    private static readonly (CurrencyType Type, string Sound, Func<int> Amount)[] Kinds =
    [
        (CurrencyType.CalendarEventKey, "SFX_CollectCoin", () => Event.KeyCount),
        (CurrencyType.CalendarEventResourceA, "SFX_CollectGem", () => Event.ResourceA),
        (CurrencyType.CalendarEventResourceB, "SFX_CollectRewardToken", () => Event.ResourceB),
    ];

    public readonly List<CurrenciesData> currencyData = [.. Kinds.Select(kind => new CurrenciesData(
        kind.Type, Kit.Image(Amount.IconOf(kind.Type), 68), Kit.Title("0", 30).Named($"{kind.Type}Value")))];

    public event Action? OnCurrenciesUpdate;

    public Node KeyIcon => currencyData[0].icon;

    public void UpdateCurrencyData()
    {
        // Zip pairs by position and can drop none, as both lists have the same length.
        foreach (var (counter, kind) in currencyData.Zip(Kinds))
            counter.value.WriteCounter(kind.Amount());
        // Raised after the counters are written, so that listeners find them up to date.
        OnCurrenciesUpdate?.Invoke();
    }

    /// <summary>
    /// Runs each counter to its present amount with its sound. Unlike UpdateCurrencyData, it does
    /// not raise OnCurrenciesUpdate itself.
    /// </summary>
    public void SetIncreaseCurrencies()
    {
        foreach (var (counter, kind) in currencyData.Zip(Kinds))
            this.RunCounter(counter.value, kind.Amount(), kind.Sound);
    }

    protected override Node Build() => Row(gap: 22, currencyData.Select(Counter)).Unmirrored();

    protected override void OnCreated() => this.Listen(CurrenciesChanged, () => UpdateCurrencyData());

    private static Node Counter(CurrenciesData counter)
    {
        ParticleCollector.ShakerOf(counter.icon);
        return Group(CurrenciesManager.Plate(), counter.icon.Pin(Anchor.Left), counter.value.Fill(70, 10, 14, 10)).Sized(180, 64);
    }
}
