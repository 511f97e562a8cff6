using Roriv.Game.Rewards.Views;

namespace Roriv.Game.Rewards;

/// <summary>
/// The page "Reward": shows the rewards that it is handed one at a time, and applies each to the local data once.
/// </summary>
public sealed partial class RewardManager : Page
{
    public const string PageName = "Reward";

    /// <summary>A player with no more heroes than this is new, and sees every chest through.</summary>
    private const int HeroesOfANewcomer = 3;

    private readonly List<BaseRewardModel> rewards = [];
    private readonly HashSet<BaseRewardModel> applied = [];
    private BaseClaimModel? claimModel;

    /// <summary>The entry being shown; the number of entries when no sequence runs.</summary>
    private int counter;

    public RewardManager() => pageName = PageName;

    public static RewardManager Instance => Existing!;

    /// <summary>None outside the lobby.</summary>
    public static RewardManager? Existing => PageManager.Existing?.GetPageByName(PageName) as RewardManager;

    /// <summary>The view of the entry being shown.</summary>
    public BaseReward? CurrentView { get; private set; }

    public override bool MayBeInterrupted => false;

    private bool IsRunning => counter < rewards.Count;

    /// <summary>Adds rewards to the local data without a show, in any scene.</summary>
    public static void ApplyUnseen(IEnumerable<BaseRewardModel> rewards) => ApplyAll(rewards.SelectMany(RewardData.Expand));

    public void ShowReward(BaseRewardModel rewardModel, BaseClaimModel? claimModel) => ShowReward([rewardModel], claimModel);

    /// <summary>
    /// Starts a sequence. While one runs, the list follows the entry being shown; a choice is replaced by it, since the
    /// list is then the server's answer to that choice.
    /// </summary>
    public void ShowReward(List<BaseRewardModel>? rewardData, BaseClaimModel? claimModel)
    {
        if (rewardData is not { Count: > 0 })
            return;
        EnsureView();
        this.claimModel = claimModel;
        CancelCall(SetFinish);
        if (IsRunning)
            counter++;
        rewards.InsertRange(counter, rewardData.SelectMany(RewardData.Expand));
        ShowBackground(isEventBox: rewardData[^1].Type == RewardsType.CalendarEventBox);

        var pages = PageManager.Instance;
        pages.ShowPageByName(pageName, saveLast: pages.GetActivePage() != this);
        SetCurrentReward();
    }

    /// <summary>The current view is done.</summary>
    public void Continue()
    {
        counter++;
        SetCurrentReward();
    }

    public void OnSkipAllRewardBtnClick()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Apply(rewards.Take(rewards.Count - 1));
        counter = rewards.Count - 1;
        SetCurrentReward();
    }

    /// <summary>Leaves a choice unmade. The back key reaches this page only then.</summary>
    public override void Back()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        Abandon();
    }

    /// <summary>Ends the sequence here; what has not been shown is applied all the same.</summary>
    internal void Abandon()
    {
        counter = rewards.Count;
        SetCurrentReward();
    }

    /// <summary>Applies what was in the chest or box that the current entry closes, and returns it in the order shown.</summary>
    internal List<BaseRewardModel> TakeContents()
    {
        var contents = rewards.Take(counter).Reverse().TakeWhile(entry => entry.isFromChest).Reverse().ToList();
        Apply(contents);
        return contents;
    }

    /// <summary>Something else has taken the screen, such as a match: nothing may be lost, and the back key must work.</summary>
    public override void HidePage(object? data)
    {
        if (rewards.Count > 0)
            Reset();
    }

    /// <summary>Adds what is still to be shown. Call it before storing totals that already include it.</summary>
    public void ApplyPending() => Apply(rewards);

    /// <summary>A battle may take the scene away in mid-sequence.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ApplyPending();
    }

    private void SetCurrentReward()
    {
        CurrentView?.Node.Destroy();
        CurrentView = null;
        if (!IsRunning)
        {
            CallLater(SetFinish, 0.05f);
            return;
        }

        var entry = rewards[counter];
        if (RewardData.ViewOf(entry) is not { } view)
        {
            Continue();
            return;
        }

        HoldBackKey();
        CurrentView = view;
        view.ShowReward(this, claimModel, RewardRoot);
        if (!entry.isFromChest)
            Apply([entry]);
        SetRemainingState(entry);
    }

    private void HoldBackKey()
    {
        if (IsRunning && rewards[counter].Type != RewardsType.ChoosablePowerPoint && claimModel is not ShopCardCalimModel)
            PhysicalBack.Hold(this);
        else
            PhysicalBack.Release(this);
    }

    private void SetRemainingState(BaseRewardModel entry)
    {
        if (entry.Type == RewardsType.CloseChest)
            skipAllObject.SetActive(Data.Instance.SPlayerProfile.player.heroes.Count > HeroesOfANewcomer);
        else if (entry.remening < 0)
            skipAllObject.SetActive(false);
        ShowRemaining(entry.remening);
    }

    private void Apply(IEnumerable<BaseRewardModel> entries) => ApplyAll(entries.Where(applied.Add));

    /// <summary>Heroes go first, because a chest can hold a hero together with power points for him.</summary>
    private static void ApplyAll(IEnumerable<BaseRewardModel> entries)
    {
        foreach (var entry in entries.OrderBy(entry => entry.Type != RewardsType.Hero).ToList())
            UpdateRewardData(entry);
    }

    private void SetFinish()
    {
        Reset();
        if (PageManager.Instance.GetActivePage() == this)
            PageManager.Instance.BackToLastPage();
    }

    private void Reset()
    {
        ApplyPending();
        CancelCall(SetFinish);
        CurrentView?.Node.Destroy();
        (CurrentView, counter) = (null, 0);
        rewards.Clear();
        applied.Clear();
        PhysicalBack.Release(this);
        if (!IsViewBuilt)
            return;
        ShowRemaining(-1);
        skipAllObject.SetActive(false);
    }
}
