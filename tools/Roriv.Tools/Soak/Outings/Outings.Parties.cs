namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void TeamUp() => random.Do(
        (4, FightWithBots),
        (2, () => ClickThrough("TeamUpButton", random.OneOf("Join", "Kick", "Invite"), "Confirm")),
        (2, () => ClickThrough("TeamChatButton", random.OneOf("Quick ", "Emoji ", "TypeMessage"))),
        (2, () => ClickThrough("LeaveTeamUp")));

    /// <summary>Without a friend who is free, he looks for another.</summary>
    private void FightWithBots()
    {
        if (!Follow("TeamUpButton", "Invite") && !Party.Exists)
        {
            ClickThrough("Back");
            AskAResident();
            return;
        }

        ClickThrough(random.OneOf("Invite", "ReceiveRequests"), "Back");
        game.Wait(3);
        ClickThrough("BattleButton");
        game.Wait(random.OneOf(0, 2, 8, 8));
    }
}
