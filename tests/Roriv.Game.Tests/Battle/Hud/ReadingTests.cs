using Roriv.Game.Battle;
using static Roriv.Game.Tests.Battle.Hud.Garden;

namespace Roriv.Game.Tests.Battle.Hud;

/// <summary>What lets the fight be read at a glance.</summary>
public sealed class ReadingTests
{
    private const int Archer = 4, Thrower = 5, Poisoner = 18;

    [Theory]
    [InlineData(Archer)]
    [InlineData(Thrower)]
    public void Bullets_wear_their_sides_colour_and_only_the_players_numbers_are_large(int hero)
    {
        using var game = Playtest.InBattle(new(Hero: hero) { Map = "killpoint-rose-walk", BotHeroes = [hero] });
        game.Place(game.ServerHero, 14, 8.5f).Place(game.Opponent, 17, 8.5f).Place(game.Teammate, 17, 10.8f).Wait(2);

        Assert.False(Hit(() => game.ShootAt(game.Opponent), Palette.Saffron).IsMinor);
        Assert.True(Hit(() => game.MakeFire(game.Teammate, new(0, -0.4f)), Palette.Turquoise).IsMinor);
        Assert.False(Hit(() => game.MakeFire(game.Opponent, new(-0.5f, 0)), Palette.Pomegranate).IsMinor);

        Damage Hit(Action shoot, Color side)
        {
            game.WaitUntil(() => !Stage.FindAll<Damage>().Any() && Driver.BulletManager.Shown.Count == 0);
            shoot();
            game.WaitUntil(() => Driver.BulletManager.Shown.Count > 0);
            Assert.Contains(Driver.BulletManager.Shown[0].Node.GetAllInChildren<Image>(), part => part.Color == side);
            game.WaitUntil(() => Stage.FindAll<Damage>().Any());
            return Stage.FindAll<Damage>().First();
        }
    }

    [Fact]
    public void A_poison_shows_large_only_if_the_player_gave_it()
    {
        using var game = Playtest.InBattle(new(Hero: Poisoner) { Map = "killpoint-rose-walk", BotHeroes = [Poisoner] });
        game.Place(game.ServerHero, 14, 8.5f).Place(game.Opponent, 17, 8.5f).Place(game.Teammate, 17, 10.8f).Wait(2);

        Assert.False(LaterNumber(() => game.ShootAt(game.Opponent)).IsMinor);
        Assert.True(LaterNumber(() => game.MakeFire(game.Teammate, new(0, -0.4f))).IsMinor);

        Damage LaterNumber(Action shoot)
        {
            game.WaitUntil(() => !Stage.FindAll<Damage>().Any());
            shoot();
            game.WaitUntil(() => Stage.FindAll<Damage>().Any()).Wait(2.5f);
            return Stage.FindAll<Damage>().First();
        }
    }

    [Fact]
    public void A_click_on_a_resting_button_shoots_and_the_sticks_fill_in_at_the_first_touch()
    {
        using var game = With(Archer);
        var shots = Record<BulletSpawnEvent>();
        game.Press(Key.Digit1).Wait(1);
        shots.Clear();

        game.MoveMouse(game.Find("ItemA").ScreenRect().Center).Frames(2).Press(Key.MouseLeft).Wait(0.4f);
        Assert.Single(shots);

        Assert.True(Controls.moveJs.IsFaint);
        game.Feed.TouchDown(1, Screen.Size / 2);
        Assert.False(game.Frames().Find<DynamicJoystick>().IsFaint);
    }

    [Theory]
    [InlineData(22.5f, IndicatorsType.None)]
    [InlineData(26.5f, IndicatorsType.Pointer)]
    [InlineData(29.5f, IndicatorsType.None)]
    public void A_pointer_shows_whom_only_a_hero_of_the_longest_sight_would_see(float x, IndicatorsType shown)
    {
        using var game = With();
        game.Place(game.Opponent, x, 5.5f).Wait(1);
        Assert.True(game.OnScreen(game.Opponent).playerStateManager.isObservable);

        Assert.Equal(shown, Stage.FindAll<IndicatorItemsController>().Max(marker => marker.Shown));
    }

    [Theory]
    [InlineData(26.5f, 5.5f, 0.95f, 0.32f)]
    [InlineData(12.5f, 17.9f, 0.5f, 0.85f)]
    [InlineData(20.5f, 17.9f, 0.83f, 0.95f)]
    public void A_marker_stays_at_the_edge_and_clear_of_the_controls_and_the_score(float x, float y, float across, float up)
    {
        using var game = With();
        game.Place(game.Opponent, x, y).Wait(1);

        var markers = Stage.FindAll<IndicatorItemsController>().Where(marker => marker.Shown != IndicatorsType.None);
        var places = markers.Select(marker => marker.Node.ScreenRect().Center).ToList();

        Assert.Contains(places, place => Vector2.Distance(place / Screen.Size, new(across, up)) < 0.05f);
        foreach (var name in (string[])["UltimateStick", "ItemA", "ItemB", "OwnScore", "EnemyScore", "Clock"])
            Assert.DoesNotContain(places, game.Find(name).ScreenRect().Grown(20).Contains);
    }

    [Fact]
    public void A_marker_changes_its_side_of_the_controls_once_though_its_target_sways()
    {
        using var game = With();
        var (room, last, leaps) = (new Vector2(44), (Vector2?)null, 0);

        for (var x = 800; x < 1250; x++)
        {
            foreach (var sway in (int[])[0, 8])
            {
                var place = Driver.InGameUI.ClearPlace(new(x - sway, 30), room, room, last);
                leaps += Vector2.Distance(place, last ?? place) > 100 ? 1 : 0;
                last = place;
            }
        }

        Assert.Equal(1, leaps);
    }

    [Fact]
    public void Every_hero_sees_as_far_as_he_shoots_and_deals_whole_numbers()
    {
        using var game = With();
        var content = game.Match.World.Content;

        Assert.All(content.Heroes, hero =>
        {
            var view = Driver.GetHero(hero.Key, isPet: false)!.cameraOrthographicSize;
            Assert.InRange(view, Math.Max(hero.Value.DefaultWeapon.Reach, hero.Value.UltimateWeapon!.Reach), 9);
            var damages = hero.Value.Items.Values.SelectMany(item => item.Properties
                .Where(stat => stat.Type == ItemPropertyType.Damage)
                .SelectMany(_ => Enumerable.Range(1, 12),
                    (stat, level) => stat.Values[0] * content.LevelFactor(item.Rarity, level, stat.LevelupAmountSource)));
            Assert.All(damages, damage => Assert.Equal(MathF.Round(damage), damage, 0.004f));
        });
    }
}
