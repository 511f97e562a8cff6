namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void MeetFriends() => random.Do(
        (3, AskAResident),
        (3, Chat),
        (1, () => ClickThrough("FriendsButton", "InviteFriends", random.OneOf("Accept", "Reject"), "Confirm")),
        (1, () => ClickThrough("FriendsButton", "FriendsRequest", "CancelRequest", "Confirm")),
        (1, () => ClickThrough("FriendsButton", "Player ", random.OneOf("Delete", "Message", "Profile", "Report"), "Confirm")));

    private void AskAResident() => AskToBeFriends($"bot{random.Next(1, 22):0000}");

    private void AskToBeFriends(string publicId)
    {
        ClickThrough("FriendsButton", "SearchInput");
        player.Type(publicId);
        player.Press(Key.Enter);
        game.Wait(1);
        ClickThrough(game.TopPage == "SearchFriendPopUp" ? "Invite" : "Back");
    }

    private void Chat()
    {
        ClickThrough("ChatButton", "Chat ", "MessageInput");
        player.Type(random.OneOf("Hello", "سلام"));
        ClickThrough("Send", "Emojis", "Emoji ", random.OneOf("Back", "Chat "));
    }
}
