/*
 * Takes a player through matchmaking: searching, cancelling, being matched, finding the match
 * again at login, watching it, and the try and tutorial matches. The constructor signs in a stored
 * player, and a test that needs another one calls ConnectAs again, which moves Wire and Stored
 * over to that player. Find sends the same request to start a search and to ask how it stands.
 */
namespace Roriv.Game.Tests.ServerAnswers;

public sealed class MatchAnswerTests : ConnectedClient
{
    public MatchAnswerTests() => ConnectAs();

    [Fact]
    public void Search_cancel_find_rejoin_and_watch()
    {
        var waiting = Find(isFirst: true);
        Assert.Equal(
            ("finding", 1, 6, GameMode.Hunt), (waiting.status, waiting.playersCount, waiting.playerRequired, waiting.mode));
        Assert.Equal("ok", Ask<string>(Wire.CancelFindMatch, got => Wire.CancelFindMatchComplete = got));
        Assert.Equal("canceled", Find(isFirst: false).status);

        Find(isFirst: true);
        // Three seconds are enough for the search to be filled up: of the six places one is the
        // player's, and the other five go to AI teams of one.
        Play.Wait(3);
        var found = Find(isFirst: false);

        Assert.Equal(("ok", "127.0.0.1", Practice.BattlePort), (found.status, found.addr, found.port));
        Assert.Equal(5, found.teams!.Count(team => team.players.Single().isAI));
        Assert.Equal(found.gameId, LogIn().Match.gameId);

        // This must be read before ConnectAs, because Stored follows Wire.playerId and would then
        // give the viewer.
        string publicId = Stored.PublicId;
        ConnectAs(viewer => Practice.Settings.Viewers.Add(viewer.PublicId));
        Assert.True(Ask<MatchMake>(
            () => Wire.GetPlayerMatchData(publicId), got => Wire.GetPlayerMatchDataComplete = got).isViewer);
    }

    [Fact]
    public void Try_and_tutorial()
    {
        (MatchMake, string) Try(int heroId) => Ask<(MatchMake, string)>(
            () => Wire.FindTryMatch(heroId, 0), got => Wire.FindTryMatchComplete = (match, error) => got((match, error)));

        Assert.Equal("hero not found", Try(99).Item2);
        // Tuple parts are evaluated from left to right, so myHeroId is read after the answer for
        // hero 16 has arrived.
        Assert.Equal((GameMode.Try, 16), (Try(16).Item1.mode, Data.Instance.SBattleData.myHeroId));
        ConnectAs(newcomer => newcomer.Tutorials.Begin());
        Assert.Equal(
            "ok", Ask<string?>(Wire.FindTutorialMatch, got => Wire.FindTutorialMatchComplete = (match, _) => got(match.status)));
    }

    private MatchMake Find(bool isFirst) => Ask<MatchMake>(
        () => Wire.FindMatch(true, isFirst, "", GameMode.None, false),
        got => Wire.FindMatchComplete = (match, _, _) => got(match));
}
