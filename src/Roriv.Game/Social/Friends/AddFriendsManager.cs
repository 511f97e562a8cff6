using Roriv.Game.Social.Friends.Tabs;

namespace Roriv.Game.Social.Friends;

/// <summary>The page of friends, sent requests and invitations. Also while hidden, it keeps the stored lists current.</summary>
public sealed class AddFriendsManager : Page
{
    public const string PageName = "AddFriends";

    private readonly RepeatedRequest listRequest = new();
    private readonly List<FriendsTab> tabs = [];
    private PageButtonUI? uiButton;

    public AddFriendsManager() => pageName = PageName;

    private static SocketIOController Socket => SocketIOController.Instance;

    public int GetFriendNotificationCount() => SeenIds.Friends.Unseen().Count;

    public int GetInviteNotificationCount() => SeenIds.Invites.Unseen().Count;

    public override void SetPageEvents()
    {
        this.ListenToTabs(_ => SowSubPage());
        this.Listen(Socket, socket => ref socket.GetFriendsListComplete, (FriendsListAnswer)((_, _, _) => OnList()));
        this.Listen(Socket, socket => ref socket.GetSignalComplete, OnSignal);

        // Only the list tells where a new friend is, and what happened while no signal could come.
        this.Listen(Socket, socket => ref socket.AcceptFriendRequestComplete, (_, _) => FetchList());
        this.Listen(Socket, socket => ref socket.Reconnected, FetchList);
    }

    /// <param name="data">The name of the tab to show.</param>
    public override void ShowPage(object? data)
    {
        uiButton ??= BuildTabs();
        if (data is string name)
            uiButton.TabOnButton(uiButton.GetButtonStateByName(name) ? name : tabs[0].Name);
        SowSubPage();
        FetchList();
    }

    public override void HidePage(object? data) => tabs.ForEach(tab => tab.Hide());

    public override void Back() => BackWithSound();

    /// <summary>The rest is built when it is first opened.</summary>
    protected override Node BuildView() => Group();

    private PageButtonUI BuildTabs()
    {
        tabs.AddRange([new FriendManager(), new RequestFriendManager(), new InviteFriendManager()]);
        var strip = new PageButtonUI(pageName, tabs.Select(tab => tab.TabButton()));
        Root.Add(Kit.FullPage(Strings.Entry("UI", "LobbyFriends"), Back, Group(tabs), besideTitle: strip));
        return strip;
    }

    private void SowSubPage()
    {
        foreach (var tab in tabs)
        {
            if (tab.Name == uiButton?.activeButtonName)
                tab.ShowPage();
            else
                tab.SetActive(false);
        }
        SetNotifications();
    }

    private void SetNotifications() => tabs.ForEach(tab => tab.SetNotificationCount());

    private void FetchList() => listRequest.Start(this, () => Socket.GetFriendsList());

    /// <summary>The lobby has stored it, whoever asked, and a tab that is on screen rebuilds itself.</summary>
    private void OnList()
    {
        listRequest.Stop();
        SetNotifications();
    }

    private void OnSignal(SignalModel signal)
    {
        var friends = Data.Instance.SFriends.FriendsList.Friends;
        if (signal is FriendSignal)
            FetchList();
        else if (signal is TeammateChangedHeroSignal change)
            friends.Find(friend => friend.Id == change.PlayerId)?.LastSelectedHero = change.HeroId;
    }
}
