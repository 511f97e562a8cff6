using Roriv.Game.Clans;

namespace Roriv.Game.Tests.Clans;

/// <summary>Running a clan, and losing it.</summary>
public sealed class ClanLifeTests : IDisposable
{
    private readonly Playtest game = Playtest.InLobby(Playtest.ReadyForClans);

    private string Badge => game.Wait(0.5f).TextOf("ClanButton").Replace("Clan", "").Trim();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_request_has_its_own_line_and_one_who_joined_elsewhere_costs_no_clan()
    {
        game.OpenClan().FillClanForm().Click("NextType").FoundClan().Click("Back");
        var (id, sara, deniz) = (game.Clan!.Id, game.AddClanmate(), game.AddClanmate("Deniz"));
        sara.JoinClan(id);
        deniz.JoinClan(id);
        Assert.Equal("2", Badge);

        game.OpenClan().Click("Accept").WaitForText("let Sara in");
        Assert.Equal((false, true), (game.Shows("Sara asks"), game.Shows("Deniz asks")));
        deniz.JoinClan("SIMORGHS");
        game.Wait(0.5f).Click("Accept").WaitForText("has joined another clan");
        Assert.Equal((false, id), (game.Shows("Deniz asks"), ClanManager.Clan?.ID));
    }

    [Fact]
    public void Changes_that_are_heard_of_together_fetch_the_clan_once()
    {
        game.OpenClan().FillClanForm().FoundClan().ForgetHistory();
        for (var i = 0; i < 42; i++)
            game.Server.Signal(game.PlayerId, SignalType.ClanChanged);

        Assert.Single(game.Wait(2).Wires.Sent("GetClan"));
    }

    [Fact]
    public void The_chat_opens_at_once_after_a_battle_and_shows_the_request_that_waits()
    {
        game.OpenClan().FillClanForm().Click("NextType").FoundClan().Click("Back");
        game.AddClanmate().JoinClan(game.Clan!.Id);
        game.Wires.Delay = 0.6f;

        game.ReturnFromBattle(_ => { }).WaitUntil(() => game.CanClick("ClanButton")).Click("ClanButton");
        game.WaitForText("Sara asks").Click("Accept").WaitForText("let Sara in");
    }

    [Theory]
    [InlineData("GetClanComplete", """{"Status":"ok"}""", true)]
    [InlineData("GetClanComplete", """{"Status":"ok","Clan":null}""", false)]
    [InlineData("SendClanMessageComplete", """{"data":{"Status":"ok"}}""", true)]
    [InlineData("SendClanMessageComplete", """{"data":{"Status":"ok","Clan":null}}""", false)]
    [InlineData("JoinClanComplete", """{"Status":"clan is full","Clan":null}""", true)]
    public void A_null_clan_passes_for_none_only_where_the_server_may_send_it(string answer, string json, bool isHeard)
    {
        var (socket, heard) = (SocketIOController.Instance, false);
        socket.GetClanComplete = socket.JoinClanComplete = (_, _, _) => heard = true;
        socket.SendClanMessageComplete = (_, _) => heard = true;

        game.Allow("GetError").Wires.Push(answer, json);
        game.Wait(0.1f);

        Assert.Equal(isHeard, heard);
    }

    [Fact]
    public void An_acceptance_that_is_answered_on_the_details_adds_its_row()
    {
        var sara = game.AddClanmate();
        sara.JoinClan(game.OpenClan().FillClanForm().Click("NextType").FoundClan().Clan!.Id);
        game.Wait(0.5f).Wires.Delay = 1;

        Assert.True(game.Click("Accept").OpenClanDetails().Wait(5).IsVisible($"Member {sara.Id}"));
    }

    [Fact]
    public void An_edit_is_no_event_and_a_promotion_a_demotion_and_a_kick_are_one_each_also_with_late_answers()
    {
        game.OpenClan().FillClanForm().Click("NextType").FoundClan();
        var sara = game.AddClanmate();
        sara.JoinClan(game.Clan!.Id);
        game.Click("Accept").Wait(0.5f).OpenClanDetails();
        game.Wires.Delay = 1;

        game.Click("Settings").Wait(0.5f).Click("NextType").Click("PickIcon").Click("Emblem 5").Click("Save");
        game.WaitUntil(() => game.CanClick("Leave")).Wait(0.5f);
        Assert.Equal((MembershipType.closed, 5), (ClanManager.Clan!.Info.MembershipStatus, ClanManager.Clan.Info.IconId));
        foreach (var (action, role) in new[] { ("Promote", "Elder"), ("Demote", "Member"), ("KickClanPlayer", null) })
        {
            game.Click($"Member {sara.Id}").Click($"BoxPopUp/{action}").Click("Confirm").WaitForPage("Clan").Wait(0.3f);
            Assert.Equal(role, game.IsVisible($"Member {sara.Id}") ? game.TextOf($"Member {sara.Id}/Role") : null);
        }

        Assert.Equal(["join", "accept", "promote", "demote", "kick"], game.Wait(3).Clan!.Lines);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_question_about_a_member_goes_with_him_also_from_beneath_an_invitation(bool isConfirmed)
    {
        game.OpenClan().FillClanForm().Click("NextType").FoundClan();
        var (sara, omid) = (game.AddClanmate(), game.AddFriend("Omid", player => player.UnlockEverything()));
        sara.JoinClan(game.Clan!.Id);
        game.Click("Accept").Wait(0.5f).OpenClanDetails();
        game.Click($"Member {sara.Id}").Click("BoxPopUp/KickClanPlayer").WaitForPage("ClanKickPlayerPopUp").Wait(0.5f);

        game.Wires.Delay = 0.5f;
        if (isConfirmed)
            game.Click("Confirm");
        omid.InviteToParty(game.PlayerId);
        game.WaitForPage("TeamUpInvitePopUp");
        if (!isConfirmed)
            sara.Ask("LeaveClan");

        Assert.Equal("Clan", game.Wait(2).Press(Key.Escape).Wait(2).TopPage);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_line_written_without_a_connection_stays_in_the_field_until_it_is_said(bool isNoticed)
    {
        game.OpenClan().FillClanForm().FoundClan();
        (game.Wires.IsOffline, game.Wires.IsCut) = (isNoticed, true);
        game.Fill("MessageInput", "Hello").Click("Send").Wait(1);
        Assert.Equal("Hello", game.Find<InputField>("MessageInput").Text);

        game.Wires.IsOffline = false;
        game.Wires.HangUp();
        game.Wait(5).Click("Send").Wait(1);
        Assert.Equal("", game.Find<InputField>("MessageInput").Text);
        Assert.Equal(2, game.TextOf("Clan").Split("Hello").Length);
    }

    [Fact]
    public void A_line_whose_answer_was_lost_with_the_connection_leaves_the_field_if_it_was_said()
    {
        game.OpenClan().FillClanForm().FoundClan().Fill("MessageInput", "Hello").Click("Send").Wait(0.5f);
        foreach (var (lost, left) in new[] { ("SendClanMessageComplete", ""), ("SendClanMessage", "Hello") })
        {
            game.Wires.Lose(lost, times: 1);
            game.Fill("MessageInput", "Hello").Click("Send").Wait(0.5f).Wires.HangUp();
            Assert.Equal(left, game.Wait(5).Find<InputField>("MessageInput").Text);
        }

        game.Click("Send").Wait(0.5f);
        Assert.Equal(["join", "Hello", "Hello", "Hello"], game.Clan!.Lines);
    }

    [Fact]
    public void Of_two_lines_on_their_way_as_the_connection_breaks_only_the_lost_one_stays_in_the_field()
    {
        game.OpenClan().FillClanForm().FoundClan().Wait(1).Wires.Lose("SendClanMessage", times: 1);
        game.Fill("MessageInput", "One").Press(Key.Enter).Type(" Two").Press(Key.Enter).Wires.HangUp();

        Assert.Equal("One", game.Wait(5).Find<InputField>("MessageInput").Text);
        Assert.Equal(["join", "Two"], game.Clan!.Lines);
    }

    [Fact]
    public void The_edit_form_steps_on_from_the_clans_own_settings_whatever_was_tried_before()
    {
        game.OpenClan().FillClanForm().Click("NextType").Click("More").FoundClan().OpenClanDetails();
        game.Click("Settings").Wait(0.5f).Click("NextType").Click("NextType").Click("Fewer");
        Assert.False(game.CanClick("Fewer"));

        game.Click("Back").Wait(0.5f).Click("Settings").Wait(0.5f).Click("NextType").Click("Fewer").Click("Save").Wait(1);
        var info = ClanManager.Clan!.Info;
        Assert.Equal((MembershipType.closed, 0), (info.MembershipStatus, info.MinimumScoreRequired));
    }

    [Fact]
    public void A_members_profile_and_report_both_lead_back_to_the_list()
    {
        var sara = game.AddClanmate();
        game.OpenClan().LookUpClan(sara.FoundClan()).Click("Join").WaitForPage("Clan").OpenClanDetails();

        game.Click($"Member {sara.Id}").Click("BoxPopUp/Profile").WaitForPage("Profile").Wait(0.5f);
        Assert.Equal(("Sara", true), (game.TextOf("ProfileName"), game.Shows("Lanterns")));
        game.Press(Key.Escape).WaitForPage("Clan").Wait(0.5f).Click($"Member {sara.Id}").Click("BoxPopUp/Report");
        game.Click("InvalidName").Click("Confirm").WaitForPage("Clan").Wait(0.5f);

        Assert.Single(game.LogLines, line => line.EndsWith($"of {sara.PublicId}: InvalidName"));
        Assert.True(game.CanClick("Leave"));
    }

    [Fact]
    public void The_own_clan_opened_from_the_board_keeps_its_rows_at_a_chat_line_and_follows_a_kick()
    {
        var sara = game.AddClanmate();
        sara.JoinClan(game.OpenClan().FillClanForm().FoundClan().Clan!.Id);
        game.Click("Back").Wait(0.5f).OpenBoard("ClanLeaderBoard");
        Stage.Find<LoadClan>()!.Load(new() { clanId = game.Clan!.Id }, callback: null);

        var row = game.WaitForPage("OtherClanDetail").Wait(1).Find($"Member {sara.Id}");
        sara.SayInClan("Hello");
        Assert.Same(row, game.Wait(1).Find($"Member {sara.Id}"));

        game.Click($"Member {sara.Id}").Click("BoxPopUp/KickClanPlayer").Click("Confirm");

        Assert.False(game.WaitForPage("OtherClanDetail").Wait(1).IsVisible($"Member {sara.Id}"));
    }

    [Fact]
    public void What_a_role_forbids_is_not_offered_and_a_kick_from_the_edit_form_ends_on_an_empty_one()
    {
        var sara = game.AddClanmate();
        game.OpenClan().LookUpClan(sara.FoundClan()).Click("Join").WaitForPage("Clan").OpenClanDetails();
        game.Click($"Member {sara.Id}").Wait(0.7f);
        Assert.True(game.CanClick("BoxPopUp/Profile"));
        Assert.False(game.IsVisible("Settings") || game.IsVisible("KickClanPlayer") || game.IsVisible("Demote"));
        game.Press(Key.Escape).WaitForPage("UIManager").Wait(0.5f).OpenClan();
        Assert.True(game.CanClick("MessageInput"));

        sara.ActInClan("ChangeClanMemberRole", game.PlayerId, 2);
        sara.ActInClan("ChangeClanMemberRole", game.PlayerId, 3);
        game.OpenClanDetails().Click("Settings").Wait(0.5f);
        sara.SayInClan("Farewell");
        sara.ActInClan("KickClanMember", game.PlayerId);
        game.WaitUntil(() => game.CanClick("Found"));
        Assert.False(game.Shows("Lanterns"));
        Assert.DoesNotContain("Lanterns", game.Click("Back").Wait(0.5f).TextOf("ProfileButton"));
        Assert.Equal("", Badge);
    }

    [Fact]
    public void A_clan_that_was_changed_while_the_game_was_closed_counts_its_lines_afresh()
    {
        var (sara, deniz) = (game.AddClanmate(), game.AddClanmate("Deniz"));
        game.OpenClan().LookUpClan(deniz.FoundClan("request")).Click("Request").Click("Back");
        game.LookUpClan(sara.FoundClan()).Click("Join").WaitForPage("Clan");
        sara.SayInClan("Welcome");
        game.WaitForText("Welcome").Click("Back").Restart().WaitForLobby().Wait(1);
        Assert.Equal("", Badge);

        game.Restart();
        sara.ActInClan("KickClanMember", game.PlayerId);
        deniz.ActInClan("AcceptClanJoinRequest", game.PlayerId);
        game.WaitForLobby().Wait(1);
        Assert.Equal(["join", "accept"], game.Clan!.Lines);
        Assert.Equal($"{2 + ClanManager.Clan!.JoinRequests.Count}", Badge);
    }

    [Fact]
    public void A_leader_who_leaves_hands_over_and_his_next_clan_counts_its_lines_afresh()
    {
        var (sara, deniz) = (game.AddClanmate(), game.AddClanmate("Deniz"));
        sara.JoinClan(game.OpenClan().FillClanForm().FoundClan().Clan!.Id);
        foreach (var line in "one two three four five".Split(' '))
            sara.SayInClan(line);
        game.WaitForText("five").OpenClanDetails().Click("Leave").Click("Confirm").WaitUntil(() => game.CanClick("Found"));
        Assert.Equal(4, game.Server.ReadClanOf(sara.Id)!.Roles[sara.Id]);

        game.LookUpClan(deniz.FoundClan("request")).Click("Request").Click("Back").Click("Back");
        deniz.ActInClan("AcceptClanJoinRequest", game.PlayerId);
        Assert.Equal("2", Badge);
        game.OpenClan().Click("Back");
        deniz.SayInClan("Welcome");
        Assert.Equal("1", Badge);
    }
}
