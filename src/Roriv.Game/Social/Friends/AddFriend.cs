namespace Roriv.Game.Social.Friends;

// Not built yet: the request and its answer.
/// <summary>Asks another player to be a friend.</summary>
public sealed class AddFriend : Component
{
    public void Add(UserData userData, Action? callback) =>
        Utility.Instance.SetWarningDescription("ErrorTable", "This feature is unavailable for now");
}
