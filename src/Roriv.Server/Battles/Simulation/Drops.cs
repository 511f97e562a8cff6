/*
 * Runs the pickups on the map, one station for each 'H' and 'B' place. Each step either offers a
 * station's item to a hero near enough or, once the station has been empty long enough, puts a new
 * one there. A station is empty exactly while its Item is null, and both the stocking and the grab
 * are logged as events.
 */
namespace Roriv.Server.Battles.Simulation;

/// <summary>A place on the map where health or a boost appears from time to time.</summary>
public sealed class DropStation(int number, Vector2 place, bool givesHealth)
{
    public Vector2 Place => place;
    public bool GivesHealth => givesHealth;
    /// <summary>
    /// Health and boost stations are each numbered from 0, so the number alone would not tell them
    /// apart.
    /// </summary>
    public string Id => ItemIds.Of(number, givesHealth);

    /// <summary>What lies there now.</summary>
    public BoostType? Item { get; set; }

    /// <summary>
    /// It starts at 0, so the first items appear when the world's clock reaches RestockSeconds.
    /// </summary>
    public float EmptySince { get; set; }

    public BoostItemSpawnEvent Describe() =>
        new(givesHealth ? StatusEventType.Event_HealthItem_Spawn : StatusEventType.Event_BoostItem_Spawn)
        {
            id = Id,
            type = Item ?? default,
            positionX = place.X,
            positionY = place.Y,
        };
}

/// <summary>Stocks the drop stations and hands their items to whoever steps on them.</summary>
public sealed class Drops(World world)
{
    private const float RestockSeconds = 20, BoostSeconds = 8, GrabRadius = 0.9f;
    private const float HealthShare = 0.4f, BoostPercent = 25, ChargeShare = 0.5f;

    private static readonly BoostType[] Boosts = [BoostType.Bullet, BoostType.Rage, BoostType.Speed];

    public List<DropStation> Stations { get; } =
    [
        .. world.Map.Places('H').Select((place, number) => new DropStation(number, place, givesHealth: true)),
        .. world.Map.Places('B').Select((place, number) => new DropStation(number, place, givesHealth: false)),
    ];

    public void Step()
    {
        foreach (var station in Stations)
        {
            if (station.Item is not null)
            {
                Offer(station);
            }
            else if (world.Time - station.EmptySince >= RestockSeconds)
            {
                // The item must be set before Describe, which reads its type. It is first offered
                // in the next step.
                station.Item = station.GivesHealth ? BoostType.Health : Boosts[world.Random.Next(Boosts.Length)];
                world.Events.Add(station.Describe());
            }
        }
    }

    private void Offer(DropStation station)
    {
        // A hero at full health is passed over at a health station, so the item stays for one who
        // needs it. Boosts go to the nearest hero whatever his state.
        if (world.NearestHero(station.Place, GrabRadius, station.GivesHealth ? hero => hero.HealthShare < 1 : null)
            is not { } taker)
            return;

        // Heal stops at the maximum: with 4000 of 5000 health, the 2000 offered restore 1000, and
        // the taker is credited with those.
        if (station.Item == BoostType.Health)
            taker.Heal(taker.MaxHealth * HealthShare, taker);
        else if (station.Item == BoostType.Rage)
            taker.Charge += ChargeShare;
        else
            taker.Conditions.Add(
                station.Item == BoostType.Speed ? EffectKind.Haste : EffectKind.Empower, BoostSeconds, BoostPercent);

        (station.Item, station.EmptySince) = (null, world.Time);
        var type = station.GivesHealth ? StatusEventType.Event_HealthItem_Grab : StatusEventType.Event_BoostItem_Grab;
        world.Events.Add(new BoostItemGrabEvent(type) { id = station.Id, pid = taker.Pid });
    }
}
