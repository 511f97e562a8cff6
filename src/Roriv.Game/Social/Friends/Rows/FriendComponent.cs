/*
 * Extends the shared card with a friend's trophies, his presence and the actions open to a friend,
 * deletion among them. The card keeps the model that the store's list holds, so ShowState rereads
 * it instead of taking values from a signal.
 */
using Roriv.Game.Social.Actions;

namespace Roriv.Game.Social.Friends.Rows;

/// <summary>A friend: his trophies, and whether he is online or when he last was.</summary>
public sealed class FriendComponent(FriendModel friendModel) : BaseFriend(friendModel)
{
    private readonly Label presence = Kit.Text("", 26).WideBetween(0, ButtonWidth - 40).Named("Presence");
    private readonly DeleteFriend removal = new();

    protected override List<BoxPopUpItemTypeState> Actions =>
    [
        .. PlayerActions.Of(BoxPopUpItemTypes.Profile, BoxPopUpItemTypes.Message, BoxPopUpItemTypes.Report),
        new() { type = BoxPopUpItemTypes.Delete, state = true, callback = () => removal.AskToRemove(User) },
    ];

    protected override Node Foot() => Column(gap: 16,
        Row(gap: 0, new Amount(Kit.IconPicture("trophy"), $"{friendModel.Trophy}", 64)).Sized(ButtonWidth, 92).With(Kit.Well()),
        Kit.Pill(60, presence).Wide(ButtonWidth)).With(removal);

    protected override void OnCreated()
    {
        base.OnCreated();
        ShowState();
        this.Listen(SocketIOController.Instance, socket => ref socket.GetSignalComplete, OnSignal);
    }

    /// <summary>Those who keep the store have heard it before.</summary>
    private void OnSignal(SignalModel signal)
    {
        // The signal is not matched against this friend: each such signal has the card redraw from
        // its own model.
        if (signal is OnlineStatusSignal or TeammateChangedHeroSignal)
            ShowState();
    }

    private void ShowState()
    {
        var state = friendModel.OnlineState;
        portrait.Show(friendModel.LastSelectedHero, state);
        presence.ShowPresence(state);
        // Set after ShowPresence, so that this phrase is the one that stands for an offline
        // friend. Last seen at 10:00, he shows an age of two hours at 12:00.
        if (!state.IsOnline)
            presence.Phrase = Strings.Entry("UI", "LastOnline").With("{count}", TimerManager.Age(Clock.Now - state.LastSeen));
    }
}
