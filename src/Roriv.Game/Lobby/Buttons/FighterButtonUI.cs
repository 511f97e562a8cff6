/*
 * Leads to the hero list, or straight to a skin of the selected hero, and marks the button when
 * heroes are new. CheckFighterButtonAnimator compares the unlocked heroes with the list saved as
 * seen, and sets badge and wiggle from the difference; it must run after Build, which creates the
 * animator. Both presses pass MayOpenHeroes, which needs the answers for trophy road, pass and
 * shop.
 */
using Roriv.Game.Heroes;
using Roriv.Game.Heroes.Detail;
using Roriv.Game.Heroes.List;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>Opens the hero list. Its badge counts the heroes not yet seen there, or else those that can be levelled up.</summary>
public sealed class FighterButtonUI : LobbyButton
{
    private readonly FighterButtonNewUpgradeNotificationController fighterButtonNewUpgrade = new();
    private Animator fighterButtonAnimator = null!;

    private static TutorialManager Tutorials => TutorialManager.Instance;

    public void CheckFighterButtonAnimator()
    {
        if (!Stores.SPlayerData.receiveData)
            return;

        var unlocked = UnlockedHeroIds();
        var seen = SaveManager.Load<List<int>>("UnlockedHeros");
        // With nothing saved yet, the heroes unlocked now count as seen, so none is announced. The
        // list is written here only in that case, so repeated checks don't clear the count.
        if (seen is null)
            SaveManager.Save("UnlockedHeros", seen = unlocked);

        // Only the lengths are compared: 7 unlocked and 5 seen put 2 on the badge.
        var unseen = unlocked.Count - seen.Count;
        badge.ShowCount(unseen > 0 ? unseen : OwnedHeroes.All.Count(hero => UiItemManager.HasLevelUp(hero.heroid)));
        fighterButtonAnimator.Play(unseen > 0 ? "HasNewFighter" : "Idle");
        if (unseen > 0)
            EventManager.Instance.SendGlobalEvent("UserHasNewHero");
    }

    public void OnFighterButtonClick()
    {
        if (LobbyPage.CanClickCharacterSelect() && MayOpenHeroes())
            ConfirmAndOpen(CharacterSelectPageController.PageName, true);
    }

    /// <summary>Opens the selected hero's page on a skin that the player lacks, with the hero list one step back.</summary>
    public void OnFighterSkinClick()
    {
        if (!MayOpenHeroes())
            return;

        if (!Tutorials.IsTutorialDone("HeroLevelup") || !Tutorials.IsTutorialDone("ChangeHero"))
        {
            Utility.Instance.SetWarningDescription("UI", "FinishTutorialToSeeSkins");
            return;
        }

        Confirm();
        var (pages, heroId) = (PageManager.Instance, Stores.SPlayerProfile.player.selectedHero);
        var list = (CharacterSelectPageController)pages.GetPageByName(CharacterSelectPageController.PageName)!;
        var top = pages.pageStack.FirstOrDefault();
        // The lobby goes on the stack before the list, so that stepping back from the detail page
        // meets the list first. With the lobby already on top, only the list is pushed.
        foreach (var page in (Page[])[LobbyPage, list])
        {
            if (page != top)
                pages.pageStack.Push(page);
        }

        var detail = (CharacterDetailPageController)pages.GetPageByName(CharacterDetailPageController.PageName)!;
        detail.OnSelectCharacter = list.SelectMenuHero;
        detail.ShowCharacterData(true);
        var shown = new CharacterDetailPageData(heroId, SkinToShow(heroId), isReleaseSoon: false);
        // The stack was filled by hand above, so this call must not save the last page as well.
        Open(CharacterDetailPageController.PageName, shown, saveLast: false);
    }

    protected override Node Build()
    {
        var button = Tile("HeroesButton", "heroes", "LobbyHeroes", OnFighterButtonClick);
        return button.With(fighterButtonAnimator = Wiggler(IconOf(button), "HasNewFighter"))
            .Holding(fighterButtonNewUpgrade.Pin(Anchor.BottomRight, -8, 40));
    }

    protected override void OnEnabled() => After(Wait.NextFrame, fighterButtonNewUpgrade.CheckNewUpgradeNotification);

    private static bool MayOpenHeroes() => MayOpen(Stores.STrophyRoad, Stores.SBattlePass, Stores.SShop);

    /// <summary>
    /// A hero counts only if the visual data lists it and the cache doesn't mark it hidden. One
    /// that is missing from the cache still passes, because null is not true.
    /// </summary>
    private static List<int> UnlockedHeroIds() =>
    [
        .. OwnedHeroes.All.Select(hero => hero.heroid).Where(id =>
            VisualDataMenu.Instance.HeroesData.heroes.Exists(entry => entry.id == id)
                && Stores.SCaches.FindHero(id)?.isHidden != true),
    ];

    private static int SkinToShow(int heroId)
    {
        var owned = Stores.SPlayerProfile.player.skins.Find(entry => entry.heroId == heroId)?.skins ?? [];
        // With no skins entry for the hero, all showable skins count as lacking, and one is picked
        // by chance. When none is lacking, the selected skin is shown, or 0 if the hero isn't
        // found.
        var lacking = OwnedHeroes.ShowableSkins(heroId).Except(owned).ToList();
        return lacking.Count > 0 ? Chance.Pick(lacking) : OwnedHeroes.Find(heroId)?.selectedSkin ?? 0;
    }
}
