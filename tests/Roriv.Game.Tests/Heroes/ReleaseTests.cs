/*
 * Follows announced heroes and skins from their countdown to their release, on a server whose
 * happenings are set to releases. The tests jump over the countdown with Skip and check the hero's
 * page and the chests on the trophy road before and after. A veteran account is the exception that
 * has the announced hero from the start.
 */
using Roriv.Server;

namespace Roriv.Game.Tests.Heroes;

public sealed class ReleaseTests
{
    private static readonly Setup Announcing = new() { Happenings = Happenings.Releases };

    [Fact]
    public void An_announced_hero_and_skin_count_down_and_are_then_for_sale()
    {
        // AddHero runs once within the tuple assignment, and the hero it returns gets level 2
        // while cash and gems are set alongside.
        using var game = Playtest.InLobby(player => (player.AddHero(5).Level, player.Cash, player.Gems) = (2, 900, 900), Announcing);
        game.Open("CharacterSelect", true).Click("Hero 5").Click("NextSkin").Wait(1).Click("NextSkin").Wait(1);
        Assert.True(game.CanClick("CharacterDetail/ComingSoon"));

        game.Press(Key.Escape).WaitForPage("CharacterSelect").Wait(1).Wheel("Hero 5", -60).Click("Hero 10").Wait(1);
        // A little of the three days has already passed, so the text starts with 2d 23h. The
        // pattern leaves the rest open because it keeps counting down.
        Assert.Matches("^2d 23h", game.TextOf("CharacterDetail/ComingSoon"));
        game.Skip(TimeSpan.FromDays(3)).Wait(2);
        Assert.True(game.CanClick("CharacterDetail/Price") && game.IsVisible("LockReason"));
    }

    [Fact]
    public void An_announced_hero_is_in_no_chest_until_he_comes()
    {
        using var game = Playtest.InLobby(player =>
        {
            player.Trophies = 1000;
            // The range covers 0 to 1000, the same height as the trophies, so everything up to
            // there counts as claimed.
            player.Road.Claimed.UnionWith(Enumerable.Range(0, 1001));
        }, Announcing);
        Assert.False(OpenRoad().IsVisible("Now in chests"));

        // The game is started anew after the three days, so the road is checked after a fresh
        // login.
        game.Press(Key.Escape).WaitForPage("UIManager").Skip(TimeSpan.FromDays(3)).Restart().WaitForLobby();
        Assert.True(OpenRoad().IsVisible("Now in chests") && game.Shows("Kolak"));

        Playtest OpenRoad() => game.Click("TrophyButton").WaitForPage("TrophyRoad").Wait(1);
    }

    [Fact]
    public void A_veteran_has_the_announced_hero_at_once()
    {
        // The copy keeps the releases and changes the start alone. Nothing is skipped here, so
        // hero 10 has to be selectable while he is still announced to others.
        using var game = Playtest.InLobby(Announcing with { StartAs = StartAs.Veteran });

        game.Open("CharacterSelect", true).Wheel("Hero 1", -30).Click("Hero 10").Wait(1).Click("Select").WaitForPage("UIManager").Wait(1);

        Assert.Equal(10, game.Account.SelectedHero);
    }
}
