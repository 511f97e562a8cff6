using Roriv.Game.Social.Chat;
using Roriv.Game.Social.Chat.Lists;

namespace Roriv.Game.Clans.TeamUp.Chat;

/// <summary>The emoji deck and the quick texts, over the lobby's chat button.</summary>
public sealed class TeamUpMiniChatPanel : Page
{
    public const string PageName = "TeamUpMiniChatPopup";

    private Node panel = null!;

    public TeamUpMiniChatPanel() => pageType = PageType.PopUp;

    public override void ShowPage(object? data) => panel.Scaled(0.6f).ScaleTo(1, 0.18f).Eased(Ease.OutBack);

    public void OnClickTypeMessageButton() => PageManager.Instance.ShowPageByName(nameof(TeamUpMessagesPopUp));

    public void OnClickEmoji(int id)
    {
        TeamUpChatManager.Instance.SendEmojiTeamUpMessage(id);
        Back();
    }

    public void OnClickPredefinedMessage(int id)
    {
        if (Party.Team.Id != "")
            TeamUpChatManager.Instance.SendTeamUpMessageData(MessageType.Predefined, $"{id}");
        Back();
    }

    protected override Node BuildView() => Group(
        QuickChat.Shade(Back),
        panel = QuickChat.Panel(OnClickEmoji, OnClickPredefinedMessage).Pin(Anchor.BottomLeft, Kit.Margin, 296).Holding(
            Kit.Button(Palette.Turquoise, OnClickTypeMessageButton, 76,
                Kit.Icon("chat", 44), Kit.Title(Strings.Entry("UI", "TeamUpTypeMessage"), 30)).Wide(612).Named("TypeMessage")));
}

/// <summary>The party's whole conversation, with a line to write in.</summary>
public sealed class TeamUpMessagesPopUp : PopUpPage
{
    private readonly Conversation conversation = new(TeamUpChatManager.GetMetadaModel, showTime: false);

    public override void SetPageEvents()
    {
        var chat = TeamUpChatManager.Instance;
        conversation.input.Sent += (text, type) =>
            chat.SendTeamUpMessageData(type, text, isSaid => conversation.input.Settle(text, type, isSaid));
        this.Listen(chat, service => ref service.OnGetNewTeamMessage, InitialMessages);
    }

    public override void ShowPage(object? data) => InitialMessages();

    public override void Back() => BackWithSound();

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("UI", "LobbyTeamChat"), onClose: Back,
        Group(conversation).Sized(1160, 740).With(Kit.Well(22)).Clipped(22));

    private void InitialMessages()
    {
        var chat = TeamUpChatManager.Conversation;
        conversation.Show(chat);
        chat.Seen = chat.LastMessageId;
    }
}
