namespace Roriv.Game.Rewards.Views;

/// <summary>A closed chest or box: it drops in, rattles until it is tapped, and bursts open.</summary>
public abstract class ClosedContainerReward(BaseRewardModel rewardData, Figure figure, Color light) : BaseReward(rewardData)
{
    private const float HintDelay = 2;

    /// <summary>How long it crouches in its animation "claim" before the lid flies up.</summary>
    private const float LidDelay = 0.33f;

    private readonly ParticleEffect opening = Sparkle.Burst(light, 70, atOnce: false);
    private readonly Node halo = Sparkle.Halo(light);
    private bool isOpening;

    protected Rig Chest { get; } = new(figure);

    /// <summary>It has landed, and a tap can open it.</summary>
    protected bool HasLanded { get; private set; }

    protected abstract string HitGroundSound { get; }
    protected abstract string IdleSound { get; }
    protected abstract string OpenSound { get; }

    public override void GetReward()
    {
        if (!HasLanded || isOpening)
            return;
        isOpening = true;
        ShowHint(null);
        AudioManager.Instance.Stop(AudioType.SFX, HitGroundSound);
        AudioManager.Instance.Stop(AudioType.SFX, IdleSound);
        AudioManager.Sfx(OpenSound);
        halo.KillTweens();
        halo.ScaleTo(0.5f, LidDelay).OnComplete(BurstOpen);
        Chest.Play("claim").Completed += _ => Claim();
    }

    protected override void SetData()
    {
        PlayThenIdle("drop");
        AudioManager.Sfx(HitGroundSound);
        Chest.Node.Faded(0).FadeTo(1, 0).Delayed(0.1f);
        halo.Scaled(0).ScaleTo(0.9f, 0.6f).Delayed(0.3f);
        CallLater(ShowHintUnlessOpening, HintDelay);
    }

    protected override Node BuildView() => Group(halo, Chest.Sized(640).At(0, -10), opening);

    protected void PlayThenIdle(string animation) => Chest.Play(animation).Completed += _ => Idle();

    private void BurstOpen()
    {
        opening.Play();
        halo.ScaleTo(1.9f, 0.4f).Eased(Ease.OutCubic);
        Sparkle.Flash(Node);
    }

    private void Idle()
    {
        HasLanded = true;
        AudioManager.Sfx(IdleSound);
        PlayThenIdle("idle");
    }

    private void ShowHintUnlessOpening() => ShowHint(isOpening ? null : "TapToOpen");
}

public sealed class CloseChestReward(ChestRewardModel rewardData)
    : ClosedContainerReward(rewardData, Props.Chest(rewardData.Value.ChestType), LightOf(rewardData.Value.ChestType))
{
    private readonly bool isSmall = rewardData.Value.ChestType == ChestType.SmallBox;

    protected override string HitGroundSound => isSmall ? "SFX_BitChest_HitGround" : "SFX_MegaChest_GigaChest_HitGround";
    protected override string IdleSound => isSmall ? "SFX_BitChest_IDEL" : "SFX_MegaChest_GigaChest_IDEL";
    protected override string OpenSound => "SFX_OpenChest";

    private static Color LightOf(ChestType type) =>
        type switch { ChestType.BigBox => Palette.Turquoise, ChestType.MegaBox => Palette.Of(Rarity.Epic), _ => Palette.Saffron };
}
