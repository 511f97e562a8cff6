using Roriv.Game.Social.Chat;
using Roriv.Game.Social.Chat.Views;

namespace Roriv.Game.Battle.Results.Chat;

/// <summary>Shows over a hero of the result what its player says, one message after the other.</summary>
public sealed class GameResultHeroDialogePopup : Component
{
    private const float Pause = 1.5f;
    private const float FadeSeconds = 0.15f;
    private const int sortOrder = 100;

    private static readonly Vector2 textBoxSize = new(240, 90), emojiBoxSize = new(130, 116);

    private readonly Queue<MessageData> waiting = [];
    private readonly Node content = Group().Fill();
    private DialogBox dialogBox = null!;
    private string playerId = "";
    private int lastMessageId;
    private float nextAt;

    /// <summary>What stands where the bubble opens, and gives way to it meanwhile.</summary>
    public Node? Covered { get; set; }

    public void SetPlayerData(string playerId) => this.playerId = playerId;

    protected override Node Build() =>
        Group(dialogBox = new DialogBox(content) { side = SideType.Down, lifeTime = 4 }).Sorted(SortingLayer.Page, sortOrder);

    protected override void OnFirstFrame()
    {
        if (GameResultChatManager.Instance is { } chat)
            this.Listen(chat, manager => ref manager.OnMessages, Hear);
    }

    protected override void OnFrame()
    {
        if (Clock.Time >= nextAt && waiting.TryDequeue(out var message))
            SetDialog(message);
        Covered?.Alpha = Maths.MoveTowards(Covered.Alpha, dialogBox.isOpen ? 0 : 1, Clock.DeltaTime / FadeSeconds);
    }

    private void Hear(IEnumerable<MessageData> messages)
    {
        foreach (var message in messages.Where(message => message.MessageId > lastMessageId))
        {
            lastMessageId = message.MessageId;
            if (message.SenderId == playerId && message.Type != MessageType.Event)
                waiting.Enqueue(message);
        }
    }

    private void SetDialog(MessageData message)
    {
        nextAt = Clock.Time + Pause;
        content.DestroyChildren();
        Node said = message.IsWords ? DialogBox.Words(message.Words).Verbatim().Fill() : new MovingEmoji(message.Content, 112);
        content.Add(said.Named("Said"));
        dialogBox.SetSize(message.IsWords ? textBoxSize : emojiBoxSize);
        dialogBox.Play();
    }
}
