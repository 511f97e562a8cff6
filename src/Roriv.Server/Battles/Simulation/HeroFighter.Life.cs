namespace Roriv.Server.Battles.Simulation;

// The round of life: alive, in a capsule where the mode has them, dead, spawning, and alive again.
public sealed partial class HeroFighter
{
    public const float ReviveRadius = 1.8f;

    private const float ReviveSeconds = 2, RevivedHealthShare = 0.5f;
    private const float SpawningSeconds = 1, ProtectedSeconds = 2;

    private float stateUntil;
    private float reviveProgress;
    private bool wantsToRevive;
    private HeroFighter? killer;

    /// <summary>The seconds until a hero who is not alive moves on to his next state.</summary>
    public float SecondsInState => MathF.Max(stateUntil - World.Time, 0);

    private bool CanGiveUp => State == PlayerStatusType.Capsule && World.Referee is { Respawns: true, IsOver: false };

    /// <summary>The downed teammate in whose ring he stands.</summary>
    private HeroFighter? Patient => !IsAlive || Conditions.IsOut ? null : World.Heroes.Find(mate =>
        mate.State == PlayerStatusType.Capsule && mate.Team == Team && DistanceTo(mate) <= ReviveRadius);

    private HeroFighter? Helper => World.Heroes.Find(mate => mate.wantsToRevive && mate.Patient == this);

    /// <summary>Takes him off the map, whatever his state, to appear at this place a moment later.</summary>
    public void Respawn(Vector2 centre)
    {
        Enter(PlayerStatusType.Spawning, SpawningSeconds, centre);
        World.Events.Add(new PlayerRespawningEvent { pid = Pid, position = Motion.Corner });
    }

    protected override void Fall(HeroFighter killer)
    {
        this.killer = killer;
        Tally.Deaths++;
        killer.Tally.Kills += killer.Team == Team ? 0 : 1;
        World.Feeds.AddKill(killer, this);
        World.Referee.OnFall(this);
        if (World.Referee.CapsuleSeconds == 0)
        {
            Die();
            return;
        }

        reviveProgress = 0;
        Enter(PlayerStatusType.Capsule, World.Referee.CapsuleSeconds, Centre);
        World.Events.Add(new PlayerCapsuleEvent { pid = Pid, position = Motion.Corner, capsuleLifeTime = SecondsInState });
    }

    private void StepLife()
    {
        if (State == PlayerStatusType.Capsule)
            StepCapsule();
        else if (State == PlayerStatusType.Dead && SecondsInState == 0 && World.Referee.Respawns)
            Respawn(World.Referee.RespawnPlace(this));
        else if (State == PlayerStatusType.Spawning && SecondsInState == 0)
            Rise(healthShare: 1);
    }

    private void StepCapsule()
    {
        if (Helper is not { } helper)
        {
            reviveProgress = 0;
            if (SecondsInState == 0)
                Die();
            return;
        }

        // The capsule's time stands still while someone is at work on it.
        stateUntil += World.StepSeconds;
        reviveProgress += World.StepSeconds / ReviveSeconds;
        if (reviveProgress < 1)
            return;

        helper.Tally.Revives++;
        World.Feeds.AddRevival(helper, this);
        Rise(RevivedHealthShare);
    }

    private void Die()
    {
        Enter(PlayerStatusType.Dead, World.Referee.Respawns ? World.Referee.DeadSeconds : 0, Centre);
        World.Events.Add(new PlayerDeadEvent { pid = Pid, position = Motion.Corner });
        World.Referee.OnDeath(this, killer ?? this);
    }

    private void Rise(float healthShare)
    {
        Enter(PlayerStatusType.Alive, 0, Centre);
        Health = (int)MathF.Ceiling(MaxHealth * healthShare);
        Gun.Fill();
        Conditions.Add(EffectKind.Immortal, ProtectedSeconds * healthShare);
        World.Events.Add(new PlayerAliveEvent { pid = Pid, position = Motion.Corner, speed = Speed });
    }

    private void Enter(PlayerStatusType state, float seconds, Vector2 centre)
    {
        if (IsTransformed)
            EndTransformation();
        State = state;
        stateUntil = World.Time + seconds;
        (trigger, ultimateTrigger) = (default, default);
        Conditions.Clear();
        Motion.PlaceAt(centre);
    }

    private void DescribeLife(ref BattlePlayer status)
    {
        var patient = Patient;
        status.canRevive = patient is not null;
        status.revivingId = wantsToRevive ? patient?.Pid ?? 0 : (byte)0;
        status.capsuleLifeTime = status.deadTimer = status.respawnTimer = SecondsInState;
        status.reviveValue = reviveProgress;
        status.canSuicide = CanGiveUp;
        status.teammateID = State == PlayerStatusType.Capsule ? Helper?.Pid ?? 0 : (byte)0;
    }
}
