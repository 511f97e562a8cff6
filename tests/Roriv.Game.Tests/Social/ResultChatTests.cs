/*
 * Plays a battle to its result page and checks who says what in the chat there, and where the
 * bubbles stand. ToResult starts a battle and lets the server end it at once; Watch then gathers
 * the bubbles of a stretch of time by player row. Rows are found through the players of the
 * current battle, so RowOf must be called while that battle's data is still loaded. The layout
 * test skips the battle and shows a made-up result.
 */
using Roriv.Game.Battle;

namespace Roriv.Game.Tests.Social;

public sealed class ResultChatTests
{
    [Fact]
    public void Each_players_message_shows_once_over_his_own_hero_and_the_next_result_starts_clean()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddOtherPlayer();
        sara.Search();
        ToResult(game, "BattleButton").Wires.Delay = 0.4f;

        // The signal of her first line is lost, so that the second finds a gap.
        game.Wires.Lose("GetSignal", times: 1);
        (MessageType, string)[] lines = [(MessageType.Predefined, "2"), (MessageType.Emoji, "9"), (MessageType.Predefined, "5")];
        foreach (var (type, content) in lines)
            sara.Ask("SendGameResultMessage", new { Type = (int)type, Message = content, LastMessageId = 0 });
        game.Click("GameResult/Chat");
        // Watch looks ten times a second and counts each text node once, so an entry that occurs
        // twice in a list was really shown twice.
        var said = Watch(game.Click("Quick 3"), seconds: 12);

        // The exact list proves that the lost line was fetched later, in order and without
        // repetition. Her emoji "9" adds no entry; one that is shown would add an empty text, as
        // at the end of this test.
        Assert.Equal(["Well played!", "Thanks!"], said[RowOf(sara.Id)]);
        Assert.Equal(["One more battle?"], said[RowOf(game.PlayerId)]);
        // Sara and the player make two rows, so a third must belong to a bot.
        Assert.True(said.Count > 2, "No bot spoke.");
        Assert.Single(sara.TakeSignals(), signal =>
            signal.Type == SignalType.GameResultMessage && (string?)signal.Data!["Message"]!["Sender"] == game.PlayerId);

        game.Click("Next").WaitUntil(() => game.CanClick("NewMatch"));
        ToResult(game, "NewMatch").Click("GameResult/Chat").Click("Emoji 2");
        // The single empty text is the emoji just sent. A line left from the first result would
        // make the list longer.
        Assert.Equal([""], Watch(game, seconds: 8)[RowOf(game.PlayerId)]);
    }

    [Fact]
    public void What_is_said_without_a_connection_is_heard_once_there_is_one()
    {
        using var game = ToResult(Playtest.InLobby(), "BattleButton");
        // The order matters: going offline before hanging up keeps the game from connecting again
        // at once.
        game.Wires.IsOffline = true;
        game.Wires.HangUp();
        game.Wait(1).Click("GameResult/Chat").Click("Quick 3").Wait(1).Wires.IsOffline = false;

        Assert.Equal(["One more battle?"], Watch(game, seconds: 8)[RowOf(game.PlayerId)]);
    }

    [Fact]
    public void A_bot_added_on_the_result_page_is_a_new_friend_in_the_lobby()
    {
        using var game = ToResult(Playtest.InLobby(), "BattleButton");
        // Takes the first bot whose number is a multiple of neither 5 nor 7: "AI#7" would be
        // passed over and "AI#8" taken. An id without "#" does not split into two pieces, so real
        // players drop out too.
        var bot = Participants.First(player => player.playerId.Split('#') is [_, var n] && int.Parse(n) is var number
            && number % 5 != 0 && number % 7 != 0);
        game.Click($"{RowOf(bot.playerId)}/AddFriend").WaitForText("Friend request sent").Wait(3);
        game.Click("Next").WaitUntil(() => game.CanClick("Exit")).Click("Exit").WaitForLobby();

        // The other one is the invitation that follows a first battle.
        Assert.Equal("Friends 2", game.TextOf("FriendsButton"));
        Assert.Contains("New", game.Click("FriendsButton").Wait(1).TextOf($"Player {bot.playerMetaData.Name}"));
    }

    [Theory]
    [InlineData(GameMode.Hunt)]
    [InlineData(GameMode.Fuse)]
    public void The_bubbles_open_outwards_stay_on_the_screen_and_never_meet(GameMode mode)
    {
        using var game = new MadeUpResult(mode, Place: 1).ShowIn(Playtest.InLobby()).Wait(2);
        // Hands in one message for each player at once, past the server, so that all bubbles are
        // open together when they are measured.
        GameResultChatManager.Instance!.OnMessages!(Participants.Select((player, i) => new MessageData
        {
            MessageId = i + 1, Sender = new(player.playerId, null), Type = MessageType.Predefined, Content = "3",
        }));

        // The box measured lies three levels above the text. Sorting by left edge makes the list
        // run across the screen, which both checks below rely on.
        var bubbles = game.Wait(1).FindAll("Said")
            .Select(said => (Box: said.Parent!.Parent!.Parent!.ScreenRect(), said.GetInParent<DialogBox>()!.side))
            .OrderBy(bubble => bubble.Box.Left).ToList();

        Assert.Equal("Right Right Right Left Left Left", string.Join(' ', bubbles.Select(bubble => bubble.side)));
        // Screen edge, then left and right of each bubble, then screen edge: six bubbles give 14
        // numbers. If they are already in order, nothing overlaps or sticks out; edges such as 0,
        // 10, 90, 80 would fail because the second bubble begins before the first ends.
        float[] edges = [0, .. bubbles.SelectMany(bubble => new[] { bubble.Box.Left, bubble.Box.Right }), Screen.Size.X];
        Assert.Equal(edges.Order(), edges);
    }

    /// <summary>
    /// Evaluated afresh at each use, so after a rematch it yields the players of the new battle.
    /// </summary>
    private static IEnumerable<MatchMakePlayer> Participants =>
        Data.Instance.SBattleData.matchMake.teams.SelectMany(team => team.players);

    /// <summary>
    /// Throws if the id is not in the current battle.
    /// </summary>
    private static string RowOf(string playerId) => $"Row {Participants.First(player => player.playerId == playerId).pid}";

    private static Playtest ToResult(Playtest game, string button)
    {
        // Remembered because a finished battle may still exist and count as joined; without the
        // comparison a rematch could be taken as ready too early.
        var last = BattleManager.Existing;
        game.Click(button)
            .WaitUntil(() => BattleManager.Existing is { isJoinComplete: true } battle && battle != last, seconds: 30);
        // The server's referee ends the battle with team 0 as winner, so no test has to play it
        // out.
        game.Server.Battles.Running.Last().World.Referee.End(winner: 0);
        return game.WaitForPage("GameResult").Wait(1.5f);
    }

    /// <summary>What the bubbles show in that time, by row. An emoji has no text.</summary>
    private static Dictionary<string, List<string>> Watch(Playtest game, int seconds) => Enumerable.Range(0, seconds * 10)
        .SelectMany(_ => game.Wait(0.1f).Find("GameResult").GetAllInChildren<GameResultHeroDialogePopup>())
        .Select(bubble => bubble.Node.Find("Said")).OfType<Node>().Distinct()
        .Select(said => (Row: said.Path.Split('/').First(name => name.StartsWith("Row ")), Text: said.Get<Label>()?.Text ?? ""))
        .GroupBy(entry => entry.Row, entry => entry.Text).ToDictionary(row => row.Key, row => row.ToList());
}
