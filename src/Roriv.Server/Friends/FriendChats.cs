using Roriv.Server.Chats;
using Roriv.Server.Community;
using Roriv.Server.Live;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Friends;

/// <summary>The chat between two friends. Whoever isn't a friend is answered as with an empty conversation.</summary>
internal sealed class FriendChats(Signals signals, TimedWork work, Random random)
{
    public void Register(Router router)
    {
        router.ForPlayer("GetFriendChat", Read);
        router.ForPlayer("SendFriendMessage", Send);
        router.ForPlayer("GetFriendsChatNotifications", UnreadCounts);
    }

    private static object Read(Request request)
    {
        var (id, friendId) = (request.Player.Id, request.Payload.Text("FriendId"));
        var chat = FriendChat.Load(request.Store, id, friendId);
        int seen = chat.Seen.GetValueOrDefault(id);
        if (seen < chat.Log.LastId)
        {
            chat.Seen[id] = chat.Log.LastId;
            chat.Save(request.Store, id, friendId);
        }

        return new { Id = friendId, Seen = seen, Messages = Lines(chat, request) };
    }

    private static Dictionary<int, object> Lines(FriendChat chat, Request request) =>
        chat.Log.After(request.Payload.Int("LastMessageId")).ToDictionary(line => line.Id, object (line) => new
        {
            line.Sender,
            line.Type,
            Text = Utterance.Encode(line.Content),
            Date = Answer.Duration(request.Now - line.At),
        });

    private object Send(Request request)
    {
        var (store, id, friendId) = (request.Store, request.Player.Id, request.Payload.Text("FriendId"));
        var (said, chat) = (Utterance.Read(request, isAlwaysEncoded: true), FriendChat.Load(store, id, friendId));
        if (store.AreFriends(id, friendId) && chat.Log.Say(said, request.Now) is { } line)
        {
            // Nobody's own line is news to him, but it must not hide a friend's that he hasn't read.
            if (chat.UnreadBy(id) == 0)
                chat.Seen[id] = line.Id;
            Deliver(store, chat, id, friendId);
            if (Resident.IsId(friendId))
                work.After(store, SmallTalk.ReplyTime, (later, now) => Reply(later, friendId, id, now));
        }

        return new { Id = friendId, MessageId = chat.Log.LastId, Messages = Lines(chat, request) };
    }

    private void Reply(Store store, string residentId, string playerId, DateTimeOffset now)
    {
        if (!store.AreFriends(playerId, residentId))
            return;

        var chat = FriendChat.Load(store, playerId, residentId);
        chat.Log.Chatter(residentId, random, now);
        Deliver(store, chat, residentId, playerId);
    }

    private void Deliver(Store store, FriendChat chat, string sender, string receiver)
    {
        chat.Save(store, sender, receiver);
        signals.Send(store, receiver, SignalType.NewFriendMessage, sender);
    }

    /// <summary>Lists every friend, also one whom the client didn't know of yet: without an entry he would have no row.</summary>
    private object UnreadCounts(Request request)
    {
        string id = request.PlayerId;

        // These messages are in the counts, and their signals would add them once more.
        signals.Withdraw(request.Store, id, SignalType.NewFriendMessage);
        return new
        {
            Result = request.Store.FriendsOf(id).ConvertAll(friend =>
            {
                var chat = FriendChat.Load(request.Store, id, friend.Id);
                var latest = chat.Log.Lines.LastOrDefault()?.At ?? friend.Since;
                return new { friend.Id, Notifications = chat.UnreadBy(id), Date = Answer.Duration(request.Now - latest) };
            }),
        };
    }
}
