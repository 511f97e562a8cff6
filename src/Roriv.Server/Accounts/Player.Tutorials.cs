using Roriv.Server.Tutorials;

namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    public TutorialProgress Tutorials { get; init; } = new();
}
