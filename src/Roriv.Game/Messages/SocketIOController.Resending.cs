using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

// A transport that drops and comes back loses what was under way. The server may have taken the player's gold by then.
public sealed partial class SocketIOController
{
    private readonly List<(string Request, JsonObject Payload)> unanswered = [];

    /// <summary>
    /// For a request that its screen sends only once, and whose repeat the server answers without acting twice.
    /// </summary>
    /// <param name="isShownAsDone">The screen does not wait for the answer, so it is kept even if it cannot go out now.</param>
    private bool SendSurely(string request, JsonObject payload, bool isShownAsDone = false)
    {
        var wentOut = Send(request, payload);
        if (wentOut || isShownAsDone)
            unanswered.Add((request, payload));
        return wentOut;
    }

    private void StartResending()
    {
        unanswered.Clear();
        socket!.Connected += () => unanswered.ForEach(sent => Send(sent.Request, sent.Payload));
    }

    /// <summary>Answers come in the order of their requests, so this one is the oldest's.</summary>
    private void NoteAnswer(string answer)
    {
        if (unanswered.FindIndex(sent => answer == $"{sent.Request}Complete") is >= 0 and var oldest)
            unanswered.RemoveAt(oldest);
    }
}
