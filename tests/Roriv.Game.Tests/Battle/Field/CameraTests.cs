using Roriv.Game.Battle;

namespace Roriv.Game.Tests.Battle.Field;

public class CameraTests
{
    private static Camera_Battle View => BattleManager.Instance.camera_Battle;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_opening_flies_from_the_enemy_to_the_own_team_and_ends_with_the_servers_wait(int team)
    {
        using var game = Playtest.JoiningBattle(new() { Team = team });
        var endings = 0;
        View.onCamTransitionDoneAct += () => endings++;

        game.Wait(0.5f);
        var zoomedOut = View.camera.HalfHeight;
        Assert.True(View.Node.X > 0 && View.camera.View.Contains(View.enemyTeam!.WorldPosition));
        Assert.Equal(Vector2.Zero, game.Hero.Node.Scale);

        game.WaitUntil(() => View.cameraTransitionDoneState);
        Assert.Equal(6, BattleManager.Instance.gameTime, 0.25);
        Assert.Equal(Vector2.One, game.Hero.Node.Scale);

        game.Wait(1);
        Assert.True(View.Node.X < 0 && View.camera.View.Contains(game.Hero.Node.WorldPosition));
        Assert.Equal(zoomedOut - 2, View.camera.HalfHeight);
        Assert.Equal(1, endings);
    }

    [Fact]
    public void A_late_join_has_no_opening()
    {
        using var game = Playtest.InBattle();

        game.Restart(crash: true).WaitForBattle();

        Assert.True(View.cameraTransitionDoneState);
        Assert.Same(game.Hero.Node, View.camera.Follow);
    }

    [Fact]
    public void Whoever_returns_to_a_pet_that_he_steers_sees_it()
    {
        using var game = Playtest.InBattle(new(Hero: 6) { Map = "killpoint-rose-walk" });

        // A bot plays for him meanwhile.
        game.Restart(crash: true).Wait(3).MakeFire(game.ServerHero, Vector2.UnitX, PressedButton.Rage).WaitForBattle();

        Assert.Same(Assert.Single(BattleManager.Instance.PetManager.myPets).Node, View.camera.Follow);
    }

    [Fact]
    public void It_lists_the_enemies_in_view_and_shows_as_many_columns_on_a_narrow_screen()
    {
        using var game = Playtest.InBattle(new() { Map = "killpoint-rose-walk" });
        var enemies = BattleManager.Instance.enemiesInSight;
        var columns = game.Wait(1).Find<Camera>().View.Width;
        Assert.Empty(enemies);

        game.PutOnCell(game.Opponent, 12, 9).Wait(0.5f);
        Assert.Equal([game.OnScreen(game.Opponent).collider], enemies);
        game.PutOnCell(game.Opponent, 29, 9).Wait(0.5f);
        Assert.Empty(enemies);

        game.Resize(new(1024, 768)).Frames(2);
        Assert.Equal(columns, View.camera.View.Width, 0.01);
    }

    [Theory]
    [InlineData(1, 2, 1, 2, EGeneralDirectionType.Idle)]
    [InlineData(0, 50, 0, 4, EGeneralDirectionType.Top)]
    [InlineData(-32, 4, -8, 1, EGeneralDirectionType.Left)]
    [InlineData(10, -20, 2, -4, EGeneralDirectionType.Down)]
    public void A_marker_stays_on_the_border_towards_its_target(
        float x, float y, float markerX, float markerY, EGeneralDirectionType direction)
    {
        using var game = Playtest.Empty();
        var camera = new Camera { HalfHeight = 4.5f };

        var marker = new OffScreenController(camera).SetMargin(new(0, 1)).UpdateOffScreen(new(x, y));

        Assert.Equal(0, Vector2.Distance(new(markerX, markerY), marker.offScreenPosition), 0.01);
        Assert.Equal(direction, marker.Direction);
    }
}
