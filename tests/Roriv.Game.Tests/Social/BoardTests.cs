using Roriv.Game.Social.Leaderboards.Rows;
using Roriv.Game.Unused;

namespace Roriv.Game.Tests.Social;

public sealed class BoardTests
{
    private static WeeklyLeaderBoardDataModel Weekly => Data.Instance.SLeaderBoard.WeeklyLeaderBoard;

    [Theory]
    [InlineData(57, false)]
    [InlineData(101, true)]
    public void The_player_is_marked_in_the_list_or_gets_the_fixed_row(int place, bool isFixed)
    {
        using var game = Playtest.InLobby().PlaceOnTrophyBoard(place).OpenBoard();

        Assert.Equal(isFixed, game.IsVisible("OwnRow"));
        var row = isFixed ? game.Find("OwnRow").GetInChildren<BoardRow>()! : game.ScrollBoardTo(place).Find<BoardRow>("Place 57");
        Assert.Equal((true, place), (row.isMe, row.Rank));
        Assert.Contains("Arash", game.Texts);
        Assert.InRange(game.FindAll("Score").Count(score => score.ActiveInTree), 8, 12);
        Assert.False(game.ClickAt(row.Node.ScreenRect().Center).Wait(0.5f).IsVisible("Report"));
    }

    [Fact]
    public void A_win_counts_on_both_boards_which_are_kept_for_three_minutes()
    {
        using var game = Playtest.InLobby().SettleBattle(GameMode.Fuse, place: 1).Restart().WaitForLobby().OpenBoard();
        Assert.Equal($"{game.Account.Trophies}", game.TextOf("OwnRow/Score"));
        game.Click("WeeklyLeaderBoard").Wait(0.5f);
        Assert.Equal((3, 1), (Weekly.MyPlayer.Score, Weekly.MyPlayer.Win));
        Assert.Single(game.Analytics, name => name.Contains("LeaderBoard:Tab"));

        game.Click("TrophyLeaderBoard").Wait(0.5f);
        Assert.Single(game.Wires.Sent("GetLeaderBoard"));
        game.Click("WeeklyLeaderBoard").Skip(TimeSpan.FromMinutes(3)).Click("TrophyLeaderBoard").Wait(0.5f);
        Assert.Equal(2, game.Wires.Sent("GetLeaderBoard").Count);
        Assert.True(game.CanClick("Place 1"));
    }

    [Fact]
    public void A_week_that_ends_under_the_players_eyes_gives_way_to_the_next()
    {
        using var game = Playtest.InLobby().OpenBoard("WeeklyLeaderBoard");
        var end = Weekly.EndDate;

        game.Skip(end - Clock.Now).Wait(4);

        Assert.Equal(7, Math.Round((Weekly.EndDate - end).TotalDays));
        Assert.True(game.Shows("Nobody has fought yet"));
    }

    [Fact]
    public void A_season_that_ends_under_the_players_eyes_is_followed_by_the_next_ones_countdown()
    {
        using var game = Playtest.InLobby().OpenBoard();

        game.Skip(Data.Instance.STrophyRoad.TrophyRoadData.CurrentSeasonEndDate - Clock.Now - TimeSpan.FromSeconds(5)).Wait(10);

        Assert.True(game.IsVisible("EndsIn"));
        Assert.Equal(2, game.Wires.Sent("GetLeaderBoard").Count);
    }

    [Fact]
    public void The_own_clan_has_the_score_that_it_was_ranked_by()
    {
        using var game = Playtest.InLobby(Playtest.ReadyForClans).OpenClan().FillClanForm().FoundClan();
        game.Press(Key.Escape).WaitForPage("UIManager").Server.Edit(game.PlayerId, player => player.Trophies = 900_000);

        Assert.Equal("900000", game.OpenBoard("ClanLeaderBoard").TextOf("Place 1/Score"));
    }

    [Fact]
    public void A_rows_bubble_offers_a_message_only_to_a_friend()
    {
        using var game = Playtest.InLobby();
        game.AddFriend("Sara").Edit(player => player.Trophies = 9000);

        game.Wait(1).OpenBoard().Click("Place 5").Wait(0.5f);
        Assert.Equal((true, false, true), (game.CanClick("Profile"), game.CanClick("Message"), game.CanClick("Report")));
        Assert.False(game.Wait(4.5f).IsVisible("Report"));
        game.Click("Place 1").Click("Message").WaitForPage("Chat");
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(140, false)]
    public void The_own_clan_is_pinned_until_the_list_reaches_it_and_left_out_if_unknown(int rank, bool isPinned)
    {
        using var game = Playtest.InLobby().InventClanBoard(rank).OpenBoard("ClanLeaderBoard");

        Assert.Equal(isPinned, game.IsVisible("OwnRow"));
        Assert.Equal(("400", 3), (game.TextOf("Place 1/Prize"), game.FindAll("Winner").Count(winner => winner.IsVisible)));
        Assert.False(game.ScrollBoardTo(22).IsVisible("OwnRow"));
    }

    [Theory]
    [InlineData("ours", 1, "KickClanPlayer Promote")]
    [InlineData("ours", 2, "Demote")]
    [InlineData("theirs", 1, "")]
    public void A_members_bubble_offers_what_the_own_role_permits_in_the_own_clan(string clanId, int role, string offered)
    {
        using var game = Playtest.InLobby();
        Data.Instance.SClan.clan = new() { ID = "ours", Members = [new() { Id = game.PlayerId, RoleID = 3 }] };
        Data.Instance.ClanConfigs.Roles =
        [
            new()
            {
                RoleId = 3, KickMembers = true, rolesAllowedToKick = [1],
                ChangeRole = true, ChangeRolePermission = [new(1, 2), new(2, 1)],
            },
        ];
        var row = game.Show(new ClanMembersLeaderBoardItem());
        row.Init(new() { PlayerId = "AI#1", PlayerMetaData = Weekly.TopNodes[0].PlayerMetaData, clanId = clanId, Role = role });

        game.Wait(0.2f).Click(row).Wait(0.5f);

        Assert.True(game.IsVisible("Profile"));
        Assert.Equal(offered, string.Join(' ', new[] { "KickClanPlayer", "Promote", "Demote" }.Where(game.IsVisible)));
    }

    [Fact]
    public void A_recycled_row_holds_one_entry_and_gets_its_button_back()
    {
        using var game = Playtest.InLobby();
        var board = Weekly;
        (board.MyPlayer.rank, board.TopNodes) = (2, board.TopNodes[..40]);
        game.Show(new LeaderBoardTestCode()).Show();

        for (var turn = 0; turn < 20; turn++)
            game.Wait(0.3f).Wheel("Recycled", -5);

        var rows = game.Wait(1).Find("Recycled").GetAllInChildren<BoardRow>().ToList();
        Assert.Equal(40, rows.Max(row => row.Rank));
        Assert.InRange(game.Find("Recycled").GetAllInChildren<BoardRow>(includeInactive: true).Count(), 10, 20);
        Assert.All(rows, row => Assert.True(row.Node.Get<Button>()!.Interactable));
        Assert.Single(game.FindAll("Place 40/Score"));
    }
}
