namespace Roriv.Playtesting;

/// <summary>The game did not do what the test needed, or swallowed an error.</summary>
public sealed class PlaytestFailure(string message) : Exception(message);
