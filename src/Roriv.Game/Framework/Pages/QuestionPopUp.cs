namespace Roriv.Game.Framework.Pages;

/// <summary>
/// A fixed question with two answers. It is opened with <see cref="CallBacks"/>, and closes before it runs one. It also closes
/// when the offer ends that it is about.
/// </summary>
public abstract class QuestionPopUp : PopUpPage
{
    /// <summary>The server's end of an offer comes before the client's, by the time that the news of it took.</summary>
    private static readonly TimeSpan SafetyMargin = TimeSpan.FromSeconds(1);

    private CallBacks? callbacks;

    protected virtual string ConfirmSound => "SFX_Correct_Button";

    public override void ShowPage(object? data) => callbacks = data as CallBacks ?? callbacks;

    public void Confirm()
    {
        base.Back();
        AudioManager.Sfx(ConfirmSound);
        callbacks?.confirmCallback?.Invoke();
    }

    public override void Back()
    {
        BackWithSound();
        callbacks?.cancelCallback?.Invoke();
    }

    protected override void OnFrame()
    {
        if (PageManager.Existing?.activePopUp == this && Clock.Now >= callbacks?.offerEnd - SafetyMargin)
        {
            Back();
            Utility.Instance.SetWarningDescription("ErrorTable", "OfferOver");
        }
    }

    /// <summary>The usual view. Its texts are the keys <c>{key}Title</c>, <c>{key}Text</c> and <c>{key}Yes</c>.</summary>
    protected Node Question(string table, string key, IElement? picture = null) =>
        Kit.PopUp(Strings.Entry(table, $"{key}Title"), onClose: Back,
            picture,
            Kit.Paragraph(Strings.Entry(table, $"{key}Text"), 36).Wide(720),
            Kit.Answers(Strings.Entry("UI", "Cancel"), Back, Strings.Entry(table, $"{key}Yes"), Confirm));
}
