namespace Roriv.Game.Clans.TeamUp;

/// <summary>The requests that change a party. They outlive the page that asks, and the lobby stores what they answer.</summary>
public static class TeamUpRequests
{
    public static AccountChange Change(Component asker, string request, Func<bool> send, WhenBusy whenBusy = WhenBusy.Refuse) =>
        new(asker, request, send) { RepeatEvery = Data.Instance.socketRequestInterval, WhenBusy = whenBusy };

    /// <summary>Starts a change whose answer is a party or an error.</summary>
    /// <param name="name">Of the player whom an error would be about.</param>
    /// <param name="done">Runs after either, also when the asker is gone.</param>
    public static void Start(
        this AccountChange change, CallbackOf<SocketIOController, TeamAnswer> answer, string name, Action? done = null) =>
        change.On(answer, (_, error) => change.Finish(error, name, done)).Start();

    public static void Finish(this AccountChange change, string error, string name, Action? done) => change.Take(() =>
    {
        if (Strings.Find("ErrorTable", error) is { Length: > 0 } text)
            Utility.Instance.SetWarningDescription(text.Replace("{name}", name), TextType.Warning);
        done?.Invoke();
    });
}

/// <summary>Leaves the party.</summary>
public sealed class TeamUpLeave : Component
{
    /// <param name="callback">Is told whether the player has left.</param>
    public void Leave(Action<bool>? callback = null)
    {
        var change = TeamUpRequests.Change(this, "LeaveTeam", SocketIOController.Instance.LeaveTeam);
        change.On(socket => ref socket.LeaveTeamComplete,
            (_, _, error) => change.Finish(error, "", () => callback?.Invoke(error == ""))).Start();
    }
}
