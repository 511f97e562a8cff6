namespace Roriv.Game.Battle;

/// <summary>What is seen and heard of one participant. Its node is mirrored while he faces left.</summary>
public sealed partial class PlayerView(BattleHeroAsset asset, PlayerManager player) : Component
{
    /// <summary>
    /// The feet stand a little below the middle of the box, as a wall's foot lies below the middle of its cell.
    /// </summary>
    public const float FeetY = -0.25f;

    private const float HeroHeight = 1.8f;
    private const float FlashSeconds = 0.12f;

    /// <summary>A hit this soon after the last flashes at that share, or steady fire would bleach him.</summary>
    private const float SteadyFireSeconds = 0.6f, SteadyFireFlash = 0.3f;

    public readonly Rig anim = asset.CreateRig();

    /// <summary>A golden and a violet aura, for capabilities to play.</summary>
    public readonly ParticleEffect[] extraParticle =
        [HeroParticles.Aura(Palette.Saffron.Light), HeroParticles.Aura(Palette.Lilac)];

    public bool HasBulletBar = true;

    /// <summary>The main weapon's and the ultimate's.</summary>
    private readonly Muzzles[] muzzles = new Muzzles[2];

    private readonly ParticleEffect dust = HeroParticles.Dust();
    private readonly Node figure = new("Figure");
    private SkeletonMaterialReplacement materialReplacement = null!;
    private float flashLeft;
    private float hitAt = float.NegativeInfinity;
    private int numbersShown;

    public DamageCredit Credit { get; } = new();

    /// <summary>From his node to the top of his head.</summary>
    public float Height => FeetY + HeroHeight * asset.Character.Size;

    /// <summary>1 for right, -1 for left.</summary>
    public int Facing
    {
        get => Node.Scale.X < 0 ? -1 : 1;
        set => Node.Scale = new(value < 0 ? -1 : 1, 1);
    }

    private static BattleManager Battle => BattleManager.Instance;

    public void SetPlayerViewState(bool state) => Node.SetActive(state);

    /// <summary>An enemy who cannot be seen is gone; one of the player's own team turns faint.</summary>
    public void Observable(bool observable)
    {
        if (player.IsOnMyTeam)
            materialReplacement.replacementEnabled = !observable;
        else
            Node.Alpha = observable ? 1 : 0;
    }

    /// <summary>A flash around the hero grows with its weapon's blast.</summary>
    public void WeaponRadiusModified()
    {
        var record = Battle.GetPlayerInitialData(player.playerKey);
        var slot = record.weaponRadiusModified == 0 ? 0 : 1;
        if (muzzles[slot].playInCenter && WeaponOf(slot).damageRadius is > 0 and var radius)
            muzzles[slot].Scaled((radius + record.radiusModified) / radius);
    }

    public void PlayDamageEffect(int damage, string kind)
    {
        if (!ShowDamageToast(player.isMainPlayer && kind == DamageData.Plain ? DamageData.Own : kind, damage))
            return;
        flashLeft = Math.Max(flashLeft, FlashSeconds * (Clock.Time - hitAt < SteadyFireSeconds ? SteadyFireFlash : 1));
        hitAt = Clock.Time;
        if (!player.isMainPlayer)
            return;
        PlayVibration(VibrationType.Pop);
        Battle.screenEffects.Hit();
    }

    public void PlayHealEffect(int damage)
    {
        // A number would give away an enemy who rests in a bush.
        if (!player.IsSeen || !ShowDamageToast(DamageData.Heal, damage))
            return;
        player.heroEffect.PlayHeal();
        StopLowHealthSounds();
        PlayOwnSound("SFX_Healing");
    }

    public void PlayBlockAttackEffect() => ShowDamageToast(DamageData.Blocker, 0);

    public void PlayAliveEffect() => SetScreenDown(false);

    public void PlayDeathEffect() => SetScreenDown(true);

    public void PlayReAliveEffect()
    {
        PlayOwnSound("SFX_Alive");
        PooledVfx.Play(VFXData.Spawn, player.Node.Position);
        PopIn();
    }

    public void PlayTransformEffect()
    {
        PlayAudioSFX("SFX_Hero_Transform");
        PooledVfx.Play(VFXData.Transform, player.Node.Position);
        PopIn();
    }

    public void PlayCapsuleEffect()
    {
        MournOwnHero();
        PlayAudioDialogue("Dialogue_Hero_Capsule");
        PlayDeathEffect();
    }

    /// <summary>After the wait he goes up in a puff, unless he is alive again by then.</summary>
    public void PlayDeath(float wait)
    {
        if (OldNews.IsTold)
            Vanish();
        else
            CallLater(Vanish, wait);
    }

    public void PlayFastDeathEffect()
    {
        if (Node.ActiveInTree)
            PooledVfx.Play(VFXData.Death, player.Node.Position);
        SetPlayerViewState(false);
    }

    protected override Node Build()
    {
        anim.EventReached += OnAnimationEvent;
        materialReplacement = anim.Node.Attach(new SkeletonMaterialReplacement(anim, SkeletonMaterial.Concealed()));
        materialReplacement.replacementEnabled = false;
        var view = Group(PetArea(), dust, figure.Holding(anim), Group(extraParticle).At(0, 0.3f), Muzzle(0), Muzzle(1));
        WeaponRadiusModified();
        return view.At(0, FeetY);
    }

    protected override void OnFrame()
    {
        if (flashLeft <= 0)
            return;
        flashLeft -= Clock.DeltaTime;
        var strength = Maths.Clamp01(flashLeft / FlashSeconds);
        figure.Flash = Color.White.WithAlpha(MathF.Round(strength * 4) * 0.17f);
        anim.Node.Scale = new(1 + 0.1f * strength, 1 - 0.08f * strength);
    }

    private HeroBattleWeapon WeaponOf(int slot) =>
        slot == 0 ? player.initialData.battleHeroStatus.defaultWeapon : player.initialData.battleHeroStatus.ultimateWeapon;

    private Node Muzzle(int slot)
    {
        // A weapon without reach strikes all around its owner.
        var weapon = WeaponOf(slot);
        var isAround = weapon.range == 0;
        muzzles[slot] =
            new() { skeletonRenderer = anim, playInCenter = isAround, followPosition = true, followRotation = !isAround };
        var flash = isAround
            ? HeroParticles.Surge(weapon.damageRadius).At(0, -FeetY)
            : HeroParticles.MuzzleFlash(asset.Character.Id, isRage: slot == 1).Sorted(SortingLayer.Effects, 5);
        return flash.With(muzzles[slot]);
    }

    /// <summary>A faint circle shows how far a pet that cannot walk will shoot.</summary>
    private Image? PetArea() => player.isRotatable || WeaponOf(0).range <= 0
        ? null
        : Sprites.Of("fx/ring-thin", 60 / WeaponOf(0).range)
            .Tinted((player.IsOnMyTeam ? Palette.Turquoise : Palette.Pomegranate).Base.WithAlpha(0.16f))
            .At(0, -FeetY).Sorted(SortingLayer.Floor, 1);

    private void OnAnimationEvent(TrackEntry entry, string name)
    {
        if (name is "dust1" or "dust2")
        {
            dust.Emit(2);
        }
        else if (name is "fire_muzzle" or "rage_muzzle")
        {
            var muzzle = muzzles[name == "fire_muzzle" ? 0 : 1];
            muzzle.Stop();
            muzzle.Play(player.playerController.aimDegree);
        }
    }

    /// <summary>False when it is over already.</summary>
    private bool ShowDamageToast(string kind, int amount)
    {
        if (ObjectPooling.SpawnEffect(kind) is not Damage toast)
            return false;
        var concernsPlayer = Battle.IAm(player.playerKey) || Credit.IsThePlayers;
        toast.Show(
            player.Node.Position + new Vector2(0, Height * 0.3f), Math.Abs(amount), numbersShown++, isMinor: !concernsPlayer);
        return true;
    }

    private void PopIn()
    {
        figure.KillTweens();
        figure.Scale = new(0.5f, 1.35f);
        figure.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
        flashLeft = FlashSeconds * 2;
    }

    private void SetScreenDown(bool isDown)
    {
        if (!player.isMainPlayer || isDown == Battle.screenEffects.IsGrey)
            return;
        Battle.screenEffects.SetGrey(isDown);
        if (isDown)
            Battle.camera_Battle.SetZoomOut();
        else
            Battle.camera_Battle.SetZoomIn();
    }

    private void Vanish()
    {
        if (player.playerStateManager.isAlive)
            return;
        PlayFastDeathEffect();
        PlayAudioSFX(DeathSound);
        MournOwnHero();
    }

    private void MournOwnHero()
    {
        StopLowHealthSounds();
        PlayVibration(VibrationType.Peek);
    }
}
