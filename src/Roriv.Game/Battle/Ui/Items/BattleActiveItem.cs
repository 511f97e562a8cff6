namespace Roriv.Game.Battle;

/// <summary>When each kind of active item may be used. The server decides; this only spares the player a useless press.</summary>
public static class BattleActiveItem
{
    /// <summary>The wire makes a needed half a little more, and whoever was revived has exactly half of his health.</summary>
    private const float Rounding = 0.002f;

    public static bool IsUsable(ActiveData item, BattleManager battle)
    {
        var status = battle.GetPlayerStatus(battle.Store.myPid);
        if (battle.MainPlayer is not { } hero || status.stun is Stun.Stun or Stun.Sleep or Stun.Silence)
            return false;

        var record = battle.GetPlayerInitialData(battle.Store.myPid);
        return item.itemType switch
        {
            ActiveItemTypes.PetRangeStatus =>
                battle.OwnPet() is { } pet && Vector2.Distance(pet.Node.Position, hero.Node.Position) <= item.itemValue,
            ActiveItemTypes.PetStatus => battle.OwnPet() is not null,
            ActiveItemTypes.RageStatus => status.rage >= 1,
            ActiveItemTypes.HealthStatus =>
                status.health >= (item.itemValue - Rounding) * hero.initialData.battleHeroStatus.maxHealth,
            ActiveItemTypes.AngleModifierStatus => record.weaponAngleModified != 0 || record.angleModified == 1,
            ActiveItemTypes.MagazineModifierStatus => record.magazineModified == 0,
            _ => true,
        };
    }
}
