using Roriv.Engine.Assets;
using Roriv.Server;
using Roriv.Server.Accounts;

namespace Roriv.Tools.Bench;

/// <summary>The people of a server that was played on for long. The first has as many friends and chats as one can have.</summary>
internal static class Town
{
    private const int Clans = 400, FullClans = 4, ClanSize = 20, Friends = 100, ChatLines = 100;

    /// <summary>In this time the bots have called on all new clans.</summary>
    private static readonly TimeSpan Settling = TimeSpan.FromMinutes(1), Step = TimeSpan.FromSeconds(1);

    /// <summary>Leaves the server's data in this folder.</summary>
    public static List<Credentials> Build(string folder)
    {
        var options = new ServerOptions
        {
            DataFolder = folder,
            ContentFolder = Content.PathOf("server"),
            StartAs = StartAs.Veteran,
            Happenings = Happenings.None,
        };
        var time = new ManualTime(DateTimeOffset.UtcNow - Settling);
        using var server = new PracticeServer(options, time, new Random(1));
        var people = Enumerable.Range(1, FullClans * ClanSize + Clans - FullClans)
            .Select(i => new TestClient(server, server.AddPlayer($"Player {i}"))).ToList();
        foreach (var members in people.Take(FullClans * ClanSize).Chunk(ClanSize))
            Gather(members);
        people.Skip(FullClans * ClanSize).ToList().ForEach(founder => founder.FoundClan());

        var first = people[0];
        foreach (var other in people.Skip(1).TakeWhile(_ => server.ReadFriends(first.Id).Unread.Count < Friends))
        {
            first.Befriend(other);
            for (var line = 0; line < ChatLines; line++)
                other.Write(first.Id, $"Line {line}: shall we play another round tonight?");
        }

        for (var passed = TimeSpan.Zero; passed < Settling; passed += Step)
        {
            time.Advance(Step);
            server.Tick();
        }

        return people.ConvertAll(person => person.Credentials!);
    }

    /// <summary>One clan of friends, whose chat is full.</summary>
    private static void Gather(TestClient[] members)
    {
        var clan = members[0].FoundClan();
        foreach (var (i, member) in members.Index().Skip(1))
        {
            member.JoinClan(clan);
            members.Take(i).ToList().ForEach(member.Befriend);
        }

        for (var line = 0; line < ChatLines; line++)
            members[line % ClanSize].SayInClan($"Line {line}: who is in for a round tonight?");
    }
}
