namespace Roriv.Game.Session.Models;

/// <summary>The status words of the server's answers.</summary>
public static class AnswerStatus
{
    /// <summary>"already" answers a repeat of a request that has gone through, so it is a success too.</summary>
    public static bool IsSuccess(string? status) => status is "ok" or "already";
}
