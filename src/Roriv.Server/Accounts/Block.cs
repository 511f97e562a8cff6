using Roriv.Server.Requests;

namespace Roriv.Server.Accounts;

/// <summary>A ban, or an interruption that isn't the player's fault. Until it ends, it is the answer to all he asks.</summary>
public sealed record Block(bool IsBan, SignInErrorReason Reason, DateTimeOffset Until)
{
    /// <summary>What to tell the client, or null once the block is over.</summary>
    internal Push? Notice(DateTimeOffset now)
    {
        if (now >= Until)
            return null;

        // The client reads a ban's reason by name and an interruption's by number.
        string time = Answer.Duration(Until - now);
        return IsBan
            ? new Push("GetBanReasonComplete", new { Reason = Reason.ToString(), Time = time })
            : new Push("GetInterruptReasonComplete", new { Reason, Time = time });
    }
}
