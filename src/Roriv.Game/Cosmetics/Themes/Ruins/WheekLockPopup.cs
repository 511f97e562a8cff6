/*
 * Shows one wheel per digit of the theme's combination and reports the result through the
 * callbacks given to ShowPage. A wrong confirmation reports failure at once and leaves the page
 * open. A right one sets isOpening, plays the unlocking effects and asks for Back a second later.
 * Success is reported from HidePage, so it doesn't matter whether the delay or the player closed
 * the page.
 */
namespace Roriv.Game.Cosmetics.Themes.Ruins;

/// <summary>What a lock wants to hear from its pop-up.</summary>
public sealed record WheekLockPopupData(Action? onsucessfullCallBack, Action? onfailCallBack = null);

/// <summary>The lock's number wheels. The right combination opens it after a second, or sooner if the player leaves.</summary>
public sealed class WheekLockPopup : PopUpPage
{
    private readonly LockWheel[] lockWheels = [.. RuinsTheme.Combination.Select(digit => new LockWheel(digit))];
    private readonly ParticleEffect sparks = Sparkle.Burst(Palette.Saffron, 30, atOnce: false);
    private WheekLockPopupData callbacks = new(null);
    private Node wheels = null!;
    private bool isOpening;

    /// <summary>
    /// Data of another type, or none, leaves the earlier callbacks in place.
    /// </summary>
    public override void ShowPage(object? data) => callbacks = data as WheekLockPopupData ?? callbacks;

    /// <summary>However it is closed, a combination that was confirmed counts.</summary>
    public override void HidePage(object? data)
    {
        StopAllRoutines();
        if (isOpening)
            callbacks.onsucessfullCallBack?.Invoke();
        // Cleared so that hiding the page again does not report the same success twice.
        isOpening = false;
    }

    public bool IsPasswordValid() => Array.TrueForAll(lockWheels, wheel => wheel.IsCorrect());

    public void OnClickConfirm()
    {
        // During the second before closing, another press would otherwise replay the effects and
        // schedule another Back.
        if (isOpening)
            return;
        if (!IsPasswordValid())
        {
            AudioManager.Sfx("SFX_Error_Button");
            // A punch that is still running is finished first, so that repeated wrong answers
            // start from the row's proper place and do not push it aside.
            wheels.CompleteTweens();
            wheels.PunchPosition(new(18, 0), 0.4f, vibrato: 16);
            callbacks.onfailCallBack?.Invoke();
            return;
        }

        (isOpening, wheels.Interactable) = (true, false);
        AudioManager.Sfx("SFX_Toy_Unlock");
        sparks.Play();
        wheels.PunchScale(0.08f, 0.5f);
        wheels.Get<Box>()!.Edge = Palette.Pistachio;
        After(1, Back);
    }

    public override void Back()
    {
        // The delayed call and the player can both ask to go back; a page that is no longer active
        // ignores the request.
        if (isActivated)
            BackWithSound();
    }

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("Themes", "LockTitle"), Back,
            Kit.Caption(Strings.Entry("Themes", "LockHint"), 30),
            wheels = Row(gap: 12, lockWheels.Select((wheel, place) => wheel.Named($"Wheel {place}"))).Unmirrored().Padded(36, 18)
                .With(Kit.Well(28).Set(well => (well.Edge, well.EdgeWidth) = (Palette.Edge, 4))).Holding(sparks.Floating()),
            Kit.Answer(Strings.Entry("UI", "Confirm"), OnClickConfirm).Named("Confirm"));
}
