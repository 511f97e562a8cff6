/*
 * Hangs a flag button on another player's row. Pressing it takes the name report for the sender,
 * adds this message's content as invalid chat, and opens the pop-up with the flag as its target.
 */
using Roriv.Game.Social.Actions;

namespace Roriv.Game.Social.Chat.Views;

/// <summary>Another player's words, with a flag to report them.</summary>
public sealed class FriendMessageItem() : SpokenMessageItem(isMine: false)
{
    private Node dialogueTarget = null!;

    public void ReportMessage()
    {
        if (messageData is null)
            return;

        // The name is the one on the label, so the report names the sender as the row shows him.
        var sender = new UserData { playerId = messageData.SenderId, name = name.Text };
        var report = PlayerActions.NameReport(sender);
        report.reportTypes.Add(new() { reportType = ReportType.InvalidChat, reportValue = messageData.Content });
        BoxPopUpManager.Instance.ShowBoxPopUp(sender, dialogueTarget, PlayerActions.Of(BoxPopUpItemTypes.Report), report);
    }

    protected override Node Build() => base.Build().Holding(
        dialogueTarget = new KitButton(Palette.Iris, ReportMessage, Kit.Image(Picture.Load("menu/match/flag"), 28))
            .Sized(50).At(0, -48).Named("ReportMessage"));
}
