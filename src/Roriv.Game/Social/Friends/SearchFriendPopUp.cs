/*
 * Lists the hits that PlayerSearch passes as page data, building the rows anew each time. Data of
 * another type leaves the content as it was.
 */
using Roriv.Game.Social.Friends.Rows;

namespace Roriv.Game.Social.Friends;

/// <summary>The players that a search has found.</summary>
public sealed class SearchFriendPopUp : PopUpPage
{
    private readonly Node content = Column(gap: 14);
    private ScrollView scroll = null!;

    public override void ShowPage(object? data)
    {
        if (data is not List<FindFriendModel> searchFriends)
            return;

        content.Refill(searchFriends, hit => new FindFriendComponent(hit));
        // A row takes 176 + 14 = 190, so two hits give 380, and four or more stop at 3.5 rows,
        // 665.
        scroll.Tall(Math.Min(searchFriends.Count, 3.5f) * (FindFriendComponent.Height + 14)).Offset = 0;
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("UI", "FriendSearchTitle"), onClose: Back, scroll = Kit.Scroll(content).Sized(1000, 200));
}
