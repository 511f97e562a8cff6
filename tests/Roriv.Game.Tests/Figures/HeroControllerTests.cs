/*
 * Drives a menu hero through its animations, sounds and dissolves. The constructor shows the hero,
 * notes the name of each completed animation in the inherited calls list and starts the idle loop,
 * so a test begins with an idling hero. Tests then start reactions, let game time pass and read
 * calls for what has finished or Showing for what is current.
 */
using Roriv.Game.Tests.Framework;

namespace Roriv.Game.Tests.Figures;

public sealed class HeroControllerTests : EmptyGameTest
{
    private readonly HeroController hero;

    public HeroControllerTests()
    {
        hero = game.Show(new MenuHeroAsset(Cast.Hero(4)!, skinId: 1).Instantiate(400));
        hero.hero.Completed += entry => calls.Add(entry.Name);
        hero.LoopAnimate();
    }

    private string? Showing => hero.hero.Current()?.Name;

    [Theory]
    [InlineData("own", true)]
    [InlineData("another's", false)]
    [InlineData("stopped", false)]
    [InlineData("UpgradePopUpState", false)]
    [InlineData("SplashScreenChangedState", false)]
    public void Only_an_own_uncovered_idling_hero_fidgets(string situation, bool fidgets)
    {
        hero.Init(4, 1, isMe: situation != "another's");
        // The situation doubles as an event name, so one line serves all rows; for "own" the event
        // has to change nothing.
        EventManager.Instance.SendGlobalEvent(situation, true);
        if (situation == "stopped")
            hero.StopAnimate();

        // Completions are what calls records: none of the fidget by 14.9 seconds, and at least one
        // by 32.9 if the hero may fidget.
        game.Wait(14.9f);
        Assert.DoesNotContain("menu_idle2", calls);
        game.Wait(18);
        Assert.Equal(fidgets, calls.Contains("menu_idle2"));
    }

    [Fact]
    public void An_interrupted_reaction_does_not_end_the_one_that_replaced_it()
    {
        hero.PlaySelectedAnimation();
        game.Wait(0.5f);
        hero.PlaySadAnimation(audioState: false);
        // The wait is long enough for a leftover ending of the first reaction to send the hero
        // back to idle, if it were still heeded.
        game.Wait(40);
        Assert.Equal("menu_sadLoop", Showing);
    }

    [Fact]
    public void The_portal_blocks_the_idle_loop_until_it_ends_or_is_replaced()
    {
        hero.PlayPortalAnimation();
        // Neither call may take the portal off the screen while it plays.
        hero.LoopAnimate();
        hero.PlayIdle2Animation();
        Assert.Equal("menu_portal", Showing);
        game.Wait(2);
        Assert.Equal("menu_idle", Showing);

        hero.PlayPortalAnimation();
        // A reaction, unlike the idle calls, does replace the portal, and the block must go with
        // it or idle would not come back.
        hero.PlaySelectedAnimation();
        game.Wait(2);
        Assert.Equal("menu_idle", Showing);
    }

    [Theory]
    [InlineData(false, LanguageType.Persian, "menu_idle", "")]
    [InlineData(true, LanguageType.English, "menu_select", "SFX")]
    [InlineData(true, LanguageType.Persian, "menu_select", "SFX Dialogue")]
    public void Being_chosen_needs_the_tutorial_and_the_English_build_has_no_voice(
        bool tutorialDone, LanguageType language, string animation, string sounds)
    {
        Data.Instance.TutorialsData.Tutorials = [new() { Name = "BattleReward", Done = tutorialDone }];
        BuildSettings.Current.Store.defaultLanguageType = language;
        hero.PlaySelectedAnimation();
        // The second call must not repeat the sounds: the expected string names each kind once.
        // Only the part of a sound's name before its first underscore is compared.
        hero.PlaySelectedAnimation();
        Assert.Equal((animation, sounds), (Showing, string.Join(' ', game.Sounds.Select(name => name.Split('_')[0]))));
    }

    [Fact]
    public void A_dissolve_replaces_the_one_before_it_and_leaves_the_hero_whole()
    {
        hero.VisibleHero();
        Assert.Equal(1, hero.hero.Node.Dissolve);
        game.Wait(0.3f);
        hero.InvisibleHero();
        // The second dissolve is now 0.4 seconds old and the first 0.7. The first must no longer
        // write to the value, which has to be back at 0 when the second is 0.6 seconds old.
        game.Wait(0.4f);
        Assert.InRange(hero.hero.Node.Dissolve, 0.8f, 1);
        game.Wait(0.2f);
        Assert.Equal(0, hero.hero.Node.Dissolve);
    }
}
