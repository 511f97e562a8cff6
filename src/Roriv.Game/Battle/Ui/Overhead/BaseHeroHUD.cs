namespace Roriv.Game.Battle;

/// <summary>What floats over a participant: name, health, ammunition, a pet's time left, capabilities and emojis.</summary>
public partial class BaseHeroHUD(PlayerType side) : Component
{
    private const float RevealDelay = 0.1f;

    private float timerStart;
    private float timerLength;
    private bool isRevealing;

    protected static BattleManager Battle => BattleManager.Instance;
    protected PlayerType Side => side;
    protected PlayerManager Player { get; private set; } = null!;
    protected BattlePlayer Status => Battle.GetPlayerStatus(Player.playerKey);

    /// <summary>The kind of HUD that heroes wear in that mode.</summary>
    public static BaseHeroHUD For(GameMode mode, PlayerType side) => mode switch
    {
        GameMode.Fuse => new FuseHeroHUD(side),
        GameMode.Hunt => new HuntHeroHUD(side),
        GameMode.CaptureTheFlag => new CaptureTheFlagHeroHUD(side),
        _ => new BaseHeroHUD(side),
    };

    public void Init(PlayerManager playerManager)
    {
        if (Player is not null)
            return;
        Player = playerManager;
        Node.Y = Player.playerView.Height;
        bars.Scaled(Player.isPet ? PetScale : 1);
        this.Listen(Player, player => ref player.OnOverallHealthModified, OnHealthUpdate);
        this.Listen(Player, player => ref player.OnAlive, OnAlive);
        this.Listen(Player, player => ref player.OnCapsule, OnCapsule);
        this.Listen(Battle, battle => ref battle.GetPlayerStatusEvent, OnGetPlayerStatus);
        name.Text = Shown(Battle.Store.Entrant(Player.initialData.teamid, Player.playerKey)?.playerMetaData.Name ?? "");
        OnAlive(false);
        SetBulletBar();
        capabilityHUD.Init(Player);
    }

    /// <summary>After the hero has transformed, or changed back.</summary>
    public void UpdateHUD()
    {
        SetBulletBar();
        OnHealthUpdate();
        SetModeData();
    }

    public void OnHealthUpdate() => health.Show(Player.playerData.health, MaxHealth);

    public void SetBulletBar()
    {
        var slots = Player.initialData.battleHeroStatus.maxAmmo + Battle.GetPlayerInitialData(Player.playerKey).magazineModified;
        ammo.SetSlots(side == PlayerType.Self && Player.playerView.HasBulletBar ? slots : 0);
    }

    public void UpdateAmmo()
    {
        var left = Player.playerData.remainingAmmo;
        if (side != PlayerType.Self || !ammo.Show(left))
            return;
        var hasRunOut = left <= 0 && !Player.playerStateManager.isReloading;
        if (hasRunOut)
        {
            Player.OnReload?.Invoke();
            ammo.FlashEmpty();
        }
        Player.playerStateManager.isReloading = left <= 0;
    }

    public void SetState()
    {
        switch (Player.playerStateManager.Life)
        {
            case PlayerStatusType.Alive:
                bars.FadeWhen(true);
                if (!root.ActiveSelf && !isRevealing)
                    CallLater(Reveal, RevealDelay);
                isRevealing = !root.ActiveSelf;
                break;
            case PlayerStatusType.Capsule:
                break;
            default:
                CancelCall(Reveal);
                isRevealing = false;
                root.SetActive(false);
                break;
        }
    }

    /// <summary>Shows how much is left of a time that began then, on the battle's clock. No time hides the bar.</summary>
    public void SetTimer(float _maxTime, float _initTime)
    {
        (timerLength, timerStart) = (_maxTime, _initTime);
        ShowTimer();
    }

    public void SetVisibleRootState(bool state) => visibleRoot.SetActive(state);

    public Vector2 GetCapsulePosition() => capsuleUiItemParent.WorldPosition;

    /// <summary>Brings the mode's own element up to date, after every snapshot.</summary>
    protected virtual void SetModeData() { }

    protected override void OnFrame()
    {
        if (timerLength > 0)
            ShowTimer();
    }

    private int MaxHealth =>
        Player.initialData.battleHeroStatus.maxHealth + Battle.GetPlayerInitialData(Player.playerKey).overallHealthModified;

    /// <summary>A newcomer fights his first battle before he has a name, under one that is the same in all languages.</summary>
    private static string Shown(string name) =>
        name == MarketplaceManager.Instance.marketPlaceData.storeConfig.guestName ? Strings.Get("SignUp", "Guest") : name;

    private void ShowTimer()
    {
        timerBar.FillAmount = HudKit.Share(timerLength - (Battle.gameTime - timerStart), timerLength);
        timerBarParent.SetActive(timerBar.FillAmount > 0);
    }

    private void Reveal()
    {
        isRevealing = false;
        root.SetActive(true);
    }

    private void OnAlive(bool isRevived)
    {
        bars.Appear();
        health.Show(MaxHealth, MaxHealth);
    }

    private void OnCapsule(PlayerCapsuleEvent fall)
    {
        bars.Vanish(HudKit.ShowSeconds);
        capsuleUiItemController.Init(Player, fall);
    }

    private void OnGetPlayerStatus()
    {
        SetState();
        SetModeData();
    }
}
