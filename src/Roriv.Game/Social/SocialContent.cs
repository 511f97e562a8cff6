using Roriv.Game.Battle;
using Roriv.Game.Social.Friends;

namespace Roriv.Game.Social;

/// <summary>The pop-ups about friends and chats. The friends' page and the chat are parts of the lobby's scene.</summary>
public static class SocialContent
{
    public static void Define()
    {
        PageTemplates.Define<SearchFriendPopUp>();
        PageTemplates.Define<SureToDeleteFriendPopUp>();
        PageTemplates.Define(GameResultChatPanel.PageName, () => new GameResultChatPanel());
    }
}
