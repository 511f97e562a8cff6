namespace Roriv.Game.Battle;

/// <summary>
/// A head on a rope. The server deletes it at its first event, so it decides by itself when the rope's work is done.
/// </summary>
public abstract class BaseRopeBullet(BulletLook look) : Bullet(look)
{
    private const float minimumDistance = 2, CheckInterval = 0.05f;

    /// <summary>A rope that is still at work after that many lifetimes is ended.</summary>
    private const float SafetyLifetimes = 3;

    private readonly DrawLine line = new("bullets/rope", 0.2f);
    private Routine? followUp;

    private Vector2 Shooter => playerManager?.Node.Position ?? Node.Position;

    public override void OnImpact(BulletPositionEvent impact)
    {
        base.OnImpact(impact);
        var victim = impact is BulletHitPlayerEvent hit ? Battle.GetPlayerByPId(hit.pid) : null;
        var isCaught = impact.eventType is StatusEventType.Event_Bullet_HitPlayer or StatusEventType.Event_Bullet_HitShield;
        SetBulletPosition(isCaught && victim is not null ? victim.Node.Position : PlaceOf(impact));
        IsBusy = true;
        followUp?.Stop();
        followUp = StartRoutine(impact.eventType switch
        {
            StatusEventType.Event_Bullet_HitPlayer => IsAlive(victim) ? OnCaught(victim!) : ReturnAtSpeed(),
            StatusEventType.Event_Bullet_HitBlock or StatusEventType.Event_Bullet_HitShield => OnStuck(),
            _ => ReturnBullet(bulletConfig.lifeTime),
        });

        // Of a late rope the work may be done already, and then shooter and head never come together.
        After(SafetyLifetimes * bulletConfig.lifeTime, Finish);
    }

    protected static bool IsAlive(PlayerManager? body) => body is { Exists: true, playerStateManager.isAlive: true };

    /// <summary>The head has hit a living participant.</summary>
    protected abstract IEnumerator<Wait> OnCaught(PlayerManager victim);

    /// <summary>The head has hit a wall or a shield.</summary>
    protected abstract IEnumerator<Wait> OnStuck();

    protected IEnumerator<Wait> ReturnAtSpeed() =>
        ReturnBullet(Vector2.Distance(Shooter, Node.Position) / Math.Max(bulletConfig.speed, 1));

    /// <summary>Waits until shooter and head have come together. A head in a victim moves with him.</summary>
    protected IEnumerator<Wait> RollUp(PlayerManager? victim = null)
    {
        while (IsAlive(playerManager) && (victim is null || IsAlive(victim))
            && Vector2.Distance(Shooter, Node.Position) >= minimumDistance)
        {
            yield return victim is null ? Wait.Seconds(CheckInterval) : Wait.NextFrame;
            if (victim is { Exists: true })
                SetBulletPosition(victim.Node.Position);
        }

        Finish();
    }

    protected override Node Build()
    {
        var node = base.Build().Holding(line);
        bulletRoot.BringToFront();
        return node;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        line.Draw(Shooter - Node.Position + new Vector2(0, Lift), bulletRoot.Position);
    }

    private IEnumerator<Wait> ReturnBullet(float duration)
    {
        var from = Node.Position;
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.DeltaTime)
        {
            var left = 1 - elapsed / duration;
            SetBulletPosition(Vector2.Lerp(Shooter, from, left * left));
            yield return Wait.NextFrame;
        }

        Finish();
    }
}

/// <summary>Drags whoever it catches to the shooter.</summary>
public sealed class HookBullet(BulletLook look) : BaseRopeBullet(look)
{
    protected override IEnumerator<Wait> OnCaught(PlayerManager victim) => RollUp(victim);

    protected override IEnumerator<Wait> OnStuck() => ReturnAtSpeed();
}

/// <summary>Pulls the shooter to whatever it hits.</summary>
public sealed class PullBullet(BulletLook look) : BaseRopeBullet(look)
{
    protected override IEnumerator<Wait> OnCaught(PlayerManager victim) => RollUp();

    protected override IEnumerator<Wait> OnStuck() => RollUp();
}
