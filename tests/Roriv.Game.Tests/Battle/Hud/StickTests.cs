using static Roriv.Game.Tests.Battle.Hud.Garden;

namespace Roriv.Game.Tests.Battle.Hud;

public sealed class StickTests
{
    private const int Sprayer = 3, Archer = 4, Thrower = 5, Bouncer = 6;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Keys_walk_and_the_shortest_click_shoots_toward_the_pointer(int team)
    {
        using var game = With(Archer, team);
        var (start, shots) = (game.Hero.Node.Position, Record<BulletSpawnEvent>());

        game.Walk(1, 0, 0.3f).Wait(0.3f).Fire(-3, 3).Wait(0.4f);

        Assert.Equal(0, (game.Hero.Node.Position - start).Angle(), 1f);
        Assert.True(game.Hero.Node.X > start.X + 0.5f);
        Assert.Equal(135, Assert.Single(shots).battleBullet.velocity.Angle(), 3f);
    }

    [Fact]
    public void A_lob_lands_at_the_pointer()
    {
        using var game = With(Thrower);
        var landings = Record<BulletPositionEvent>();

        game.Fire(3, -2).Wait(2);

        var landing = landings.First(hit => hit.eventType == StatusEventType.Event_Bullet_Explode);
        var wanted = game.ServerHero.Centre + new Vector2(3, -2);
        Assert.InRange(Vector2.Distance(new(landing.positionX, landing.positionY), wanted), 0, 0.25f);
    }

    [Theory]
    [InlineData(Archer)]
    [InlineData(Sprayer)]
    public void Space_finds_a_target_by_itself(int hero)
    {
        using var game = With(hero);
        game.Place(game.Opponent, 12.5f, 13.5f).Press(Key.Space).Wait(1);

        Assert.True(game.Opponent.HealthShare < 1);
    }

    [Fact]
    public void Nothing_is_fired_by_a_click_on_a_button_an_uncharged_ultimate_or_losing_the_focus()
    {
        using var game = With(Archer);
        var shots = Record<BulletSpawnEvent>();

        game.Click("EmojiSpray").Wait(0.3f).Press(Key.T).Wait(0.3f).Aim(3, 0, Key.MouseRight);
        Assert.False(Controls.rageJs.isHolding);
        game.Release(Key.MouseRight).Press(Key.F).ClickAt(Controls.rageJs.Node.ScreenRect().Center).Wait(0.3f);
        game.Press(Key.T).Wait(0.3f).DoubleClick("Emoji 2").Aim(3, 0).Hold(Key.W);
        game.Feed.LoseFocus();
        game.Wait(0.5f);

        Assert.Empty(shots);
        Assert.False(Controls.moveJs.isHolding || Controls.shootJs.isHolding);
    }

    [Fact]
    public void Whoever_goes_on_clicking_after_a_double_click_on_a_button_fires()
    {
        using var game = With(Archer);
        var item = game.PointOf("ItemA");

        for (var click = 0; click < 3; click++)
        {
            Assert.Equal(0, game.ServerHero.Tally.Shots);
            game.ClickAt(item).Wait(0.1f);
        }

        Assert.Equal(1, game.ServerHero.Tally.Shots);
    }

    [Fact]
    public void A_click_on_the_charged_ultimate_uses_it()
    {
        using var game = With(Archer).ChargeUltimate().Click("UltimateStick").Wait(0.5f);

        Assert.InRange(game.ServerHero.Charge, 0, 0.5f);
    }

    [Fact]
    public void Whoever_goes_to_another_window_with_the_mouse_on_his_ultimate_keeps_it()
    {
        using var game = With(Archer).ChargeUltimate().MoveMouse(Controls.rageJs.Node.ScreenRect().Center).Hold(Key.MouseLeft);
        game.Feed.LoseFocus();

        Assert.Equal(1, game.Wait(0.5f).ServerHero.Charge);
    }

    [Theory]
    [InlineData(0, 0, "press release tap")]
    [InlineData(-80, -80, "press release tap")]
    [InlineData(-80, 0, "press release")]
    public void A_finger_fires_unless_it_comes_back_to_the_middle(float first, float last, string expected)
    {
        using var game = With(Archer);
        var events = new List<string>();
        Driver.FirePointerDownEvent += () => events.Add("press");
        Driver.FireReleaseEvent += () => events.Add("release");
        Driver.FireTapEvent += () => events.Add("tap");
        var touch = Controls.shootJs.Node.ScreenRect().Center + new Vector2(20, 10);

        game.Feed.TouchDown(1, touch);
        game.Feed.TouchMove(1, touch + new Vector2(first, 0));
        game.Feed.TouchMove(1, touch + new Vector2(last, 0));
        game.Feed.TouchUp(1);
        game.Frames();

        Assert.Equal(expected, string.Join(' ', events));
    }

    [Theory]
    [InlineData(Archer)]
    [InlineData(Bouncer)]
    public void Auto_fire_pulls_the_trigger_once_for_each_shot_and_only_on_a_body(int hero)
    {
        using var game = With(hero);
        Data.Instance.SCostumeInput.JoystickCurrentConfig.AutoFire = true;
        var (pulls, shots) = (0, Record<BulletSpawnEvent>());
        Driver.FireTapEvent += () => pulls++;

        game.Place(game.Opponent, 17.5f, 10.7f).Aim(5, 0).Wait(0.5f);
        Assert.Equal(0, pulls);
        game.Place(game.Opponent, 17.5f, 9.5f).Wait(1.5f);

        Assert.InRange(shots.Count, 2, 6);
        Assert.InRange(pulls, shots.Count, shots.Count + 1);
    }

    [Fact]
    public void The_same_keys_steer_a_pet_and_then_the_hero_again()
    {
        using var game = With(Bouncer).ChargeUltimate().Press(Key.F).WaitUntil(() => Controls.petControlEnabled).Wait(0.5f);
        var pet = game.Match.World.PetsOf(game.ServerHero).Single();
        var (petStart, heroStart) = (pet.Centre, game.ServerHero.Centre);

        game.Walk(1, 0, 0.5f);
        Assert.True(pet.Centre.X > petStart.X + 0.5f);
        Assert.Equal(heroStart, game.ServerHero.Centre);

        game.WaitUntil(() => !Controls.petControlEnabled).Walk(1, 0, 0.5f);
        Assert.True(game.ServerHero.Centre.X > heroStart.X + 0.5f);
    }
}
