namespace Roriv.Server;

/// <summary>The server cannot start. The message is one line for the person who started it.</summary>
public sealed class StartFailure(string message, Exception? cause = null) : Exception(message, cause);
