using Roriv.Game.Battle;
using Roriv.Game.Heroes;
using Roriv.Game.Progression.Pass;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Lobby.Stand;

/// <summary>
/// The plate over the lobby's hero, with its level, trophies and power, and the badges for its skins and its quest.
/// </summary>
public sealed class HeroPanel : Component
{
    private readonly Label level = Kit.Title("", 32);
    private readonly Label heroName = Kit.Title("", 32).Named("HeroName");
    private readonly Amount heroTrophyCounter = new(Kit.IconPicture("trophy"), "0", 40);
    private readonly HeroPowerController heroPowerController = new() { OpensDownwards = true };
    private readonly Image mainCharacterHasLevelUp = Kit.Icon("upgrade", 54).Named("HeroLevelUp");
    private Node heroSkinObject = null!;
    private Node heroQuestObject = null!;

    private static int HeroId => Data.Instance.SPlayerProfile.player.selectedHero;

    public void Refresh()
    {
        var trophies = Data.Instance.STrophyRoad.TrophyRoadData.Heroes.Find(entry => entry.HeroId == HeroId);
        var name = Data.Instance.SCaches.FindHero(HeroId)?.name;
        heroName.Phrase = new(() => name?.Text ?? "");
        heroTrophyCounter.Label.Text = $"{trophies?.Trophy ?? 0}";
        heroSkinObject.SetActive(
            TutorialManager.Instance.IsTutorialDone("BattleThree") && OwnedHeroes.ShowableSkins(HeroId).Any());
        mainCharacterHasLevelUp.SetActive(OwnedHeroes.Find(HeroId) is { } hero && ShowLevels(hero));
        SetHeroQuest();
    }

    public void SetHeroQuest() => heroQuestObject.SetActive(
        Data.Instance.SPlayerData.PlayerData.UnlockedEvents.Quests
        && BattlePassManager.Existing?.questManager.GetHeroQuestState(HeroId) == true);

    protected override Node Build()
    {
        var hop = new Clip("Hop").Scale(mainCharacterHasLevelUp, (0, 1), (0.5f, 1.15f), (1, 1)).Looped();
        heroTrophyCounter.Label.Color = Palette.Saffron.Light;
        return Group(
            heroSkinObject = Badge("SkinButton", "skin", lobby => lobby.fighterButtonUI.OnFighterSkinClick()).At(275, 170),
            heroQuestObject = Badge("HeroQuestButton", "quests", lobby => lobby.questButtonUI.OnHeroQuestButtonClick())
                .At(-275, 170),
            Row(gap: 18, heroName, Rule(), heroTrophyCounter, Rule(), heroPowerController,
                    Kit.StarBadge(level, Palette.Turquoise, 84).Pin(Anchor.Left, -42).Mirrored(),
                    mainCharacterHasLevelUp.Pin(Anchor.Right, -26).Mirrored().Hidden()
                        .With(new Animator(hop) { Default = "Hop" }))
                .Padded(56, 0, 34, 0).Tall(62).At(0, 362)
                .With(new Box(new Gradient(Palette.Indigo, Palette.Dusk), Box.Round) { Edge = Palette.Saffron, EdgeWidth = 3 }));
    }

    private static Box Rule() => new Box(Palette.Edge.WithAlpha(0.7f)).Sized(2, 30);

    private static KitButton Badge(string name, string icon, Action<UIManager> onClick) =>
        Kit.RoundButton(icon, () => onClick(Utility.Instance.GetUIManager()!), 84, Palette.Iris).Named(name).Hidden();

    /// <summary>True when the hero or one of its items can be levelled up.</summary>
    private bool ShowLevels(PlayerHero hero)
    {
        bool[] ready =
            [UiItemManager.HasLevelUp(hero.heroid), .. ItemModel.Keys.Select(key => UiItemManager.HasLevelUp(hero.heroid, key))];
        level.Text = $"{hero.level}";
        heroPowerController.Initial(HeroPowerLevels.Of(hero) with { hasLevelup = ready }, hasDetailsPage: true);
        return ready.Contains(true);
    }
}
