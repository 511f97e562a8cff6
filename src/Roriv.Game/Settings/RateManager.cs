namespace Roriv.Game.Settings;

/// <summary>Asks the player to rate the game. Whoever opened it opens the store's page.</summary>
public sealed class RateManager : PopUpPage
{
    private CallBacks? callbacks;

    public override void ShowPage(object? data) => callbacks = data as CallBacks;

    public void Confirm()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        base.Back();
        callbacks?.confirmCallback?.Invoke();
    }

    public override void Back()
    {
        BackWithSound();
        callbacks?.cancelCallback?.Invoke();
    }

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("Setting", "RateTitle"), onClose: Back,
            Row(gap: 12, Enumerable.Range(-2, 5).Select(place => Kit.Image(Shapes.StarPlate(Palette.Saffron), 124 - 14 * Math.Abs(place)))),
            Kit.Paragraph(Strings.Entry("Setting", "RateText"), 36).Wide(720),
            Kit.Answers(Strings.Entry("Setting", "RateLater"), Back, Strings.Entry("Setting", "Rate"), Confirm));
}
