namespace Roriv.Game.Rewards.Views;

/// <summary>All that a chest or an event's box held, side by side. This is where its contents are applied.</summary>
public sealed class OpenChestReward(BaseRewardModel rewardData) : BaseReward(rewardData)
{
    private const float delay = 0.15f;
    private const float lastStepDelay = 0.2f;
    private const int MostShown = 9;
    private const int MostInALine = 5;

    private readonly Node chestListContent = Column(gap: 36);
    private readonly Node youGet = Kit.Ribbon(Text("YouGet"), Palette.Saffron, height: 124).At(0, 390).Hidden();

    public override void GetReward()
    {
        if (youGet.ActiveSelf)
            Claim();
    }

    protected override void SetData()
    {
        AudioManager.Instance.Stop(AudioType.SFX, Reward.Type == RewardsType.OpenChest ? "SFX_OpenChest" : "SFX_EventChest_Idle");
        var contents = Page.TakeContents();
        contents.ForEach(content => RewardAnalytics.ReportContent(content, claimModel));

        // The best comes last, so that is the end to keep.
        var rows = contents.Where(content => RewardLook.Of(content) is not null).TakeLast(MostShown)
            .Select((content, i) => new ChestListRow(content, delay * (i + 1))).ToList();
        var inALine = rows.Count <= MostInALine ? MostInALine : (rows.Count + 1) / 2;
        chestListContent.Refill(rows.Chunk(inALine), line => Row(gap: 32, line));
        CallLater(Finish, delay * rows.Count + lastStepDelay);
    }

    protected override Node BuildView() =>
        Group(Sparkle.Halo(Palette.Saffron, 1700).Faded(0.5f), chestListContent.At(0, -50), youGet);

    private void Finish()
    {
        youGet.SetActive(true);
        youGet.Scaled(0.5f).ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        ShowHint("TapToClose");
    }
}
