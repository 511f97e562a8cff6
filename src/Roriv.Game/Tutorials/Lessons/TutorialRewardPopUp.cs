/*
 * Builds the gift's cards from the tutorial data, with a claim button that starts to pulse a
 * second after the page is shown. A click sends the task through TaskReport, which repeats it
 * until an answer comes. The answer closes the page, opens the bundle if something in it is
 * unclaimed, and last runs the confirm callback handed over with ShowPage.
 */
using Roriv.Game.Inbox.Bundles;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Lessons;

/// <summary>Shows what the closing gift holds. The only way on is to claim it, which leads to the bundle's page.</summary>
public sealed class TutorialRewardPopUp : PopUpPage
{
    private const float delayForVfx = 1;

    private readonly ParticleEffect particle = Sparkle.Burst(Palette.Saffron, 60, atOnce: false);
    private Animator claimGiftBtnAnimator = null!;
    private KitButton claimButton = null!;
    private CallBacks? callBacks;

    public override void ShowPage(object? data)
    {
        // A later show without callbacks keeps the earlier ones, so the claim can still be
        // confirmed.
        callBacks = data as CallBacks ?? callBacks;
        CallLater(Launch, delayForVfx);
    }

    /// <summary>
    /// Leaving within the first second must not set off the sound and sparkles of a hidden page.
    /// </summary>
    public override void HidePage(object? data) => CancelCall(Launch);

    /// <summary>The lobby would only open it again, so the key calls for the button instead.</summary>
    public override void Back()
    {
        AudioManager.Sfx("SFX_Error_Button");
        claimButton.PunchPosition(new(14, 0), 0.4f, vibrato: 14);
    }

    protected override Node BuildView()
    {
        claimButton = Kit.ClaimButton(Bubbles.Words("GiftClaim"), Collect, height: 110).Wide(420).Named("Claim");
        var pulse = Group(claimButton, particle).Sized(420, 110);
        claimGiftBtnAnimator = new(new Clip("StartFightAnimation")
            .Scale(pulse, (0, 1), (0.25f, 1.1f, Ease.OutQuad), (0.9f, 1, Ease.InOutSine)).Looped());
        return Kit.PopUp(Bubbles.Words("GiftHeading"), onClose: null,
            Row(gap: 28, Data.Instance.TutorialsData.endTutorialRewards.Select(Card)),
            pulse.With(claimGiftBtnAnimator)).At(0, -110);
    }

    private static Node Card(EndTutorialRewardClass reward)
    {
        // A chest reward of 3 reads "3X", a gem reward just "3"; a type not named here gets the
        // gold look.
        var (picture, tone, suffix) = reward.rewardType switch
        {
            RewardsType.Chest => (Kit.IconPicture("chest-big"), Palette.Sky, "X"),
            RewardsType.Gem => (Kit.IconPicture("gem"), Palette.Turquoise, ""),
            _ => (Kit.IconPicture("gold"), Palette.Saffron, ""),
        };
        var shown = Group(Kit.Rays(tone.Light.WithAlpha(0.6f), 330), Kit.Image(picture, 190));
        return Column(gap: 10, Kit.Frame(tone, shown, 260), Kit.Title($"{reward.value}{suffix}", 58));
    }

    private void Launch()
    {
        claimGiftBtnAnimator.Play("StartFightAnimation");
        particle.Play();
        AudioManager.Sfx("SFX_TutorialRewardLaunch");
    }

    private void Collect()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // One click is enough, since TaskReport repeats the request itself; nothing here switches
        // the button on again.
        claimButton.Interactable = false;
        TaskReport.Send(this, TutorialReward.tutorial_TutorialReward, CollectTutorialRewardComplete);
    }

    /// <summary>It closes first, so that the bundle's page leads back to the lobby. The gift is in the inbox too.</summary>
    private void CollectTutorialRewardComplete(TaskAnswer answer)
    {
        // The answer may come after the page has gone, and then only the callback below runs.
        // Closing takes base.Back, because the override here refuses to leave.
        if (this.IsOnScreen())
        {
            base.Back();
            if (answer.Bundle.Items.Exists(item => !item.Claimed))
                BundleRewardManager.Open(answer.Bundle);
        }

        callBacks?.confirmCallback?.Invoke();
    }
}
