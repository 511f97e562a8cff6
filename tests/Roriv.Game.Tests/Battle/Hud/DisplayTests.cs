using Roriv.Game.Battle;
using static Roriv.Game.Tests.Battle.Hud.Garden;

namespace Roriv.Game.Tests.Battle.Hud;

public sealed class DisplayTests
{
    [Fact]
    public void A_kill_is_shown_and_counted_once_although_snapshots_repeat_it()
    {
        using var game = With(team: 1);
        List<DeathLog> reported = [];
        UDPClient.Instance.onDeathLogUpdateAct += logs => reported = [.. logs];
        game.KnockOut(game.Opponent, game.ServerHero);
        Assert.Contains(game.Find<BattleLogRow>().Node.GetAllInChildren<Label>(), label => label.Text == game.Opponent.Seat.Name);

        game.WaitUntil(() => Stage.Find<BattleLogRow>() is null);
        UDPClient.Instance.onDeathLogUpdateAct!(reported);
        game.Press(Key.Tab).Wait(0.3f);

        Assert.Equal("1", Stage.FindAll<PlayerInfo>().First().Node.Find("Kills")!.Get<Label>()!.Text);
        Assert.Single(game.Analytics, "Battle:Hero1:Kill");
    }

    [Fact]
    public void A_long_battles_knockouts_are_counted_once_each()
    {
        using var game = With();
        var (foe, feeds) = (game.Opponent, game.Match.World.Feeds);
        for (var i = 0; i < 80; i++, game.Wait(0.1f))
            feeds.AddKill(game.ServerHero, foe);

        Assert.Equal(80, game.Wait(1).OnScreen(foe).initialData.deathCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_details_of_a_power_leave_the_players_panels_numbers_and_close_button_in_sight(bool isPersian)
    {
        using var game = Playtest.InBattle(setup: new() { Language = isPersian ? Locale.Persian : Locale.English });
        game.Press(Key.Tab).Wait(0.3f);
        List<Node> needed = [game.Find("PlayersPanel/Close"), .. game.FindAll("PlayersPanel/Deaths")];

        foreach (var power in game.FindAll("PlayersPanel/HeroPowerController"))
        {
            var details = game.Click(power).Wait(0.5f).Find("PowerDetails").ScreenRect();
            Assert.True(Screen.Rect.Contains(details));
            Assert.DoesNotContain(needed, node => node.ScreenRect().Overlaps(details));
        }
    }

    [Fact]
    public void A_faded_row_comes_back_on_the_other_side_with_the_next_kill()
    {
        using var game = With(team: 1);
        var row = game.KnockOut(game.Opponent, game.ServerHero).Find<BattleLogRow>();
        game.WaitUntil(() => !row.Node.ActiveSelf && game.Opponent.IsAlive, seconds: 30);

        game.KnockOut(game.ServerHero, game.Opponent).Wait(0.6f);

        Assert.Same(row, Assert.Single(Stage.FindAll<BattleLogRow>()));
        Assert.Equal(game.Opponent.Seat.Name, row.Node.GetInChildren<Label>()!.Text);
        Assert.True(row.Node.Alpha == 1 && row.Node.ScreenRect().Center.X > Screen.Size.X / 2);

        Stage.Find<BattleInfoUi>()!.Node.Destroy();
        game.Frames();
        Assert.Null(((PoolSystem<BattleLogRow>)PoolManager.Instance.poolSystemsDict[nameof(BattleLogRow)]).parent);
    }

    [Fact]
    public void Log_numbers_are_news_again_after_they_wrap()
    {
        var handled = new HandledLogs();
        for (var number = 0; number < 600; number++)
        {
            Assert.True(handled.Add((byte)number));
            Assert.False(handled.Add((byte)Math.Max(0, number - 5)));
        }
    }

    [Theory]
    [InlineData(0, 0, "0:00")]
    [InlineData(30, 1, "0:2")]
    public void Only_a_real_overtime_is_announced_and_once(ushort overtime, int announcements, string clock)
    {
        using var game = With();
        Driver.Store.initialData.modeTime = (ushort)(Driver.gameTime + 4);
        Driver.Store.initialData.overTime = overtime;

        game.Wait(7);

        Assert.Equal(announcements, game.Sounds.Count(sound => sound == "SFX_Overtime"));
        Assert.Equal(4, game.Sounds.Count(sound => sound == "SFX_Countdown"));
        Assert.StartsWith(clock, game.TextOf("Clock"));
    }

    [Fact]
    public void The_hunts_leader_wears_a_star_that_also_shows_on_the_screens_edge()
    {
        using var game = Playtest.InBattle(new(GameMode.Hunt) { Team = 1 });
        var leader = game.Match.World.Heroes.MaxBy(game.ServerHero.DistanceTo)!;
        game.KnockOut(game.Match.World.Heroes.First(hero => hero != leader && hero != game.ServerHero), leader).Wait(0.5f);

        Assert.True(game.OnScreen(leader).HUD.Node.Find("LeaderStar")!.ActiveSelf);
        Assert.Single(Stage.FindAll<IndicatorItemsController>(), indicator => indicator.Shown == IndicatorsType.Star);
        Assert.NotEqual("1st place", game.TextOf("Rank"));
    }

    [Fact]
    public void A_dropped_item_flies_to_whoever_takes_it()
    {
        using var game = With();
        var station = game.Match.World.Stations.First(drop => !drop.GivesHealth);
        game.WaitUntil(() => Driver.BoostManager.dropBoostItems.ContainsKey(station.Id), seconds: 60).Wait(2.5f);
        var item = Driver.BoostManager.dropBoostItems[station.Id];

        game.Place(game.ServerHero, station.Place.X, station.Place.Y).Wait(0.5f);

        Assert.False(item.Exists);
        Assert.DoesNotContain(Driver.Store.initialData.boostItems, spawn => spawn.id == station.Id);
    }

    [Theory]
    [InlineData(false, 400, 400, 400, 400, 400)]
    [InlineData(true, 400, 400, 400, 400, 400, 400)]
    [InlineData(false, 301, 301, 301, 301, 300, 900)]
    [InlineData(false, 400, 400, 400, 400, 400, 400, 300)]
    public void The_slow_connection_mark_needs_a_slow_ping_after_five_slow_ones(bool shown, params int[] pings)
    {
        // The mark must work again when the same transport comes back after a time without any.
        using var game = Playtest.InLobby();
        Data.Instance.SetSocketState(SocketTypes.None, true);
        game.Frames();
        Data.Instance.SetSocketState(SocketTypes.WebSocket, true);
        game.Frames();

        Array.ForEach(pings, ping => SocketIOController.Instance.pingTimeAction!(ping, false, 300));

        Assert.Equal(shown, Disconnect.Instance.IsShown);
    }
}
