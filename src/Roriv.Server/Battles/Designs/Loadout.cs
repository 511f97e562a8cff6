namespace Roriv.Server.Battles.Designs;

/// <summary>What an item's level makes of it.</summary>
/// <param name="Power">Multiplies damage and other amounts of health.</param>
/// <param name="Amount">For effects that name no amount of their own; likewise the seconds.</param>
public readonly record struct Potency(float Power, float Amount = 0, float Seconds = 0);

/// <summary>A hero as one player brings him: with his level and the items he owns.</summary>
public sealed class Loadout
{
    private static readonly string[] UnlockedItems = ["4", "7", "11"];

    private readonly Dictionary<ItemPropertyType, float> bonuses = [];
    private readonly BattleContent content;
    private readonly Seat seat;
    private readonly Handicap handicap;

    public Loadout(BattleContent content, Seat seat, Handicap? handicap = null)
    {
        this.content = content;
        this.seat = seat;
        this.handicap = handicap ??= new();
        Design = content.Heroes.GetValueOrDefault(seat.HeroId) ?? throw new ArgumentException($"There is no hero {seat.HeroId}.");
        HealthFactor = content.LevelFactor(rarity: 0, seat.HeroLevel) * handicap.Health;
        Main = PotencyOf("MainWeapon");
        Ultimate = PotencyOf("UltimateWeapon");
        foreach (var key in UnlockedItems.Where(key => seat.ItemLevels.GetValueOrDefault(key) > 0))
        {
            var item = Design.Items[key];
            if (item.Use is not null)
                Buttons.Add((item.Use, PotencyOf(key)));
            else
                Array.ForEach(
                    item.Properties, stat => bonuses[stat.Type] = Bonus(stat.Type) + stat.Values[0] * Factor(key, stat));
        }
    }

    public BodyDesign Design { get; }
    public float HealthFactor { get; }
    public Potency Main { get; }
    public Potency Ultimate { get; }
    public List<(ItemUse Use, Potency Potency)> Buttons { get; } = [];

    /// <summary>What the passive items add. Their Heal is the health that each hit gives back.</summary>
    public float Bonus(ItemPropertyType type) => bonuses.GetValueOrDefault(type);

    private Potency PotencyOf(string key)
    {
        var stats = Design.Items[key].Properties;
        return new Potency(
            stats.Max(stat => Factor(key, stat)) * handicap.Damage,
            Scaled(Array.Find(stats, stat => stat.Type != ItemPropertyType.Time)),
            Scaled(Array.Find(stats, stat => stat.Type == ItemPropertyType.Time)));

        float Scaled(ItemStat? stat) => stat is null ? 0 : stat.Values[0] * Factor(key, stat);
    }

    private float Factor(string key, ItemStat stat) => stat.CanLevelup
        ? content.LevelFactor(Design.Items[key].Rarity, seat.ItemLevels.GetValueOrDefault(key), stat.LevelupAmountSource)
        : 1;
}
