using Roriv.Server.Chats;
using Roriv.Server.Community;
using Roriv.Server.Leaderboards;
using Roriv.Server.Profiles;
using Roriv.Server.Requests;

namespace Roriv.Server.Clans;

/// <summary>Clans on the wire. The client needs every key, also where there is nothing to say.</summary>
internal sealed class ClanAnswers(People people, Boards boards)
{
    private static readonly Clan Blank = new("", [], () => new()) { Settings = new("", "", ClanSettings.Closed, 0, 0, 0, 0) };

    /// <summary>The asker's clan as it is stored, or a blank one.</summary>
    public object Own(Request request) => Whole(request, request.Store.ClanOf(request.PlayerId) ?? Blank);

    /// <summary>An outsider gets no chat, and of the requests only his own.</summary>
    public object Whole(Request request, Clan clan)
    {
        var (asker, cards) = (request.PlayerId, new Dictionary<string, PlayerCard>());
        var chat = clan.RoleOf(asker) != null ? clan.Life.Chat : new ChatLog();
        return new
        {
            clan.Id,
            Owner = clan.LeaderId,
            Score = clan.Members.Sum(member => TrophiesOf(request, member)),
            Info = clan.Settings.ToWire(),
            Members = clan.Members.ToDictionary(
                member => member.Id,
                member => new { member.Role, Score = TrophiesOf(request, member), MetaData = CardOf(member.Id) }),
            JoinRequests = clan.Life.Requests.Where(entry => entry.Key == asker || clan.RoleOf(asker) != null).ToDictionary(
                entry => entry.Key,
                entry => new { MetaData = CardOf(entry.Key), Date = Answer.Duration(request.Now - entry.Value) }),
            Messages = chat.Lines.ToDictionary(line => line.Id, line => new
            {
                line.Type,
                Content = line.Type == MessageType.Text ? Utterance.Encode(line.Content) : line.Content,
                Sender = Actor(line.Sender),
                Target = Actor(line.Target),
                Date = Answer.Duration(request.Now - line.At),
            }),
            LastMessageId = chat.LastId,
        };

        object Actor(string? id) => id == null ? Answer.Empty : new { Id = id, MetaData = CardOf(id) };

        PlayerCard CardOf(string id) => cards.GetValueOrDefault(id) ?? (cards[id] = people.Get(request.Store, id).Card);
    }

    public static BoardClan ForBoard(Clan clan) =>
        new(clan.Id, clan.Settings.Name, clan.Settings.ToWire(), clan.Members.ConvertAll(member => member.Id));

    public static object Row(Clan clan, int score) =>
        new { clan.Id, Score = score, MembersCount = clan.Members.Count, Info = clan.Settings.ToWire() };

    /// <summary>For the answers about members and the chat. The "error" is a text, since a null would be left out.</summary>
    public object Enveloped(Request request, string status) =>
        new { data = new { Status = status, Clan = Own(request) }, error = status == Answer.Ok ? "" : status };

    /// <summary>By the clan's id. The board knows them without loading any member.</summary>
    public Dictionary<string, int> Scores(Request request, List<Clan> all) =>
        boards.Current(request.Store, Board.Clan, request.Now, all.ConvertAll(ForBoard))
            .ToDictionary(entry => entry.Id, entry => entry.Score);

    private int TrophiesOf(Request request, ClanMember member) => people.Get(request.Store, member.Id).Trophies;
}
