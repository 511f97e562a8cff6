using Roriv.Game.Progression.Pass;

namespace Roriv.Game.Lobby.Progress;

/// <summary>
/// The battle pass's tier and tokens. What it showed last is saved, and the tokens won since are counted tier by tier.
/// </summary>
public sealed partial class BattlePassButtonUI : ProgressWidget
{
    private const float StepSeconds = 0.3f;

    private bool isReplaying;

    private static BattlePass Pass => Stores.SBattlePass.BattlePass;

    private static PassProgress Progress => new(Pass);

    private static BattlePassDataUI? Saved =>
        SaveManager.Load<BattlePassDataUI>(nameof(BattlePassDataUI)) is { } saved && saved.publicId == OwnId ? saved : null;

    public void SetBattlePassButtonData()
    {
        if (isReplaying)
            return;

        if (!IsWithheld && Saved is { } old && Progress.StepsSince(old) is [_, ..] steps)
        {
            Replay(old, steps).Forget();
            return;
        }

        SaveRewardDataUI();
        badge.ShowCount(WaitingRewards());
    }

    /// <summary>Saves and shows the present state, so that it is not replayed.</summary>
    public void SaveRewardDataUI()
    {
        var state = Progress.Current;
        state.publicId = OwnId;
        state.isReward = Claimable(Pass.Current.CurrentTier, state.isLastTier) > 0;
        if (state.isLastTier && Saved is { isLastTier: false })
            AnalyticsManager.Design("BattlePass", "Done");

        SaveManager.Save(nameof(BattlePassDataUI), state);
        Show(state);
    }

    public void OnBattlePassButtonClick()
    {
        if (!MayOpen())
            return;

        Confirm();
        if (Has(Stores.SBattlePass.HasData))
            Open(BattlePassManager.PageName, "CurrentBattlePass");
    }

    protected override void OnCreated()
    {
        this.Listen(SocketIOController.Instance, socket => ref socket.GetBattlePassComplete, ReportTierReached);
        if (Stores.SBattlePass.HasData && Saved is { } state)
            Show(state);
    }

    protected override void OnDisabled()
    {
        if (Stores.SBattlePass.receiveData)
            SaveRewardDataUI();
    }

    private static int Claimable(int tier, bool isLastTier) =>
        BattlePassManager.Existing?.currentBattlePassManager.GetBattlePassNotificationByTier(tier, isLastTier) ?? 0;

    private static int WaitingRewards() =>
        Pass.Current.LastTierRewards.Count
        + Pass.Current.FreeRewards.Concat(Pass.Current.PremiumRewards).Concat(Pass.Current.PremiumPlusRewards)
            .Count(reward => !reward.Claimed);

    /// <summary>The first tier seen in a season is only noted.</summary>
    private static void ReportTierReached(BattlePass pass, QuestModel quests)
    {
        if (pass.Current.FreeRewards is not [.., { Tier: var tier }])
            return;

        var record = SaveManager.Load<SavedBattlePassTierData>(nameof(SavedBattlePassTierData));
        if (record is null || Clock.Now > record.lastDate)
        {
            record = new() { lastDate = pass.EndTime, lastSendTier = tier };
        }
        else if (record.lastSendTier < tier)
        {
            AnalyticsManager.Instance.SendProgressionEvent(ProgressionStatus.Complete, "BattlePass", $"{tier}", "Reach", 0);
            record.lastSendTier = tier;
        }

        SaveManager.Save(nameof(SavedBattlePassTierData), record);
    }

    private async Task Replay(BattlePassDataUI old, List<PassStep> steps)
    {
        isReplaying = true;
        Show(old);
        badge.Hide();
        if (!await Receive("PassTokenReward", steps.Sum(step => step.To - step.From)))
            return;

        foreach (var step in steps.TakeWhile(_ => IsActiveAndEnabled))
            await Count(step);

        isReplaying = false;
        SaveRewardDataUI();
        _ = Tween.Count(Claimable(old.nextTier - 1, old.isLastTier), WaitingRewards(), StepSeconds, badge.ShowCount).For(this);
    }

    private async Task Count(PassStep step)
    {
        battlePassTier.Text = $"{step.Tier}";
        this.PlayCounting("SFX_CollectPassToken", StepSeconds);
        await Tween.Count(step.From, step.To, StepSeconds, tokens => battlePassSlider.Show(tokens, step.Need)).For(this);
        if (!step.FillsTier)
            return;

        battlePassAnimator.Play("Full");
        await Tween.After(StepSeconds, () => ShowRewardLook(true)).For(this);
    }

    private void Show(BattlePassDataUI state)
    {
        var tier = Progress.TierOf(state);
        battlePassTier.Text = $"{tier}";
        battlePassSlider.Show(state.token, Progress.NeedOf(tier));
        ShowRewardLook(state.isReward);
    }

    private void ShowRewardLook(bool hasRewards)
    {
        ShowRewardLook(plate, hasRewards);
        goldBGEffect.SetActive(hasRewards);
    }
}
