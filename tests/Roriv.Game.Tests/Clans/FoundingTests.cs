/*
 * Plays the ways into a clan on a running client and server: founding one, joining a suggestion,
 * looking one up by its ID, asking to be let in, and opening one from the leaderboard. Each test
 * builds its own game in the lobby, prepares the player there, and drives the pages by clicks and
 * typed text. The game's Wires record what the client sent and can lose, delay or replace messages
 * by name, which is how bad connections are staged. Results are read from the page, from the
 * client's own data and from the account, because a clan must show up the same in each.
 */
using Roriv.Game.Battle;
using Roriv.Game.Clans;

namespace Roriv.Game.Tests.Clans;

/// <summary>The ways into a clan.</summary>
public sealed class FoundingTests
{
    [Fact]
    public void A_form_needs_a_name_and_a_place_and_without_the_gold_the_shop_is_offered()
    {
        using var game = Playtest.InLobby(player =>
        {
            Playtest.ReadyForClans(player);
            // One short of the price: the next test shows that founding takes 1000, from 2000 down
            // to 1000.
            player.Gold = 999;
        });
        // The clicks meet the checks one after another: no name, then a name without a province,
        // then a full form that fails on gold alone.
        game.OpenClan().Click("Found").WaitForText("at least 3 letters").Wait(4);
        game.Fill("NameInput", "Owls").Click("Found").WaitForText("Choose a province");
        game.FillClanForm().Click("Found").WaitForPage("OpenShopPopUp");
        // The client must stop by itself, before any request leaves for the server.
        Assert.Empty(game.Wires.Sent("CreateClan"));
    }

    [Fact]
    public void Founding_charges_once_though_the_connection_breaks_and_the_tag_outlasts_a_restart()
    {
        using var game = Playtest.InLobby(player =>
        {
            Playtest.ReadyForClans(player);
            player.Gold = 2000;
        });
        // With the answer and the signal both lost, the client cannot learn that its request
        // succeeded, although the clan already exists.
        game.Wires.Lose("CreateClanComplete", times: 1);
        game.Wires.Lose("GetSignal", times: 1);
        game.OpenClan().FillClanForm(" Lanterns ").Click("Found").Click("Confirm").WaitUntil(() => game.Clan != null);
        // The line is broken only once the clan is there, so that the client's second request asks
        // for something already done.
        game.Wires.HangUp();
        game.WaitUntil(() => Data.Instance.SPlayerProfile.player.gold == 1000).WaitForText("joined the clan");
        // Two requests but one charge: 2000 - 1000 = 1000. A second charge would leave nothing.
        Assert.Equal((2, 1000), (game.Wires.Sent("CreateClan").Count, game.Account.Gold));
        Assert.Contains("Lanterns", game.Click("Back").Wait(0.5f).TextOf("ProfileButton"));

        // Server and client are both started anew, so the tag can come only from what was stored.
        game.Server.Stop();
        game.Server.Start();
        Assert.Contains("Lanterns", game.Restart().WaitForLobby().TextOf("ProfileButton"));
        game.Click("BattleButton").WaitUntil(() => game.TopPage != "UIManager").Wait(0.5f).WaitForText("Lanterns");

        game.WaitUntil(() => BattleManager.Existing is { isJoinComplete: true }, seconds: 30);
        var world = game.Server.Battles.Running.Last().World;
        // The battle is ended only after it has left its frozen start; the tag must then stand on
        // the result page as well.
        game.WaitUntil(() => !world.IsFrozen);
        world.Referee.End(world.Heroes[0].Team);
        game.WaitForPage("GameResult").WaitForText("Lanterns");
    }

    [Fact]
    public void A_suggested_clan_is_joined_and_a_bot_answers_a_line_and_an_emoji()
    {
        using var game = Playtest.InLobby(Playtest.ReadyForClans).OpenClan();
        game.Click("Search").Click("Clan SIMORGHS").Click("Join").WaitForPage("Clan");
        var before = game.Clan!.Lines.Count;
        game.Fill("MessageInput", "سلام یاران").Click("Send").WaitForText("سلام یاران").Click("Emojis").Click("Emoji 1").Wait(3);
        // The line, its answer, the emoji and its answer make four new messages.
        Assert.Equal(before + 4, Data.Instance.SClan.ClanMessages.Messages.Count);

        // This answer says ok but carries no message, so the client must not add the line to its
        // list, and the count stays at before + 4.
        game.Wires.Answer("SendClanMessage", """{"data":{"Status":"ok"}}""");
        game.Fill("MessageInput", "Hi").Click("Send").Wait(1);
        Assert.Equal(before + 4, Data.Instance.SClan.ClanMessages.Messages.Count);
    }

    [Fact]
    public void A_search_shows_only_the_clan_that_was_asked_for_last()
    {
        using var game = Playtest.InLobby(Playtest.ReadyForClans).OpenClan().LookUpClan("yaldahom");
        Assert.False(game.CanClick("Join") || game.CanClick("Request"));
        // The ID travels through the clipboard: copied on the clan's page, pasted into the search
        // field.
        game.Click("CopyId").Click("Back").Click("IdInput").Hold(Key.Control).Press(Key.V).Release(Key.Control);
        game.Click("Find").Wait(0.5f);
        Assert.True(game.IsVisible("Clan YALDAHOM"));

        // On this slow line the second search leaves before the first is answered. Both answers
        // arrive, and the one for SIMORGHS must be dropped.
        game.Wires.Delay = 1;
        game.Fill("IdInput", "SIMORGHS").Click("Find").Fill("IdInput", "LALELERS").Click("Find").Wait(3);
        Assert.Equal((false, true), (game.IsVisible("Clan SIMORGHS"), game.IsVisible("Clan LALELERS")));
        // A search that finds nothing must also clear away the clan found before it.
        game.Wait(3).Fill("IdInput", "NOBODYSS").Click("Find").WaitForText("No clan has this ID");
        Assert.False(game.IsVisible("Clan LALELERS"));

        // The same race with the failure first: the late answer for the mistyped ID must not hide
        // the clan that was asked for after it.
        game.Fill("IdInput", "SIMORGHZ").Click("Find").Fill("IdInput", "SIMORGHS").Click("Find").Wait(3);
        Assert.True(game.IsVisible("Clan SIMORGHS"));
    }

    [Fact]
    public void Suggestions_that_were_lost_with_the_connection_come_when_it_is_back()
    {
        using var game = Playtest.InLobby(Playtest.ReadyForClans).OpenClan();
        game.Wires.Lose("GetSuggestedClansComplete", times: 1);
        // Nothing is clicked after the break, so the client itself has to ask again once it is
        // connected.
        game.Click("Search").Wait(0.5f).Wires.HangUp();

        game.WaitUntil(() => game.IsVisible("Clan SIMORGHS"));
    }

    [Fact]
    public void A_request_shows_as_sent_and_its_acceptance_brings_the_chat_and_the_tag()
    {
        using var game = Playtest.InLobby(Playtest.ReadyForClans).OpenClan().LookUpClan("ANADOLUM");
        game.Click("Request").WaitUntil(() => game.IsVisible("RequestSent"));
        // The message field can be used only by a member, so waiting for it is waiting for the
        // acceptance.
        game.Click("Back").WaitUntil(() => game.CanClick("MessageInput"));
        // As a member he is offered no request to another clan, and the mark from the first
        // request must not appear on this one.
        Assert.False(game.LookUpClan("KARAVANS").IsVisible("RequestSent") || game.CanClick("Request"));
        Assert.Contains("Anadolu", game.Click("Back").Click("Back").Wait(0.5f).TextOf("ProfileButton"));
    }

    [Fact]
    public void The_bubble_on_the_board_of_clans_opens_a_clan_that_can_be_joined_from_there()
    {
        using var game = Playtest.InLobby(Playtest.ReadyForClans).OpenBoard("ClanLeaderBoard");
        game.Click("The Legends").Click("BoxPopUp/ClanDetail").WaitForPage("OtherClanDetail");
        game.Click("Join").WaitForText("You need more trophies");
        // The trophies change on the server alone; the same button that was refused a moment ago
        // must now work without a restart.
        game.Server.Edit(game.PlayerId, player => player.Trophies = 2000);
        game.Wait(1).Click("Join").WaitForPage("Clan").Press(Key.Escape).WaitForPage("UIManager");
        Assert.Equal("LEGENDRY", ClanManager.Clan?.ID);
    }
}
