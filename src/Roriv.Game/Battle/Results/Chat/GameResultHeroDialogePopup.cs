using Roriv.Game.Social.Chat;
using Roriv.Game.Social.Chat.Views;

namespace Roriv.Game.Battle;

/// <summary>Shows over a hero of the result what its player says, one message after the other.</summary>
public sealed class GameResultHeroDialogePopup : Component
{
    private const float Pause = 1.5f;
    private const float FadeSeconds = 0.15f;
    private const int sortOrder = 100;

    /// <summary>It starts this far beyond the hero's middle, to end before the neighbour and the screen's edge.</summary>
    private const float Overhang = 36;

    private static readonly Vector2 textBoxSize = new(160, 90), emojiBoxSize = new(130, 116);

    private readonly Queue<MessageData> waiting = [];
    private readonly Node content = Group().Fill();
    private readonly DialogBox dialogBox;
    private string playerId = "";
    private int lastMessageId;
    private float nextAt;

    public GameResultHeroDialogePopup() => dialogBox = new DialogBox(content) { isRaised = true, lifeTime = 4 };

    /// <summary>What stands where the bubble opens, and gives way to it meanwhile.</summary>
    public Node? Covered { get; set; }

    public void SetPlayerData(string playerId) => this.playerId = playerId;

    /// <param name="side">True opens the bubble to the hero's left, with its arrow on the right.</param>
    public void SetSide(bool side)
    {
        dialogBox.side = side ? SideType.Right : SideType.Left;
        dialogBox.Node.X = side ? Overhang : -Overhang;
    }

    protected override Node Build() => Group(dialogBox).Sorted(SortingLayer.Page, sortOrder);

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
        Node said = message.IsWords
            ? DialogBox.Words(message.Words, 28).Verbatim().Fill()
            : new MovingEmoji(message.Content, 112);
        content.Add(said.Named("Said"));
        dialogBox.SetSize(message.IsWords ? textBoxSize : emojiBoxSize);
        dialogBox.Play();
    }
}
