/*
 * Covers what a player can do with others: open their profile, from the battle log or by
 * LoadProfile.Open, and report them. AddOtherPlayer creates the other side, whose own requests go
 * through Ask, so no second client is needed. Counting the requests on game.Wires shows what was
 * asked again, what was answered from memory and what was never sent. SettleDuel supplies a
 * finished battle for the log.
 */
using Roriv.Game.Battle;
using Roriv.Game.Progression.Profile;
using Roriv.Game.Progression.Profile.Pictures;
using Roriv.Game.Rewards;
using Roriv.Game.Social.Actions;
using Roriv.Game.Tests.Rewards;
using Roriv.Server.Battles;

namespace Roriv.Game.Tests.Profiles;

public sealed class OtherProfileTests
{
    private const string Request = "GetOtherPlayerProfile";

    [Fact]
    public void An_opponent_opens_from_the_battle_log_with_his_look_and_nothing_to_change()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddOtherPlayer("Sara", player =>
        {
            Playtest.Decorate(player);
            player.AddHero(4, level: 7);
        });
        sara.Ask("SetAvatar", new { AvatarId = 3 });
        sara.Ask("SetBanner", new { BannerId = 2 });
        // Hero 4 is the one added at level 7 above; that level leads the text expected on the
        // page.
        sara.Ask("SetProfileHero", new { HeroId = 4, SkinId = 0 });
        SettleDuel(game, sara.Id);

        game.OpenLog().Click($"Participant {sara.Id}").Click("BoxPopUp/Profile").WaitForPage("Profile").Wait(0.5f);

        Assert.Equal((3, 2), (game.Find<AvatarController>().Id, game.Find<BannerController>().Id));
        Assert.Equal(("Sara", "7 Zhina 114"), (game.TextOf("ProfileName"), game.TextOf("HeroProfile")));
        Assert.Equal("medals/win-gold", game.Find("MedalSlot 1").GetInChildren<Image>()!.Picture!.Name);
        Assert.All(["Rename", "CopyId", "ChangeAvatar", "ChangeBanner", "ChangeHero", "ChangeTheme", "Link", "MedalSlot 0"],
            name => Assert.False(game.CanClick(name), name));
        // Another player's medal still opens and shows its count, but the click must not turn into
        // a claim.
        Assert.True(game.Click("Medal MVP").Wait(0.5f).Shows("61"));
        Assert.Empty(game.Wires.Sent("ClaimAchievement"));

        // The own profile uses the same page, so nothing of Sara may be left on it.
        game.Press(Key.Escape).WaitForPage("Log").Press(Key.Escape).WaitForLobby().OpenProfile();
        Assert.Equal("Arash", game.TextOf("ProfileName"));
    }

    [Fact]
    public void Slow_answers_to_an_earlier_load_are_neither_shown_nor_kept_and_repeats_open_nothing()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddOtherPlayer();
        // Answers take longer than the interval after which a request is repeated. That is why two
        // loads lead to three requests below.
        game.Wires.Delay = 1.2f * Data.Instance.socketRequestInterval;

        LoadProfile.Open("AI#7");
        game.Wait(0.2f);
        LoadProfile.Open(sara.Id);
        game.WaitForPage("Profile");

        Assert.Equal("Sara", game.TextOf("ProfileName"));
        Assert.Equal([sara.Id], Data.Instance.SPlayerProfile.savedProfiles.Select(saved => saved.playerId));
        // The requests are counted before Escape is pressed. The eight seconds after it leave time
        // for late answers, which must not open the page again.
        Assert.Equal((3, "UIManager"), (game.Wires.Sent(Request).Count, game.Press(Key.Escape).Wait(8).TopPage));
    }

    [Fact]
    public void A_hidden_profile_gives_only_the_toast_and_is_asked_for_again_after_three_minutes()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddOtherPlayer("Sara", player => player.Profile.IsVisible = false);
        LoadProfile.Open(sara.Id);
        // The wait lets this toast go, as the next WaitForText could otherwise find the old one.
        game.WaitForText("profile hidden").Wait(5);
        sara.Ask("SetProfileVisible", new { Value = true });

        LoadProfile.Open(sara.Id);
        game.WaitForText("profile hidden");
        // Sara is visible by now, yet the refusal is still remembered: the second try shows the
        // toast without a new request.
        Assert.Equal((1, "UIManager"), (game.Wires.Sent(Request).Count, game.TopPage));

        game.Wait(180);
        LoadProfile.Open(sara.Id);
        game.WaitForPage("Profile");
    }

    /// <summary>
    /// A report on a bot is confirmed to the player but not sent. Without a connection the toast
    /// admits the failure, and nothing goes out either.
    /// </summary>
    [Theory]
    [InlineData(false, false, "has been sent", new[] { "Cheat", "InvalidName" })]
    [InlineData(false, true, "could not be sent", new string[0])]
    [InlineData(true, false, "has been sent", new string[0])]
    public void A_report_from_the_result_page_sends_each_reason_once(bool isBot, bool isOffline, string toast, string[] reasons)
    {
        using var game = Playtest.InLobby();
        var sara = game.AddOtherPlayer();
        new MadeUpResult(GameMode.KillPoint, Place: 1) { SecondId = isBot ? "AI#7" : sara.Id }.ShowIn(game).Wait(5);
        SocketIOController.Instance.socketIOFullEnable = false;
        // The made-up result shows the second seat as Mina, whatever id it has; the report goes by
        // the id, here Sara's.
        game.Click(game.FindAll("Report").First(button => IsOf(button, "Mina"))).Wait(1);
        Assert.False(game.CanClick("Confirm"));

        game.Click("Cheat").Click("InvalidName").Wires.IsOffline = isOffline;
        // The double click would send both reasons twice if the first click didn't close the way
        // for the second.
        game.Wait(0.5f).DoubleClick("Confirm").WaitForText(toast).WaitForPage("GameResult");

        Assert.Equal(reasons.Length, game.Wires.Sent("ReportPlayer").Count);
        Assert.Equal(reasons.Select(reason => $"Server: Report by {game.Account.PublicId} of {sara.PublicId}: {reason}"),
            game.LogLines.Where(line => line.Contains("Report by")));

        static bool IsOf(Node button, string name) =>
            button.GetInParent<GameResultPlayerStat>()!.Node.Find("PlayerName")!.Get<Label>()!.Text == name;
    }

    [Fact]
    public void A_report_that_is_covered_while_it_sends_closes_when_it_comes_back()
    {
        using var game = Playtest.InLobby();
        var report = PlayerActions.NameReport(new() { playerId = game.AddOtherPlayer().Id, name = "Sara" });
        game.Open("ConfirmReportPopUp", report).Click("InvalidName").Click("Confirm");

        // The reward comes up over the report while its answer is on the way, so the report can't
        // close from the top.
        RewardManager.Instance.ShowReward(new GoldRewardModel(RewardsType.Gold, new(5)), claimModel: null);
        game.TapThrough();

        // A report that had stayed open would be the top page now instead of the lobby.
        Assert.Equal("UIManager", game.Wait(1).TopPage);
    }

    /// <summary>
    /// Settles a duel on the server without playing it. The position in the array gives the team, 0
    /// for the player and 1 for the other, and the numbers derived from it are 1 and 2.
    /// </summary>
    private static void SettleDuel(Playtest game, string otherId)
    {
        List<SeatOutcome> seats = [.. new[] { game.PlayerId, otherId }.Select((id, team) => new SeatOutcome(
            (byte)(team + 1), new Server.Battles.Seat("", team, HeroId: 1) { Key = new(id, "game") },
            team + 1, 0, 0, 0, 0, 0, 0, false))];
        game.Server.Settle(new(new(GameMode.KillPoint, seats.ConvertAll(seat => seat.Seat)), seats, 1, TimeSpan.FromMinutes(2)));
    }
}
