/*
 * Plays the player's own profile: its loading, trophies, renames, pictures, medals and favourite
 * hero. Many tests disturb game.Wires by delay, loss or a broken connection, then compare the
 * page, the client's Player and game.Account. The disturbance has to be set before the click that
 * it is meant for. Losing "Rename" keeps the request from the server, while losing
 * "RenameComplete" takes only the answer, after the account has changed.
 */
using Roriv.Game.Lobby.Stand;
using Roriv.Game.Progression.Profile;
using Roriv.Game.Progression.Profile.Pictures;
using Roriv.Server;

namespace Roriv.Game.Tests.Profiles;

public sealed class OwnProfileTests
{
    private static Player Player => Data.Instance.SPlayerProfile.player;

    [Fact]
    public void It_is_fetched_once_with_the_lobby_and_has_a_view_only_while_it_is_open()
    {
        using var game = Playtest.InLobby();
        Assert.Equal(game.Account.JoinedAt.UtcDateTime, Player.profile.profileData.JoinDate, TimeSpan.FromSeconds(2));
        // The page's view must not exist yet, although its data has already come with the lobby.
        Assert.Empty(game.FindAll("HeroProfile"));

        // Opened twice and left both ways, by key and by button; the counts below show that
        // neither opening fetched anything again.
        game.OpenProfile().Click("CopyId").Press(Key.Escape).WaitForLobby().OpenProfile().Click("Back").WaitForLobby();

        Assert.Empty(game.FindAll("HeroProfile"));
        Assert.Equal((1, 1), (game.Wires.Sent("GetProfile").Count, game.Wires.Sent("GetPlayerAchievements").Count));
    }

    [Fact]
    public void It_has_the_trophies_that_a_seasons_reset_and_a_battle_without_him_have_left()
    {
        // The total and the trophies of hero 1 are set to the same number, so that they agree.
        using var game = Playtest.InLobby(player => player.Trophies = player.Heroes[1].Trophies = 900);
        game.Skip(TimeSpan.FromDays(19)).Open("TrophyRoad").WaitForText("The season is over").Press(Key.Escape).Wait(3);
        // Makes sure that the reset took place; otherwise the next check would pass with the old
        // number.
        Assert.NotEqual(900, game.Account.Trophies);
        Assert.Equal($"{game.Account.Trophies}", game.OpenProfile().TextOf("Current Trophy/Value"));

        // The battle runs on the server while the client stays in the lobby, so its result has to
        // reach the profile without a result page.
        var battle = game.Press(Key.Escape).WaitForPage("UIManager").Server.StartBattle(game.PlayerId, GameMode.KillPoint);
        game.WaitUntil(() => battle.World.Steps > 0);
        battle.World.Referee.End(winner: 1);
        // The expected text is worked out first, so its two seconds of waiting pass before the
        // profile opens.
        Assert.Equal($"{game.Wait(2).Account.Trophies}", game.OpenProfile().TextOf("Current Trophy/Value"));
        Assert.Equal("1", game.TextOf("TotalBattels/Value"));

        // With the connection cut just before the battle is settled, the count has to be right
        // after the reconnection too.
        game.Press(Key.Escape).WaitForPage("UIManager").Wires.HangUp();
        game.SettleBattle(GameMode.KillPoint, place: 2).Wait(3);
        Assert.Equal("2", game.OpenProfile().TextOf("TotalBattels/Value"));
    }

    [Fact]
    public void A_paid_rename_with_late_answers_charges_once_and_the_next_try_names_the_wait()
    {
        // After two renames the next one costs 30 gems, hence 100 and then 70.
        using var game = Playtest.InLobby(player => (player.Renames, player.Gems) = (2, 100)).OpenProfile();
        game.EnterNewName("a:b");
        Assert.True(game.Shows("forbidden letter or symbol"));
        // The name is entered twice. The spaces around the first entry are dropped, since a plain
        // "Rostam" matches it later, while "Rustam" is turned down.
        game.Fill("NewName", " Rostam ").Click("Confirm").Fill("NewName", "Rustam").Click("Confirm").WaitForText("do not match");

        game.Wires.Delay = 1;
        game.Fill("NewName", "Rostam").Click("Confirm").Wait(6);

        Assert.Equal(("Rostam", "70", 70), (game.TextOf("ProfileName"), game.TextOf("GemValue"), game.Account.Gems));
        Assert.Single(game.Analytics, line => line.Contains("ProfileChangeName"));
        // The wait has been running for some seconds, so 23 is the number of full hours left.
        game.Click("Rename").WaitForText("for another 23 Hour");
    }

    /// <summary>
    /// In the first case the request never arrives, and after the form is closed it isn't sent
    /// again: name and gems stay. In the second it arrives, and the answer counts although the form
    /// is gone.
    /// </summary>
    [Theory]
    [InlineData(true, "Arash", 100)]
    [InlineData(false, "Rostam", 70)]
    public void A_rename_is_not_repeated_once_its_form_is_left_but_one_that_arrived_counts(bool lost, string name, int gems)
    {
        using var game = Playtest.InLobby(player => (player.Renames, player.Gems) = (2, 100)).OpenProfile();
        // The delay makes sure that Escape comes before the answer.
        game.EnterNewName("Rostam").Fill("NewName", "Rostam").Wires.Delay = 1;
        game.Wires.Lose("Rename", times: lost ? 1 : 0);

        game.Click("Confirm").Press(Key.Escape).Wait(8);

        Assert.Single(game.Wires.Sent("Rename"));
        Assert.Equal((name, gems, name, gems), (Player.name, Player.gem, game.Account.Name, game.Account.Gems));
    }

    [Fact]
    public void A_rename_whose_answer_is_lost_with_the_connection_counts_although_its_form_is_left()
    {
        using var game = Playtest.InLobby(player => (player.Renames, player.Gems) = (2, 100)).OpenProfile();
        game.EnterNewName("Rostam").Fill("NewName", "Rostam").Wires.Lose("RenameComplete", times: 1);

        // The form closes with the answer still missing and the connection breaks, so the client
        // has to learn the new name and the 70 gems after reconnecting.
        game.Click("Confirm").Press(Key.Escape).Wires.HangUp();
        game.Wait(8);

        Assert.Equal(("Rostam", 70, 70), (Player.name, Player.gem, game.Account.Gems));
    }

    [Fact]
    public void A_name_entered_while_a_lost_one_is_still_awaited_goes_out_after_it()
    {
        using var game = Playtest.InLobby().OpenProfile().EnterNewName("Rostam").Fill("NewName", "Rostam");
        game.Wires.Lose("Rename", times: 1);
        game.Click("Confirm").Press(Key.Escape).OpenProfile();

        // The first name is still waiting to be repeated. Were it sent after this one, the account
        // would end up as Rostam.
        game.EnterNewName("Sohrab").Fill("NewName", "Sohrab").Click("Confirm").Wait(7);

        Assert.Equal(("Sohrab", "Sohrab"), (game.TextOf("ProfileName"), game.Account.Name));
    }

    [Fact]
    public void A_name_can_be_changed_and_corrected_with_the_keys_alone()
    {
        using var game = Playtest.InLobby().OpenProfile().Click("Rename").Click("ChangeName/Confirm");
        // Text that is refused stays in the field, and typing adds to it. "Ro" is refused and
        // becomes "Rostam"; in the second field "Rosta" doesn't match until the "m" follows.
        foreach (var keys in new[] { "Ro", "stam", "Rosta", "m" })
            game.Wait(0.5f).Type(keys).Press(Key.Enter);

        Assert.Equal("Rostam", game.Wait(1).TextOf("ProfileName"));
    }

    [Fact]
    public void Linking_a_mail_address_tries_the_sign_in_from_the_profile_itself()
    {
        using var game = Playtest.InLobby().OpenProfile().Click("NoMail/Link").WaitForText("No games account");
        Assert.Equal("Profile", game.TopPage);
    }

    [Fact]
    public void A_refused_name_is_given_up_and_too_few_gems_never_reach_the_form()
    {
        // 29 is one gem short of the price.
        using var game = Playtest.InLobby(player => (player.Renames, player.Gems) = (2, 29)).OpenProfile();
        game.Click("Rename").Click("ChangeName/Confirm").WaitForText("enough gems").Wait(1);
        Assert.False(game.IsVisible("NewName"));

        // Only the client's number is raised. The form now opens, but the account still has 29
        // gems, so the rename can't succeed.
        Player.gem = 30;
        game.Allow("The server gave no answer to Rename.");
        game.EnterNewName("Rostam").Fill("NewName", "Rostam").Click("Confirm").Wait(15);

        // The request is repeated until the client gives up; how many repeats fit in depends on
        // timing, hence a range.
        Assert.InRange(game.Wires.Sent("Rename").Count, 5, 7);
        Assert.True(game.Shows(Strings.Get("ErrorTable", "something wrong, try again")) && game.CanClick("Confirm"));
    }

    [Theory]
    [InlineData("Avatar")]
    [InlineData("Banner")]
    public void The_default_picture_is_listed_once_and_survives_a_new_login(string kind)
    {
        using var game = Playtest.InLobby().OpenProfile().Click($"Change{kind}").Click($"{kind} 1").Click($"{kind} 12");
        // Neither of the two clicks above may send a choice; picture 0 is the first that is set.
        Assert.Empty(game.Wires.Sent($"Set{kind}"));
        game.Click($"{kind} 0").Wait(1);
        Assert.Equal(0, Slot().Id);

        game.Restart().WaitForLobby().OpenProfile().Click($"Change{kind}").Wait(1);

        Assert.Equal(0, Slot().Id);
        // The exact order is compared, so a default picture listed twice would fail here.
        Assert.Equal([0, 1, 2, 3, 4, 12, 11, 10, 9, 8, 7, 6, 5], Stage.FindAll<PictureItem>().Select(item => item.Id));
        Assert.Equal(0, Stage.FindAll<PictureItem>().Single(item => item.IsSeletced).Id);

        // Searched for at each call, because the restart builds the page anew.
        PictureSlot Slot() => game.Find<PictureSlot>($"{kind}Controller");
    }

    [Theory]
    [InlineData(5, "BattlePass")]
    [InlineData(6, "Shop")]
    public void A_locked_avatar_of_the_pass_leads_to_its_free_line_or_to_the_shop_and_back(int avatar, string page)
    {
        using var game = Playtest.InLobby().OpenProfile().Click("ChangeAvatar").Click($"Avatar {avatar}").WaitForPage(page);

        // The first Escape must lead back to the chooser and not to the profile, or Avatar 2
        // couldn't be clicked.
        game.Wait(1).Press(Key.Escape).Click("Avatar 2").Wait(0.5f).Press(Key.Escape).WaitForPage("Profile");

        Assert.Equal(2, game.Find<AvatarController>().Id);
        Assert.True(game.IsVisible("GemValue"));
        game.Press(Key.Escape).WaitForPage("UIManager");
    }

    [Fact]
    public void A_chooser_whose_list_comes_late_leaves_an_open_pop_up_alone()
    {
        using var game = Playtest.InLobby().OpenProfile();
        // With its first answer lost, the list can come only after a repeat, by which time the
        // medal's pop-up is open on top.
        game.Wires.Lose("GetPlayerAvatarsComplete", times: 1);

        Assert.Equal("AchievementMedalPopup", game.Click("ChangeAvatar").Click("Medal Kill").Wait(8).TopPage);
    }

    [Fact]
    public void A_hero_or_a_medal_chosen_while_an_earlier_choice_is_unanswered_is_not_lost()
    {
        using var game = Playtest.InLobby(Playtest.Decorate, new Setup { StartAs = StartAs.Veteran }).OpenProfile();
        game.Wires.Delay = 2;

        // Each second choice is made within the two seconds that the first one's answer takes.
        game.Click("MedalSlot 0").Click("Choice Kill").Press(Key.Escape).Click("MedalSlot 1").Click("Choice MVP").Wait(9);
        game.Click("ChangeHero").Click("Hero 4").Click("Select").Press(Key.Escape).Click("Hero 2").Click("Select").Wait(9);

        Assert.Equal(["Kill", "MVP", "HeroWin_4"], Player.medalDeck.Select(medal => medal.id));
        // The later choice wins, so hero 2 stands and a late answer for hero 4 doesn't replace
        // him.
        Assert.Equal(("Profile", 2), (game.TopPage, game.Find<HeroProfile>().lastHeroId));
    }

    [Fact]
    public void The_favourite_hero_is_kept_and_leaves_the_fighter_as_he_was()
    {
        using var game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran }).OpenProfile();

        game.Click("ChangeHero").Click("Hero 4").Click("Select").WaitForPage("Profile").Wait(1);
        Assert.Equal(4, game.Find<HeroProfile>().lastHeroId);
        game.Press(Key.Escape).WaitForPage("UIManager").Wait(1);
        var stage = MenuCharacterController.Instance;
        // The chooser showed hero 4; back in the lobby the stage must show the selected fighter
        // again.
        Assert.Same(stage.GetSelectedHero(), stage.GetActiveHero());

        game.Restart().WaitForLobby().OpenProfile();
        Assert.Equal((4, 1), (game.Find<HeroProfile>().lastHeroId, Player.selectedHero));
    }

    /// <summary>
    /// Below the first milestone the way starts at 0, so 4 of 10 gives 0.4. At exactly 10 the next
    /// stretch begins with 0, 150 lies halfway between 100 and 200, and beyond the last milestone
    /// the bar stays full.
    /// </summary>
    [Theory]
    [InlineData(4, 0.4f)]
    [InlineData(10, 0)]
    [InlineData(150, 0.5f)]
    [InlineData(900, 1)]
    public void The_trophy_bar_runs_between_two_milestones(int trophies, float share) => Assert.Equal(share,
        ProfileController.ShareOfWay(
            trophies, [.. new[] { 10, 100, 200 }.Select(at => new BaseTrophyModel { TrophyMilestone = at })]));
}
