/*
 * Gives players company from the residents. Start has to run once, since it makes residents answer
 * friend requests: each request, whether just asked or left over from before a restart, reaches
 * Decide after the thinking time. Surround furnishes a veteran's account with friends, requests
 * and a chat, while Welcome has a resident ask a newcomer. The rules name residents by number,
 * which IdOf turns into ids.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Community;
using Roriv.Server.Live;
using Roriv.Server.Storage;

namespace Roriv.Server.Friends;

/// <summary>The residents' side of friendship, so that a player who is alone on the server still has company.</summary>
internal sealed class Neighbours(
    FriendRules rules, Friendships friendships, Residents residents, People people, TimedWork work, Random random)
{
    /// <summary>
    /// Divisors of a resident's number, with Silent tested first: 5 and 10 reject, 7 and 14 never
    /// answer, and 35 is silent too.
    /// </summary>
    private const int Rejecting = 5, Silent = 7;
    private const string Hello = "1", WellPlayed = "2", OneMore = "3", Thanks = "5";

    private static readonly TimeSpan Thinking = TimeSpan.FromSeconds(3);

    public void Start()
    {
        friendships.Asked += (store, senderId, receiver) =>
        {
            if (receiver.Resident is { } resident)
                work.After(store, Thinking, (later, now) => Decide(later, resident, senderId, now));
        };

        // What a restart has left undecided.
        work.After(Thinking, (store, now) =>
        {
            foreach (var resident in residents.All)
            {
                // Younger requests are skipped because they came after the start, so the handler
                // above has already scheduled their decision.
                foreach (var request in store.InvitesOf(resident.Id).Where(request => now - request.Since >= Thinking))
                    Decide(store, resident, request.Id, now);
            }
        });
    }

    public void Surround(Store store, Player player, DateTimeOffset now)
    {
        if (player.StartedAs != StartAs.Veteran)
            return;

        // The number also serves as the age of the friendship: resident 3 has been a friend for
        // three days.
        foreach (int number in rules.VeteranFriends)
            store.AddFriendship(player.Id, IdOf(number), now - TimeSpan.FromDays(number));
        foreach (int number in rules.VeteranInvites)
            store.AddRequest(IdOf(number), player.Id, now);

        var (chat, friendId) = (new FriendChat(), IdOf(rules.VeteranFriends[0]));
        chat.Log.Add(friendId, MessageType.Predefined, WellPlayed, now.AddHours(-3));
        // The seen mark stops at the player's own reply, so the two messages added after it lie
        // beyond the mark.
        chat.Seen[player.Id] = chat.Log.Add(player.Id, MessageType.Predefined, Thanks, now.AddHours(-3)).Id;
        chat.Log.Add(friendId, MessageType.Predefined, Hello, now.AddMinutes(-12));
        chat.Log.Add(friendId, MessageType.Predefined, OneMore, now.AddMinutes(-11));
        chat.Save(store, player.Id, friendId);
    }

    /// <summary>A newcomer gets an invitation after his first battle.</summary>
    public void Welcome(Store store, BattleOutcome outcome, DateTimeOffset now)
    {
        foreach (var key in outcome.Seats.Select(seat => seat.Seat.Key).OfType<SeatKey>())
        {
            // The record must already include this battle, or the first one would show 0 here and
            // be passed over.
            if (store.Find(key.PlayerId) is not { StartedAs: StartAs.Newcomer, Record: var record }
                || record.Battles != 1)
                continue;

            var strangers = residents.All
                .Where(other => !store.AreFriends(key.PlayerId, other.Id) && !store.HasAsked(key.PlayerId, other.Id));
            if (random.Shuffled(strangers) is [var resident, ..])
                friendships.Ask(store, resident.Id, people.Get(store, key.PlayerId), now);
        }
    }

    /// <summary>
    /// Numbers start at 1, so 1 is the first of the list; 0 or a number past the end throws.
    /// </summary>
    private string IdOf(int number) => residents.All[number - 1].Id;

    private void Decide(Store store, Resident resident, string senderId, DateTimeOffset now)
    {
        if (resident.Number % Silent == 0 || !store.HasAsked(senderId, resident.Id))
            return;

        // A rejecting resident never gets as far as Accept. Any result but null from Accept also
        // ends in a rejection, so the request isn't left open.
        if (resident.Number % Rejecting == 0 || friendships.Accept(store, resident.Id, senderId, now) != null)
            friendships.Reject(store, resident.Id, senderId);
    }
}
