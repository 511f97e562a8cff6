namespace Roriv.Game.Rewards.Views;

/// <summary>A wrapped gift with one reward in it. One tap opens it, the next goes on.</summary>
public sealed class MysteryBoxReward(MysteryBoxRewardModel rewardData) : BaseReward(rewardData)
{
    private Animator timeline = null!;
    private bool isOpen;

    public override void GetReward()
    {
        if (isOpen)
        {
            Claim();
            return;
        }

        isOpen = true;
        ShowHint(null);
        timeline.Play("openSequence");
        AudioManager.Sfx("SFX_OpenChest");
    }

    protected override void SetData() { }

    protected override Node BuildView()
    {
        var look = RewardLook.Of(rewardData.Value.Details[0]);
        var count = RewardAmount.Of(rewardData.Value.Details[0]) is { } amount ? Kit.Title($"+{amount}", 84) : null;
        var box = Kit.Icon("mystery-box", 480).Node;
        var burst = Sparkle.Burst(Palette.Turquoise, 60, atOnce: false);
        var content = Column(gap: 40, Kit.Title(look?.Name, 72), look?.View(360), count).At(0, 60).Hidden();
        timeline = new Animator(
            new Clip("introSequence").Y(box, (0, 900), (0.6f, 0, Ease.OutBounce))
                .At(0.8f, () => ShowHint("TapToOpen")).Then("wait"),
            new Clip("wait").Rotation(box, (0, 0), (0.1f, 6), (0.2f, -6), (0.3f, 4), (0.4f, 0)).Lasting(1.4f).Looped(),
            new Clip("openSequence")
                .Scale(box, (0, 1), (0.15f, 1.25f, Ease.OutQuad), (0.3f, 0, Ease.InQuad))
                .At(0.25f, burst.Play)
                .Active(content, (0, false), (0.25f, true))
                .Scale(content, (0.25f, 0), (0.6f, 1, Ease.OutBack))
                .At(0.8f, () => ShowHint("TapToContinue")))
        { Default = "introSequence" };
        return Group(Sparkle.Halo(Palette.Turquoise), box, burst, content).With(timeline);
    }
}
