namespace Roriv.Rules.Events;

/// <summary>Health flows from a victim to his attacker.</summary>
public sealed class PlayerLifeStealEvent() : StatusEvent(StatusEventType.Event_Player_LifeSteal)
{
    public byte ownerPid;
    public byte victimPid;

    private protected override void TransferBody(Wire wire)
    {
        wire.Byte(ref ownerPid);
        wire.Byte(ref victimPid);
    }
}

/// <summary>A hero shrugged off a hit.</summary>
public sealed class PlayerBlockAttackEvent() : PlayerEvent(StatusEventType.Event_Player_BlockAttack);

/// <summary>Damage by participant id, negative for healing, that the snapshots' totals do not hold.</summary>
public sealed class PlayersDamageEvent() : StatusEvent(StatusEventType.Event_Players_Damage)
{
    public Dictionary<int, int> playersDamage = [];

    private protected override void TransferBody(Wire wire)
    {
        foreach (var entry in wire.Entries(playersDamage.ToList()))
        {
            var (pid, damage) = entry;
            wire.Byte(ref pid);
            wire.Int16(ref damage);
            if (wire.IsReading && !playersDamage.TryAdd(pid, damage))
                throw new InvalidDataException($"Participant {pid} is damaged twice in one event.");
        }
    }
}

/// <summary>A critical hit that the snapshots' totals do not hold.</summary>
public sealed class PlayerCriticalDamageEvent() : PlayerEvent(StatusEventType.Event_Player_CriticalDamage)
{
    public ushort criticalValue;

    private protected override void TransferDetails(Wire wire) => wire.UInt16(ref criticalValue);
}
