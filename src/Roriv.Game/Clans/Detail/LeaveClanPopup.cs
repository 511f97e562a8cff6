/*
 * Puts the clan's name into the question and passes the callbacks on to QuestionPopUp, from which
 * the Back and Confirm of the two buttons are inherited.
 */
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Detail;

public sealed record ClanLeaveData(CallBacks? callback, string clanName);

/// <summary>Asks before the player leaves his clan. It is opened with a <see cref="ClanLeaveData"/>.</summary>
public sealed class LeaveClanPopup : QuestionPopUp
{
    private readonly Label popupText = ClanLook.Question();

    public override void ShowPage(object? data)
    {
        // Without a ClanLeaveData the question keeps its former text and the base gets no
        // callbacks.
        if (data is not ClanLeaveData leave)
            return;

        popupText.Phrase = ClanText("SureToLeaveClan").With("{name}", leave.clanName);
        base.ShowPage(leave.callback);
    }

    protected override Node BuildView() => Kit.PopUp(ClanText("LeaveTitle"), onClose: Back,
        Kit.Emblem("leave"), popupText, Kit.Answers(Strings.Entry("UI", "Cancel"), Back, ClanText("Leave"), Confirm));
}
