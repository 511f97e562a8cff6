namespace Roriv.Game.Battle;

/// <summary>Carries the emojis and quick texts of the result page, for as long as that is shown.</summary>
public sealed class GameResultChatManager : Component
{
    private const float SignalPeriod = 5;

    /// <summary>Later than that, a remark would fit nothing any more.</summary>
    private const float Patience = 15;

    /// <summary>Messages in their order. One may come again, so each listener remembers how far it has got.</summary>
    public Action<IEnumerable<MessageData>>? OnMessages;

    private readonly RepeatedRequest fetch = new();

    /// <summary>All messages up to this one have been passed on.</summary>
    private int lastMessageId;

    /// <summary>None outside the result page.</summary>
    public static GameResultChatManager? Instance =>
        Runtime.Local<Current>().Manager is { Exists: true } manager ? manager : null;

    private static SocketIOController Socket => SocketIOController.Instance;

    public void SendEmoji(int id) => Say(MessageType.Emoji, id);

    public void SendPredefinedMessage(int id) => Say(MessageType.Predefined, id);

    protected override void OnCreated()
    {
        Runtime.Local<Current>().Manager = this;
        this.Listen(Socket, socket => ref socket.GetSignalComplete, OnSignal);
        this.Listen(Socket, socket => ref socket.SendGameResultMessagesComplete, Take);
        this.Listen(Socket, socket => ref socket.GetGameResultMessagesComplete, chat =>
        {
            fetch.Stop();
            Take(chat);
        });
    }

    protected override void OnEnabled() => Repeat(CheckSignal, firstDelay: 0, SignalPeriod);

    protected override void OnDisabled()
    {
        CancelCall(CheckSignal);
        fetch.Stop();
    }

    private void CheckSignal() => Socket.CheckSignal();

    /// <summary>Without a connection it waits for the next one, but not into another match.</summary>
    private void Say(MessageType type, int id)
    {
        // The number is read when its turn comes: above it, the server takes an equal line for a repeat.
        var heard = default(int?);
        bool Send() => IsActiveAndEnabled && Socket.SendGameResultMessage(heard ??= lastMessageId, type, $"{id}");
        new AccountChange(this, "SendGameResultMessage", Send) { WhenBusy = WhenBusy.Queue, GiveUpAfter = Patience }.Start();
    }

    private void OnSignal(SignalModel signal)
    {
        if (!IsActiveAndEnabled || signal is not NewGameResultMessage news || news.MessageId <= lastMessageId)
            return;

        // After a gap it has to wait for the messages that were missed.
        if (news.MessageId == lastMessageId + 1)
            OnMessages?.Invoke([news.Message]);
        fetch.Start(this, () => Socket.GetGameResultMessages(lastMessageId));
    }

    private void Take(ChatMessage chat)
    {
        lastMessageId = Math.Max(lastMessageId, chat.LastMessageId);
        OnMessages?.Invoke(chat.Messages.OrderBy(message => message.MessageId));
    }

    private sealed class Current
    {
        public GameResultChatManager? Manager;
    }
}
