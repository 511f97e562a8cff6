using Roriv.Server.Battles;
using Roriv.Server.Community;
using Roriv.Server.Live;
using Roriv.Server.Matches;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Chats;

/// <summary>The result page's emojis and quick texts. A player can talk in his latest match's room, once it is over.</summary>
internal sealed class ResultChats(Signals signals, TimedWork work, Random random)
{
    /// <summary>The result page comes a few seconds after the battle's end.</summary>
    private static readonly TimeSpan FirstRemark = TimeSpan.FromSeconds(6), NextRemark = TimeSpan.FromSeconds(2.5);

    private static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(30);

    private readonly Dictionary<string, Room> rooms = [];

    public void Register(Router router)
    {
        router.ForPlayer("SendGameResultMessage", Send);
        router.ForPlayer("GetGameResultMessages", request =>
        {
            var log = RoomOf(request)?.Log ?? new ChatLog();
            return new { LastMessageId = log.LastId, Messages = log.ToWire(request.Payload.Int("LastMessageId"), request.Now) };
        });
    }

    public void Prepare(Store store, Match match)
    {
        var room = new Room(match.Battle.Setup, [.. match.PlayerIds]);
        foreach (string id in room.People)
        {
            rooms[id] = room;
            signals.Withdraw(store, id, SignalType.GameResultMessage);
        }
    }

    public void Open(Store store, BattleOutcome outcome)
    {
        if (rooms.Values.FirstOrDefault(room => ReferenceEquals(room.Setup, outcome.Setup)) is not { } room)
            return;

        room.IsOpen = true;
        foreach (var (i, bot) in random.Shuffled(room.Bots).Take(random.Next(1, 3)).Index())
            LetSpeak(store, room, bot, FirstRemark + (i * NextRemark));
        work.After(store, Lifetime, (_, _) => Present(room).ForEach(id => rooms.Remove(id)));
    }

    private Room? RoomOf(Request request) => rooms.GetValueOrDefault(request.Player.Id) is { IsOpen: true } room ? room : null;

    private List<string> Present(Room room) => [.. room.People.Where(id => rooms.GetValueOrDefault(id) == room)];

    private object Send(Request request)
    {
        var (said, room) = (Utterance.Read(request), RoomOf(request));
        if (said.Type != MessageType.Text && room?.Log.Say(said, request.Now) is { } line)
        {
            Tell(request.Store, room, line, request.Now);
            if (room.Bots is { Count: > 0 } bots)
                LetSpeak(request.Store, room, random.Pick(bots), SmallTalk.ReplyTime);
        }

        var log = room?.Log ?? new ChatLog();
        return new { MessageId = log.LastId, Messages = log.ToWire(said.LastMessageId, request.Now) };
    }

    private void LetSpeak(Store store, Room room, string bot, TimeSpan delay) =>
        work.After(store, delay, (later, now) => Tell(later, room, room.Log.Chatter(bot, random, now), now));

    private void Tell(Store store, Room room, ChatLine line, DateTimeOffset now)
    {
        foreach (string id in Present(room).Where(id => id != line.Sender))
            signals.Send(store, id, SignalType.GameResultMessage, new { MessageId = line.Id, Message = line.ToWire(now) });
    }

    private sealed class Room(BattleSetup setup, List<string> participants)
    {
        public BattleSetup Setup => setup;
        public List<string> Bots { get; } = participants.FindAll(Resident.IsId);
        public List<string> People { get; } = participants.FindAll(id => !Resident.IsId(id));
        public ChatLog Log { get; } = new();
        public bool IsOpen { get; set; }
    }
}
