using Roriv.Server.Calendar;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    public EventRecord Calendar { get; init; } = new();

    /// <summary>Until then he is shown no event and no egg.</summary>
    internal bool AwaitsWelcomeGift => Tutorials.IsPending(TutorialTask.TutorialReward);
}
