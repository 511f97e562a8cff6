using Roriv.Game.Lobby.Stand;

namespace Roriv.Game.Cosmetics.Preview;

/// <summary>A scene of its own, without a server, for looking at every hero and skin with all their animations.</summary>
public sealed partial class HeroSceneController : Component
{
    public const string Scene = "HeroPreview";

    private const string MenuTab = "menu", BattleTab = "battle";

    private static readonly string[] NoHeroes = ["Tutorial", "Try", "Transform", "Decoy"];

    private readonly HeroSelectSceneScriptsData animations = VisualDataMenu.Instance.heroSelectSceneScriptsData;
    private readonly MenuCharacterController holder = new();
    private readonly Dictionary<(int Hero, int Skin), Rig> loadedBattleHero = [];

    /// <summary>A transformed body bears its hero's name, and comes after him.</summary>
    private readonly List<Figures.Visuals.Heroes> heroes =
    [
        .. VisualDataMenu.Instance.HeroesData.heroes
            .Where(hero => !Array.Exists(NoHeroes, hero.hero.Contains)).DistinctBy(hero => hero.hero),
    ];

    private bool loadMenuHero;

    private int HeroId => heroes[heroDropDown.Value].id;

    private int SkinId => skinDropDown.Value;

    public void ShowAnimation(string animationName)
    {
        if (loadMenuHero)
            holder.PlayCustomeAnimation(animationName, loop: false);
        else
            PlayBattleHeroAnimation(animationName, animations.battleAnimationList.IndexOf(animationName));
    }

    public void ChangeHeroAnimationTab(string tab)
    {
        if (loadMenuHero == (tab == MenuTab))
            return;

        loadMenuHero = tab == MenuTab;
        tabs.ForEach(each => each.SetColor(active: each.TabName == tab));
        animationBtnsContent.Refill(
            loadMenuHero ? animations.menuAnimationList : animations.battleAnimationList,
            name => new HeroSceneAnimationItemController(name, ShowAnimation));
        ShowHero();
    }

    public void OnHeroDropDownChangeValue()
    {
        SetSkinToDropDown();
        ShowHero();
    }

    /// <summary>True when the figure was shown.</summary>
    public async Task<bool> LoadBattleHero(int heroId)
    {
        var key = (Hero: heroId, Skin: SkinId);
        if (Data.Instance.HeroesSkinsData.GetHeroReference(heroId, key.Skin, HeroSection.BattleHero) is not { } reference
            || await AddressableManager.Instance.Load<BattleHeroAsset>(reference) is not { } asset
            || !Exists || key != (HeroId, SkinId))
            return false;

        if (!loadedBattleHero.TryGetValue(key, out var figure))
            figure = loadedBattleHero[key] = battleHeroContent.Add(asset.CreateRig().Scaled(0.85f));
        figure.SetActive(true);
        PlayBattleHeroAnimation(animations.battleAnimationList[0], 0);
        return true;
    }

    public void PlayBattleHeroAnimation(string animationName, int animationIndex) =>
        loadedBattleHero.GetValueOrDefault((HeroId, SkinId))?.Play(animationName, loop: animationIndex < 2);

    public void OpenColorPalletClick() => colorPalette.SetActive(!colorPalette.Node.ActiveSelf);

    protected override void OnFirstFrame()
    {
        heroDropDown.Icons = heroes.ConvertAll(hero => hero.icon);
        heroDropDown.Options = heroes.ConvertAll(hero => (Phrase)hero.hero);
        SetSkinToDropDown();
        ChangeHeroAnimationTab(MenuTab);
    }

    private static void OnColorPalletChangeColor(Color color) => Camera.Main.Background = color;

    private void SetSkinToDropDown()
    {
        var skins = Data.Instance.HeroesSkinsData.heroesSkins.Find(entry => entry.heroId == HeroId)?.skins ?? [];
        skinDropDown.Options = [.. skins.Select((_, place) => Strings.Entry("HeroPreview", "Skin").With("{number}", $"{place}"))];
        skinDropDown.SetSilently(0);
    }

    private void ShowHero()
    {
        heroRow.Show(heroes[heroDropDown.Value]);
        holder.SetActive(loadMenuHero);
        foreach (var figure in loadedBattleHero.Values)
            figure.SetActive(false);
        battleHeroContent.SetActive(!loadMenuHero);
        if (loadMenuHero)
            ShowMenuHero().Forget();
        else
            LoadBattleHero(HeroId).Forget();
    }

    /// <summary>He breathes until an animation is chosen.</summary>
    private async Task ShowMenuHero()
    {
        await holder.ShowHeroById(HeroId, SkinId, activeShadow: false);
        holder.GetActiveHero()?.LoopAnimate();
    }
}
