namespace Roriv.Game.Social.Friends;

// Not built yet: the request and its answer.
/// <summary>Accepts another player's request to be a friend.</summary>
public sealed class AcceptFriend : Component
{
    public void Accept(UserData userData, Action? callback) =>
        Utility.Instance.SetWarningDescription("ErrorTable", "This feature is unavailable for now");
}
