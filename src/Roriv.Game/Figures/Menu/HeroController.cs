namespace Roriv.Game.Figures.Menu;

/// <summary>
/// A hero outside battle. Its holder calls <see cref="Init"/>, <see cref="VisibleHero"/> and <see cref="LoopAnimate"/>,
/// and later one of the reactions; between them the hero breathes, and fidgets now and then.
/// </summary>
public sealed partial class HeroController : Component
{
    private const float Mix = 0.2f;
    private const float Idle2MinDelayTime = 15, Idle2MaxDelayTime = 30;

    /// <summary>The tutorial after which a hero may celebrate being chosen.</summary>
    private const string TutorialBattleReward = "BattleReward";

    private static readonly string[] CoverEvents = ["UpgradePopUpState", "SplashScreenChangedState"];

    public readonly float visibleEffectDuration = 0.5f;

    /// <summary>Blocks the fidgeting.</summary>
    public bool lockAnimation;

    private bool upgradePopUpIsOpened;

    public int heroId { get; private set; }
    public int skinId { get; private set; }

    /// <summary>Only the player's own hero fidgets by itself.</summary>
    public bool isMe { get; private set; } = true;

    /// <summary>The idle loop may run: not during the portal or an upgrade.</summary>
    public bool animateState { get; private set; } = true;

    public void Init(int heroId, int skinId, bool isMe) => (this.heroId, this.skinId, this.isMe) = (heroId, skinId, isMe);

    public void VisibleHero() => Dissolve(SkeletonMaterial.Dissolved, SkeletonMaterial.Whole);

    /// <summary>The hero is whole again when the effect ends: its holder hides it before that.</summary>
    public void InvisibleHero() => Dissolve(SkeletonMaterial.Whole, SkeletonMaterial.Dissolved);

    /// <summary>Starts one pass of the idle loop: breathing, then after a while the fidget.</summary>
    public void LoopAnimate(float mixDuration = Mix)
    {
        if (!Exists || !animateState)
            return;
        LoopIdleAnimation(mixDuration);
        CallLater(EndIdlePass, Chance.Range(Idle2MinDelayTime, Idle2MaxDelayTime));
    }

    public void StopAnimate() => CancelCall(EndIdlePass);

    public void LoopIdleAnimation(float mixDuration)
    {
        SetAnimation("menu_idle", loop: true, activeLoop: false, mixDuration);
        PlayParticle("menu_idle");
    }

    /// <summary>
    /// After an animation that does not loop the idle loop starts again; with <paramref name="activeLoop"/> even if
    /// blocked.
    /// </summary>
    public void SetAnimation(string animationName, bool loop, bool activeLoop, float mixDuration)
    {
        if (!Exists)
            return;
        var entry = Begin(animationName, loop, mixDuration);
        if (loop)
            return;

        // The handler belongs to this entry alone, so it can never end an animation that has replaced it.
        entry.Completed += _ =>
        {
            animateState |= activeLoop;
            LoopAnimate();
        };
    }

    public void PlaySelectedAnimation()
    {
        if (!Interrupt(unlessShowing: "menu_select"))
            return;
        Node.SetActive(true);
        if (hero.HasAnimation("menu_select") && Data.Instance.TutorialsData.IsDone(TutorialBattleReward))
            React("menu_select", 0, "OnSelect");
        else
            LoopAnimate();
    }

    public void PlayIdle2Animation()
    {
        if (!lockAnimation && animateState && Interrupt(unlessShowing: "menu_idle2"))
            React("menu_idle2", Mix, "OnIdle2");
    }

    public void PlayPortalAnimation()
    {
        if (!Interrupt())
            return;
        PlayBlocking("menu_portal");
        PlayEffects("menu_portal", "OnPortal");
    }

    public void PlayUpgradeAnimation()
    {
        if (!Interrupt(unlessShowing: "menu_powerup"))
            return;
        PlayBlocking("menu_powerup");
        PlayDialogue("OnUpgrade");
    }

    public void PlayReadyAnimation(bool isMe)
    {
        this.isMe = isMe;
        if (!Interrupt(unlessShowing: "menu_powerup"))
            return;
        StopParticles();
        React("menu_powerup", 0, isMe ? "OnUpgrade" : null);
    }

    public void PlaySadAnimation(bool audioState) => StayIn("menu_sad", "menu_sadLoop", Mix, audioState ? "OnSad" : null);

    public void PlayHappyAnimation(bool audioState) => StayIn("menu_happy", "menu_happyLoop", 0, audioState ? "OnHappy" : null);

    public void PlayDrawAnimation(bool audioState)
    {
        if (!Interrupt())
            return;
        LoopIdleAnimation(Mix);
        if (!audioState)
            return;
        PlaySFX("OnIdle");
        PlayDialogue("OnDraw");
    }

    public void PlayCustomeAnimation(string animationName, bool loop, bool activeLoop, float mixDuration)
    {
        if (!Interrupt())
            return;
        StopParticles();
        SetAnimation(animationName, loop, activeLoop, mixDuration);
    }

    protected override void OnEnabled()
    {
        foreach (var name in CoverEvents)
            EventManager.Instance.RegisterGlobalEvent(name, UpgradePopUpState);
    }

    protected override void OnDisabled()
    {
        foreach (var name in CoverEvents)
            EventManager.Instance.RemoveGlobalEvent(name, UpgradePopUpState);
        StopAnimate();
    }

    private void UpgradePopUpState(object? data) => upgradePopUpIsOpened = data as bool? ?? upgradePopUpIsOpened;

    private void EndIdlePass()
    {
        if (isMe && upgradePopUpIsOpened)
            LoopAnimate();
        else if (isMe)
            PlayIdle2Animation();
    }

    /// <summary>Stops the idle loop for a reaction; false if the reaction is not to be played.</summary>
    private bool Interrupt(string? unlessShowing = null)
    {
        if (!Exists || (unlessShowing is not null && hero.Current()?.Name == unlessShowing))
            return false;
        StopAnimate();
        return true;
    }

    /// <summary>Whatever blocked the idle loop is over once it is replaced, or the hero would never breathe again.</summary>
    private TrackEntry Begin(string animationName, bool loop, float mixDuration)
    {
        animateState = true;
        hero.DefaultMix = mixDuration;
        return hero.Play(animationName, loop);
    }

    private void React(string animationName, float mixDuration, string? audioName)
    {
        SetAnimation(animationName, loop: false, activeLoop: false, mixDuration);
        PlayEffects(animationName, audioName);
    }

    private void PlayBlocking(string animationName)
    {
        SetAnimation(animationName, loop: false, activeLoop: true, Mix);
        animateState = false;
    }

    private void StayIn(string opening, string loop, float mixDuration, string? audioName)
    {
        if (!Interrupt(unlessShowing: opening))
            return;
        Begin(opening, loop: false, mixDuration);
        hero.Queue(loop, loop: true);
        PlayEffects(opening, audioName);
    }

    private void Dissolve(float from, float to)
    {
        if (!Exists)
            return;
        var material = materialReplacement.replacementMaterial;
        Tween.KillAll(materialReplacement);
        material.DissolveAmount = from;
        materialReplacement.ReplaceMaterial(true);
        Tween.Value(from, to, visibleEffectDuration, amount => material.DissolveAmount = amount)
            .For(materialReplacement)
            .OnComplete(() => materialReplacement.ReplaceMaterial(false));
    }
}
