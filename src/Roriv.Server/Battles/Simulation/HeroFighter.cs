namespace Roriv.Server.Battles.Simulation;

/// <summary>What a hero has done so far.</summary>
public sealed class Tally
{
    public int Kills { get; set; }
    public int Deaths { get; set; }
    public int Damage { get; set; }

    /// <summary>The inputs in which a person walked.</summary>
    public int Steps { get; set; }

    /// <summary>Of the main weapon.</summary>
    public int Shots { get; set; }

    public int Healing { get; set; }
    public int Revives { get; set; }

    /// <summary>Work on the mode's objective, counted in kills' worth.</summary>
    public float Deeds { get; set; }

    /// <summary>Decides the best player.</summary>
    public float Merit => Kills + Revives + Deeds + (Damage + Healing) / 10_000f - Deaths / 3f;
}

/// <summary>A participant's hero. People and bots steer him through the same <see cref="Obey"/>.</summary>
public sealed partial class HeroFighter : Fighter
{
    /// <summary>Out of the fight for so long, a hero regains a share of his health every second.</summary>
    private const float RestSeconds = 3.5f, RestShare = 0.12f;

    private float formSince;
    private float formSeconds;

    public HeroFighter(World world, byte pid, Seat seat, int teamIndex, Loadout loadout)
        : base(world, pid, seat.Team, loadout.Design, world.Referee.HomeOf(seat.Team, teamIndex))
    {
        Seat = seat;
        TeamIndex = teamIndex;
        Loadout = loadout;
        Items = loadout.Buttons.ConvertAll(button => new ActiveItem(this, button.Use, button.Potency));
        Marks = new Marks(this);
        modifiers = new Modifiers(this);
        TakeBody(loadout.Design);
        Health = MaxHealth;
    }

    public Seat Seat { get; }

    /// <summary>His number within his team, from 0.</summary>
    public int TeamIndex { get; }

    public Loadout Loadout { get; }
    public Tally Tally { get; } = new();
    public List<ActiveItem> Items { get; }
    public Marks Marks { get; }
    public bool IsIdle { get; set; }
    public bool IsTransformed => !ReferenceEquals(Body, Loadout.Design);
    public Vector2 Home => World.Referee.HomeOf(Team, TeamIndex);
    public override HeroFighter Owner => this;
    public override int MaxHealth => HealthOf(Body) + (int)Conditions.Amount(EffectKind.Fortify);
    public override float Speed =>
        base.Speed * (1 + Loadout.Bonus(ItemPropertyType.MovementSpeed) / 100) * World.Referee.PaceOf(this);

    public override void Step()
    {
        base.Step();
        StepLife();
        if (IsTransformed && World.Time - formSince >= formSeconds)
            EndTransformation();
        Health = Math.Min(Health, MaxHealth);
        modifiers.Announce();
        Marks.Step();
        if (!IsAlive || World.IsFrozen)
            return;

        StepWeapons();
        if (World.Every(1) && MathF.Min(SinceHurt, Gun.SinceShot) >= RestSeconds)
            Heal(MaxHealth * RestShare);
    }

    public void Transform(BodyDesign form, float seconds)
    {
        TakeBody(form);
        (formSince, formSeconds) = (World.Time, seconds);
        World.Events.Add(new PlayerTransformEvent
        {
            pid = Pid,
            heroId = (byte)form.Id,
            maxHealth = (ushort)HealthOf(form),
            transformInitData = { maxTime = seconds },
        });
    }

    public override BattlePlayer Status()
    {
        var status = base.Status();
        status.isAFK = IsIdle;
        status.score = World.Referee.ScoreOf(this);
        DescribeWeapons(ref status);
        DescribeLife(ref status);
        return status;
    }

    /// <summary>Adds him, and everything that he can bring into the battle, to a join answer.</summary>
    public BattleInitPlayer Introduce(BattleInitData data)
    {
        var design = Loadout.Design;
        var forms = World.Content.CompanionsOf(design, EffectKind.Transform).ToList();
        var pets = World.Content.CompanionsOf(design, EffectKind.Summon)
            .Union(World.PetsOf(this).Select(pet => pet.Body)).ToList();
        var bullets = forms.Concat(pets).Prepend(design).SelectMany(body => body.Weapons).Select(weapon => weapon.Bullet);
        data.transformHeroes.AddRange(forms.Select(form => DescribeBody(form, HealthOf(form))));
        data.playerPet.AddRange(pets.Select(pet => new PlayerPet { ownerId = Pid, petId = pet.Id }));
        foreach (var kind in bullets.Where(kind => kind != 0).Distinct())
            data.bullets.Add(new PlayerBullet { ownerId = Pid, bulletId = kind });

        var entry = data.players[Pid] = Introduce(design, HealthOf(design));
        entry.battleHeroStatus.skinId = (byte)Seat.SkinId;
        entry.killCount = (ushort)Tally.Kills;
        entry.deathCount = (ushort)Tally.Deaths;
        entry.actives = Items.ConvertAll(item => item.Describe());
        entry.emojis = [.. Enumerable.Range(0, DeckSize).Select(slot => (int)CardOf(Seat.Emojis, slot))];
        entry.sprays = [.. Enumerable.Range(0, DeckSize).Select(slot => (int)CardOf(Seat.Sprays, slot))];
        modifiers.Describe(entry);
        Marks.Describe(entry);
        if (IsTransformed)
        {
            entry.transformHero = (byte)Body.Id;
            entry.transformMaxHealth = (ushort)HealthOf(Body);
            entry.transformInitData = new TransformInitData { initTime = formSince, maxTime = formSeconds };
        }

        return entry;
    }

    private int HealthOf(BodyDesign body) =>
        (int)MathF.Round((body.Health * Loadout.HealthFactor + Loadout.Bonus(ItemPropertyType.Health)) * World.Referee.Toughness);

    private void EndTransformation()
    {
        TakeBody(Loadout.Design);
        World.Events.Add(new PlayerInverseTransformEvent { pid = Pid });
    }

    /// <summary>He keeps his share of health, and gets a full magazine.</summary>
    private void TakeBody(BodyDesign body)
    {
        var share = HealthShare;
        Body = body;
        Health = (int)MathF.Ceiling(share * MaxHealth);
        Gun = new Gun(this, body.DefaultWeapon, Loadout.Bonus(ItemPropertyType.ReloadSpeed));
    }
}
