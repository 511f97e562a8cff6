using Roriv.Game.Battle;
using Roriv.Server.Battles.Designs;
using static Roriv.Game.Tests.Battle.Hud.Garden;

namespace Roriv.Game.Tests.Battle.Hud;

public sealed class ButtonTests
{
    public static TheoryData<int> Heroes => [.. Cast.Playable.Select(hero => hero.Id)];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Every_hero_uses_both_items_by_their_keys_and_must_then_wait(int hero)
    {
        using var game = With(hero).ChargeUltimate();
        var uses = Record<PlayerUseActiveItemEvent>();

        game.Press(Key.Digit1).Wait(0.8f);
        if (game.ServerHero.Items[1].Use.Needs == ActiveItemTypes.PetStatus)
        {
            Assert.False(Controls.activeItemB.IsReady);
            game.Press(Key.F).Wait(0.8f);
        }
        game.Click("ItemB").Wait(0.5f);

        Assert.Equal([0, 1], uses.Select(use => use.itemIndex));
        Assert.False(Controls.activeItemA.IsReady || Controls.activeItemB.IsReady);
    }

    [Fact]
    public void An_item_cannot_be_used_in_silence_and_cools_down_while_the_window_is_minimised()
    {
        using var game = With(hero: 8);
        game.ServerHero.Conditions.Add(EffectKind.Silence, seconds: 1);
        game.Wait(0.4f);
        Assert.False(Controls.activeItemA.IsReady);

        game.Wait(1).Press(Key.Digit1).Wait(0.3f).Minimise(TimeSpan.FromSeconds(game.ServerHero.Items[0].Use.Cooldown));
        Assert.Equal(2, game.ServerHero.Items[0].Describe().itemCount);
        game.Wait(0.5f);
        Assert.True(Controls.activeItemA.IsReady);
    }

    [Fact]
    public void A_revived_hero_has_the_half_of_his_health_that_an_item_asks_for()
    {
        using var game = Playtest.InBattle(new(Hero: 16) { Level = 12 });
        var (hero, mate) = (game.ServerHero, game.Teammate);
        Assert.True(int.IsOddInteger(hero.MaxHealth));

        game.Place(mate, hero.Centre.X, hero.Centre.Y + 1).KnockOut(hero, game.Opponent);
        mate.Obey(new() { isRevive = true }, samples: 0);
        game.WaitUntil(() => hero.IsAlive).Wait(0.3f);

        Assert.True(hero.Items[1].IsUsable && Controls.activeItemB.IsReady);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.04f)]
    public void A_downed_teammate_shows_on_the_screens_edge_and_is_revived_with_one_tap(float delay)
    {
        using var game = With();
        game.Wires.Delay = delay;
        var mate = game.Teammate;
        game.Place(game.ServerHero, 2.5f, 9.5f).Place(mate, 28.5f, 9.5f).Wait(0.5f).KnockOut(mate, game.Opponent);

        var card = game.Find("CapsuleCard").ScreenRect().Center / Screen.Size;
        Assert.InRange(card.X, 0.75f, 1);
        Assert.False(game.IsVisible("Revive"));
        Assert.Equal(1, game.Find<KillPointModeHUD>().Enemy.Pending);

        game.Place(game.ServerHero, 27.5f, 9.5f).Press(Key.E).WaitUntil(() => mate.IsAlive, seconds: 5).Wait(0.4f);

        Assert.Equal(0, game.Find<KillPointModeHUD>().Enemy.Pending);
        Assert.Contains("Battle:ModeKillPoint:Revive", game.Analytics);
        Assert.False(game.IsVisible("CancelRevive"));
    }

    [Fact]
    public void A_fall_takes_the_controls_away_and_a_key_held_through_it_walks_on_afterwards()
    {
        using var game = With();
        game.Press(Key.T).Wait(0.4f).KnockOut(game.ServerHero, game.Opponent).Hold(Key.D);
        Assert.False(game.IsVisible("FireStick") || game.IsVisible("Reload") || game.IsVisible("Wheel"));
        Assert.False(game.Press(Key.T).Wait(0.3f).IsVisible("Wheel"));

        game.WaitUntil(() => game.IsVisible("GiveUp")).Press(Key.Q).WaitUntil(() => game.IsVisible("RespawnIn"), seconds: 1);
        game.WaitUntil(() => game.ServerHero.IsAlive).Wait(0.6f);

        Assert.True(game.ServerHero.Centre.X > game.ServerHero.Home.X + 0.5f);
        Assert.Equal("1", game.TextOf("EnemyScore/Points"));
    }

    [Fact]
    public void The_wheel_sends_an_emoji_and_then_rests()
    {
        using var game = With();
        var emojis = Record<PlayerSendEmojiEvent>();

        Assert.False(game.Press(Key.T).Wait(0.3f).Press(Key.Escape).Wait(0.4f).IsVisible("Wheel"));
        game.Press(Key.T).Wait(0.3f).Click("Emoji 2").Wait(0.6f).Press(Key.T).Wait(0.3f);

        Assert.Equal(game.Hero.initialData.emojis[1], Assert.Single(emojis).emojiId);
        Assert.True(game.Hero.HUD.emojiController.Node.ActiveInTree);
        Assert.False(game.IsVisible("Wheel"));
    }
}
