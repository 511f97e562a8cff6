using Roriv.Game.Events.Tournaments.Listing;
using Roriv.Game.Tests.Shop;
using Roriv.Server;

namespace Roriv.Game.Tests.Tournaments;

/// <summary>Joining a cup, and all that is done on its page.</summary>
public sealed class CupPageTests
{
    [Fact]
    public void A_second_place_in_a_cups_Hunt_counts_as_the_defeat_that_its_result_shows()
    {
        using var game = Playtest.AmongCups().PlayCup("quick", 1, 2);

        Assert.Equal((1, 1), (game.Account.Record.Wins, game.Account.Record.Losses));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(987_654)]
    public void A_veteran_is_offered_a_cup_at_any_date_and_joins_it_from_the_offer(int minutes)
    {
        var setup = new Setup { StartAs = StartAs.Veteran, Happenings = Happenings.Tournaments };
        using var game = Playtest.InLobby(setup with { Now = setup.Now.AddMinutes(minutes) });

        game.WaitForPage("TournamentOfferPopUp").Wait(1).Click("TournamentOfferPopUp/Confirm").Wait(1);
        game.Confirm(game.TopPage!).WaitForRanking();

        Assert.Equal(3, game.Hearts());
        game.Press(Key.Escape).WaitForCups().Press(Key.Escape).WaitForPage("UIManager");
    }

    [Theory]
    [InlineData(1, "quick")]
    [InlineData(17, "gold")]
    public void The_newest_cup_is_offered_for_which_there_is_time(int minute, string offered)
    {
        using var game = Playtest.AmongCups(minute: minute);
        var seen = SaveManager.Load<List<string>>(TournamentSlotController.SeenStarted)!;
        seen.RemoveAll(round => round == game.Server.RoundOf("quick") || round == game.Server.RoundOf("gold"));
        SaveManager.Save(TournamentSlotController.SeenStarted, seen);

        game.ReturnFromBattle(_ => { }).WaitForPage("TournamentOfferPopUp");

        Assert.Equal(game.Server.RoundOf(offered), game.Find<TournamentSlotController>().baseSlot.tournamentId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_offer_ends_with_its_round_also_under_the_question_of_its_fee(bool isAsked)
    {
        using var game = Playtest.InLobby(new() { StartAs = StartAs.Veteran, Happenings = Happenings.Tournaments });
        game.WaitForPage("TournamentOfferPopUp").Wait(1);
        if (isAsked)
            game.Click("TournamentOfferPopUp/Confirm").Wait(1);

        Assert.Equal("UIManager", game.Skip(TimeSpan.FromDays(1)).Wait(3).TopPage);
    }

    [Fact]
    public void An_offer_that_ends_under_an_invitation_leaves_it_alone_and_goes_with_it()
    {
        using var game = Playtest.InLobby(new() { StartAs = StartAs.Veteran, Happenings = Happenings.Tournaments });
        var omid = game.AddFriend("Omid", player => player.UnlockEverything());
        game.WaitForPage("TournamentOfferPopUp").Wait(1);
        var end = game.Find<TournamentSlotController>().baseSlot.endDate;
        game.Skip(end - Clock.Now - TimeSpan.FromSeconds(5)).Wait(1);

        omid.InviteToParty(game.PlayerId);

        Assert.Equal("TeamUpInvitePopUp", game.WaitForPage("TeamUpInvitePopUp").Wait(6).TopPage);
        Assert.Equal("UIManager", game.Press(Key.Escape).Wait(1).TopPage);
    }

    [Fact]
    public void A_win_flies_into_his_row_and_costs_no_heart_and_gives_no_trophies()
    {
        using var game = Playtest.AmongCups(minute: 21);
        var trophies = game.Account.Trophies;

        game.OpenCups().ClickInCup("gold", "Price").WaitForText("make this purchase").Press(Key.Escape).Wait(0.5f);
        Assert.False(game.ClickInCup("quick", "Price").WaitForText("Entry is free").Shows("purchase"));
        game.Confirm("SureToBuyPopUp").WaitForRanking().FightInCup(wins: true);

        Assert.Equal("0", game.Frames(2).OwnScore());
        game.WaitForText("+10").Wait(3);
        Assert.Equal(("10", 3, trophies), (game.OwnScore(), game.Hearts(), game.Account.Trophies));
        Assert.True(game.IsVisible("GoldCounter"));
        game.Press(Key.Escape).WaitForCups().Press(Key.Escape).WaitForPage("UIManager").Wait(1);
        Assert.Equal("3", game.TextOf("TournamentHearts"));
        Assert.True(game.OpenLog().Wait(1).Shows("Quick cup"));

        game.Skip(TimeSpan.FromDays(3)).Restart().WaitForPage("TournamentOfferPopUp").Wait(1).Press(Key.Escape);
        game.Wait(1).OpenLog().Wait(1);
        Assert.Equal(("Quick cup", "10"), (game.TextOf("Battle/Mode"), game.TextOf("Battle/Gain")));
    }

    [Fact]
    public void The_result_page_starts_the_next_battle_of_the_same_round_and_his_own_mode_stays_chosen()
    {
        using var game = Playtest.AmongCups().PlayCup("gold").EnterCup("gold");

        game.Click("TournamentDetail/BattleButton").Decide(wins: false).ForgetHistory().Click("NewMatch");
        game.WaitUntil(() => game.Wires.Sent("FindMatch").Count > 0).Wait(15).Decide(wins: true).LeaveResult();

        Assert.Equal(("10", 2), (game.Wait(4).OwnScore(), game.Hearts()));
        Assert.Equal(GameMode.Hunt, SaveManager.Load<GameMode>("ActiveMode"));
    }

    [Fact]
    public void The_shop_tab_comes_with_a_late_catalogue_outlasts_a_new_one_and_ends_in_the_list()
    {
        using var game = Playtest.AmongCups().PlayCup("gold");
        game.Wires.Lose("GetShopComplete");
        Assert.False(game.Restart().WaitForLobby().EnterCup("gold").CanClick("TournamentDetail/Shop"));
        game.Wires.Lose("GetShopComplete", times: 0);
        game.WaitUntil(() => game.CanClick("TournamentDetail/Shop")).Click("TournamentDetail/Shop").Wait(1);

        Game.Shop.ShopManager.Existing!.ResetShop();
        Assert.True(game.Wait(2).IsVisible("Offer cup-gold-1"));

        Assert.Equal("Tournaments", game.Skip(TimeSpan.FromHours(12)).Wait(4).TopPage);
    }

    [Fact]
    public void The_gold_cup_charges_once_on_a_slow_line_refills_the_hearts_and_sells_a_bundle()
    {
        using var game = Playtest.AmongCups(player => (player.Gold, player.Gems) = (200, 100));
        game.OpenCups().ClickInCup("gold", "Price").WaitForPage("UseGemPopUp");
        Assert.Equal("15", game.TextOf("GemPrice"));
        game.Wires.Delay = 1;
        game.Confirm("UseGemPopUp").WaitForRanking();
        game.Wires.Delay = 0;
        Assert.Equal((0, 85), (game.Wait(3).Account.Gold, game.Account.Gems));

        game.PlayCup("gold", 2, 2).FightInCup(wins: false).WaitForPage("SureToBuyTournamentHeartPopUp");
        game.Click("SureToBuyTournamentHeartPopUp/Price").Confirm("UseGemPopUp");
        foreach (var hearts in (int[])[1, 2, 3])
            game.WaitUntil(() => game.Hearts() == hearts, seconds: 1);
        Assert.Equal(70, game.Account.Gems);
        Assert.Equal(
            [
                "Sink:Coin:Consume:TournamentJoin", "Source:Attempt:Reward:TournamentJoin",
                "Sink:Gem:Exchange:CoinForTournamentJoin", "Tournament:Gold cup:Join", "Tournament:Gold cup:Battle",
                "Sink:Attempt:Consume:TournamentLose", "Sink:Attempt:Consume:TournamentAttemptByCoin",
                "Sink:Gem:Exchange:TokenForTournamentAttempt",
            ],
            game.Analytics.Where(name => name.Contains("Tournament")));

        game.Click("TournamentDetail/Shop").Wait(1.5f).Click("Offer cup-gold-1/Price").Unpack("GoldCard");
        Assert.True(game.WaitForPage("TournamentDetail").Wait(1).IsVisible("EmptyOffer"));
        Assert.Equal((1200, 30), (game.Account.Gold, game.Account.Gems));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Without_a_fee_he_waits_for_a_heart_and_a_cancelled_search_leads_back()
    {
        using var game = Playtest.AmongCups().PlayCup("quick", 2, 3, 6).EnterCup("quick");

        game.Click("TournamentDetail/BattleButton").WaitForPage("SureToBuyTournamentHeartPopUp").Wait(0.5f);
        Assert.Equal((true, false), (game.IsVisible("SureToBuyTournamentHeartPopUp/NextHeart"), game.CanClick("Price")));
        game.Skip(TimeSpan.FromMinutes(5)).WaitForRanking().WaitUntil(() => game.Hearts() == 1);

        game.Click("TournamentDetail/BattleButton").Wait(1.5f);
        Game.Battle.MatchMake.Instance.Exit();
        Assert.Equal(1, game.WaitForRanking().Hearts());
    }

    [Fact]
    public void A_closed_wallet_or_a_refusal_leaves_the_price_alive_and_each_payment_is_its_own()
    {
        using var game = Playtest.AmongCups(player => (player.Cash, player.Gold) = (70, 300)).OpenCups();

        game.ClickInCup("prize", "Price").WaitForPage("SureToBuyFromCashPopUp").Press(Key.Escape).Wait(0.5f);
        game.Server.Edit(game.PlayerId, player => player.Cash = 0);
        game.ClickInCup("prize", "Price").Confirm("SureToBuyFromCashPopUp").Wait(1);
        game.Server.Edit(game.PlayerId, player => player.Cash = 70);
        game.ClickInCup("prize", "Price").Confirm("SureToBuyFromCashPopUp").WaitForRanking();

        game.PlayCup("prize", 2, 2, 2).PlayCup("gold", 2, 2, 2);
        foreach (var (series, question) in new[] { ("prize", "SureToBuyFromCashPopUp"), ("gold", "SureToBuyPopUp") })
        {
            game.Press(Key.Escape).WaitForCups().ClickInCup(series, "Enter").WaitForRanking();
            game.Click("Recharge/Price").Confirm(question).WaitUntil(() => game.Hearts() == 3);
        }

        Assert.Equal((0, 0), (game.Account.Cash, game.Account.Gold));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void The_guest_cup_shows_its_poster_until_a_phone_is_linked()
    {
        using var game = Playtest.AmongCups().OpenCups().ClickInCup("guest", "Enter");
        Assert.EndsWith("poster-sign-up.svg", Assert.Single(game.Device.OpenedUrls));

        game.Server.Edit(game.PlayerId, player => player.Phone = "+98-9120000000");
        game.Press(Key.Escape).WaitForPage("UIManager").OpenCups();
        game.ClickInCup("guest", "Price").Confirm("SureToBuyPopUp").WaitForRanking();
        Assert.False(game.CanClick("TournamentDetail/Story") || game.CanClick("TournamentDetail/Shop"));
    }
}
