using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Inboxes;

/// <summary>Reading the inbox, and claiming what waits in it.</summary>
internal sealed class InboxRequests(Claims claims)
{
    public void Register(Router router)
    {
        router.ForPlayer("GetInboxNotifications", Badge);
        router.ForPlayer("GetInbox", Describe);
        router.ForPlayer("SeeMessages", SeeMessages);
        router.ForPlayer("ClaimInboxReward", Claim);
    }

    private static object Badge(Request request)
    {
        var inbox = request.Player.Inbox;
        return new
        {
            Notifications = inbox.Messages.Count(message => !message.Seen) + inbox.Bundles.Count,
            HasReward = inbox.Bundles.Count > 0,
        };
    }

    private static object Describe(Request request) => new
    {
        Bundles = request.Player.Inbox.Bundles.Select(bundle => bundle.ToWire(request.Now)),
        Messages = request.Player.Inbox.Messages.Select(message => message.ToWire(request.Now)),
    };

    private static object SeeMessages(Request request)
    {
        request.Player.Inbox.Messages.ForEach(message => message.Seen = true);
        return Answer.Empty;
    }

    private object Claim(Request request)
    {
        var (id, index) = (request.Payload.Text("BundleId"), request.Payload.Int("ItemIndex"));
        var inbox = request.Player.Inbox;
        var bundle = inbox.Find(id);
        if (index < 0 || (bundle == null ? !inbox.WasPosted(id) : index >= bundle.Rewards.Count))
            return Refusal.Invalid;

        var unpaid = inbox.Take(id, index);
        var origin = bundle?.Purchase ?? bundle?.Type ?? Place.None;
        return claims.Settle(request, $"{id}-{index}", origin, unpaid, Claims.ChoiceIn(request),
            (status, paid) => new { Status = status, BundleId = id, ItemIndex = index, Rewards = paid });
    }
}
