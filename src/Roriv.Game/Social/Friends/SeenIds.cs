/*
 * Compares the ids now on a list with those saved under its key. SeeAll overwrites the saved ids,
 * so an entry gone by then counts as unseen if it returns.
 */
namespace Roriv.Game.Social.Friends;

/// <summary>Which entries of a list the player has seen on this device.</summary>
internal sealed class SeenIds(string key, Func<FriendsListModel, IEnumerable<BaseFriendModel>> entries)
{
    public static SeenIds Friends { get; } = new("FriendVisitedId", lists => lists.Friends);
    public static SeenIds Invites { get; } = new("InviteVisitedId", lists => lists.Invites);

    private List<string> Present => [.. entries(Data.Instance.SFriends.FriendsList).Select(entry => entry.Id)];

    /// <summary>
    /// With nothing saved yet, all present entries are unseen.
    /// </summary>
    public HashSet<string> Unseen() =>
        Present is { Count: > 0 } ids ? [.. ids.Except(SaveManager.Load<List<string>>(key) ?? [])] : [];

    public void SeeAll() => SaveManager.Save(key, Present);
}
