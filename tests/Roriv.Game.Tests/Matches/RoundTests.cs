/*
 * Plays from the lobby through the search into a battle and on to its result, with client and
 * server both running. Enter clicks the button, waits until a new battle is joined and hands back
 * the server's side of it; EndHunt then fixes the ranking there and ends the battle. After that
 * the tests go through the result page, back to the lobby or into the next match, and compare the
 * screen, the client's data and the server's account. The viewer's test starts its battle on the
 * server and joins it by public id.
 */
using Roriv.Game.Battle;
using Roriv.Game.StartUp;
using MatchMake = Roriv.Game.Battle.MatchMake;
using ServerBattle = Roriv.Server.Battles.Battle;

namespace Roriv.Game.Tests.Matches;

/// <summary>The whole road: lobby, search, battle, result, and round again.</summary>
public sealed class RoundTests
{
    [Fact]
    public void The_search_counts_up_and_deals_its_cards_and_the_battle_opens_behind_it()
    {
        using var game = Playtest.InLobby();
        game.Click("BattleButton").Wait(2.2f);
        Assert.Equal(("2s", "/6", 1), (game.TextOf("WaitingTime"), game.TextOf("Required"), SearchTests.Cards(game)));

        // Each number is awaited in turn, so a count that jumped over one would time out. With the
        // sixth card cancelling is no longer possible.
        for (var cards = 2; cards <= 6; cards++)
            game.WaitUntil(() => SearchTests.Cards(game) == cards, seconds: 5);
        Assert.False(game.CanClick("CancelSearch"));
        // Sorted on both sides, as the order in which the cards were dealt does not matter.
        Assert.Equal(
            Players().Select(player => player.playerMetaData.Name).Order(),
            game.FindAll("MatchPlayer/PlayerName").Select(Name).Order());

        game.WaitForBattle().Wait(1);
        Assert.False(game.IsVisible("Required"));
        Assert.False(MatchMake.Instance.GetState());
        Assert.Contains("Battle:Mode5:Start", game.Analytics);

        static IEnumerable<MatchMakePlayer> Players() =>
            Data.Instance.SBattleData.matchMake.teams.SelectMany(team => team.players);
        static string Name(Node label) => label.Get<Label>()!.Text;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Result_lobby_and_server_agree_on_what_a_battle_earned(bool losesFirstResult)
    {
        using var game = Playtest.InLobby(player => player.Unlocked.Add(EventType.Quests));
        if (losesFirstResult)
            game.Wires.FramesToLose.Add(FrameType.Result);
        EndHunt(Enter(game, "BattleButton"), game, place: 1);
        game.SeeResult();

        var account = game.Account;
        var quests = BattleManager.Instance.myGameResultData.quests;
        // An empty list shows that the frame really was lost, so the result must have reached the
        // client another way.
        Assert.Empty(game.Wires.FramesToLose);
        // The account began with no trophies, so its total is what the battle gave: the change and
        // the best player's bonus together. int.Parse accepts the leading plus.
        Assert.Equal(account.Trophies, int.Parse(game.TextOf("TrophyChange")) + int.Parse(game.TextOf("MvpBonus")));
        Assert.StartsWith($"{account.Trophies}/", game.TextOf("ArenaBar"));
        Assert.Equal($"+{account.Pass.Tokens}", game.TextOf("Tokens"));
        Assert.NotEmpty(quests);
        Assert.Contains(game.TextOf("QuestBar"), quests.Select(quest => $"{quest.Value}/{quest.Goal}"));
        // Read now, because the page is gone after Exit, and compared with the lobby's chest at
        // the end.
        var chest = game.TextOf("Chest");

        game.Click("Exit").WaitForLobby().Wait(5);
        var data = Data.Instance;
        var stored = data.SQuest.Quest.Quests.SelectMany(group => group.QuestData)
            .Select(quest => (quest.GoalType, quest.Goal, quest.Value));
        Assert.Equal(account.Trophies, data.STrophyRoad.TrophyRoadData.Trophy);
        Assert.Contains($"{account.Trophies}", game.Texts);
        Assert.StartsWith($"{account.Pass.Tokens}/", game.TextOf("PassTokens"));
        // Progress shown on the result page has to be found in the lobby's own quests with the
        // same goal and value.
        Assert.All(quests, quest => Assert.Contains((quest.GoalType, quest.Goal, quest.Value), stored));
        Assert.Equal(chest, Strings.Get("UI", $"{Assert.Single(data.SBattleRewards.battleRewards).chestType}"));
    }

    [Fact]
    public void Third_place_wins_a_Hunt_and_new_match_leads_to_the_next_battle()
    {
        using var game = Playtest.InLobby();
        EndHunt(Enter(game, "BattleButton"), game, place: 3);
        Assert.Equal("VICTORY", game.WaitForPage("GameResult").Wait(2).TextOf("Outcome"));

        // The first search is cancelled on purpose: NewMatch has to work again when Enter clicks
        // it.
        game.Click("Next").WaitUntil(() => game.CanClick("NewMatch")).Click("NewMatch").Wait(1).Click("CancelSearch");
        EndHunt(Enter(game, "NewMatch"), game, place: 4);
        Assert.Equal("DEFEAT", game.WaitForPage("GameResult").Wait(2).TextOf("Outcome"));
        Assert.Equal((1, 1), (game.Account.Record.Wins, game.Account.Record.Losses));
    }

    [Fact]
    public void Only_an_allowed_viewer_is_offered_to_watch_and_gains_nothing_by_it()
    {
        // The block disposes of the stranger's game before the second one starts.
        using (var stranger = Playtest.InLobby())
            Assert.False(stranger.IsVisible("Spectate"));

        // Stops before the lobby, so that the id can be entered on the client's list and the
        // server's before either is asked.
        using var game = Playtest.LoggingIn();
        BuildSettings.Current.AllowedIds.Add(game.Account.PublicId);
        game.Server.Settings.Viewers.Add(game.Account.PublicId);
        var watched = game.Server.AddPlayer("Watched");
        game.WaitForLobby();
        var battle = game.Server.StartBattle(watched.PlayerId, GameMode.KillPoint);
        // Nobody steers the watched player here, and the battle must not throw him out during the
        // waits.
        battle.KicksIdlers = false;

        game.Click("Spectate").Fill("PublicId", $"{watched.PublicId}\n").Wires.Delay = 0.1f;
        // With the answers delayed the second click falls into the first one's wait. The single
        // "Scene Battle" line below proves that the battle was opened only once.
        game.Click("Watch").Click("Watch").WaitUntil(() => SplashScreen.Instance.state).Wires.Delay = 0;
        game.Press(Key.Escape).WaitForBattle().Wait(8);
        Assert.True(Data.Instance.SBattleData.matchMake.isViewer);
        Assert.False(SplashScreen.Instance.state);
        Assert.Null(SocketIOController.Instance.GetPlayerMatchDataComplete);
        Assert.Single(game.LogLines, line => line.EndsWith("Scene Battle"));

        battle.World.Referee.End(winner: 0);
        game.SeeResult().Click("Exit").WaitForLobby();
        // A viewer's battle must leave no streak behind for hero 1.
        Assert.Null(SaveManager.Load<WinHeroData>("strike_win_Lose1"));
    }

    [Fact]
    public void Two_wins_finish_a_heros_quest_move_the_pass_and_reach_the_second_milestone()
    {
        using var game = Playtest.InLobby(player =>
        {
            player.Unlocked.Add(EventType.Quests);
            // The quest asks for two wins with hero 1, which the two rounds of the loop supply.
            player.Quests.Add(
                new(QuestGoalType.Win, 2, 500) { Id = "wins", HeroId = 1, EndsAt = new Setup().Now.AddHours(5) });
        });

        foreach (var progress in (string[])["1/2", "2/2"])
        {
            // The pass has to be low before either round, so that the jump checked after the loop
            // comes from the second win.
            Assert.InRange(game.Account.Pass.Tier, 0, 3);
            EndHunt(Enter(game, "BattleButton"), game, place: 1);
            game.SeeResult().Click("Exit").WaitForLobby();
            Assert.Contains(progress, game.Click("HeroQuestButton").Wait(1).TextOf("Quest wins"));
            Assert.Equal($"{game.Account.Pass.Tier + 1}", game.TextOf("NextTier"));
            game.Press(Key.Escape).Wait(1);
        }

        Assert.InRange(game.Account.Pass.Tier, 7, 30);
        game.Click("TrophyButton").Wait(1).Click("Milestone 20").WaitForText("from the beginning");
    }

    private static ServerBattle Enter(Playtest game, string button)
    {
        // The battle before may still be there and joined. Without comparing against it, a second
        // call would return at once with the old one.
        var last = BattleManager.Existing;
        game.Click(button)
            .WaitUntil(() => BattleManager.Existing is { isJoinComplete: true } battle && battle != last, seconds: 30);
        var match = game.TakeOverBattle().Match;
        return match;
    }

    /// <summary>Everybody scores a different number of points, and the first of them enough to win.</summary>
    private static void EndHunt(ServerBattle battle, Playtest game, int place)
    {
        var me = battle.HeroOf(game.PlayerId);
        var ranking = battle.World.Heroes.Where(hero => hero != me).ToList();
        // Places count from one and the list from zero: for place 3 the player goes in at index 2,
        // behind two others. The place must lie between 1 and the number of heroes.
        ranking.Insert(place - 1, me);
        // The first gets exactly the points required and each one after him one less, so no two
        // share a place; third place has RequirePoint minus 2.
        foreach (var (rank, hero) in ranking.Index())
            battle.World.Referee.Points[hero.Team] = ModeRules.Of(GameMode.Hunt).RequirePoint - rank;
        // The winner named here has to be the team that leads by points, or outcome and ranking
        // would disagree.
        battle.World.Referee.End(ranking[0].Team);
    }
}
