using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Cosmetics;

public sealed class ThemeRewardTests
{
    [Theory]
    [InlineData(1, "GreeceRewardPopup")]
    [InlineData(2, "GreeceRewardPopup")]
    [InlineData(3, "HolloweenRewardPopup")]
    [InlineData(4, "GreeceRewardPopup")]
    [InlineData(5, "SlaughterhouseRewardPopup")]
    [InlineData(6, "HolloweenRewardPopup")]
    public void A_solved_theme_pays_once_a_day(int theme, string popUp)
    {
        using var game = Playtest.InLobby(player => player.UseTheme(theme));
        var gold = game.Account.Gold;

        Solve(game, theme).WaitForPage(popUp).Click("Claim").WaitForPage("Reward");
        Assert.Equal((gold + 150, gold + 150), (game.Account.Gold, Data.Instance.SPlayerProfile.player.gold));
        Assert.InRange(OwnedThemes.Find(theme)!.claimTime!.Value - Clock.Now, TimeSpan.FromHours(23.99), TimeSpan.FromHours(24));

        Solve(game.Restart().WaitForLobby(), theme, isDue: false).Wait(2);
        Assert.Equal("UIManager", game.TopPage);

        game.Skip(TimeSpan.FromHours(24)).Wait(2);
        Solve(game, theme).WaitForPage(popUp);
    }

    [Fact]
    public void The_ruins_door_shuts_again_when_its_reward_is_due()
    {
        using var game = Playtest.InLobby(player => player.UseTheme(4));
        Solve(game, 4).Click("Claim").WaitForPage("Reward").TapThrough();
        Assert.False(game.WaitForPage("UIManager").Wait(1).IsVisible("Door"));

        game.Skip(TimeSpan.FromHours(24)).Wait(1);
        Solve(game, 4).WaitForPage("GreeceRewardPopup");
    }

    [Fact]
    public void A_claim_whose_answer_is_lost_with_the_connection_is_paid_and_shown_once()
    {
        using var game = Playtest.InLobby(player => player.UseTheme(5));
        var gold = game.Account.Gold;
        game.Wires.Lose("ClaimLobbyThemeRewardComplete", times: 1);

        Solve(game, 5).Click("Claim").Click("Claim").Wait(1);
        game.Wires.HangUp();
        game.WaitForPage("Reward");

        Assert.Equal(2, game.Wires.Sent("ClaimLobbyThemeReward").Count);
        Assert.Equal((gold + 150, gold + 150), (game.Account.Gold, Data.Instance.SPlayerProfile.player.gold));
    }

    [Fact]
    public void A_paid_claim_that_is_repeated_too_late_is_not_offered_again()
    {
        using var game = Playtest.InLobby(player => player.UseTheme(5));
        game.Wires.Lose("ClaimLobbyThemeRewardComplete", times: 1);
        Solve(game, 5).Click("Claim").Wait(35);

        game.Wires.HangUp();
        game.WaitUntil(() => game.Sounds.Contains("SFX_Error_Button")).Press(Key.Escape).Wait(6);

        Assert.Equal("UIManager", Solve(game, 5).Wait(1).TopPage);
        Assert.Equal(game.Account.Gold, Data.Instance.SPlayerProfile.player.gold);
    }

    [Fact]
    public void The_riddle_is_answered_by_keys_alone_also_after_another_pop_up()
    {
        using var game = Playtest.InLobby(player => player.UseTheme(6));

        game.Click("Spaceman").Wait(0.5f).Type("3").Click("Confirm").Press(Key.Enter).Wait(1);
        Assert.Equal("UIManager", game.TopPage);

        game.Click("Spaceman").Open("ExitGamePopUp").Press(Key.Escape).Wait(0.5f);
        game.Type("7").Press(Key.Enter).WaitForPage("HolloweenRewardPopup");
    }

    [Fact]
    public void A_reward_waits_for_the_pop_up_that_is_open()
    {
        using var game = Playtest.InLobby(player => player.UseTheme(6)).Open("ExitGamePopUp");

        game.Find<SecretQuiz>().SetAnswer("7");

        Assert.Equal("ExitGamePopUp", game.Wait(1).TopPage);
        game.Press(Key.Escape).WaitForPage("HolloweenRewardPopup");
    }

    [Fact]
    public void The_dragon_sells_its_bundle_once_a_week_after_two_losses_and_a_press_of_space_in_the_lobby_itself()
    {
        using var game = Playtest.InLobby(player =>
        {
            player.UseTheme(7);
            player.Gems = 60;
        });
        AfterStreak(game, new() { StrikeLooseCount = 2 });

        foreach (var popUp in new[] { nameof(SpaceQuizPopup), "ExitGamePopUp" })
            game.Open(popUp).Press(Key.Space).Press(Key.Escape).Wait(1);
        Assert.Equal("UIManager", game.TopPage);

        game.Press(Key.Space).WaitForPage("LobbyBundleRewardPopup");
        game.Click("Price").Click("Confirm");
        for (var item = 0; item < 2; item++)
            game.WaitForPage("BundleReward").Click("Select").WaitForPage("Reward").TapThrough();
        game.Click("Exit").WaitForPage("UIManager");
        Assert.Equal((3, 3), (game.Account.Gems, Data.Instance.SPlayerProfile.player.gem));

        AfterStreak(game, new() { StrikeLooseCount = 2 }).Press(Key.Space).Wait(1);
        Assert.Equal("UIManager", game.TopPage);

        game.Skip(TimeSpan.FromDays(7)).Wait(2);
        AfterStreak(game, new() { StrikeLooseCount = 2 }).Press(Key.Space).WaitForPage("LobbyBundleRewardPopup");
    }

    private static Playtest Solve(Playtest game, int theme, bool isDue = true) => theme switch
    {
        1 => game.HitWheel().HitWheel().HitWheel(),
        2 => AfterStreak(game, new() { StrikeWinCount = 2 }).Tap("Football", 10, pause: 0.2f),
        3 => game.Tap("FlyingBat", 5).Wait(2).Tap("Scarecrow", 5, pause: 1.5f),
        4 when isDue => game.Tap("OldChest", 5).Click("Door").DialCombination().Click("Confirm"),
        4 => game.Tap("OldChest", 5).Click("Door"),
        5 => game.Cut(1).Cut(2).Cut(3).Cut(4),
        _ when isDue => game.Click("Spaceman").Fill("Answer", "۷ ").Click("Confirm"),
        _ => game.Click("Spaceman"),
    };

    private static Playtest AfterStreak(Playtest game, WinHeroData streak)
    {
        streak.heroId = Toys.Barez;
        streak.Save();
        return game.ReturnFromBattle(_ => { });
    }
}
