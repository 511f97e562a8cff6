using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Inboxes;

public sealed class LogTests
{
    [Theory]
    [InlineData(GameMode.Hunt, "1st place")]
    [InlineData(GameMode.KillPoint, "VICTORY")]
    public void A_battle_stands_in_the_log_as_its_result_showed_it(GameMode mode, string title)
    {
        using var game = Playtest.InBattle(new Fight(mode));
        var (referee, team) = (game.Match.World.Referee, game.ServerHero.Team);
        var names = game.Match.Setup.Seats.Select(seat => seat.Name).ToList();
        Array.Fill(referee.Points, 3);
        referee.Points[team] = 7;
        referee.End(team);
        game.SeeResult();
        var won = game.FindAll("TrophyChange").Concat(game.FindAll("MvpBonus"))
            .Where(figure => figure.IsVisible).Sum(figure => int.Parse(game.TextOf(figure.Name)));

        game.Click("Exit").WaitForLobby().Wait(5).OpenLog();

        Assert.Equal((title, $"+{won}"), (game.TextOf("Battle/Result"), game.TextOf("Battle/Gain")));
        Assert.All(names, name => Assert.Contains(name, game.Texts));
        Assert.Single(game.FindAll("Battle/MVP"));
        Assert.Equal(5, game.Clickable.Count(node => node.Name.StartsWith("Participant AI#", StringComparison.Ordinal)));
        if (mode != GameMode.Hunt)
            Assert.Equal(("7", "3"), (game.TextOf("OwnScore"), game.TextOf("EnemyScore")));

        var other = game.Clickable.First(node => node.Name.StartsWith("Participant AI#", StringComparison.Ordinal));
        game.Click(other).Click("BoxPopUp/Add").WaitForText("Friend request sent").Wait(1).Click(other).Wait(1);
        Assert.Equal("Profile Request sent Report", game.TextOf("BoxPopUp"));

        game.Click("BoxPopUp/Report").WaitForPage("ConfirmReportPopUp").Wait(0.5f).Click("Cheat").Click("Confirm")
            .WaitForText("has been sent").WaitForPage("Log").Wait(1);
        game.Click(other).Click("BoxPopUp/Profile").WaitForPage("Profile").Wait(1).Press(Key.Escape).WaitForPage("Log").Wait(1);
        Assert.Equal(title, game.TextOf("Battle/Result"));
    }

    [Fact]
    public void Battles_come_newest_first_with_Persian_dates_and_those_without_the_player_or_an_enemy_are_left_out()
    {
        using var game = Playtest.InLobby(player => player.Trophies = 900, new Setup { Language = Locale.Persian });
        foreach (var mode in new[] { GameMode.Hunt, GameMode.Fuse, GameMode.Football, GameMode.Hunt })
            game.SettleBattle(mode, place: 2).Wait(1);
        game.RewriteBattleLog(battles =>
        {
            battles[0]!["Teams"]!.AsObject().Remove("0");
            battles[1]!["Teams"]!.AsObject().Remove("1");
        });

        game.OpenLog();

        Assert.Equal(["شکار", "فوتبال"], game.FindAll("Battle/Mode").Select(label => label.Get<Label>()!.Text));
        Assert.StartsWith("-", game.FindAll("Battle/Gain")[1].GetInChildren<Label>()!.Text);
        Assert.Equal(("1404/12/11", "2 دقیقه و 37 ثانیه"), (game.TextOf("Battle/Date"), game.TextOf("Battle/Duration")));
    }

    [Fact]
    public void A_second_place_in_a_tournament_is_a_defeat_and_its_name_is_asked_for_only_once()
    {
        using var game = Playtest.InLobby().SettleBattle(GameMode.Hunt, place: 2);
        game.LogBattlesInTournament("cup", new("Quick cup", "", "")).OpenLog().Press(Key.Escape).WaitForLobby().OpenLog();

        Assert.Equal(("Quick cup", "7"), (game.TextOf("Battle/Mode"), game.TextOf("Battle/Gain")));
        Assert.Single(game.Wires.Sent("GetTournamentInfo"));
        Assert.Equal(new(Palette.Cream, Palette.Pomegranate.Light), game.Find("Battle/Result").Get<Label>()!.Gradient);
    }

    [Fact]
    public void A_battle_of_a_series_that_is_no_longer_held_goes_by_its_mode()
    {
        using var game = Playtest.InLobby().SettleBattle(GameMode.Hunt, place: 2).LogBattlesInTournament("cup", new("", "", ""));
        game.Wires.Answer("GetTournamentInfo", null);

        Assert.Equal(("Hunt", "7"), (game.OpenLog().Wait(1).TextOf("Battle/Mode"), game.TextOf("Battle/Gain")));
    }

    [Fact]
    public void Rewards_stand_in_the_log_once_each_and_newest_first_with_their_prices_and_reading_them_gives_nothing()
    {
        using var game = Playtest.InLobby(player =>
        {
            (player.Gems, player.Trophies) = (500, 10);
            player.Chests.Add(ChestType.SmallBox).OpensAt = player.JoinedAt;
            player.Chests.Add(ChestType.MegaBox);
        });
        game.Wires.RequestCopies = 2;
        game.Click("Chest 0").TapThrough();
        SocketIOController.Instance.ClaimTrophyRoadReward(10, -1, "");
        var gems = game.Wait(1).Account.Gems;
        game.Click("Chest 1").Click("Confirm").Wait(2).Click("Chest 1").Click("Confirm")
            .Click("SureToBuyPopUp/Confirm").TapThrough();
        var price = gems - game.Account.Gems + game.Account.Receipts[^1].Paid.Details!
            .Where(content => content.Type == Server.Rewards.RewardType.Gem).Sum(content => content.Count);
        var before = RewardPlay.Possessions();

        game.OpenLog().Click("RewardsLog").Wait(1);

        Assert.Equal(["Mega chest", "Gold", "Small chest"], Labels("LoggedReward/Kind"));
        Assert.Equal([$"{price}", "Free", "Free"], Labels("LoggedReward/Price"));
        Assert.Single(game.FindAll("TrophyRoadMarker"));
        Assert.Equal(before, RewardPlay.Possessions());

        IEnumerable<string> Labels(string name) => game.FindAll(name).Select(node => node.GetInChildren<Label>()!.Text);
    }
}
