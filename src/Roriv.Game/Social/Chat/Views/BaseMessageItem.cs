namespace Roriv.Game.Social.Chat.Views;

/// <summary>One entry of a chat: a message, or several that one sender wrote in a row.</summary>
public abstract class BaseMessageItem : Component
{
    public readonly Label name = Kit.Text("", 25).Tinted(Palette.Saffron.Light).Verbatim().WideBetween(0, 420);
    public readonly TimerManager time = new(Kit.Caption("", 22));

    /// <summary>The heading, and under it the bubbles.</summary>
    protected readonly Node content = Column(gap: 8);

    /// <summary>Oldest first.</summary>
    public List<MessageData> Messages { get; } = [];

    /// <summary>The message that was shown last.</summary>
    public MessageData? messageData { get; private set; }

    /// <summary>Adds a message below the others, or with <paramref name="setOnTop"/> above them.</summary>
    public virtual void Init(MessageData message, MetaDataModel? friendData, bool showTime, bool setOnTop)
    {
        messageData = message;
        Messages.Insert(setOnTop ? 0 : Messages.Count, message);
        time.SetActive(showTime);
        if (showTime)
            time.Show(message.Date);
    }

    public void AddMessageToLast(MessageData message, MetaDataModel? friendData, bool setOnTop) =>
        Init(message, friendData, showTime: false, setOnTop);

    protected void ShowName(MetaDataModel? card) => name.ShowName(card ?? new());

    protected Node Heading() => Row(gap: 14, name, time).Padded(6, 0).Tall(32);
}
