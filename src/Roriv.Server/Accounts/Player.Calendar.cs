using Roriv.Server.Calendar;

namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    public EventRecord Calendar { get; init; } = new();

    // Not built yet: the tutorials' pending tasks.
    /// <summary>Until then he is shown no event and no egg.</summary>
    internal bool AwaitsWelcomeGift => false;
}
