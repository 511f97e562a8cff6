using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Progression.Profile;
using Roriv.Game.Tests.Rewards;
using Roriv.Game.Tests.Tournaments;
using Roriv.Server;
using Roriv.Server.Pass;

namespace Roriv.Game.Tests.Cosmetics;

public sealed class ThemeChooserTests
{
    private static Player Player => Data.Instance.SPlayerProfile.player;

    private static int ThemeInLobby => LobbyThemeController.Instance.Node.GetInChildren<LobbyTheme>(true)!.themeModel.Id;

    [Theory]
    [InlineData(1, 99, 0, 0)]
    [InlineData(2, 0, 1500, 0)]
    [InlineData(3, 149, 0, 0)]
    [InlineData(4, 149, 0, 0)]
    [InlineData(5, 0, 0, 300)]
    [InlineData(7, 249, 0, 0)]
    public void A_theme_bought_on_a_slow_line_costs_its_shown_price_once_and_stays(int theme, int gems, int gold, int credits)
    {
        using var game = Playtest.InLobby(player => (player.Gems, player.Gold, player.Cash) = (gems, gold, credits));
        game.Wires.Delay = 1;
        game.Click("ThemeButton").Wait(5);
        Assert.Equal(8, Stage.FindAll<ThemePopupItem>().Count());

        game.Click($"Theme {theme}/Price");
        (credits > 0 ? game.Click("Confirm") : game).WaitForPage("Reward");
        var bought = LobbyThemeController.Instance.Node.GetInChildren<LobbyTheme>(true);
        game.Wait(4);
        Assert.True(bought.IsAlive(), "The answer to the choice built the theme anew.");
        Assert.Equal((0, 0, theme), (Player.gem, Player.gold, ThemeInLobby));
        Assert.Equal((0, 0, Player.GetCash()), (game.Account.Gems, game.Account.Gold, game.Account.Cash));

        game.Wires.Delay = 0;
        game.Restart().WaitForLobby();
        Assert.Equal(theme, ThemeInLobby);

        game.Click("ThemeButton").Click("Theme 0/Select").WaitForPage("UIManager");
        Assert.Equal((0, 0), (ThemeInLobby, game.Account.Profile.LobbyThemes.Chosen[0]));
    }

    [Fact]
    public void A_refused_theme_stays_locked_and_no_second_is_bought_meanwhile()
    {
        using var game = Playtest.InLobby(player => player.Gems = 98).Click("ThemeButton").Wait(1);
        Player.gem = 500;
        game.Wires.Delay = 0.2f;

        game.Click("Theme 1/Price").ClickAt(game.PointOf("Theme 3/Price")).Wait(2);

        Assert.Single(game.Wires.Sent("PurchaseLobbyTheme"));
        Assert.Equal((98, false), (Player.gem, OwnedThemes.Has(1)));
        Assert.True(game.CanClick("Theme 1/Price"));
    }

    [Fact]
    public void A_theme_that_waits_in_its_bundle_is_fetched_from_the_inbox_and_shows_no_price()
    {
        using var game = Playtest.InLobby(player =>
        {
            player.Inbox.Bundles.Clear();
            player.BundlesBought["old-ruins"] = new(Round: 0, Count: 1);
            player.Inbox.PostBundle(Place.ShopBundle, new("Ruins", "Ruins", "Ruins"), player.JoinedAt,
                new Server.Rewards.Reward(Server.Rewards.RewardType.LobbyTheme) { Id = 4 });
        });

        Assert.Equal("In the inbox", game.Click("ThemeButton").Wait(1).TextOf("Theme 4/Price"));
        game.Click("Theme 4/Price").WaitForPage("Inbox").Click("ShopBundleItem/Select").Unpack("LobbyThemeCard");
        game.WaitForPage("Inbox").Press(Key.Escape).Click("Theme 4/Select").WaitForPage("UIManager");
        Assert.Equal(4, ThemeInLobby);
        Assert.Empty(game.Wires.Sent("PurchaseLobbyTheme"));
    }

    [Fact]
    public void The_open_list_loses_an_events_theme_at_its_end_and_gains_the_next_ones()
    {
        using var game = Playtest.InLobby(new Setup { Happenings = Happenings.CalendarEvent, Now = EventPlay.During(1) });
        game.Click("ThemeButton").Wait(1);
        Assert.Equal([8], Festive());

        game.Skip(TimeSpan.FromMinutes(49)).Wait(2);
        Assert.Empty(Festive());

        game.Skip(TimeSpan.FromMinutes(11)).WaitUntil(() => Festive() is [9], seconds: 62);
        Assert.Equal(nameof(LobbyThemeSelectPopup), game.TopPage);

        static int[] Festive() => [.. Stage.FindAll<ThemePopupItem>().Select(item => item.Id).Where(id => id >= 8)];
    }

    [Fact]
    public void A_theme_bought_as_an_event_ends_is_put_on_although_the_list_has_changed()
    {
        using var game = Playtest.InLobby(
            player => player.Gems = 99, new Setup { Happenings = Happenings.CalendarEvent, Now = EventPlay.During(1) });
        game.Click("ThemeButton").Wait(1).Wires.Delay = 1;

        game.Skip(TimeSpan.FromMinutes(49)).Click("Theme 1/Price").WaitForPage("Reward");

        Assert.Equal(1, ThemeInLobby);
    }

    [Fact]
    public void A_theme_bought_for_the_profile_leaves_the_lobby_as_it_was()
    {
        using var game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran });

        game.OpenProfile().Click("ChangeTheme").Click("Theme 3/Price").WaitForPage("Profile");
        Assert.NotNull(game.Find<ProfileThemeSetter>().Node.Find("OrchardTheme"));

        game.Click("ChangeTheme").Click("Theme 5/Price").Click("Confirm").WaitForPage("Profile");
        game.Click("ChangeTheme").Click("Theme 3/Select").WaitForPage("Profile").Wait(1).Press(Key.Escape);
        game.WaitForPage("UIManager");

        game.Restart().WaitForLobby();
        Assert.Equal((3, 0), (Player.SelectedProfileThemeId, ThemeInLobby));
    }

    [Fact]
    public void The_theme_of_the_pass_leads_to_the_shop_or_to_its_tier_and_is_unlocked_once_won()
    {
        using (var free = Playtest.InLobby())
            free.Click("ThemeButton").Click("Theme 6/Price").WaitForPage("Shop");

        using var game = Playtest.InLobby(player => (player.Pass.Subscription, player.Pass.Tier) = (Subscription.Premium, 2));
        game.Click("ThemeButton").Click("Theme 6/Price").WaitForPage("BattlePass").Wait(2);
        game.Click("Premium 2").WaitForPage("Reward").TapThrough();
        game.WaitForPage("BattlePass").Wait(1).Press(Key.Escape).Click("Theme 6/Select").WaitForPage("UIManager");

        Assert.Equal(6, ThemeInLobby);
    }
}
