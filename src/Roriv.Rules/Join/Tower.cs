namespace Roriv.Rules.Join;

/// <summary>The kinds of fixed object on a map. Those of the modes count from 20.</summary>
public enum TowerType
{
    None = 0,
    Portal = 1,
    Explosion = 2,
    Stun = 3,
    MoveSpeed = 4,
    Slow = 5,
    Heal = 6,
    Trap = 7,
    Pachinko = 20,
    Box = 21,
    Flag = 22,
    FlagDropArea = 23,
    BallSpawner = 24,
    FootballGoal = 25,
}

/// <summary>A fixed object on the map. A snapshot fills only its id, type, value and count.</summary>
public sealed class Tower
{
    /// <summary>How many fuses a pachinko tower gives out in all.</summary>
    public const byte maxCount = 25;

    private static readonly TowerType[] WireOrder =
    [
        TowerType.Portal, TowerType.Explosion, TowerType.Stun, TowerType.MoveSpeed, TowerType.Slow, TowerType.Heal,
        TowerType.Trap, TowerType.Pachinko, TowerType.Box, TowerType.Flag, TowerType.FlagDropArea, TowerType.FootballGoal,
    ];

    public byte id;
    public TowerType towerType;
    public Vector2 position;

    /// <summary>The owning team of a flag tower, drop area or goal.</summary>
    public byte metaData;

    /// <summary>A flag tower's flag is away at 0; a pachinko tower fills from 0 to 255.</summary>
    public byte value;

    /// <summary>The fuses that a pachinko tower has given out.</summary>
    public byte count;

    public override string ToString() =>
        $"id : {id} | towerType : {towerType} | postion : {position} | metaData : {metaData} | value : {value}"
        + (towerType == TowerType.Pachinko ? $" | count : {count}" : "");

    /// <summary>Towers travel grouped by kind. Only the join answer has their places, and the goals.</summary>
    internal static void TransferGroups(Wire wire, List<Tower> towers, bool inJoin)
    {
        foreach (var type in inJoin ? WireOrder : WireOrder.AsSpan(..^1))
        {
            var members = 0;
            foreach (var tower in towers)
                members += tower.towerType == type ? 1 : 0;
            members = wire.Count(members);
            for (var i = 0; wire.IsReading && i < members; i++)
                towers.Add(new Tower { towerType = type });

            foreach (var tower in towers)
            {
                if (tower.towerType == type)
                    tower.Transfer(wire, inJoin);
            }
        }
    }

    private void Transfer(Wire wire, bool inJoin)
    {
        wire.Byte(ref id);
        if (inJoin)
        {
            wire.Byte(ref metaData);
            wire.ExactPoint(ref position, MirrorForm.Tile);
        }

        if (towerType != TowerType.FootballGoal)
            wire.Byte(ref value);
        if (towerType == TowerType.Pachinko)
            wire.Byte(ref count);
    }
}
