/*
 * Opens the result pages on made-up results, so that place, rewards and tournament can be chosen
 * without playing a battle. MadeUpResult.ShowIn brings up the first page with the outcome, and
 * Next leads to the second with the arena bar, quests, tournament or rematch. The tests read
 * texts, buttons and sounds, some in the middle of the animations, so their waits are part of what
 * they check. Requests are inspected on the wire where a button may or may not send one.
 */
namespace Roriv.Game.Tests.Matches;

public sealed class ResultPageTests
{
    /// <summary>
    /// Tests that need more take a changed copy by "with", so this shared one stays as it is.
    /// </summary>
    private static readonly MadeUpResult Win = new(GameMode.KillPoint, Place: 1);

    /// <summary>
    /// Third place still wins a Hunt, but in a tournament even the second has lost. In Football
    /// place 0 is a draw.
    /// </summary>
    [Theory]
    [InlineData(GameMode.Hunt, 3, false, "VICTORY", "SUB_WinFight")]
    [InlineData(GameMode.Hunt, 4, false, "DEFEAT", "SUB_LooseFight")]
    [InlineData(GameMode.Hunt, 2, true, "DEFEAT", "SUB_LooseFight")]
    [InlineData(GameMode.Football, 2, false, "DEFEAT", "SUB_LooseFight")]
    [InlineData(GameMode.Football, 0, false, "DRAW", "SUB_DrawFight")]
    public void A_place_is_read_by_its_mode(GameMode mode, byte place, bool isTournament, string title, string music)
    {
        using var game = Playtest.InLobby();
        new MadeUpResult(mode, place) { Rewards = new() { Tournament = isTournament ? Cup(attempts: 1) : null } }
            .ShowIn(game).Wait(3);

        Assert.Equal(title, game.TextOf("Outcome"));
        Assert.Contains(music, game.Sounds);
        Assert.Equal(!isTournament, game.IsVisible("TrophyChange"));
    }

    [Fact]
    public void The_best_players_bonus_is_shown_apart_and_a_victory_ends_a_losing_streak()
    {
        using var game = Playtest.InLobby();
        // Three defeats in a row are stored for hero 1 beforehand; the victory has to clear them
        // and begin a winning streak of 1.
        SaveManager.Save("strike_win_Lose1", new WinHeroData { heroId = 1, StrikeLooseCount = 3 });
        (Win with { IsMvp = true, Rewards = new() { TrophyPrevious = 10, TrophyNew = 30, MvpTrophy = 5 } })
            .ShowIn(game).Wait(1.5f);
        // After 1.5 seconds Next is still held back; at 2.1 it has to be open.
        Assert.False(game.CanClick("Next"));
        game.Wait(0.6f);

        // From 10 to 30 trophies makes 20, of which 5 are the bonus, so 15 are shown as the
        // battle's own.
        Assert.Equal(("+15", "+5"), (game.TextOf("TrophyChange"), game.TextOf("MvpBonus")));
        Assert.True(game.CanClick("Next"));
        Assert.True(SaveManager.Load<WinHeroData>("strike_win_Lose1") is { StrikeWinCount: 1, StrikeLooseCount: 0 });
    }

    [Fact]
    public void The_best_player_of_a_battle_without_a_bonus_is_told_of_none()
    {
        using var game = Playtest.InLobby();
        (Win with { IsMvp = true }).ShowIn(game).WaitUntil(() => game.CanClick("Next"));

        Assert.Equal((true, false), (game.IsVisible("Mvp"), game.IsVisible("MvpBonus")));
    }

    /// <summary>
    /// The rows climb one arena, climb two, and fall by one, then climb one again with the
    /// animation skipped early and late.
    /// </summary>
    [Theory]
    [InlineData(0, 1, null)]
    [InlineData(0, 2, null)]
    [InlineData(2, 1, null)]
    [InlineData(0, 1, 0.2f)]
    [InlineData(0, 1, 2.8f)]
    public void The_arena_bar_ends_on_the_new_trophies_however_it_gets_there(int from, int to, float? skipAfter)
    {
        using var game = Playtest.InLobby();
        var arenas = Data.Instance.SCaches.ArenaData;
        // Both numbers lie a little inside their arenas, clear of the borders.
        var (before, after) = (arenas[from].startArenaTrophy + 9, arenas[to].startArenaTrophy + 4);
        var rewards = new PlayerRewards
        {
            TrophyPrevious = (uint)before, TrophyNew = (uint)after, PassTokens = 35,
            ArenaPrevious = (uint)from, ArenaNew = (uint)to, HighestArenaPrevious = (uint)from,
        };
        (Win with { Rewards = rewards }).ShowIn(game).Click("Next").Wait(skipAfter ?? 0);
        if (skipAfter is not null)
        {
            // One escape may skip only a part of the animation, so several are pressed in a row.
            for (var step = 0; step < 5; step++)
                game.Press(Key.Escape);
            Assert.True(game.Wait(0.1f).CanClick("Exit"));
        }
        game.WaitUntil(() => game.CanClick("Exit")).Wait(3);

        Assert.Equal($"{after}/{arenas[to].endArenaTrophy}", game.TextOf("ArenaBar"));
        Assert.Equal(($"Arena {to + 1}", "+35"), (game.TextOf("Arena"), game.TextOf("Tokens")));
        // Only the row that falls offers a new match; after reaching a higher arena the button is
        // not to be had.
        Assert.Equal(to < from, game.CanClick("NewMatch"));
        // One sound for each arena climbed: two from 0 to 2, none from 2 to 1. Skipped runs are
        // left out, as they may pass over sounds.
        if (skipAfter is null)
            Assert.Equal(Math.Max(to - from, 0), game.Sounds.Count(sound => sound == "SFX_RankLevelUp"));
    }

    [Theory]
    [InlineData(4150, 0.5f)]
    [InlineData(5200, 1f)]
    public void In_the_last_arena_the_bar_spans_the_rest_of_the_road(int trophies, float share)
    {
        // Whoever returns to his battle after a crash has not been sent the road.
        using var game = Playtest.InBattle();
        var rewards = new PlayerRewards
        {
            TrophyPrevious = (uint)trophies - 8, TrophyNew = (uint)trophies,
            ArenaPrevious = 9, ArenaNew = 9, HighestArenaPrevious = 9,
        };
        (Win with { Rewards = rewards }).ShowIn(game).Click("Next").WaitUntil(() => game.CanClick("Exit")).Wait(3);

        // The last arena shows the bare number, without the "/end" of the others.
        Assert.Equal($"{trophies}", game.TextOf("ArenaBar"));
        Assert.Equal(share, game.Find("ArenaBar").GetInChildren<ProgressBar>()!.Value, 0.01f);
    }

    [Fact]
    public void Quests_come_furthest_first_and_a_finished_one_is_celebrated_once()
    {
        using var game = Playtest.InLobby();
        // Only value and goal differ between the quests; the rest is the same for all three.
        static QuestProgress Kills(int value, int goal) => new(goal, (int)QuestGoalType.Kill, 0, GameMode.None, value, 40, 1);
        (Win with { Rewards = new() { Quests = [Kills(4, 10), Kills(7, 5), Kills(16, 20)] } }).ShowIn(game).Click("Next").Wait(3);
        string[] Bars() => [.. game.FindAll("QuestBar").Select(bar => bar.Get<ProgressBar>()!.Label.Text)];

        // Sorted by share done, 7 of 5 comes first and is cut to "5/5", then 16 of 20. A page
        // holds two, so 4 of 10 moves to the second.
        Assert.Equal(["5/5", "16/20"], Bars());
        game.Click("NextQuests").Wait(1.5f);
        Assert.Equal(["4/10"], Bars());
        Assert.Equal(("2/2", false), (game.TextOf("QuestPage"), game.CanClick("NextQuests")));
        // Turning back shows the finished quest again, but its sound must not play twice.
        game.Click("PreviousQuests").Wait(1.5f);
        Assert.Single(game.Sounds, "SFX_QuestDone");
    }

    /// <summary>
    /// The first row has no attempts left but plenty of time. The second has attempts, but its 12
    /// seconds run out during the wait below.
    /// </summary>
    [Theory]
    [InlineData(0, 600, "No hearts left")]
    [InlineData(2, 12, "This tournament is over")]
    public void A_tournament_says_why_there_is_no_new_match(byte attempts, int secondsLeft, string reason)
    {
        using var game = Playtest.InLobby();
        new MadeUpResult(GameMode.Hunt, 4) { Rewards = new() { Tournament = Cup(attempts, secondsLeft) } }.ShowIn(game);
        game.Click("Next").Wait(12).Click("NewMatch").WaitForText(reason, seconds: 1);

        Assert.Empty(game.Wires.Sent("FindMatch"));
        Assert.Contains("SFX_LoseHeart", game.Sounds);
        Assert.Equal("cup", SaveManager.Load<string>("ComeFromTournamentId"));
    }

    [Fact]
    public void A_rematch_that_nobody_joins_is_withdrawn_and_the_way_out_stays_open()
    {
        using var game = Playtest.InLobby();
        var socket = SocketIOController.Instance;
        TeamUpModel Party(bool isReady) =>
            new() { TeamPlayers = [new() { Id = game.PlayerId, IsReady = isReady }, new() { Id = "player-1" }] };
        // Reads the latest request, so it tells whether the client last said ready or withdrew.
        bool LastAsked() => game.Wires.Sent("SetTeamupReady")[^1].Payload.GetProperty("IsReady").GetBoolean();
        game.Wires.Lose("SetTeamupReady");
        (Win with { InParty = true }).ShowIn(game).Click("Next").WaitUntil(() => game.CanClick("PlayAgain"));

        // The two frames let the request go out before its answer is given by hand.
        game.Click("PlayAgain").Frames(2);
        socket.SetTeamupReadyComplete!(Party(isReady: true), "");
        game.Wait(15.5f);
        // At zero the vote still stands and the exit is shut. Within the next second the client
        // has to withdraw by itself.
        Assert.Equal(("0s", true, false), (game.TextOf("RematchCountdown"), LastAsked(), game.CanClick("ExitRematch")));
        game.Wait(1);
        Assert.False(LastAsked());

        game.Click("ExitRematch");
        socket.SetTeamupReadyComplete!(Party(isReady: false), "");
        game.WaitForScene("MainMenu");
    }

    [Fact]
    public void Whoever_lingers_on_the_last_page_hears_the_lobbys_music_after_the_results()
    {
        using var game = Playtest.InLobby();
        // Forty seconds are meant to outlast the music of the results, after which the lobby's has
        // to be the last sound started.
        Win.ShowIn(game).Click("Next").Wait(40);

        Assert.True(AudioManager.Instance.baseAudio.IsPlaying);
        Assert.Equal("Music_Menu", game.Sounds[^1]);
    }

    /// <summary>
    /// The default of 600 seconds is longer than the tests wait, so the cup ends only where a test
    /// asks for it.
    /// </summary>
    private static TournamentProgress Cup(byte attempts, int secondsLeft = 600) =>
        new(Points: 3, attempts, "", "cup", secondsLeft, """{"EN":"Cup","FA":"جام","TR":"Kupa"}""");
}
