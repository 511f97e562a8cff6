/*
 * Puts a Removal's question to the player. ShowPage takes the finished text into its label and
 * passes the confirm callback on to the base page, repacked as the CallBacks handed to it.
 */
namespace Roriv.Game.Social.Friends;

/// <summary>Asks before a friend, a request or an invitation is removed.</summary>
public sealed class SureToDeleteFriendPopUp : QuestionPopUp
{
    private readonly Label text = Kit.Paragraph("", 36).Verbatim().Wide(720);

    public override void ShowPage(object? data)
    {
        // Other data ends here, before the text or the callback is replaced.
        if (data is not DeleteFriendCallBacks question)
            return;

        text.Text = question.value;
        base.ShowPage(new CallBacks { confirmCallback = question.confirmCallback });
    }

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("UI", "SureToDeleteFriendTitle"), onClose: Back,
        Kit.Emblem("bin"),
        text,
        Kit.Answers(Strings.Entry("UI", "Cancel"), Back, Strings.Entry("UI", "Confirm"), Confirm));
}
