using Roriv.Game.StartUp;

namespace Roriv.Game.Battle;

/// <summary>What the after-result page holds in every kind of battle: the result's stage, quests, rewards and buttons.</summary>
public abstract class BaseGameAchievement(BattleSummary summary, BaseRewardsStat resultRewardsStat) : Component
{
    protected const float ButtonHeight = 108;
    protected const string ComeFromTournament = "ComeFromTournament";

    protected readonly Node buttons = Row(gap: 20).Unmirrored().Pin(Anchor.BottomRight, Kit.Margin, Kit.Margin).Hidden();
    protected KitButton newGameBtn = null!;
    protected KitButton exitBtn = null!;
    protected Page page = null!;

    private readonly GameResultQuestsUi gameResultQuestsUi = new();

    protected BattleSummary Summary => summary;

    /// <summary>The tutorial has something to show in the lobby after each of its battles.</summary>
    protected bool IsTutorial => summary.Result.mode is GameMode.Tutorial3 or GameMode.Tutorial4;

    public virtual void Init(Page host)
    {
        page = host;
        page.Root.Holding(
            gameResultQuestsUi.Pin(Anchor.Left, Kit.Margin, 70),
            resultRewardsStat,
            buttons.Holding(
                newGameBtn = Kit.PrimaryButton(Strings.Entry("FinishPanel", "NewMatch"), NewGame, ButtonHeight)
                    .Wide(350).Named("NewMatch"),
                exitBtn = Kit.SecondaryButton(Strings.Entry("FinishPanel", "Lobby"), ExitGame, ButtonHeight)
                    .Wide(260).Named("Exit")));
        this.Listen(BaseRewardsStat.FinishEvent, ShowButtons);
    }

    public void Show(BaseResult result)
    {
        page.Root.Add(result).Node.SiblingIndex = 0;
        gameResultQuestsUi.Show(summary.Mine.quests);
        resultRewardsStat.Show();
    }

    /// <summary>The back key hurries the rewards along, and then leaves.</summary>
    public virtual void Back()
    {
        if (buttons.ActiveSelf)
            exitBtn.Click();
        else
            resultRewardsStat.OnSkipStepBtnClick();
    }

    public void NewGame()
    {
        AudioManager.Sfx("SFX_StartGame");
        ShowMatchMake();
    }

    public void ExitGame()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        SplashScreen.Instance.Show();
        page.Root.SetActive(false);
        foreach (var player in summary.Players)
        {
            AddressableManager.Instance.Release(
                Data.Instance.HeroesSkinsData.GetHeroReference(player.heroId, player.skinId, HeroSection.MenuHero));
        }
        PreviousSceneTracker.Instance.SetPreviousScene(PreviousSceneState.Battle);
        Stage.LoadAsync("MainMenu");
    }

    /// <summary>Chooses among the buttons, when the rewards have all been shown.</summary>
    protected abstract void FinishPlayerStatSequence();

    protected virtual void ShowMatchMake()
    {
        // The server refuses the search of an event that has ended, so the next battle is then an ordinary one.
        Data.Instance.IsCalendarEventMatch &= Data.Instance.CalendarEventData.EventData?.EndDate > Clock.Now;
        MatchMake.Instance.SetState(true, CancelMatchMake);
        page.SetPageActive(false);
    }

    protected virtual void CancelMatchMake()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        MatchMake.Instance.SetState(false);
        page.SetPageActive(true);
    }

    protected override void OnDestroyed() => AudioManager.Existing?.Stop(AudioType.Music, BaseResult.MusicOf(summary.Outcome));

    private void ShowButtons()
    {
        FinishPlayerStatSequence();
        buttons.Faded(0).SetActive(true);
        buttons.FadeTo(1, 0.2f);
    }
}
