using Roriv.Game.Social.Friends.Rows;

namespace Roriv.Game.Social.Friends.Tabs;

/// <summary>One of the three lists, under the player's own id and the switch. On screen, it follows the store.</summary>
public abstract class FriendsTab(string name, Phrase title) : Component
{
    private readonly NotificationManager notification = new();
    private readonly FriendRequestToggle searchFriendToggle = new();
    private FriendFrameTitle frame = null!;
    private bool initialize;
    private bool visited;

    public string Name => name;

    protected static FriendsListModel Lists => Data.Instance.SFriends.FriendsList;

    /// <summary>The store's flag that this list has changed.</summary>
    protected abstract ref bool IsStale { get; }

    protected abstract Phrase Heading { get; }
    protected abstract Phrase EmptyText { get; }
    protected abstract int Limit { get; }

    /// <summary>None for a tab without a search.</summary>
    protected PlayerSearch? Search { get; init; }

    /// <summary>None where entries are never news.</summary>
    private protected SeenIds? Seen { get; init; }

    public ButtonState TabButton()
    {
        var button = new ButtonState(name, title, Node);
        button.control.Holding(notification.Pin(Anchor.TopRight, -8, -18).Mirrored());
        return button;
    }

    public void ShowPage()
    {
        Search?.Clear();
        visited = true;
        Node.SetActive(true);
        Initialize();
    }

    /// <summary>The page is left. Only now do the entries count as seen, so they stay "New" across a change of tabs.</summary>
    public void Hide()
    {
        Node.SetActive(false);
        if (!visited)
            return;

        // The rows are built anew next time, without their "New".
        (visited, initialize) = (false, false);
        Seen?.SeeAll();
    }

    public void SetNotificationCount() => notification.ShowCount(Seen?.Unseen().Count ?? 0);

    public void Initialize()
    {
        if ((initialize && !IsStale) || !Data.Instance.SFriends.receiveData)
            return;

        (initialize, IsStale) = (true, false);
        searchFriendToggle.Init();
        var rows = SortedRows().ToList();
        frame.Init(Heading.With("{count}", $"{rows.Count}/{Limit}"), rows);
        var unseen = Seen?.Unseen() ?? [];
        foreach (var row in rows.Where(row => unseen.Contains(row.User.playerId)))
            row.notification.ShowNew();
        SetNotificationCount();
    }

    protected abstract IEnumerable<BaseFriend> SortedRows();

    protected override Node Build() => Column(gap: 20,
        Row(gap: 24, OwnId(), Search, Spacer(), searchFriendToggle).Tall(84).FillWidth(),
        frame = new FriendFrameTitle(EmptyText)).Fill().Hidden();

    protected override void OnFrame()
    {
        if (visited)
            Initialize();
    }

    private static Button OwnId() => Kit.Pressable(
        Kit.Pill(72, Kit.Icon("person", 46), Kit.Title($"ID: {Data.Instance.SPlayerProfile.player.PublicId}", 32).Verbatim())
            .Named("OwnId"),
        Copy.CopyIdToClipboard);
}
