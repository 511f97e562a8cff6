using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Roriv.Server.Requests;

namespace Roriv.Server.Accounts;

/// <summary>Links a phone number to an account, and hands that account to whoever later proves the number.</summary>
internal sealed partial class AccountLinks(Outbox outbox)
{
    private const int MaxWrongCodes = 5;
    private const int MaxNumbersAtOnce = 3;
    private static readonly TimeSpan CodeLife = TimeSpan.FromMinutes(2);

    /// <summary>By number, not by player: accounts are free, and each would bring new tries.</summary>
    private readonly Dictionary<string, Challenge> challenges = [];

    private enum Status
    {
        Success,
        Switchable,
        UnSuccess,
        InvalidPhoneNumber,
        InvalidCode,
        Expired,
        CodeSent,
    }

    public void Register(Router router)
    {
        // Nothing here can check that an e-mail address is the sender's, so none ever finds or links an account.
        router.ForAnyone("CheckGMail", _ => new { Id = "", Name = "", GMail = "", PublicId = "", AuthCode = "" });
        router.ForPlayer("SetGMail", _ => Only(Status.UnSuccess));
        router.ForPlayer("SetPhoneNumber", SetPhoneNumber);
    }

    private object SetPhoneNumber(Request request)
    {
        string number = Digits.ToLatin(request.Payload.Text("PhoneNumber"));
        string code = Digits.ToLatin(request.Payload.Text("Code"));
        if (!MobileNumber().IsMatch(number))
            return Only(Status.InvalidPhoneNumber);

        foreach (var (expired, _) in challenges.Where(pair => pair.Value.EndsAt <= request.Now))
            challenges.Remove(expired);

        return code == "" ? SendCode(request, number) : Confirm(request, number, code);
    }

    private object SendCode(Request request, string number)
    {
        if (!challenges.TryGetValue(number, out var challenge) || challenge.Passed != null)
        {
            if (challenges.Count(pair => pair.Key != number && pair.Value.AskedBy == request.Player.Id) >= MaxNumbersAtOnce)
                return Only(Status.UnSuccess);

            string code = RandomNumberGenerator.GetString("0123456789", 5);
            outbox.Send(new TextMessage(number, code), request.Now);
            challenges[number] = challenge = new Challenge(request.Player.Id, AuthCodes.Hash(code), request.Now + CodeLife);
        }

        // Used-up tries stay used up until the code expires: asking again buys none.
        return challenge.IsSpent
            ? Only(Status.UnSuccess)
            : new { Status = Status.CodeSent, ExpireTime = Answer.Seconds(challenge.EndsAt - request.Now) };
    }

    private object Confirm(Request request, string number, string code)
    {
        if (!challenges.TryGetValue(number, out var challenge) || challenge.IsSpent)
            return Only(Status.Expired);

        if (!AuthCodes.Matches(challenge.CodeHash, code))
        {
            challenge.WrongCodes.Add(code);
            return Only(Status.InvalidCode);
        }

        challenge.Passed ??= (request.Player.Id, Link(request, number));
        return challenge.Passed.Value.By == request.Player.Id ? challenge.Passed.Value.Answer : Only(Status.Expired);
    }

    private static object Link(Request request, string number)
    {
        if (request.Store.FindByPhone(number) is { } owner && owner != request.Player)
        {
            string authCode = AuthCodes.Issue(request.Store.Database, owner.Id);
            return new { Status = Status.Switchable, Player = new { owner.Id, owner.Name, owner.PublicId, AuthCode = authCode } };
        }

        request.Player.Phone = number;
        return Only(Status.Success);
    }

    private static object Only(Status status) => new { Status = status };

    [GeneratedRegex(@"\A\+98-9[0-9]{9}\z")]
    private static partial Regex MobileNumber();

    /// <summary>A code that was sent to a number.</summary>
    private sealed record Challenge(string AskedBy, byte[] CodeHash, DateTimeOffset EndsAt)
    {
        /// <summary>A set, since the client repeats each guess until it is answered.</summary>
        public HashSet<string> WrongCodes { get; } = [];

        /// <summary>Who gave the right code and what he was told, for when he repeats it.</summary>
        public (string By, object Answer)? Passed { get; set; }

        public bool IsSpent => WrongCodes.Count >= MaxWrongCodes;
    }
}
