/*
 * Leads the random player through the clan screens. VisitClan looks at whether he has a clan:
 * without one he founds or joins, with one he chats, manages or leaves. The chosen way clicks
 * through controls by name and types where it has just clicked an input.
 */
namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void VisitClan()
    {
        // The weights with a clan add up to 7, so about one visit in seven tries to leave.
        if (game.Clan is null)
            random.Do((2, FoundClan), (2, () => ClickThrough("ClanButton", "Search", "Clan ", random.OneOf("Join", "Request"))));
        else
            random.Do((3, ChatInClan), (3, ManageClan), (1, () => ClickThrough("ClanButton", "Details", "Leave", "Confirm")));
    }

    private void FoundClan()
    {
        ClickThrough("ClanButton", "NameInput");
        player.Type(random.OneOf("Owls", "یاران"));
        ClickThrough("Location", "Option ", random.OneOf("NextType", "More"), "Found", "Confirm");
    }

    private void ChatInClan()
    {
        ClickThrough("ClanButton", "MessageInput");
        player.Type(random.OneOf("Hello", "سلام"));
        ClickThrough("Send", random.OneOf("Accept", "Reject", "Emojis"));
    }

    private void ManageClan() => random.Do(
        (1, () => ClickThrough("ClanButton", "Details", "Settings", "NextType", "PickIcon", "Emblem ", "Save")),
        (2, () => ClickThrough("ClanButton", "Details", "Member ", random.OneOf("Promote", "Demote", "Kick"), "Confirm")));
}
