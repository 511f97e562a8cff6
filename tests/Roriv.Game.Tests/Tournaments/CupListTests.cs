using Roriv.Game.Events.Tournaments;
using Roriv.Game.Events.Tournaments.Listing;
using Roriv.Game.Services.Notifications;
using Roriv.Game.Tests.Shop;

namespace Roriv.Game.Tests.Tournaments;

/// <summary>The list as time passes, and the way to a prize.</summary>
public sealed class CupListTests
{
    private static bool HasPrizeWaiting =>
        Data.Instance.STournament.tournamentSummary.tournamentSummary.Exists(cup => cup.hasReward);

    [Fact]
    public void His_round_ends_while_he_watches_and_is_paid_once_across_a_restart()
    {
        using var game = Playtest.AmongCups(minute: 19).PlayCup("quick", 1, 1, 1, 1).EnterCup("quick");
        var (round, gold) = (game.Server.RoundOf("quick"), game.Account.Gold);

        game.Skip(TimeSpan.FromMinutes(1)).WaitForPage("Tournaments").WaitForCups();
        Assert.Contains("Results in", game.TextOf($"Slot {round}"));
        game.Skip(TimeSpan.FromMinutes(7)).WaitUntil(() => game.CanClick($"Slot {round}/Claim"));
        game.WaitUntil(() => HasPrizeWaiting, seconds: 1);

        game.Click("Claim").WaitForPage("BundleReward").Restart().WaitForLobby().OpenInbox();
        game.Click("TournamentItem/Select").Unpack("GoldCard").WaitForPage("Inbox");
        game.Press(Key.Escape).WaitForPage("UIManager").OpenCups();
        Assert.Equal((gold + 1200, false, false), (game.Account.Gold, game.IsVisible("Claim"), HasPrizeWaiting));
        Assert.True(game.Click("History").Wait(0.5f).IsVisible($"Past {round}/Mine"));
    }

    [Fact]
    public void The_coming_round_opens_by_itself_and_a_countdown_that_stays_past_asks_slowly()
    {
        using var game = Playtest.AmongCups(minute: 19).OpenCups();
        var coming = Order(game)[^1];
        game.ClickInRound(coming, "Title").WaitForText("This tournament starts in");

        game.Skip(TimeSpan.FromMinutes(1)).WaitUntil(() => game.IsVisible($"Slot {coming}/Price"));

        var list = game.PlayCup("gold", 2).Press(Key.Escape).WaitForPage("UIManager").OpenCups()
            .Wires.Answers.Last(answer => answer.Name == "GetAllTournamentsComplete").Payload.ToString();
        game.Wires.Answer("GetAllTournaments", list.Replace("\"NextRechargeTime\":\"", "\"NextRechargeTime\":\"-"));
        game.Press(Key.Escape).WaitForPage("UIManager").ForgetHistory().Click("TournamentButton").Wait(10);
        Assert.InRange(game.Wires.Sent("GetAllTournaments").Count, 3, 6);
    }

    [Theory]
    [InlineData("quick", 0, "SureToBuyPopUp")]
    [InlineData("prize", 0, "SureToBuyFromCashPopUp")]
    [InlineData("gold", 100, "UseGemPopUp")]
    [InlineData("gold", 0, "OpenShopPopUp")]
    public void The_question_of_a_fee_closes_when_the_round_ends(string series, int gems, string question)
    {
        using var game = Playtest.AmongCups(player => (player.Gold, player.Gems) = (0, gems)).OpenCups();
        game.ClickInCup(series, "Price").WaitForPage(question);

        game.Skip(TimeSpan.FromDays(1)).WaitForText("This offer is over");

        Assert.Equal("Tournaments", game.Wait(1).TopPage);
    }

    [Fact]
    public void A_list_that_reloads_stays_at_the_card_in_view()
    {
        using var game = Playtest.AmongCups(minute: 19).OpenCups();
        var card = $"Slot {game.Server.RoundOf("guest")}/Title";
        var place = game.ScrollToRound(game.Server.RoundOf("guest")).PointOf(card);

        game.ForgetHistory().Skip(TimeSpan.FromMinutes(1)).WaitUntil(() => game.Wires.Sent("GetAllTournaments").Count > 0);

        Assert.Equal(place.Y, game.WaitForCups().PointOf(card).Y, 0.1f);
    }

    [Fact]
    public void The_winner_of_the_draw_gives_a_number_and_his_other_prize_goes_on_waiting()
    {
        using var game = Playtest.AmongCups(minute: 59).PlayCup("prize", 2).PlayCup("quick", 3);
        var (prize, quick, gems) = (game.Server.RoundOf("prize"), game.Server.RoundOf("quick"), game.Account.Gems);

        game.Skip(TimeSpan.FromMinutes(6)).OpenCups().ClickInRound(prize, "Watch");
        Assert.EndsWith("poster-draw.svg", Assert.Single(game.Device.OpenedUrls));
        game.Skip(TimeSpan.FromMinutes(2)).WaitUntil(() => game.IsVisible($"Slot {prize}/Claim")).WaitForCups();
        game.ClickInRound(prize, "Claim").WaitForPage("TakePhoneNumber").Fill("Number", "98120000000");
        Assert.False(game.CanClick("TakePhoneNumber/Confirm"));
        game.Fill("Number", "۰۹۱۲۰۰۰۰۰۰۰").Confirm("TakePhoneNumber").Confirm("ConfirmPhoneNumberPopUp").Unpack("GemCard");

        game.WaitForPage("Tournaments").WaitForCups();
        Assert.Equal((gems + 20, false), (game.Account.Gems, game.IsVisible($"Slot {prize}")));
        Assert.True(game.IsVisible($"Slot {quick}/Claim"));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void A_prize_that_is_newer_than_the_stored_list_turns_the_lobbys_button_golden()
    {
        using var game = Playtest.AmongCups(minute: 19).PlayCup("quick", 1).OpenCups().Press(Key.Escape);
        Assert.False(IsGolden(game));

        game.Skip(TimeSpan.FromMinutes(9)).ReturnFromBattle(_ => { }).WaitUntil(() => IsGolden(game));
    }

    [Fact]
    public void An_open_lobby_hears_of_hearts_and_prizes_within_a_minute_and_calls_no_listed_round_new()
    {
        using var game = Playtest.AmongCups(minute: 19).PlayCup("quick", 1).PlayCup("gold", 2);
        Assert.Contains(Strings.Get("UI", "New"), game.Wait(1).TextOf("TournamentButton"));
        game.OpenCups().PlayCup("gold", 2).Press(Key.Escape).WaitForPage("UIManager").Wait(1);
        Assert.Equal(("4", false), (game.TextOf("TournamentHearts"), IsGolden(game)));
        Assert.DoesNotContain(Strings.Get("UI", "New"), game.TextOf("TournamentButton"));

        game.Skip(TimeSpan.FromMinutes(9)).WaitUntil(() => IsGolden(game), seconds: 61);
        Assert.Equal("3", game.TextOf("TournamentHearts"));
    }

    [Fact]
    public void The_list_sorts_within_its_groups_outlasts_a_tab_and_is_fetched_again_once_it_was_emptied()
    {
        using var game = Playtest.AmongCups(minute: 28).PlayCup("gold").OpenCups();
        Assert.Equal(["gold", "quick", "prize", "guest", "quick"], Order(game).Select(id => id.Split('-')[0]));
        game.Click("Sort").Wait(1.5f);
        Assert.Equal(["gold", "guest", "prize", "quick", "quick"], Order(game).Select(id => id.Split('-')[0]));

        game.ForgetHistory().Click("History").Wait(0.5f).Click("Tournaments/Tournament").WaitForCups();
        Assert.Empty(game.Wires.Sent("GetAllTournaments"));

        game.Click("History").Click("GoldCounter").WaitForPage("Shop").Wait(1).Press(Key.Escape).WaitForPage("Tournaments");
        game.Click("Tournaments/Tournament").WaitForCups().ClickInCup("gold", "Info").Wait(2);
        Assert.Contains("Places 4 to 10", game.TextOf("InfoPanel"));
        Assert.False(game.Wait(14).IsVisible("InfoPanel"));
    }

    [Fact]
    public void The_app_link_opens_the_list_whose_pictures_all_load_and_whose_times_become_reminders()
    {
        using var game = Playtest.AmongCups(setup: new Setup { Settings = settings => settings.Link = "roriv?page=tournament" });

        var pictures = game.WaitForPage("Tournaments").WaitForCups().Find("Tournaments").GetAllInChildren<ImageDownloader>();
        Assert.Empty(pictures.Where(picture => !picture.downloaded).Select(picture => picture.url));
        LocalNotification.Instance.ScheduleNotification();
        Assert.Contains(NotificationCenter.Current.Pending, reminder => reminder.Text.Contains("Gold cup"));
    }

    [Fact]
    public void A_build_without_lotteries_has_neither_their_cups_nor_their_rule()
    {
        var setup = new Setup { Settings = settings => settings.Store.activeLotteryInTournament = false };
        using var game = Playtest.AmongCups(setup: setup).OpenCups();

        Assert.Equal(["quick", "gold", "guest"], Order(game).Select(id => id.Split('-')[0]).Distinct());
        game.Click("Tournaments/Role").Wait(0.5f).Find<TournamentRolesTabController>().Node.GetInChildren<ScrollView>()!
            .NormalizedPosition = 0;
        Assert.False(game.Wait(0.5f).IsVisible("LotteryRule"));
    }

    private static bool IsGolden(Playtest game) =>
        game.Find("TournamentButton").GetAllInChildren<Box>().Any(box => box.Fill == Palette.Saffron.Face);

    private static List<string> Order(Playtest game) =>
        [.. game.Find("Tournaments").GetAllInChildren<TournamentBaseSlot>().Select(slot => slot.baseSlot.tournamentId)];
}
