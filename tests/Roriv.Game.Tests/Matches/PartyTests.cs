/*
 * Sets up a party of the player and one mate, loses the party's requests on the wire, and raises
 * the socket's callbacks itself, so that a test decides what is answered and when. InParty comes
 * first; AtResult then lays a made-up result over that game. The mate's votes arrive only as
 * signals from MateIsReady, while the player's own vote arrives as a whole team through
 * SetTeamupReadyComplete.
 */
using Roriv.Server;
using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Game.Tests.Matches;

/// <summary>A party's search and its rematch. The server's side of them is played by hand.</summary>
public sealed class PartyTests
{
    private const string Mate = "player-1";

    private static SocketIOController Socket => SocketIOController.Instance;

    [Fact]
    public void A_member_follows_the_party_into_its_search_and_is_no_longer_ready_after_cancelling()
    {
        using var game = InParty(isReady: true);
        // The cancelling needs an answer, unlike the search, which stays unanswered.
        game.Wires.Answer("CancelFindTeamMatch", """{"Status":"ok"}""");

        MateIsReady(true, TeamState.MatchMake);
        game.Wait(2.5f);
        // Unanswered, the team's request is repeated, three times within 2.5 seconds. The single
        // player's FindMatch must not go out.
        Assert.Equal((3, 0), (game.Wires.Sent("FindTeamMatch").Count, game.Wires.Sent("FindMatch").Count));

        game.Click("CancelSearch").Wait(2);
        Assert.False(MatchMake.Instance.GetState());
        Assert.StartsWith("READY", game.TextOf("BattleButton"));
    }

    [Fact]
    public void The_marks_follow_the_votes_and_a_refusal_before_next_is_not_lost()
    {
        using var game = AtResult(InParty(isReady: false));
        // The mate refuses before the page with the marks is open. Nothing shows yet, but the vote
        // must be kept and appear after Next.
        MateIsReady(false);
        Assert.Equal("", MarkOf(game, pid: 1));

        game.Click("Next").Wait(0.5f);
        Assert.Equal(("Declines", ""), (MarkOf(game, pid: 1), MarkOf(game, pid: 0)));

        MateIsReady(true);
        Socket.SetTeamupReadyComplete!(Team(game, isReady: true), "");
        // Row 0 is the player and row 1 the mate. Row 2 is outside the party and stays without a
        // mark.
        Assert.Equal(("Accepts", "Accepts", ""), (MarkOf(game, pid: 1), MarkOf(game, pid: 0), MarkOf(game, pid: 2)));
    }

    [Fact]
    public void A_rematch_whose_search_fails_leaves_the_way_out_open()
    {
        using var game = AtResult(InParty(isReady: false));
        game.Click("Next").WaitUntil(() => game.CanClick("PlayAgain")).Click("PlayAgain");
        Socket.SetTeamupReadyComplete!(Team(game, isReady: true), "");
        MateIsReady(true, TeamState.MatchMake);
        game.WaitUntil(() => game.Wires.Sent("FindTeamMatch").Count > 0);

        // The error has to release the way out, which would otherwise stay shut for a search that
        // has ended.
        game.Wires.Push("FindTeamMatchComplete", """{"Error":"gone"}""");
        game.WaitUntil(() => game.CanClick("ExitRematch"), seconds: 2).Press(Key.Escape);
        // An empty team answers the leaving, and only then is the main menu awaited.
        Socket.SetTeamupReadyComplete!(new(), "");
        game.WaitForScene("MainMenu");
    }

    private static Playtest InParty(bool isReady)
    {
        var game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran });
        // With these lost, no answer of the test server can overwrite the party made up here.
        foreach (var request in (string[])["FindTeamMatch", "SetTeamupReady", "EndTeamupMatch", "GetFriendsList"])
            game.Wires.Lose(request);
        Party.Team = Team(game, isReady);
        return game;
    }

    private static Playtest AtResult(Playtest game) =>
        new MadeUpResult(GameMode.KillPoint, Place: 1) { InParty = true }.ShowIn(game).Wait(1);

    private static TeamUpModel Team(Playtest game, bool isReady) =>
        new() { Id = "team", TeamPlayers = [new() { Id = game.PlayerId, IsReady = isReady }, new() { Id = Mate }] };

    private static void MateIsReady(bool isReady, TeamState state = TeamState.Menu) =>
        Socket.GetSignalComplete!(new TeammateChangedReadySignal { PlayerId = Mate, IsReady = isReady, TeamState = state });

    /// <summary>
    /// A row with neither mark gives an empty text.
    /// </summary>
    private static string MarkOf(Playtest game, int pid) =>
        Array.Find(["Accepts", "Declines"], mark => game.FindAll($"Row {pid}/{mark}").Count > 0) ?? "";
}
