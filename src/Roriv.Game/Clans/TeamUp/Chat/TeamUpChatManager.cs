using Roriv.Game.Social.Chat;

namespace Roriv.Game.Clans.TeamUp.Chat;

/// <summary>Keeps the party's conversation in its store, sends the player's lines, and tells the views what has come.</summary>
public sealed class TeamUpChatManager : SceneSingleton<TeamUpChatManager>
{
    /// <summary>The stored conversation has changed.</summary>
    public Action? OnGetNewTeamMessage;

    private readonly RepeatedRequest fetching = new();

    /// <summary>What was said since the first fetch, and not yet over the speaker's hero in the lobby.</summary>
    private readonly List<MessageData> unspoken = [];

    /// <summary>The party whose conversation is stored.</summary>
    private string teamId = "";

    public static ChatMessage Conversation => Store.ChatMessage;

    private static STeamUpChat Store => Data.Instance.STeamUp.STeamUpChat;
    private static SocketIOController Socket => SocketIOController.Instance;

    /// <summary>It reads the store, so it also serves where there is no lobby.</summary>
    public static MetaDataModel? GetMetadaModel(string id) => Store.Members.GetValueOrDefault(id);

    /// <summary>The next line for a hero's speech bubble, if there is one. Each is given once.</summary>
    public MessageData? TakeUnspoken(string playerId)
    {
        foreach (var line in unspoken)
        {
            if (line.SenderId != playerId)
                continue;
            unspoken.Remove(line);
            return line;
        }

        return null;
    }

    /// <param name="answered">Is told whether the party has heard it.</param>
    public void SendTeamUpMessageData(MessageType type, string message, Action<bool>? answered = null)
    {
        // The number is read when its turn comes: above it, the server takes an equal line for a repeat.
        var lastMessageId = default(int?);
        bool Send() => Socket.SendTeamUpMessage(lastMessageId ??= Conversation.LastMessageId, type, message);
        var change = TeamUpRequests.Change(this, "SendTeamUpMessage", Send, WhenBusy.Queue);
        change.On(socket => ref socket.SendTeamUpMessageComplete, (members, chat) => change.Take(store: () =>
        {
            // An answer without the line is a refusal, as for one who has left or still waits to join.
            var isSaid = chat.Messages.Exists(line => line.IsMine && (line.Type, line.Content) == (type, message));
            if (isSaid)
                SaveChatMessages(members, chat, isHistory: Store.IsNew);
            else
                Utility.Instance.SetWarningDescription("UI", "TeamUpChatRefused");
            answered?.Invoke(isSaid);
        })).Start();
    }

    public void SendEmojiTeamUpMessage(int id) => SendTeamUpMessageData(MessageType.Emoji, $"{id}");

    protected override void OnCreated()
    {
        Store.Clear();
        this.Listen(Socket, s => ref s.GetTeamUpMessagesComplete, (TeamChatAnswer)OnGetTeamUpMessageComplete);
        this.Listen(Socket, s => ref s.GetSignalComplete, OnSignal);
        this.Listen(Socket, s => ref s.GetFriendsListComplete, (FriendsListAnswer)((_, team, _) => Follow(team, "")));
        this.Listen(Socket, s => ref s.AcceptRejectTeamupInviteComplete, (TeamAnswer)Follow);
        this.Listen(Socket, s => ref s.AcceptRejectTeamupJoinRequestComplete, (TeamAnswer)Follow);
        this.Listen(Socket, s => ref s.KickTeamupPlayerComplete, (TeamKickAnswer)((team, _, error) => Follow(team, error)));
        this.Listen(Socket, s => ref s.LeaveTeamComplete, (TeamLeaveAnswer)((team, _, error) => Follow(team, error)));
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
            unspoken.Clear();
            fetching.Stop();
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
        if (fetching.Stop() || (teamId != "" && chat.LastMessageId > Conversation.LastMessageId))
            SaveChatMessages(members, chat, isHistory: Store.IsNew);
    }

    private void OnSignal(SignalModel signal)
    {
        if (signal is not NewTeamUpMessage news)
            return;

        if (news.MessageId == Conversation.LastMessageId + 1)
        {
            var chat = new ChatMessage { LastMessageId = news.MessageId, Seen = Conversation.Seen, Messages = [news.Message] };
            SaveChatMessages([], chat, isHistory: false);
        }
        else
        {
            GetTeamUpMessagesData();
        }
    }

    private void SaveChatMessages(Dictionary<string, MetaDataModel> members, ChatMessage chat, bool isHistory)
    {
        foreach (var (id, card) in members)
            Store.Members[id] = card;
        Store.IsNew &= chat.LastMessageId <= Conversation.LastMessageId;
        var news = Conversation.Merge(chat);
        if (!isHistory)
            unspoken.AddRange(news.Where(line => line.Type != MessageType.Event));
        OnGetNewTeamMessage?.Invoke();
    }
}
