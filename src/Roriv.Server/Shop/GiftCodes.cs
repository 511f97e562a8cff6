using Roriv.Server.Requests;

namespace Roriv.Server.Shop;

/// <summary>Words that each put a bundle in the inbox, once for an account.</summary>
internal sealed class GiftCodes(Dictionary<string, GiftCode> codes)
{
    public void Register(Router router) => router.ForPlayer("ClaimGiftCode", Claim);

    /// <summary>The client reads "already" as a wrong code, so a repeat is "ok" while its bundle holds something.</summary>
    private object Claim(Request request)
    {
        var (player, code) = (request.Player, request.Payload.Text("GiftCode").Trim().ToLowerInvariant());
        var used = player.Shop.GiftCodes;
        if (!used.ContainsKey(code) && codes.TryGetValue(code, out var gift))
            used[code] = player.Inbox.PostBundle(Place.GiftCode, gift.Title, request.Now, gift.Rewards).Id;

        return player.Inbox.Find(used.GetValueOrDefault(code)) is { } bundle
            ? new { Status = Answer.Ok, Bundle = bundle.ToWire(request.Now) }
            : Refusal.Invalid;
    }
}
