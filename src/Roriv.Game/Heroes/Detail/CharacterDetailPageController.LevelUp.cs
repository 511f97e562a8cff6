/*
 * Plays the shows for a granted level or item upgrade on the open page. Both entry points go
 * through PlayOnce, which waits until the page is in sight and drops the show if the page has
 * closed or turned to another hero. LevelUp then runs its timed steps and ends in FinishUpgrade,
 * which opens new items, sends particles to the power widget and moves the tutorial on. The
 * remembered power levels decide which particles fly.
 */
using Roriv.Game.Heroes.Upgrades;

namespace Roriv.Game.Heroes.Detail;

// What happens when the server has granted a level to the hero or to one of his items.
public sealed partial class CharacterDetailPageController
{
    private const float increaseHealthDuration = 1;
    private const float fadeOutPlusNumberDuration = 0.4f;

    /// <summary>
    /// The levels last counted as shown, in the order of HeroFacts.PowerLevels, against which the
    /// next upgrade is compared.
    /// </summary>
    private int[] prevHeroPowerLevelData = [];

    private bool IsShowRunning => levelUpShow.IsRunning || upgradeAnimation.Node.ActiveSelf;

    /// <summary>The page, if it is open on that hero.</summary>
    internal static CharacterDetailPageController? Showing(int heroId) =>
        PageManager.Existing?.GetPageByName(PageName) is CharacterDetailPageController { isOpen: true } page
        && page.selectedHeroId == heroId ? page : null;

    /// <summary>Its own pop-up may still be open, and hides itself meanwhile.</summary>
    internal void PlayItemUpgrade(UpgradeHeroItemModel model) => PlayOnce(
        () => !levelUpShow.IsRunning && PageManager.Instance.activePopUp is null or UpgradeItemManager,
        () => upgradeAnimation.ShowUpgradeItemAnimation(model));

    /// <summary>
    /// Stricter than the item show: it waits for every pop-up to close and for a running item
    /// upgrade to end.
    /// </summary>
    internal void PlayLevelUp(int oldLevel, int newLevel, List<string> newItems) =>
        PlayOnce(() => !IsShowRunning && PageManager.Instance.activePopUp is null, () => LevelUp(oldLevel, newLevel, newItems));

    /// <summary>On a slow line the answer finds something else on screen, and its show must wait to be seen.</summary>
    private void PlayOnce(Func<bool> isInSight, Action show)
    {
        // Remembered now, because the player may select another hero during the wait.
        var heroId = selectedHeroId;
        // Closing the page ends the wait too, so that it can't linger and play on a later visit.
        After(Wait.Until(() => !isOpen || isInSight()), () =>
        {
            if (isOpen && selectedHeroId == heroId)
                show();
        });
    }

    private void LevelUp(int oldLevel, int newLevel, List<string> newItems)
    {
        var (before, after) = (heroData.HealthAt(oldLevel), heroData.HealthAt(newLevel));
        var gain = Maths.RoundToInt(after - before);
        // Put to sleep for the length of the show; FinishUpgrade resumes the level-up tutorial.
        Tutorials.SleepTutorial().Forget();
        AudioManager.Instance.Play(AudioType.Music, "SUB_UpgradeHero");
        OpenLevelUpView(oldLevel, Maths.RoundToInt(before), gain);
        // The third hold of 1.7 seconds covers the count of 1 second and the fade of 0.4, with 0.3
        // to spare.
        levelUpShow.Play(() => FinishUpgrade(newItems),
            new(0, _ => heroStation.StartUpgradeParticles(), Hold: 1.1f),
            new(0, _ => ReachLevel(newLevel), Hold: 1.2f),
            new(0, skips => SetIncreaseProperties(Maths.RoundToInt(before), gain, skips), Hold: increaseHealthDuration + 0.7f),
            new(0, _ => heroStation.StopUpgradeParticles(), Hold: 0.2f));
    }

    private void ReachLevel(int level)
    {
        // The effects follow only if ShowLevel reports true.
        if (!ShowLevel(level))
            return;
        heroStation.SetLight(HeroState.UpgradeStation, true);
        Sparkle.Flash(levelUpView);
        HeroStage.GetActiveHero()?.PlayUpgradeAnimation();
        upgradeLevel.PunchScale(0.5f, 0.5f, vibrato: 6);
        properties.Init(heroData, selectedSkinId, isUnlocked, isReleaseSoon);
    }

    private void SetIncreaseProperties(int start, int gain, bool skips)
    {
        // A count still running would overwrite the final figures that a skip sets.
        upgradeHealth.KillTweens();
        if (skips)
            End();
        else
            Tween.Count(0, gain, increaseHealthDuration, Show).For(upgradeHealth).OnComplete(End);

        void End()
        {
            Show(gain);
            upgradeHealth.Gain.FadeTo(0, fadeOutPlusNumberDuration);
        }

        // The gain drains into the health: from 1000 with a gain of 100, an added 30 shows 1030
        // and +70, and the end shows 1100 and +0.
        void Show(int added) => (upgradeHealth.Value.Text, upgradeHealth.Gain.Text) = ($"{start + added}", $"+{gain - added}");
    }

    private void FinishUpgrade(List<string> newItems)
    {
        CloseLevelUpView();
        showUpgradedHeroPower();
        itemsPanel.OpenNewItems(newItems, ShowSkipButton);
        // Called directly as well, since without new items no card would call it back.
        ShowSkipButton();
        if (Tutorials.GetCurrentTutorial()?.tutorialName != HeroFacts.tutorial_HeroLevelup)
            return;
        if (Tutorials.GetTutorialStep() == 4)
            Tutorials.ShowNextStep(HeroFacts.tutorial_HeroLevelup);
        else
            Tutorials.WakeUpTutorial().Forget();
    }

    private void OnSkipAnimationBtnClick()
    {
        // Items open only after the level show has finished, so a running opening is what the
        // click means to skip.
        if (itemsPanel.IsOpeningItem)
            itemsPanel.SkipOpenNewItemAnimation();
        else
            levelUpShow.Skip();
    }

    /// <summary>A flight to the power widget for each level that has changed since it was last filled.</summary>
    private void showUpgradedHeroPower()
    {
        if (!isOpen)
            return;
        var levels = HeroFacts.PowerLevels(selectedHeroId).All;
        // Pairs by position and stops at the shortest list, so nothing flies while no earlier
        // levels are known. Levels 3, 5, 2 after 3, 4, 2 send only the second collector.
        foreach (var (collector, now, before) in heroPowerParticleManagers.Zip(levels, prevHeroPowerLevelData))
        {
            if (now == before)
                continue;
            collector.SetEndPosition(heroPowerController);
            collector.CollectParticleByName(new CollectRewardUI { count = 5 }, Shaking: UpdateHeroPower);
        }

        // Stored without waiting for the flights, so that a second call doesn't send them again.
        prevHeroPowerLevelData = levels;
    }

    private void UpdateHeroPower()
    {
        // Remembers the levels together with refreshing the widget, so that the next comparison
        // starts from what it shows.
        prevHeroPowerLevelData = HeroFacts.PowerLevels(selectedHeroId).All;
        heroPowerController.ShowOwned(selectedHeroId);
    }
}
