namespace Roriv.Game.Lobby.Stand;

/// <summary>The stage on which the menus show one hero at a time. Each hero and skin is loaded once and then kept.</summary>
public sealed partial class MenuCharacterController : SceneSingleton<MenuCharacterController>
{
    private const float PortalSeconds = 0.3f;
    private const float Mix = 0.2f;

    /// <summary>What <see cref="Initial"/> puts on stage when <see cref="comeFromTry"/> is set.</summary>
    public int selectedHeroId, selectedSkinId;

    public bool comeFromTry;
    private readonly List<HeroController> heroes = [];
    private HeroController? onStage;
    private Node home = null!;

    /// <summary>The hero who is hidden when his dissolving ends, unless he is put on stage again before that.</summary>
    private HeroController? leaving;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    private static (int heroId, int skinId) Selected =>
        (Player.selectedHero, OwnedHeroes.Find(Player.selectedHero)?.selectedSkin ?? 0);

    private HeroController? OnStage => onStage.IsAlive() ? onStage : null;

    /// <summary>Stands the stage on a node of another page, feet first. The lobby takes it back whenever it is shown.</summary>
    public void StandOn(Node? place) => Node.SetParent(place ?? home);

    /// <summary>Puts the lobby's first hero on stage. False when there is none to show.</summary>
    public async Task<bool> Initial()
    {
        var keepsTriedHero = comeFromTry && SaveManager.Load<GoInTryFromData>("CallTryFrom") != GoInTryFromData.FromSetting;
        if (!keepsTriedHero || selectedHeroId == 0)
            (selectedHeroId, selectedSkinId) = Selected;

        selectedSkinId = OwnedHeroes.ShowableSkin(selectedHeroId, selectedSkinId);
        if (!await Show(selectedHeroId, selectedSkinId))
            return false;

        SaveManager.Save("CallTryFrom", GoInTryFromData.FromCharacterSelect);
        return true;
    }

    public async Task<bool> LoadSelectedHero()
    {
        var (heroId, skinId) = Selected;
        if (!await Show(heroId, OwnedHeroes.ShowableSkin(heroId, skinId)))
            return false;

        OnStage?.LoopAnimate(Mix);
        return true;
    }

    /// <summary>Yields the pair, or (-1, -1) when it cannot be loaded; every other hero is hidden in both cases.</summary>
    public async Task<(int, int)> ShowHeroById(int heroId, int skinId, bool activeShadow)
    {
        var loaded = await LoadHeroById(heroId, skinId);
        ShowHeroByID(heroId, skinId, activeShadow);
        return loaded;
    }

    /// <summary>Shows only that pair, which must be loaded.</summary>
    public void ShowHeroByID(int heroId, int skinId, bool activeShadow)
    {
        var wanted = Find(heroId, skinId);
        (onStage, leaving) = (wanted ?? onStage, null);
        foreach (var hero in heroes)
        {
            hero.SetActive(hero == wanted);
            hero.menuShadow.SetActive(activeShadow);
        }
    }

    /// <summary>Records the player's choice and shows it.</summary>
    public void ChangeHero(int heroId, int skinId)
    {
        OnChangeHeroComplete(heroId, skinId);
        OnCloseCharacterSelect();
    }

    public void OnChangeHeroComplete(int heroId, int skinId)
    {
        Player.selectedHero = heroId;
        if (OwnedHeroes.Find(heroId) is not { } owned)
        {
            Logger.LogWarning($"Hero {heroId} was chosen, but the player does not own it.");
            return;
        }

        owned.selectedSkin = skinId;
        if (Find(heroId, skinId) is not { } chosen)
            return;

        onStage = chosen;
        PlayHeroSelectAnimation();
    }

    public void OnCloseCharacterSelect()
    {
        HideHeros();
        LoadSelectedHero().Forget();
    }

    public HeroController? GetSelectedHero() =>
        OwnedHeroes.Find(Player.selectedHero) is { } owned ? Find(owned.heroid, owned.selectedSkin) : null;

    public HeroController? GetActiveHero() => heroes.Find(hero => hero.Node.ActiveInTree);

    public void HideHeros() => heroes.ForEach(hero => hero.SetActive(false));

    /// <summary>Dissolves the hero on show, and ends that many seconds before the effect would.</summary>
    public async Task<bool> InvisibleActiveHero(float dissolveTime)
    {
        if (GetActiveHero() is not { } hero)
            return true;

        (leaving = hero).InvisibleHero();
        await Clock.Delay(Math.Max(0, hero.visibleEffectDuration - dissolveTime));
        if (hero.Exists && hero == leaving)
            hero.SetActive(false);

        return true;
    }

    public void PlayHeroSelectAnimation() => OnStage?.PlaySelectedAnimation();

    public void PlayHeroIdle2Animation() => OnStage?.PlayIdle2Animation();

    public void PlayCustomeAnimation(string animationName, bool loop) =>
        OnStage?.PlayCustomeAnimation(animationName, loop, activeLoop: true, Mix);

    public void PlayPortalAnimationOnThemeChange()
    {
        if (GetActiveHero() is not { } hero)
            return;

        hero.heroSkeleton.Node.Alpha = 0;
        Tween.After(PortalSeconds, () => hero.heroSkeleton.Node.Alpha = 1).For(hero);
        hero.PlayPortalAnimation();
    }

    protected override void OnCreated()
    {
        home = Node.Parent!;
        this.Listen(SocketIOController.Instance, socket => ref socket.ChangeHeroComplete, (HeroChoiceAnswer)OnAnswer);
    }

    protected override void OnEnabled() => OnStage?.LoopAnimate(0);

    protected override void OnDisabled() => comeFromTry = false;

    private void OnAnswer(int heroId, int skinId)
    {
        if (IsActiveAndEnabled)
            OnChangeHeroComplete(heroId, skinId);
    }

    private async Task<bool> Show(int heroId, int skinId)
    {
        if (Find(heroId, skinId) is null)
            await LoadHero(heroId, skinId);

        (onStage, leaving) = (Find(heroId, skinId), null);
        OnStage?.SetActive(true);
        return OnStage is not null;
    }
}
