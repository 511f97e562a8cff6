namespace Roriv.Rules.Answers;

/// <summary>Why the server keeps a player out.</summary>
public enum SignInErrorReason
{
    None,
    Maintenance,
    Update,
    InvalidName,
    Cheat,
    InvalidChat,
    ResetTrophyRoad,
    InvalidClanName,
}
