using Roriv.Engine.Physics;

namespace Roriv.Game.Battle;

/// <summary>
/// The root of one participant: a hero, a pet, or a form that stands in for a hero. It builds all that he is on screen, and
/// turns what the server says of him into the notifications that those parts listen to.
/// </summary>
public sealed partial class PlayerManager : Component
{
    private const float BodyRadius = 0.4f;
    private const float KickNewsSeconds = 0.3f;

    /// <summary>True for a return to life, which has its effects; false for one who was alive when the player joined.</summary>
    public Action<bool>? OnAlive;

    public Action<PlayerCapsuleEvent>? OnCapsule;
    public Action? OnCapsuleUpdate, OnDeath, OnSpawn;

    /// <summary>With the shot's angle in whole degrees, counter-clockwise from the right.</summary>
    public Action<int>? OnFire, OnRage;

    /// <summary>With the change of the damage total, which is negative for healing.</summary>
    public Action<int>? OnDamaged, OnHeal, OnCriticalDamage;

    public Action? OnReload, OnKill, OnRageFull, OnOverallHealthModified, OnSetTarget, OnIncreaseFuse, OnDecreaseFuse;
    public Action<PlayerMagazineModifiedEvent>? OnMagazineModified;
    public Action<PlayerUseActiveItemEvent>? OnUseActiveItem;

    /// <summary>The parent of all his parts. It is switched off while he is being teleported.</summary>
    public readonly Node root = new Node("Root").Sorted(SortingLayer.Default, byDepth: true);

    public readonly Collider collider = new CircleCollider(BodyRadius) { Meets = LayerMask.Of(BattleLayers.Bush) };
    public readonly HeroEffect heroEffect = new();
    public readonly HeroShield shield = new();

    /// <summary>His join record. A form has a copy of its own.</summary>
    public BattleInitPlayer initialData = null!;

    /// <summary>His entry of the latest snapshot. Whether he lives is for <see cref="playerStateManager"/> to say.</summary>
    public BattlePlayer playerData;

    public byte playerKey;
    public byte teamid;
    public PlayerType playerType;
    public PlayerStateManager playerStateManager = null!;
    public BasicPlayerController playerController = null!;
    public PlayerView playerView = null!;
    public BaseHeroHUD HUD = null!;
    public CapsuleController capsule = null!;
    public HeroShadow heroShadow = null!;
    public bool gameEndState;

    /// <summary>Another form stands in for this root, which is switched off meanwhile.</summary>
    public bool transformedState;

    public bool isTransformHero;
    public bool isPet;
    public bool isRotatable = true;
    public int ownerId;

    /// <summary>Only the player's own pets have one.</summary>
    public MyPetController? petController;

    private float kickedAt = float.NegativeInfinity;

    /// <summary>The hero that the player steers. A viewer has none.</summary>
    public bool isMainPlayer => playerType == PlayerType.Self;

    public bool IsOnMyTeam => playerType != PlayerType.Enemy;

    /// <summary>The player's own team is always seen, if only faintly.</summary>
    public bool IsSeen => IsOnMyTeam || playerStateManager.isObservable;

    public bool HasBall { get; private set; }

    private static BattleManager Battle => BattleManager.Instance;

    /// <param name="transformData">Given for a form, together with the root that it <paramref name="replaces"/>.</param>
    public void Init(
        BattleInitPlayer record, BattleHeroAsset asset, TransformInitData? transformData = null, PlayerManager? replaces = null)
    {
        var store = Battle.Store;
        (initialData, playerKey, teamid, Node.Position) = (record, record.pid, record.teamid, record.initPosition);
        (lastDamage, lastCriticalDamage, movementId) = (record.damage, record.criticalDamage, record.movementId);
        isTransformHero = replaces is not null;
        playerType = Battle.IAm(playerKey) && !store.matchMake.isViewer ? PlayerType.Self
            : teamid == store.myTeamid ? PlayerType.Teammate
            : PlayerType.Enemy;

        var pet = store.initialData.petsInitData.GetValueOrDefault(playerKey);
        if (pet is not null)
            (isPet, ownerId, isRotatable) = (true, pet.ownerid, pet.followTargetType != FollowTargetTypes.NoMove);
        var isMyPet = pet is not null && Battle.IAm(pet.ownerid) && !store.matchMake.isViewer;

        BuildParts(asset, ring: isMyPet && pet!.followTargetType == FollowTargetTypes.Manual ? PlayerType.Self : playerType);
        if (pet is not null)
            HUD.SetTimer(pet.maxTime, pet.initTime);
        if (isMyPet)
            petController = Node.Attach(new MyPetController(this, pet!.followTargetType));
        playerView.PlayLoadSound();

        if (replaces is null || transformData is null)
            return;
        TakeOverFrom(replaces);
        HUD.SetTimer(transformData.maxTime, transformData.initTime);
    }

    public void ChangePlayerBallState(bool hasBall) => HasBall = hasBall;

    /// <summary>The ball has left him at speed.</summary>
    public void NoteKick() => kickedAt = Clock.Time;

    /// <summary>The next shot is foreseen, so a ball that has left him already has nothing to do with it.</summary>
    public void ForgetKick() => kickedAt = float.NegativeInfinity;

    /// <summary>
    /// Whether the shot that begins now is a kick. Most are learnt from a snapshot, when the ball has already left him.
    /// </summary>
    public bool TakeKick()
    {
        var hasJustKicked = Clock.Time - kickedAt < KickNewsSeconds;
        ForgetKick();
        return HasBall || hasJustKicked;
    }

    /// <summary>Where the marker of his capsule belongs, in the world.</summary>
    public Vector2 GetCapsulePosition() => HUD.GetCapsulePosition();

    protected override Node Build() => Group(root);

    private void BuildParts(BattleHeroAsset battleHero, PlayerType ring)
    {
        var (visuals, side) = (VisualDataBattle.Instance, (int)playerType);
        Node.Layer = BattleLayers.Of(playerType);
        Node.Attach(collider);
        playerView = root.Add(new PlayerView(battleHero, this).Hidden());
        playerStateManager = Node.Attach(new PlayerStateManager(this));
        playerController = isMainPlayer ? new MyPlayerController(this) : new OnlinePlayersController(this);
        heroShadow = root.Add(new HeroShadow(ring, battleHero.Character.Size).Hidden());
        root.Holding(new CollideRange(this), shield.Hidden(), heroEffect.Scaled(battleHero.Character.Size));

        capsule = root.Add(visuals.CapsuleData.capsules[side]());
        capsule.Init(this);
        HUD = root.Add(BaseHeroHUD.For(Battle.Mode.modeType, playerType));
        HUD.Init(this);
        Node.Attach(playerController);
    }
}
