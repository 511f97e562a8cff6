using Roriv.Server.Friends;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public FriendRules Friends { get; } = Read<FriendRules>(folder, "friends");
}
