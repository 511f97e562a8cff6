namespace Roriv.Game.Session.Models;

/// <summary>A block or a ban, and when it ends.</summary>
public sealed class SignInError
{
    public SignInErrorReason Reason;
    public DateTime Time;
}
