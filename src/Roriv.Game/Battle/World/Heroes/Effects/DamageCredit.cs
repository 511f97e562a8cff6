namespace Roriv.Game.Battle;

/// <summary>Whether a change of health is the player's doing. Snapshots say how much, but not by whom.</summary>
public sealed class DamageCredit
{
    /// <summary>The snapshot with a hit's damage follows the bullet's event within this time.</summary>
    private const float NewsSeconds = 0.25f;

    private float hitByPlayerAt = float.NegativeInfinity;
    private float hitByOtherAt = float.NegativeInfinity;
    private DotDamage wound;
    private bool isWoundedByPlayer;

    public bool IsThePlayers => IsNews(hitByPlayerAt) || (isWoundedByPlayer && !IsNews(hitByOtherAt));

    public void NoteHit(PlayerType shooter) => (shooter == PlayerType.Self ? ref hitByPlayerAt : ref hitByOtherAt) = Clock.Time;

    /// <summary>Bleeding, burning or poison that begins with the player's hit is his for as long as it lasts.</summary>
    public void NoteWound(DotDamage now)
    {
        if (now != wound)
            (wound, isWoundedByPlayer) = (now, now != DotDamage.None && IsNews(hitByPlayerAt));
    }

    private static bool IsNews(float time) => Clock.Time - time < NewsSeconds;
}
