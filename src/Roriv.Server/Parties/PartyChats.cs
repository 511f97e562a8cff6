using Roriv.Server.Chats;
using Roriv.Server.Live;
using Roriv.Server.Requests;

namespace Roriv.Server.Parties;

/// <summary>A party's conversation. Whoever hasn't joined one gets an empty answer, or he would ask for ever.</summary>
internal sealed class PartyChats(PartyRoster roster, TimedWork work, Random random)
{
    public void Register(Router router)
    {
        router.ForPlayer("SendTeamUpMessage", Send);
        router.ForPlayer("GetTeamUpMessages", Read);
    }

    private object Read(Request request)
    {
        var party = roster.JoinedBy(request.Player.Id);
        var log = party?.Chat ?? new ChatLog();
        return new
        {
            MessageId = log.LastId,
            Messages = log.ToWire(request.Payload.Int("LastMessageId"), request.Now),
            Members = party?.Cards ?? [],
        };
    }

    private object Send(Request request)
    {
        var party = roster.JoinedBy(request.Player.Id);
        if (party?.Chat.Say(Utterance.Read(request), request.Now) is { } line)
        {
            roster.TellLine(request.Store, party, line, request.Now);
            work.After(request.Store, SmallTalk.ReplyTime, (store, now) =>
            {
                if (roster.All.Contains(party) && party.Bots is { Count: > 0 } bots)
                    roster.TellLine(store, party, party.Chat.Chatter(random.Pick(bots).Id, random, now), now);
            });
        }

        return Read(request);
    }
}
