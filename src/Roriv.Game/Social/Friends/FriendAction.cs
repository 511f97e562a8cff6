namespace Roriv.Game.Social.Friends;

/// <summary>
/// Changes one of the three lists. The answer is stored and told in a toast even when the row or bubble that asked is gone;
/// only the callback needs this component to be on screen.
/// </summary>
public abstract class FriendAction : Component
{
    private readonly HashSet<string> awaited = [];

    protected static SocketIOController Socket => SocketIOController.Instance;
    protected static FriendsListModel Lists => Data.Instance.SFriends.FriendsList;

    /// <summary>Hears an answer: the id that it is about, or else its error, and how to store it.</summary>
    protected delegate void Outcome(string? id, string error, Action store);

    protected abstract Phrase Success { get; }
    protected virtual TextType SuccessStyle => TextType.Confirm;

    /// <param name="listen">Subscribes the change to its answer.</param>
    protected void Ask(
        string request, UserData user, Func<string, bool> send, Action<AccountChange, Outcome> listen, Action? callback)
    {
        if (!awaited.Add(user.playerId))
            return;

        var change = new AccountChange(this, request, () => send(user.playerId))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            WhenBusy = WhenBusy.Queue,
            Failed = () => awaited.Remove(user.playerId),
        };
        listen(change, (id, error, store) =>
        {
            if (error != "" || id == user.playerId)
                change.Take(() => Conclude(user, error, store), show: callback);
        });
        change.Start();
    }

    private void Conclude(UserData user, string error, Action store)
    {
        awaited.Remove(user.playerId);
        if (error == "")
            store();

        var (text, style) = error == "" ? ($"{Success}", SuccessStyle) : (Strings.Find("ErrorTable", error), TextType.Warning);
        if (!string.IsNullOrEmpty(text))
            Utility.Instance.SetWarningDescription(text.Replace("{name}", user.name), style);
    }
}
