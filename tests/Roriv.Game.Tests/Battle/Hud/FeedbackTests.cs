using Roriv.Server.Battles.Designs;
using static Roriv.Game.Tests.Battle.Hud.Garden;

namespace Roriv.Game.Tests.Battle.Hud;

public sealed class FeedbackTests
{
    private const int Zhina = 4, Dud = 18;

    [Fact]
    public void An_empowered_hero_has_all_his_feedbacks_and_then_his_own_look_again()
    {
        using var game = With(Dud);
        var rig = game.Hero.playerView.anim;
        rig.Figure = Cast.Hero(Dud)!.Figure(skinId: 2);

        game.ServerHero.Conditions.Add(EffectKind.Empower, seconds: 1, amount: 25);
        game.Wait(0.3f);
        Assert.Equal(("blazing", "empowered"), (rig.Skin, rig.Current(5)?.Name));
        Assert.True(game.IsVisible("UltimateEmpowered") && game.ServerHero.Charge < 1);

        game.Wait(1.6f);
        Assert.Equal("2", rig.Skin);
        Assert.NotEqual("empowered", rig.Current(5)?.Name);
    }

    [Theory]
    [InlineData(0.1f, false)]
    [InlineData(3, true)]
    public void Only_a_shot_held_to_the_full_has_its_extra_look(float seconds, bool isCharged)
    {
        using var game = With(Zhina);
        var shots = Record<BulletSpawnEvent>();

        game.Aim(4, 0).Wait(seconds).Release(Key.MouseLeft).Wait(0.4f);

        Assert.Equal(isCharged, Assert.Single(shots).battleBullet.extraEffect);
    }

    [Fact]
    public void Bullets_glow_in_the_colour_of_their_shooters_skin()
    {
        using var game = With();
        game.Hero.initialData.battleHeroStatus.skinId = 2;
        var jade = Cast.Hero(1)!.ColorOf(2)!.Value.Lighter(0.15f);

        game.Fire(4, 0).WaitUntil(() => Driver.BulletManager.Shown.Count > 0);

        Assert.Contains(Driver.BulletManager.Shown[0].Node.GetAllInChildren<Image>(), part => part.Color == jade);
    }

    [Fact]
    public void The_items_are_away_as_long_as_he_has_the_ball()
    {
        using var game = Playtest.InBattle(new(GameMode.Football));

        Driver.Ballmanager.OnPlayerGetBall!(game.Hero);
        game.Hero.ChangePlayerBallState(true);
        Controls.SetJoySticksState(true);
        Assert.False(game.Wait(0.6f).IsVisible("ItemA"));

        // It passes straight to another.
        Driver.Ballmanager.OnPlayerGetBall!(game.OnScreen(game.Opponent));

        Assert.True(game.Wait(0.6f).IsVisible("ItemA"));
    }

    [Fact]
    public void Of_two_quick_emojis_only_the_later_is_shown()
    {
        using var game = With();
        var bubble = game.Hero.HUD.emojiController;

        bubble.Show(1);
        bubble.Show(2);
        game.Wait(0.5f);

        Assert.Single(bubble.Node.Children[0].Children);
    }
}
