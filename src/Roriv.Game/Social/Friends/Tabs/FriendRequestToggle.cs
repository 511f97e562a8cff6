namespace Roriv.Game.Social.Friends.Tabs;

/// <summary>Whether others may ask the player to be their friend. It moves only when the server has answered.</summary>
public sealed class FriendRequestToggle : Component
{
    private readonly Toggle knob = Kit.Switch(isOn: true, onChange: null);
    private readonly Label txt = Kit.Title("", 28).Wide(96);
    private bool? shown;

    private static FriendsListModel Lists => Data.Instance.SFriends.FriendsList;

    public void Init()
    {
        if (shown == Lists.ActiveReceiveRequest)
            return;

        shown = Lists.ActiveReceiveRequest;
        knob.SetSilently(shown.Value);
        txt.Phrase = shown.Value ? Strings.Entry("UI", "ON") : Strings.Entry("UI", "OFF");
    }

    public void Click()
    {
        var (connection, wanted) = (SocketIOController.Instance, !Lists.ActiveReceiveRequest);
        var change = new AccountChange(this, "SetReceiveFriendRequest", () => connection.SetReceiveFriendRequest(wanted))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
        };
        change.On(socket => ref socket.SetReceiveFriendRequestComplete,
            value => change.Take(() => Lists.ActiveReceiveRequest = value));
        if (change.Start())
            AudioManager.Sfx("SFX_Click");
    }

    protected override Node Build()
    {
        knob.Node.IgnoresPointer = true;
        return Kit.Pill(72, Kit.Caption(Strings.Entry("UI", "ReceiveFriendRequests"), 28), Space(8), knob, txt)
            .With(new Button(Click)).Named("ReceiveRequests");
    }

    protected override void OnFrame() => Init();
}
