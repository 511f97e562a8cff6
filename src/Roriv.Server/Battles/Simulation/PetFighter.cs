namespace Roriv.Server.Battles.Simulation;

/// <summary>A hero's helper. It walks, aims and fires as its owner's input says, until it is killed or its time is up.</summary>
public sealed class PetFighter : Fighter
{
    private readonly Potency potency;
    private readonly float bornAt;

    public PetFighter(HeroFighter owner, byte pid, BodyDesign body, Vector2 centre, Potency potency)
        : base(owner.World, pid, owner.Team, body, centre)
    {
        this.potency = potency;
        Owner = owner;
        bornAt = World.Time;
        Health = MaxHealth;
    }

    public override HeroFighter Owner { get; }
    public override int MaxHealth => (int)(Body.Health * potency.Power);
    public bool IsSteered => Body.Follows == FollowTargetTypes.Manual;

    /// <summary>A beam burns for as long as its pet lives; the owner only turns it.</summary>
    private bool FiresByItself => Gun.Weapon.Delivery == Delivery.Beam;

    public void Obey(PetInput input, int samples)
    {
        for (var i = 0; i < samples && Body.Follows != FollowTargetTypes.NoMove; i++)
            Motion.Walk(input.velocity.Direction());

        var aim = input.aimDirection.Direction();
        if (aim == Vector2.Zero)
            return;

        if (FiresByItself)
            Aim = aim;
        else if (input.firePressed)
            Shoot(new Aiming(aim, input.magnitude));
    }

    public override void Step()
    {
        base.Step();
        if (IsAlive && (World.Time - bornAt >= Body.Lifetime || IsSteered && !Owner.IsAlive))
            Dismiss();
        if (FiresByItself)
            Shoot(new Aiming(Aim));
    }

    public void Dismiss()
    {
        State = PlayerStatusType.Dead;
        World.Events.Add(new PetDeadEvent { pid = Pid });
    }

    public PetSpawnEvent Describe() => new()
    {
        battleInitPet = Introduce(Body, MaxHealth),
        petInitData = new PetInitData
        {
            pid = Pid,
            ownerid = Owner.Pid,
            followTargetType = Body.Follows,
            initTime = bornAt,
            maxTime = Body.Lifetime,
        },
    };

    protected override void Fall(HeroFighter killer) => Dismiss();

    private void Shoot(Aiming aiming)
    {
        if (!CanAct || !Gun.IsReady || Gun.Weapon.Delivery == Delivery.None)
            return;

        Aim = aiming.Direction;
        Gun.Spend();
        new Volley(this, Gun.Weapon, potency).Fire(aiming);
    }
}
