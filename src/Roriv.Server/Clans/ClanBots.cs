using Roriv.Server.Chats;
using Roriv.Server.Community;
using Roriv.Server.Live;
using Roriv.Server.Storage;

namespace Roriv.Server.Clans;

/// <summary>The residents' side of clan life: they let people in, call on a new clan, and answer in the chat.</summary>
internal sealed class ClanBots(ClanNews news, Residents residents, TimedWork work, Random random)
{
    private const int Callers = 3;

    private static readonly TimeSpan Thinking = TimeSpan.FromSeconds(5), BetweenCallers = TimeSpan.FromSeconds(17);

    /// <summary>Takes up what a restart has left undone.</summary>
    public void Resume(Store store)
    {
        foreach (var clan in store.AllClans())
        {
            Consider(store, clan);
            AwaitCaller(store, clan);
        }
    }

    public void Expect(Store store, Clan founded)
    {
        founded.Life.ExpectedCallers = Callers;
        AwaitCaller(store, founded);
    }

    /// <summary>Requests are left to people in a clan that a person leads.</summary>
    public void Consider(Store store, Clan clan)
    {
        if (Resident.IsId(clan.LeaderId) && clan.Life.Requests.Count > 0)
            Later(store, Thinking, clan, Decide);
    }

    public void Hear(Store store, Clan clan) => Later(store, SmallTalk.ReplyTime, clan, Reply);

    private void AwaitCaller(Store store, Clan clan)
    {
        if (clan.Life.ExpectedCallers > 0)
            Later(store, BetweenCallers, clan, Call);
    }

    /// <param name="step">Gets the clan as it is by then, if it still is, and tells whether it changed it.</param>
    private void Later(Store store, TimeSpan delay, Clan clan, Func<Store, Clan, DateTimeOffset, bool> step) =>
        work.After(store, delay, (later, now) =>
        {
            if (later.FindClan(clan.Id) is { } present && step(later, present, now))
                news.Publish(later, present);
        });

    private static bool Decide(Store store, Clan clan, DateTimeOffset now)
    {
        var due = clan.Life.Requests.Where(request => now - request.Value >= Thinking).ToList();
        foreach (var (id, _) in due)
        {
            if (store.ClanTagOf(id) != null)
                clan.Life.Requests.Remove(id);
            else if (clan.IsFull)
                clan.Reject(clan.LeaderId, id, now);
            else
                clan.Accept(clan.LeaderId, id, now);
        }

        return due.Count > 0;
    }

    private bool Reply(Store store, Clan clan, DateTimeOffset now)
    {
        var bots = clan.Members.FindAll(member => Resident.IsId(member.Id));
        if (bots.Count > 0)
            clan.Life.Chat.Chatter(random.Pick(bots).Id, random, now);
        return bots.Count > 0;
    }

    private bool Call(Store store, Clan clan, DateTimeOffset now)
    {
        var welcome = residents.All.Where(resident => clan.Obstacle(resident.Account.Trophies) == null)
            .Select(resident => resident.Id).Where(id => clan.RoleOf(id) == null && !clan.Life.Requests.ContainsKey(id)).ToList();
        var free = welcome.FindAll(id => store.ClanTagOf(id) == null);
        if ((free.Count > 0 ? random.Pick(free) : LureAway(store, welcome, now)) is { } caller)
            clan.Receive(caller, now);
        clan.Life.ExpectedCallers--;
        AwaitCaller(store, clan);
        return true;
    }

    /// <summary>
    /// When none is free, one moves on from another person's clan: of the lowest in rank, the one who has stayed longest.
    /// The residents' own clans stay as they are.
    /// </summary>
    private string? LureAway(Store store, List<string> welcome, DateTimeOffset now)
    {
        var guests = store.AllClans().Where(clan => !Resident.IsId(clan.LeaderId))
            .SelectMany(clan => clan.Members, (clan, member) => (Home: clan, Member: member))
            .Where(guest => welcome.Contains(guest.Member.Id)).ToList();
        if (guests.Count == 0)
            return null;

        var (home, mover) = guests.MinBy(guest => (guest.Member.Role, guest.Member.Since));
        home.Leave(mover.Id, now);
        news.Publish(store, home);
        return mover.Id;
    }
}
