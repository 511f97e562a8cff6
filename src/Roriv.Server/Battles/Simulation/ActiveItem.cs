/*
 * Decides when a hero may use an item and what one use does. TryUse asks IsUsable, which joins the
 * uses left, the cooldown, the hero's state and the item's own need, then spends a use, starts the
 * cooldown, logs the event and applies the effects. Describe reports the same count and cooldown.
 */
namespace Roriv.Server.Battles.Simulation;

/// <summary>One of a hero's item buttons: a few uses, a cooldown, and the condition that his client also checks.</summary>
public sealed class ActiveItem(HeroFighter hero, ItemUse use, Potency potency)
{
    private float readyAt;
    private int usesLeft = use.Count;

    public ItemUse Use => use;

    public bool IsUsable =>
        usesLeft > 0 && hero.World.Time >= readyAt && hero.CanAct && !hero.World.Referee.HasBall(hero) && IsNeedMet;

    /// <summary>
    /// The distance runs between centres, so Fighter.Radius is added: a NeedsValue of 3 still
    /// accepts a pet 3.5 away. A need without a case here counts as met.
    /// </summary>
    private bool IsNeedMet => use.Needs switch
    {
        ActiveItemTypes.PetRangeStatus =>
            hero.World.PetsOf(hero).Any(pet => hero.DistanceTo(pet) <= use.NeedsValue + Fighter.Radius),
        ActiveItemTypes.PetStatus => hero.World.PetsOf(hero).Any(),
        ActiveItemTypes.RageStatus => hero.Charge >= 1,
        ActiveItemTypes.HealthStatus => hero.HealthShare >= use.NeedsValue,
        ActiveItemTypes.AngleModifierStatus => !hero.Conditions.Has(EffectKind.Narrow),
        ActiveItemTypes.MagazineModifierStatus => !hero.Conditions.Has(EffectKind.Magazine),
        _ => true,
    };

    public void TryUse()
    {
        if (!IsUsable)
            return;

        usesLeft--;

        // A client's sweep ends by its own clock, which may run a little ahead.
        readyAt = hero.World.Time + use.Cooldown - 0.2f;
        hero.World.Events.Add(new PlayerUseActiveItemEvent
        {
            pid = hero.Pid,
            itemIndex = hero.Items.IndexOf(this),
            itemCount = usesLeft,
        });
        new Cast(hero, hero, hero.Centre, hero.Motion.Heading, potency).Apply(use.Effects);
    }

    /// <summary>
    /// cooldownRemaining is a share, not seconds: right after a use with a cooldown of 10 it is 9.8
    /// / 10 = 0.98.
    /// </summary>
    public ActiveData Describe() => new()
    {
        itemType = use.Needs,
        itemValue = use.NeedsValue,
        cooldownInterval = use.Cooldown,
        cooldownRemaining = MathF.Max(readyAt - hero.World.Time, 0) / use.Cooldown,
        itemCount = usesLeft,
        maxCount = use.Count,
    };
}
