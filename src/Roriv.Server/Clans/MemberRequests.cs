/*
 * Answers the requests that need a clan to act in. Register wraps each handler, so that it runs
 * only for a sender who has a clan and gets that clan, read from the store for this request, with
 * the sender's role. A handler checks first, then changes the clan and ends in Done, which
 * publishes it. The status it returns goes into the envelope that ClanAnswers makes.
 */
using Roriv.Server.Chats;
using Roriv.Server.Requests;

namespace Roriv.Server.Clans;

/// <summary>What members do within their clan, as far as their role allows. What is done already is answered "ok".</summary>
internal sealed class MemberRequests(ClanRules rules, ClanAnswers answers, ClanNews news, ClanBots bots)
{
    /// <summary>Gives the answer's status. It changes nothing before it knows that it may.</summary>
    private delegate string Act(Request request, Clan clan, int ownRole);

    public void Register(Router router)
    {
        On("KickClanMember", Kick);
        On("ChangeClanMemberRole", ChangeRole);
        On("AcceptClanJoinRequest", Accept);
        On("RejectClanJoinRequest", Reject);
        On("SendClanMessage", Say);

        // The clan was found through the sender's own member row, so his role in it can't be null.
        void On(string name, Act act) => router.ForPlayer(name, request => answers.Enveloped(request,
            request.Store.ClanOf(request.Player.Id) is { } clan
                ? act(request, clan, clan.RoleOf(request.Player.Id)!.Value)
                : ClanStatus.NotFound));
    }

    private static string TargetOf(Request request) => request.Payload.Text("TargetPlayerId");

    private string Kick(Request request, Clan clan, int ownRole)
    {
        string target = TargetOf(request);
        // A target outside the clan is judged as a plain member. Whoever may not kick even those
        // is refused, and only the others learn that there is nothing to do.
        if (!rules.MayKick(ownRole, clan.RoleOf(target) ?? ClanRules.Member))
            return ClanStatus.NoPermission;
        if (clan.RoleOf(target) == null)
            return Answer.Ok;

        clan.Kick(request.Player.Id, target, request.Now);
        return Done(request, clan, target);
    }

    private string ChangeRole(Request request, Clan clan, int ownRole)
    {
        var (target, wanted) = (TargetOf(request), request.Payload.Int("Role"));
        if (clan.RoleOf(target) is not { } role)
            return ClanStatus.Invalid;
        // With the role already reached there is no move to judge, so the sender must be able to
        // make one that ends there. For role 2 that is a move from 1 to 2 or from 3 to 2. If he
        // can make neither, the next check judges 2 to 2.
        if (role == wanted && (rules.MayMove(ownRole, role - 1, role) || rules.MayMove(ownRole, role + 1, role)))
            return Answer.Ok;
        if (!rules.MayMove(ownRole, role, wanted))
            return ClanStatus.NoPermission;

        clan.Move(request.Player.Id, target, wanted, request.Now);
        return Done(request, clan);
    }

    private string Accept(Request request, Clan clan, int ownRole)
    {
        string target = TargetOf(request);
        if (!rules.MayAnswerRequests(ownRole))
            return ClanStatus.NoPermission;
        // Must come before the tag is asked for, since ClanTagOf finds this clan too and its
        // member would be reported as gone to another.
        if (clan.RoleOf(target) != null)
            return Answer.Ok;
        if (request.Store.ClanTagOf(target) != null)
        {
            // His request is void now and is dropped although the answer is a refusal. Only a real
            // removal is published, so asking again sends no news.
            if (clan.Life.Requests.Remove(target))
                news.Publish(request.Store, clan);
            return "player joined to another clan";
        }

        if (!clan.Life.Requests.ContainsKey(target))
            return ClanStatus.Invalid;
        // Returns with the request still in place, so it can be accepted once there is room.
        if (clan.IsFull)
            return ClanStatus.Full;

        clan.Accept(request.Player.Id, target, request.Now);
        return Done(request, clan);
    }

    private string Reject(Request request, Clan clan, int ownRole)
    {
        if (!rules.MayAnswerRequests(ownRole))
            return ClanStatus.NoPermission;
        if (!clan.Life.Requests.ContainsKey(TargetOf(request)))
            return Answer.Ok;

        clan.Reject(request.Player.Id, TargetOf(request), request.Now);
        return Done(request, clan);
    }

    private string Say(Request request, Clan clan, int ownRole)
    {
        var (type, message) = ((MessageType)request.Payload.Int("Type"), request.Payload.Text("Message"));
        string content = type == MessageType.Text ? Utterance.Decode(message) : message;

        // The client sends each line once, so the same words again are no repeat.
        if (clan.Life.Chat.Say(Utterance.Of(request.Player, type, content, clan.Life.Chat.LastId), request.Now) == null)
            return ClanStatus.Invalid;

        // The bots get the clan with the new line already in its chat, and before it is published.
        bots.Hear(request.Store, clan);
        return Done(request, clan);
    }

    private string Done(Request request, Clan clan, params string[] gone)
    {
        news.Publish(request.Store, clan, gone);
        return Answer.Ok;
    }
}
