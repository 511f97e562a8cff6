namespace Roriv.Game.Rewards.Views;

/// <summary>
/// The family of views in which one picture springs up in the light, with its name above and its amount below. A tap
/// during the entry settles the view; a tap on a settled view goes on.
/// </summary>
public abstract class CardReward(BaseRewardModel rewardData) : BaseReward(rewardData)
{
    private Animator animator = null!;

    protected RewardLook Look { get; } = RewardLook.Of(rewardData)!;

    protected int count { get; } = RewardAmount.Of(rewardData) ?? 0;

    /// <summary>The next tap claims.</summary>
    protected bool IsSettled { get; private set; }

    public override void GetReward()
    {
        AudioManager.Instance.Stop(AudioType.SFX, NextItemSound);
        if (IsSettled)
        {
            Claim();
            return;
        }

        animator.Play("CardFix");
        Skip();
        Settle();
    }

    protected override void SetData() => AudioManager.Sfx(NextItemSound);

    /// <summary>What stands below the amount.</summary>
    protected virtual IElement? BuildFooter() => null;

    /// <summary>The entry's first event: the picture has arrived.</summary>
    protected virtual void ShowParticle() { }

    /// <summary>The entry's second event.</summary>
    protected virtual void Increase() { }

    /// <summary>Jumps to the end of whatever the events started or would have.</summary>
    protected virtual void Skip() { }

    protected void Settle()
    {
        IsSettled = true;
        ShowHint("TapToContinue");
    }

    protected override Node BuildView()
    {
        var halo = Sparkle.Halo(Look.Color).At(0, 70);
        var picture = Look.View(Look.IsFramed ? 360 : 380).At(0, 70);
        var name = Kit.Title(Look.Name, 72).WideBetween(0, 1400).At(0, 370).Node;
        var amount = Kit.Title(count > 0 ? $"+{count}" : "", 104).Tinted(Palette.Saffron.Light)
            .At(0, -200).Named("RewardCount").Node;
        var footer = Group(BuildFooter()).At(0, -335);
        animator = new Animator(
            new Clip("Show")
                .Scale(halo, (0, 0.2f), (0.5f, 1, Ease.OutCubic))
                .Scale(picture, (0, 0), (0.22f, 1.2f, Ease.OutQuad), (0.38f, 1, Ease.InOutSine))
                .Rotation(picture, (0, -24), (0.45f, 0, Ease.OutBack))
                .Alpha(name, (0.1f, 0), (0.3f, 1)).Y(name, (0.1f, 320), (0.35f, 370, Ease.OutBack))
                .Scale(amount, (0.2f, 0), (0.45f, 1, Ease.OutBack))
                .Alpha(footer, (0.25f, 0), (0.45f, 1))
                .At(0.45f, ShowParticle).At(0.9f, Increase),
            new Clip("CardFix"))
        { Default = "Show" };
        return Group(halo, Sparkle.Burst(Look.Color, 26).At(0, 70), picture, name, amount, footer).With(animator);
    }
}

/// <summary>An emoji or a spray. It always takes two taps.</summary>
public sealed class IconReward(BaseRewardModel rewardData) : CardReward(rewardData)
{
    protected override void Increase() => ShowHint("TapToContinue");
}

/// <summary>Pass tokens or their doublers, which have no balance to count up.</summary>
public sealed class PassTokenReward(BaseRewardModel rewardData) : CardReward(rewardData)
{
    protected override void SetData() { }

    protected override void ShowParticle() => Settle();
}

/// <summary>An avatar or a banner out of a chest.</summary>
public sealed class PictureReward(BaseRewardModel rewardData) : CardReward(rewardData)
{
    protected override void SetData() => Settle();
}
