namespace Roriv.Game.Rewards.Views;

/// <summary>An event's box. It takes five taps, on some of which it turns out to be rarer, before it can be opened.</summary>
public sealed class CloseCalendarEventBoxReward(CalendarEventBoxRewardModel rewardData)
    : ClosedContainerReward(rewardData, Props.EventBox, Palette.Pomegranate.Light)
{
    private const int maxTapCount = 5;

    private static readonly (string Skin, string Sound, Rarity Rarity)[] Looks =
    [
        ("epic", "SFX_EventChest_Change_Rare", Rarity.Epic),
        ("legendary", "SFX_EventChest_Change_Legendary", Rarity.Legendary),
    ];

    /// <summary>The taps on which the look changes. A legendary box keeps its last change for the last tap.</summary>
    private readonly int[] skinChangeStates = rewardData.Value.Rarity switch
    {
        BoxType.Epic => [Chance.Range(1, maxTapCount + 1)],
        BoxType.Legendary => [Chance.Range(1, maxTapCount), maxTapCount],
        _ => [],
    };

    private readonly List<CircleToggle> circles = [.. Enumerable.Range(0, maxTapCount).Select(_ => new CircleToggle())];
    private int tapCount;
    private bool canTap = true;

    protected override string HitGroundSound => "SFX_EventChest_HitGround";
    protected override string IdleSound => "SFX_EventChest_Idle";
    protected override string OpenSound => "SFX_EventChest_Open";

    public override void GetReward()
    {
        if (!canTap)
            return;
        if (tapCount == maxTapCount)
        {
            base.GetReward();
            return;
        }

        AudioManager.Instance.Stop(AudioType.SFX, IdleSound);
        AudioManager.Sfx($"SFX_EventChest_Tap_{++tapCount}");
        PlayThenIdle("tap");
        var change = Array.IndexOf(skinChangeStates, tapCount);
        if (change >= 0)
            StartRoutine(ChangeLook(Looks[change]));

        circles[tapCount - 1].SetToggleTrue(change >= 0);
    }

    protected override void SetData()
    {
        Chest.Skin = "common";
        base.SetData();
    }

    protected override Node BuildView() => base.BuildView().Holding(Row(gap: 22, circles).At(0, -370));

    private IEnumerator<Wait> ChangeLook((string Skin, string Sound, Rarity Rarity) look)
    {
        canTap = false;
        yield return Wait.Seconds(0.2f);
        AudioManager.Sfx(look.Sound);
        Node.Add(Sparkle.Burst(Palette.Of(look.Rarity), 50));
        yield return Wait.Seconds(0.1f);
        Chest.Skin = look.Skin;
        yield return Wait.Seconds(1);
        canTap = true;
    }
}
