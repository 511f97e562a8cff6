using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Friends;

public sealed class FriendshipTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient arash, sara;

    public FriendshipTests() => (arash, sara) = (server.NewPlayer(), server.NewPlayer());

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("AcceptFriendRequest", SignalType.AcceptYourFriendRequest, true)]
    [InlineData("RejectFriendRequest", SignalType.RejectYourFriendRequest, false)]
    [InlineData("SendFriendRequest", SignalType.AcceptYourFriendRequest, true)]
    public void A_request_and_its_answer_each_signal_once_also_when_repeated(
        string answer, SignalType signal, bool areFriends)
    {
        Twice(arash, "SendFriendRequest", sara);
        Assert.Equal([SignalType.NewFriendRequest], Heard(sara));
        Assert.Equal([sara.Id], arash.Listed("Requests"));
        Assert.Equal([arash.Id], sara.Listed("Invites"));

        Twice(sara, answer, arash);
        Assert.Equal([signal], Heard(arash));
        Assert.Equal(answer == "SendFriendRequest" ? [signal] : [], Heard(sara));
        Assert.Equal(areFriends ? [sara.Id] : [], arash.Listed("Friends"));
        Assert.Empty(arash.Listed("Requests").Concat(sara.Listed("Requests")).Concat(sara.Listed("Invites")));
    }

    [Fact]
    public void A_withdrawn_request_cannot_be_accepted_and_an_ended_friendship_takes_its_chat_along()
    {
        arash.AskToBeFriends(sara.Id);
        Twice(arash, "DeleteFriendRequest", sara);
        Assert.Equal("friend request not found", (string?)sara.Ask("AcceptFriendRequest", new { PlayerId = arash.Id })["Error"]);
        Assert.Equal([SignalType.NewFriendRequest, SignalType.DeleteFriendRequest], Heard(sara));

        arash.Befriend(sara);
        sara.Write(arash.Id, "Hello");
        Heard(sara);
        Twice(arash, "DeleteFriend", sara);
        Assert.Equal([SignalType.DeleteFriend], Heard(sara));

        sara.Write(arash.Id, "Are you there?");
        sara.Befriend(arash);
        Assert.Empty(arash.ReadChat(sara.Id));
    }

    [Fact]
    public void The_list_follows_what_a_friend_and_the_season_change()
    {
        arash.Befriend(sara);
        Assert.Equal(("Arash", 0), Shown());
        sara.Edit(player => (player.Name, player.Trophies, player.Heroes[player.SelectedHero].Trophies) = ("Sara", 500, 500));
        Assert.Equal(("Sara", 500), Shown());
        Assert.Equal(("Sara", 500), Shown());
        server.Pass(TimeSpan.FromDays(40));
        Assert.Equal(("Sara", 300), Shown());

        (string, int) Shown()
        {
            var friend = arash.Ask("GetFriendsList")["Friends"]![0]!;
            return ((string)friend["MetaData"]!["Name"]!, (int)friend["Trophy"]!);
        }
    }

    [Fact]
    public void Oneself_a_stranger_a_closed_switch_and_full_lists_are_refused()
    {
        string? Error(TestClient sender, string id) => (string?)sender.AskToBeFriends(id)["Error"];
        Assert.Equal("friend is yourself", Error(arash, arash.Id));
        Assert.Equal("friend not found", Error(arash, "nobody"));

        sara.Ask("SetReceiveFriendRequest", new { Value = false });
        Assert.Equal("friend requests closed", Error(arash, sara.Id));

        // Thirty at a time, until the residents' answers have filled the list of friends.
        var willing = Enumerable.Range(1, 120).Where(n => n % 5 != 0 && n % 7 != 0).Select(n => $"AI#{n}").ToList();
        Assert.All(willing[..30], id => Assert.Null(Error(arash, id)));
        Assert.Equal("your requests are full", Error(arash, willing[30]));
        foreach (string[] batch in willing[30..].Chunk(30).Append([]))
        {
            server.Wait(4);
            Assert.All(batch, id => Assert.Null(Error(arash, id)));
        }

        for (int i = willing.Count; i < 100; i++)
            arash.Befriend(server.NewPlayer());
        Assert.Equal("your friends are full", Error(arash, "AI#5"));
        Assert.Equal("their friends are full", Error(sara, arash.Id));
    }

    [Fact]
    public void Residents_answer_by_their_numbers_also_after_a_restart()
    {
        var found = arash.Ask("SearchPublicId", new { PublicId = " BOT0004 " })["Result"]![0]!;
        foreach (string id in new[] { (string)found["Id"]!, "AI#5", "AI#7" })
            arash.AskToBeFriends(id);
        server.Wait(2);
        Assert.Equal(3, arash.Listed("Requests").Count);

        server.Core.Stop();
        server.Core.Start();
        arash.Reconnect();
        server.Wait(4);
        Assert.Equal(["AI#4"], arash.Listed("Friends"));
        Assert.Equal(["AI#7"], arash.Listed("Requests"));
    }

    [Fact]
    public void A_resident_answers_in_time_though_the_computers_clock_is_set_back()
    {
        arash.AskToBeFriends("AI#4");
        server.SetClockBack(TimeSpan.FromHours(1));

        server.Wait(4);

        Assert.Equal(["AI#4"], arash.Listed("Friends"));
    }

    [Fact]
    public void Only_the_first_battle_brings_an_invitation()
    {
        server.Fight(arash, GameMode.Hunt, place: 4);
        server.Fight(arash, GameMode.Hunt, place: 1);
        Assert.StartsWith("AI#", Assert.Single(arash.Listed("Invites")));
    }

    private static void Twice(TestClient sender, string request, TestClient other) =>
        Assert.All([1, 2], _ => Assert.Equal(other.Id, (string?)sender.Ask(request, new { PlayerId = other.Id })["Id"]));

    private static List<SignalType> Heard(TestClient client) =>
        [.. client.TakeSignals().Select(signal => signal.Type).Where(type => type != SignalType.ChangeOnlineStatus)];
}
