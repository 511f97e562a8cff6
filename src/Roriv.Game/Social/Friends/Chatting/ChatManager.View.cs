/*
 * Builds the chat page and redraws it from the stores. BuildView puts the friends' rows on the
 * left and the header, conversation and cover on the right; the other half of the class plays the
 * cover's two clips when a conversation opens or closes. ShowFriends is the one place that adds,
 * orders, updates and destroys rows, and it runs after each change of counts, presence or
 * selection. It reads everything afresh, so callers change the stores or selectedId first and then
 * call it.
 */
using Roriv.Game.Social.Chat.Lists;

namespace Roriv.Game.Social.Friends.Chatting;

public sealed partial class ChatManager
{
    private const float HeaderHeight = 112;

    /// <summary>
    /// The rows by friend id. A row's node and its entry here must go together, or ShowFriends
    /// would update a destroyed row.
    /// </summary>
    private readonly Dictionary<string, ChatItem> chatItems = [];
    private Node chatItemsContent = null!;
    private ScrollView chatItemsScroll = null!;
    private Conversation conversation = null!;
    private Animator unLockAnimator = null!;
    private Label hint = null!;
    private Label friendName = null!;
    private Label friendState = null!;
    private HeroPortrait friendHero = null!;
    private Image friendBanner = null!;

    protected override Node BuildView()
    {
        // The friend is looked up at each call, so the conversation gets the metadata of the
        // present list.
        conversation = new Conversation(id => Friend(id)?.FriendMetaData);
        conversation.input.Sent += SendFriendMessageData;
        chatItemsContent = Column(gap: 16).Padded(0, 20, 0, Kit.Margin);

        var friends = Column(gap: 0,
            Row(gap: 32, Kit.BackButton(Back), Kit.Title(Strings.Entry("UI", "LobbyChat"), 58))
                .Padded(Kit.Margin, 24, 0, 0).Justified(Align.Start).Unmirrored().Tall(144).FillWidth(),
            chatItemsScroll = Kit.Scroll(chatItemsContent));
        var messages = Kit.ClippedPanel(Column(gap: 0, Header(), conversation, Cover()));
        return Group(
            Kit.Backdrop(),
            friends.Wide(612).FillHeight().Pin(Anchor.Left),
            messages.Fill(622, Kit.Margin, Kit.Margin, Kit.Margin)).Fill().With(new OnlinePoll(ShowFriends));
    }

    private Node Header() => Row(gap: 18,
            friendHero = new HeroPortrait(88),
            Column(gap: -6,
                friendName = Kit.Title("", 38).Verbatim().AlignedTo(TextAlign.Start).FillWidth(),
                friendState = Kit.Text("", 24)).Aligned(Align.Start).FillWidth(),
            friendBanner = FadingBanner())
        .Padded(24, 0, 0, 0).Tall(HeaderHeight).FillWidth().With(new Box(Palette.Violet))
        .Holding(new Box(Palette.Night).Tall(3).FillWidth().Pin(Anchor.Bottom));

    /// <summary>It comes out of the header's own colour, towards the header's end.</summary>
    private static Image FadingBanner()
    {
        // The clear end lies where the header's text starts: left to right it runs from clear to
        // whole, right to left from whole to clear.
        var (clear, whole) = (Color.White.WithAlpha(0), Color.White);
        return new Image { Fit = ImageFit.Cover }.Sized(448, HeaderHeight).InEachLocale(banner => banner.Gradient =
            Strings.IsRightToLeft ? new(whole, clear, IsHorizontal: true) : new(clear, whole, IsHorizontal: true));
    }

    /// <summary>Lies over the message side while no conversation is open.</summary>
    private Node Cover()
    {
        var padlock = Kit.Icon("lock", 84).Pin(Anchor.BottomRight, -20, -6);
        var cover = Column(gap: 24,
                Kit.Skyline(200),
                Kit.Spotlit(Kit.Icon("chat", 220).Holding(padlock), 280),
                hint = Kit.Paragraph("", 38).Tinted(Palette.Lilac).Wide(760))
            .With(Kit.PanelGround()).Fill(-3).Floating().Named("Cover");
        // Once unlocked, the cover is only transparent and still lies there, so it must let the
        // pointer through to the conversation.
        cover.IgnoresPointer = true;
        // On unlocking, the cover stays whole until 0.1 and has faded by 0.3. Meanwhile the
        // padlock tilts to -18 at 0.08, swings to 24 by 0.2, and grows to one and a half times its
        // size.
        return cover.With(unLockAnimator = new Animator(
            new Clip("LockChat").Value(alpha => cover.Alpha = alpha, (0, 1)),
            new Clip("UnLockChat").Value(alpha => cover.Alpha = alpha, (0, 1), (0.1f, 1), (0.3f, 0))
                .Rotation(padlock, (0, 0), (0.08f, -18), (0.2f, 24)).Scale(padlock, (0, 1), (0.3f, 1.5f)))
        {
            KeepsState = true,
        });
    }

    /// <summary>Brings rows and header in line with the stores: the latest conversation is on top.</summary>
    private void ShowFriends()
    {
        // Signals and answers arrive while the page is hidden too. The stores keep what they
        // bring, and ShowPage comes back here through Select.
        if (!Root.ActiveSelf)
            return;

        // A row needs both a count entry and a friend: a friend whose counts haven't come yet has
        // no row.
        var entries = Chats.ChatNotifications.Where(entry => Friend(entry.Id) is not null)
            .OrderByDescending(entry => entry.Date).ToList();
        // The list is copied because the loop removes from the dictionary that it is drawn from.
        foreach (var gone in chatItems.Keys.Except(entries.Select(entry => entry.Id)).ToList())
        {
            chatItems[gone].Node.Destroy();
            chatItems.Remove(gone);
        }

        // Going upwards, each step leaves the places before i final. With rows A, B, C and C the
        // latest, C goes to 0, which gives C, A, B, and the other two are already right.
        foreach (var (i, entry) in entries.Index())
        {
            // The button keeps only the id in effect, so a row outlives the entry it was made for
            // when a new answer replaces the list.
            if (!chatItems.TryGetValue(entry.Id, out var row))
                row = chatItems[entry.Id] = chatItemsContent.Add(new ChatItem(() => SelectItem(entry.Id)));
            row.Node.SiblingIndex = i;
            row.Show(Friend(entry.Id)!, entry, isSelected: entry.Id == selectedId);
        }

        hint.Phrase = entries.Count > 0 ? Strings.Entry("UI", "ChatPickFriend") : Strings.Entry("UI", "ChatNoFriends");
        // With nobody selected the header keeps the last friend, beneath the cover that is then
        // shown.
        if (Friend(selectedId) is not { } friend)
            return;

        friendName.ShowName(friend.FriendMetaData);
        friendState.ShowPresence(friend.OnlineState);
        friendHero.Show(friend.LastSelectedHero, friend.OnlineState);
        friendBanner.Picture = Art.Banner(friend.FriendMetaData.GetBannerId());
    }

    /// <summary>A friend who was chosen on another page may have his row far down.</summary>
    private void BringIntoSight(string id)
    {
        // SelectItem has to come first, since it makes the row through ShowFriends. A friend
        // without a row leaves the list where it is.
        if (chatItems.TryGetValue(id, out var row))
            chatItemsScroll.Offset = chatItemsScroll.OffsetOf(row);
    }
}
