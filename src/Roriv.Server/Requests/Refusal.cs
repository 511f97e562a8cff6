using System.Text.Json.Nodes;

namespace Roriv.Server.Requests;

/// <summary>The answer that turns a request down. Whatever the handler had changed or pushed is rolled back.</summary>
/// <param name="Status">Goes to the log, and to the client unless <see cref="As(object)"/> says otherwise.</param>
internal sealed record Refusal(string Status)
{
    public static readonly Refusal Invalid = new("invalid");
    public static readonly Refusal NotEnough = new("not enough");

    /// <summary>Makes the answer after the rollback, so that it can't tell of changes that were never stored.</summary>
    public Func<Request, object> Body { get; private init; } = _ => new { Status };

    /// <summary>For the answers that name their failure under "Error".</summary>
    public static Refusal Error(string text) => new Refusal(text).As(new { Error = text });

    /// <summary>The status with these keys beside it.</summary>
    public Refusal With(object keys) => As(_ => WithStatus(Answer.Keys(keys)));

    /// <summary>The status, these keys and all of the player's balances.</summary>
    public Refusal WithTotals(object? keys = null) =>
        As(request => WithStatus(Answer.WithTotals(request.Player, keys ?? Answer.Empty)));

    /// <summary>Exactly this body.</summary>
    public Refusal As(object body) => As(_ => body);

    public Refusal As(Func<Request, object> body) => this with { Body = body };

    private JsonObject WithStatus(JsonObject body)
    {
        body["Status"] = Status;
        return body;
    }
}
