using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Heroes.Detail;
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Stand;
using Roriv.Game.Progression.Profile;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Heroes.List;

/// <summary>The page "CharacterSelect": every hero, in sections of those owned, those still to win and those announced.</summary>
public sealed partial class CharacterSelectPageController : Page
{
    public const string PageName = "CharacterSelect";

    private List<CharacterSelectUnlockedCharacterController> unlocked = [];
    private bool isInited;
    private bool sortByQuest;
    private bool sortByTrophies;

    public CharacterSelectPageController() => pageName = PageName;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    private static List<Hero> Catalogue => Data.Instance.SCaches.herodata;

    private static TutorialManager Tutorials => TutorialManager.Instance;

    public override void SetPageEvents()
    {
        this.Listen("HeroItemSelected", id => ScrollToSelectedHero(id as int?));
        this.Listen("UserHasNewHero", () => isInited = false);
        this.Listen("OpenNewHero", () => isInited = false);
        this.Listen("ResetCharacterSelectPage", CreateContentByList);
        this.Listen(RewardSources.Changed, FollowSeason);
    }

    /// <summary>
    /// A flag opens it for choosing the hero to fight with, a <see cref="HeroProfile"/> for choosing the favourite.
    /// </summary>
    public override void ShowPage(object? data)
    {
        ActiveBackButtonByDelay();
        MenuCharacterController.Instance.SetActive(false);
        HeroFacts.TakeOverLobby();
        if (!isInited)
            CreateContentByList();
        SortContent();

        var detail = CharacterDetailPageController.Instance;
        if (data is HeroProfile profile)
        {
            detail.OnSelectCharacter = profile.SelecProfileHero;
            detail.ShowCharacterData(false);
            ScrollToSelectedHero(Player.faviroteHeroId);
        }
        else if (data is bool)
        {
            detail.OnSelectCharacter = SelectMenuHero;
            detail.ShowCharacterData(true);
            ScrollToSelectedHero(Player.selectedHero);
            string[] lessons = [HeroFacts.tutorial_HeroLevelup, HeroFacts.tutorial_ChangeHero];
            foreach (var (tutorial, card) in lessons.Zip(unlocked))
                Tutorials.ShowNextStep(tutorial, data: card);
        }
    }

    public override void Back()
    {
        Tutorials.SleepTutorial().Forget();
        MenuCharacterController.Instance.OnCloseCharacterSelect();
        BackWithSound();
    }

    public void SelectMenuHero(int heroId, int skinId)
    {
        new AccountChange(this, "ChangeHero", () => SocketIOController.Instance.ChangeHero(heroId, skinId, Party.Exists))
        {
            WhenBusy = WhenBusy.Replace,
        }.Start();
        MenuCharacterController.Instance.ChangeHero(heroId, skinId);
        if (heroId != 1)
            Tutorials.Achieve(HeroFacts.tutorial_ChangeHero, heroId);
        EventManager.Instance.SendGlobalEvent("HeroItemSelected", heroId);
        PageManager.Instance.ShowPageByName(nameof(UIManager), flushStack: true);
        Tutorials.HideTutorial();
    }

    private void CreateContentByList()
    {
        var owned = Player.heroes.Select(hero => Data.Instance.SCaches.FindHero(hero.heroid)).OfType<Hero>()
            .Where(hero => !hero.isHidden).ToList();
        var others = Catalogue.Where(hero => !hero.isHidden && !owned.Contains(hero)).ToList();
        var locked = others.Where(hero => hero.IsListed && !hero.IsComingSoon)
            .OrderBy(hero => hero.Source.heroState).ThenBy(hero => hero.Source.milestone).ToList();
        var comingSoon = others.Where(hero => hero.IsComingSoon).OrderBy(hero => hero.releaseTime);

        unlocked = [.. owned.Where(hero => hero.IsListed).Select(hero => new CharacterSelectUnlockedCharacterController(hero))];
        ShowSections(
            [.. locked.Select(hero => new CharacterSelectLockedCharacterController(hero))],
            [.. comingSoon.Select(hero => new CharacterSelectCommingSoonCharacterController(hero))]);
        heroesCount.Text = $"{owned.Count}/{unlocked.Count + locked.Count}";
        isInited = true;
        SortContent();
        EventManager.Instance.SendGlobalEvent("HeroItemSelected", Player.selectedHero);
    }

    /// <summary>There may be other quests, and other heroes in the pass.</summary>
    private void FollowSeason()
    {
        if (!isActivated)
            return;

        foreach (var card in scrollerContent.GetAllInChildren<CharacterSelectBaseController>())
            card.SetData();
        SortContent();
    }

    private void SortContent()
    {
        unlocked = [.. unlocked.OrderByDescending(card => sortByQuest && card.heroData.HasQuest)
            .ThenByDescending(card => sortByTrophies ? card.heroData.Trophies : OwnedHeroes.Find(card.heroData.id)?.level)];
        unlocked.ForEach(card => card.Node.BringToFront());
        ShowSorting();
    }

    private void OnSortContentsClicked()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        sortByTrophies = !sortByTrophies;
        SortContent();
    }

    private void OnSortByQuestClicked()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        sortByQuest = !sortByQuest;
        SortContent();
    }

    private void ScrollToSelectedHero(int? heroId)
    {
        if (unlocked.Find(card => card.heroData.id == heroId) is { } target)
            scroller.ScrollToTarget(target.Node);
    }

    /// <summary>It lies where the detail page has its own, and a double click there must not go back twice.</summary>
    private void ActiveBackButtonByDelay()
    {
        var backButton = Root.Find("Back")!;
        backButton.IgnoresPointer = true;
        After(0.5f, () => backButton.IgnoresPointer = false);
    }
}
