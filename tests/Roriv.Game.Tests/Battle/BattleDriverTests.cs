using Roriv.Engine.Sound;
using Roriv.Game.Battle;

namespace Roriv.Game.Tests.Battle;

public sealed class BattleDriverTests
{
    [Theory]
    [InlineData(GameMode.Hunt)]
    [InlineData(GameMode.KillPoint)]
    public void A_battle_is_played_to_its_result(GameMode mode)
    {
        using var game = Playtest.InBattle(new(mode) { BotsPlay = true });
        var (battle, results) = (BattleManager.Instance, 0);
        battle.GetResultCompleteEvent += () => results++;

        game.WaitUntil(() => results > 0, seconds: 220).Wait(1);

        Assert.Equal(1, results);
        Assert.Equal(game.Match.Outcome!.Seats.Single(seat => !seat.Seat.IsBot).Place, battle.myGameResultData.place);
        Assert.False(battle.mapParent.ActiveSelf);
        Assert.Equal(6, battle.resultCharacters.Count);
        Assert.Contains(game.Analytics, line => line.StartsWith($"Battle:Mode{(int)mode}:EndTime"));
        Assert.False(AudioManager.Instance.baseAudio.IsPlaying);
        game.Wait(33);
        Assert.Equal("Music_Menu", AudioManager.Instance.baseAudio.Clip!.Name);
    }

    [Fact]
    public void The_controls_appear_when_the_cameras_flight_is_over()
    {
        using var game = Playtest.JoiningBattle();

        Assert.False(game.Wait(3).IsVisible("FireStick"));
        Assert.True(game.WaitForOpening().Wait(0.5f).IsVisible("FireStick"));
    }

    [Fact]
    public void A_stopped_server_is_reported_after_ten_seconds()
    {
        using var game = Playtest.InBattle();

        game.Server.Stop();

        Assert.False(game.Wait(8.5f).Shows("Connection Lost"));
        game.WaitForText("Connection Lost", seconds: 4);
    }

    [Theory]
    [InlineData(6)]
    [InlineData(50)]
    public void Whoever_minimises_the_window_before_the_end_comes_back_to_his_result(int seconds)
    {
        using var game = Playtest.InBattle();
        game.Match.World.After(2, () => game.Match.World.Referee.End(winner: 0));

        game.Minimise(TimeSpan.FromSeconds(seconds)).WaitForPage("GameResult", seconds: 10);
        Assert.False(game.Match.Outcome!.Seats.Single(seat => !seat.Seat.IsBot).Deserted);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 3)]
    public void Who_left_most_of_his_battle_to_a_bot_is_told_why_his_sides_victory_is_his_defeat(bool wins, int winners)
    {
        using var game = Playtest.InBattle();
        game.Match.KicksIdlers = true;
        game.Minimise(TimeSpan.FromSeconds(50)).Match.World.Referee.End(winner: wins ? 0 : 1);

        game.WaitForPage("GameResult").Wait(3);
        Assert.Equal(("DEFEAT", wins), (game.TextOf("Outcome"), game.Shows("away for too long")));
        Assert.Equal(winners, Stage.FindAll<HeroController>().Count(hero => hero.hero.Current()!.Name.StartsWith("menu_happy")));
    }

    [Theory]
    [InlineData(8.2f)]
    [InlineData(8.5f)]
    [InlineData(8.8f)]
    public void A_line_that_fails_at_the_end_delays_the_result(float seconds)
    {
        using var game = Playtest.InBattle();
        game.Match.World.After(2, () => game.Match.World.Referee.End(winner: 0));

        game.Wires.IsCut = true;
        game.Wait(seconds).Wires.IsCut = false;
        Assert.False(game.WaitForPage("GameResult", seconds: 10).Wait(3).Shows("Connection Lost"));
    }

    [Fact]
    public void A_line_that_fails_just_as_the_result_is_sent_delays_it_too()
    {
        using var game = Playtest.InBattle();
        game.Wires.FramesToLose.Add(FrameType.Result);
        game.Match.World.Referee.End(winner: 0);
        game.WaitUntil(() => game.Wires.FramesToLose.Count == 0).Wait(0.2f);

        game.Wires.IsCut = true;
        game.Wait(6).Wires.IsCut = false;
        game.WaitForPage("GameResult", seconds: 3);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Neither_the_battle_nor_its_result_minds_that_the_computers_clock_is_set(int hours)
    {
        using var game = Playtest.InBattle();

        // So slow that a ping is under way.
        game.Wires.Delay = 0.4f;
        game.Wait(2).SetClock(TimeSpan.FromHours(hours)).Wait(1);
        Assert.InRange(UDPClient.Instance.pingValue, 0, 1000);
        Assert.False(game.Wait(2).Shows("Connection Lost"));

        game.Match.World.Referee.End(winner: 0);
        game.WaitForPage("GameResult").SetClock(TimeSpan.FromHours(-hours));
        Assert.False(game.Wait(2).Shows("Connection Lost"));
    }

    [Fact]
    public void A_practice_battle_outlasts_a_minimised_window()
    {
        using var game = Playtest.InLobby(player => player.AddHero(3, level: 5));
        game.Open("CharacterSelect", true).Click("Hero 3").Click("Try").WaitForBattle().Wait(3);
        game.Minimise(TimeSpan.FromSeconds(58)).Wait(1);

        var start = game.Hero.Node.X;
        Assert.True(game.Hold(Key.D, 1).Hero.Node.X > start + 0.5f);
        Assert.False(game.Wait(12).Shows("Connection Lost"));
    }

    [Fact]
    public void An_idle_player_is_kicked_and_can_log_in_again()
    {
        using var game = Playtest.InBattle();
        var snapshots = 0;
        game.Match.KicksIdlers = true;

        game.WaitForText("You were removed from the battle for being idle.", seconds: 120);
        BattleManager.Instance.GetPlayerStatusEvent += () => snapshots++;

        game.Wait(1).Click("Log in again").WaitForLobby();
        Assert.Equal(0, snapshots);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_crashed_client_rejoins_with_the_right_clock_score_walls_and_form(int team)
    {
        using var game = Playtest.InBattle(new(Hero: 16) { Map = "killpoint-rose-walk", Team = team });
        var world = game.Match.World;
        game.Opponent.Wound(1e6f, game.ServerHero);
        game.WaitUntil(() => game.Opponent.IsAlive, seconds: 40);
        world.Terrain.Break(world.Terrain.Around(new(8.5f, 13.5f), 2), _ => true);

        game.Restart(crash: true).WaitForScene("Battle");
        game.ServerHero.Transform(world.Content.Companions[116], seconds: 9);
        game.WaitForBattle().Wait(1);

        var battle = BattleManager.Instance;
        Assert.Equal(world.Time, battle.gameTime, 0.15f);
        Assert.Equal(1, battle.Store.battleStatus.points!.Single(score => score.teamid == team).point);
        Assert.True(game.Hero is { isTransformHero: true, playerStateManager.isAlive: true });
        AssertSameWalls(game);
        var start = game.Hero.Node.X;
        Assert.True(game.Hold(Key.D, 0.5f).Hero.Node.X > start + 0.5f);
    }

    [Fact]
    public void Events_that_come_while_the_battle_is_joined_are_not_lost()
    {
        using var game = Playtest.LoggingIn();
        game.Arrange(new() { Map = "killpoint-rose-walk", Team = 1 }).WaitForScene("Battle");
        var terrain = game.Match.World.Terrain;
        game.Wires.Delay = 0.1f;

        // A wall in every frame, so that some break before the join answer is made, and some after.
        var walls = new Queue<int>(
            terrain.Around(new(15, 9), 30).Where(index => terrain.TypeAt(index / 19, index % 19) == BlockType.Hidden));
        while (!BattleManager.Instance.isJoinComplete && walls.TryDequeue(out var index))
        {
            terrain.Break([index], _ => true);
            game.Frames();
        }

        AssertSameWalls(game.WaitForBattle().Wait(2));
    }

    [Fact]
    public void A_second_battle_has_nothing_left_from_the_first()
    {
        using var game = Playtest.InBattle(new(Hero: 17) { BotsPlay = true });
        var first = BattleManager.Instance;
        game.ChargeUltimate().Press(Key.F).WaitUntil(() => game.Match.World.Projectiles.Count > 3, seconds: 60);
        game.ServerHero.Wound(game.ServerHero.Health - 10, game.Opponent);
        game.Wait(0.2f).Match.World.Referee.End(winner: 0);
        game.WaitUntil(() => !first.mapParent.ActiveSelf);

        Stage.Load("MainMenu");
        game.WaitForLobby().Arrange(new(GameMode.Hunt));
        Game.Battle.MatchMake.Instance.SetState(true);
        game.WaitForBattle().WaitForOpening().Wait(5);

        var second = BattleManager.Instance;
        Assert.Null(first.GetPlayerStatusEvent + first.ReceiveEventsComplete + first.FireTapEvent + first.GetResultCompleteEvent);
        Assert.Equal(6, second.Bodies.Length);
        Assert.Empty(Stage.FindAll<Damage>());
        Assert.Empty(Stage.FindAll<Bullet>());
        var sounding = Stage.FindAll<AudioSource>().Where(source => source.IsPlaying);
        Assert.All(sounding, source => Assert.StartsWith("Music_", source.Clip!.Name));
        Assert.All(second.enemiesInSight, body => Assert.True(body.Exists));
    }

    [Fact]
    public void One_who_is_down_when_the_player_joins_is_shown_in_his_capsule()
    {
        using var game = Playtest.InBattle();

        game.Restart(crash: true).WaitForScene("Battle");
        game.Opponent.Wound(1e6f, game.ServerHero);
        var fallen = game.WaitForBattle().Wait(0.3f).OnScreen(game.Opponent);

        Assert.True(fallen.playerStateManager.isCapsule && fallen.capsule.Node.ActiveInTree);
        game.WaitUntil(() => fallen.playerStateManager.isAlive, seconds: 30);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void A_missing_body_stops_the_battle_only_when_it_is_the_players_own(int missingHero, bool isStopped)
    {
        using var game = Playtest.LoggingIn().Arrange(new() { BotHeroes = [2, 3] });
        Data.Instance.HeroesSkinsData.heroesSkins.RemoveAll(skins => skins.heroId == missingHero);

        game.WaitForScene("Battle").Wait(8);

        Assert.Equal((isStopped, !isStopped), (game.CanClick("Log in again"), BattleManager.Instance.isJoinComplete));
    }

    [Fact]
    public void Leaving_a_try_out_leads_back_to_the_lobby()
    {
        using var game = Playtest.InLobby().Open("Setting").Click("Controls").WaitForBattle().Wait(4);

        UDPClient.Instance.SendButton(PressedButton.ExitTryMode);

        game.WaitUntil(() => SaveManager.Load<bool>("ComeFromTry"), seconds: 2).WaitForScene("MainMenu");
    }

    private static void AssertSameWalls(Playtest game)
    {
        var shown = GridPhysics.Instance.StandingBlocks();
        foreach (var (x, y) in Enumerable.Range(0, shown.Length).Select(index => Math.DivRem(index, shown.GetLength(1))))
            Assert.Equal(game.Match.World.Terrain.TypeAt((int)UDPClient.Instance.Mirror.Tile(x), y), shown[x, y].blockType);
    }
}
