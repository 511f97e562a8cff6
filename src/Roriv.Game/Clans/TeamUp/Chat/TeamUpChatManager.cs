using Roriv.Game.Social.Chat;

namespace Roriv.Game.Clans.TeamUp.Chat;

/// <summary>Keeps the party's conversation in its store, sends the player's lines, and tells the views what has come.</summary>
public sealed class TeamUpChatManager : SceneSingleton<TeamUpChatManager>
{
    private readonly RepeatedRequest fetching = new(), sending = new();

    /// <summary>The party whose conversation is stored.</summary>
    private string teamId = "";

    public event TeamChatAnswer? SendTeamUpMessageComplete;
    public event TeamChatAnswer? GetTeamUpMessagesComplete;
    public event Action<NewTeamUpMessage>? OnGetNewTeamMessage;

    /// <summary>In place of <see cref="GetTeamUpMessagesComplete"/>, for the first fetch into an empty store.</summary>
    public event Action? OnInitializeMessages;

    public static ChatMessage Conversation => Store.ChatMessage;

    public MessageData? LastSentMessageData { get; private set; }

    private static STeamUpChat Store => Data.Instance.STeamUp.STeamUpChat;
    private static SocketIOController Socket => SocketIOController.Instance;

    /// <summary>It reads the store, so it also serves where there is no lobby.</summary>
    public static MetaDataModel? GetMetadaModel(string id) => Store.Members.GetValueOrDefault(id);

    public void SendTeamUpMessageData(MessageType type, string message)
    {
        LastSentMessageData = new() { Content = message, Type = type, Sender = new(Teammates.MyId, null) };
        var lastMessageId = Conversation.LastMessageId;
        sending.Start(this, () => Socket.SendTeamUpMessage(lastMessageId, type, message));
    }

    public void SendEmojiTeamUpMessage(int id) => SendTeamUpMessageData(MessageType.Emoji, $"{id}");

    protected override void OnCreated()
    {
        Store.Clear();
        this.Listen(Socket, s => ref s.SendTeamUpMessageComplete, (TeamChatAnswer)OnSendTeamUpMessageComplete);
        this.Listen(Socket, s => ref s.GetTeamUpMessagesComplete, (TeamChatAnswer)OnGetTeamUpMessageComplete);
        this.Listen(Socket, s => ref s.GetSignalComplete, OnSignal);
        this.Listen(Socket, s => ref s.GetFriendsListComplete, (FriendsListAnswer)((_, team, _) => Follow(team, "")));
        this.Listen(Socket, s => ref s.AcceptRejectTeamupInviteComplete, (TeamAnswer)Follow);
        this.Listen(Socket, s => ref s.AcceptRejectTeamupJoinRequestComplete, (TeamAnswer)Follow);
        this.Listen(Socket, s => ref s.KickTeamupPlayerComplete, (TeamKickAnswer)((team, _, error) => Follow(team, error)));
        this.Listen(Socket, s => ref s.LeaveTeamComplete, (TeamLeaveAnswer)((team, _, error) => Follow(team, error)));
    }

    private static void SaveChatMessages(Dictionary<string, MetaDataModel> members, ChatMessage chat)
    {
        foreach (var (id, card) in members)
            Store.Members[id] = card;
        Store.IsNew &= chat.LastMessageId <= Conversation.LastMessageId;
        Conversation.Merge(chat);
    }

    private static void CloseChatPanels()
    {
        PageManager.Existing?.GetPageByName(nameof(TeamUpMessagesPopUp))?.Dismiss();
        PageManager.Existing?.GetPageByName(TeamUpMiniChatPanel.PageName)?.Dismiss();
    }

    /// <summary>Each party numbers its own lines, so none of the last one's may stay.</summary>
    private void Follow(TeamUpModel team, string error)
    {
        if (error != "")
            return;

        if (team.Id != teamId)
        {
            Store.Clear();
            fetching.Stop();
            sending.Stop();
        }

        if (team.Id == "" || (team.Id != teamId && teamId != ""))
            CloseChatPanels();

        teamId = team.Id;
        if (teamId != "")
            GetTeamUpMessagesData();
    }

    private void GetTeamUpMessagesData()
    {
        var lastMessageId = Conversation.LastMessageId;
        fetching.Start(this, () => Socket.GetTeamUpMessages(lastMessageId));
    }

    private void OnGetTeamUpMessageComplete(Dictionary<string, MetaDataModel> members, ChatMessage chat)
    {
        // The answer to an earlier fetch may have ended this one, and then its own still has news.
        if (fetching.Stop() || HasNews(chat))
            TakeHistory(members, chat);
    }

    private bool HasNews(ChatMessage chat) => teamId != "" && chat.LastMessageId > Conversation.LastMessageId;

    private void TakeHistory(Dictionary<string, MetaDataModel> members, ChatMessage chat)
    {
        var wasNew = Store.IsNew;
        SaveChatMessages(members, chat);
        if (wasNew)
            OnInitializeMessages?.Invoke();
        else
            GetTeamUpMessagesComplete?.Invoke(members, chat);
    }

    private void OnSendTeamUpMessageComplete(Dictionary<string, MetaDataModel> members, ChatMessage chat)
    {
        if (sending.Stop())
        {
            SaveChatMessages(members, chat);
            SendTeamUpMessageComplete?.Invoke(members, chat);
        }
        else if (HasNews(chat))
        {
            // Of two lines in quick succession, the first one's answer ends both sends, and no signal tells of the second.
            TakeHistory(members, chat);
        }
    }

    private void OnSignal(SignalModel signal)
    {
        if (signal is not NewTeamUpMessage news)
            return;

        if (news.MessageId != Conversation.LastMessageId + 1)
        {
            GetTeamUpMessagesData();
            return;
        }

        SaveChatMessages([], new() { LastMessageId = news.MessageId, Seen = Conversation.Seen, Messages = [news.Message] });
        OnGetNewTeamMessage?.Invoke(news);
    }
}
