/*
 * Checks parties of friends and bots: invitations, requests to join, readiness, the search as a
 * group and what happens after the battle. Three players who are friends with each other act
 * through their clients, Wait lets simulated time go by, and the result is read from the party on
 * the server, from error answers or from signals. Form makes a party of two, and most longer tests
 * begin with it or with an invited bot. Signals pile up until Heard takes them, so tests call it
 * once beforehand to drop the old ones.
 */
using System.Text.Json.Nodes;
using Roriv.Server.Parties;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Parties;

public sealed class PartyTests : IDisposable
{
    /// <summary>
    /// The tests rely on how each of these bots behaves: the free ones join within three seconds,
    /// and the others give the error expected of them.
    /// </summary>
    private const string FreeBot = "AI#11", OtherFreeBot = "AI#12", OpenBot = "AI#13", BusyBot = "AI#16", RefusingBot = "AI#17";

    private readonly TestServer server = new(startAs: StartAs.Veteran);
    private readonly TestClient arash, sara, mina;

    /// <summary>
    /// The heroes differ because two members with the same one cannot both get ready.
    /// </summary>
    public PartyTests()
    {
        (arash, sara, mina) = (Player(heroId: 1), Player(heroId: 2), Player(heroId: 3));
        arash.Befriend(sara);
        arash.Befriend(mina);
        sara.Befriend(mina);
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void An_invitation_and_its_acceptance_each_signal_once_also_when_repeated()
    {
        Heard(sara);
        // The repeat must give the same answer and send nothing more, so a client may safely ask
        // again.
        Assert.Equal(arash.InviteToParty(sara.Id).ToJsonString(), arash.InviteToParty(sara.Id).ToJsonString());
        Assert.Equal([SignalType.TeamUpInvite, SignalType.TeamUpChange], Heard(sara));
        // An invited player is not a member yet and sees no members until she accepts.
        Assert.Empty(sara.Ask("GetTeamUpMessages", new { LastMessageId = 0 })["Members"]!.AsObject());

        Heard(arash);
        Assert.Equal(sara.AnswerInvitation().ToJsonString(), sara.AnswerInvitation().ToJsonString());
        // A refusal that comes after the acceptance changes nothing, as the members and the single
        // signal show.
        sara.AnswerInvitation(accept: false);
        Assert.Equal([SignalType.TeamUpChange], Heard(arash));
        Assert.Equal([(arash.Id, true, false), (sara.Id, true, false)], PartyOf(arash)!.Members);
    }

    [Fact]
    public void Each_obstacle_is_refused_with_its_error()
    {
        mina.HangUp();
        Assert.Equal(PartyErrors.FriendOffline, Error(arash.InviteToParty(mina.Id)));
        Assert.Equal(PartyErrors.NoFriend, Error(arash.InviteToParty("AI#40")));
        // Nobody is his own friend, so inviting oneself gives the same error as inviting a
        // stranger.
        Assert.Equal(PartyErrors.NoFriend, Error(arash.InviteToParty(arash.Id)));
        Assert.Equal(PartyErrors.FriendRefuses, Error(arash.InviteToParty(RefusingBot)));
        Assert.Equal(PartyErrors.FriendInTeam, Error(arash.InviteToParty(OpenBot)));
        Assert.Equal(PartyErrors.Busy, Error(arash.AskToJoinParty(BusyBot)));
        Assert.Equal(PartyErrors.Expired, Error(arash.AnswerInvitation()));
        Assert.Equal(PartyErrors.NoTeam, Error(arash.Ask("FindTeamMatch")));
        // None of the refusals may leave a party behind, not even one with the asker alone in it.
        Assert.Null(PartyOf(arash));

        Form(sara);
        arash.InviteToParty(FreeBot);
        // The invited bot has not joined yet but already holds the third place, so there is no
        // room for a fourth.
        Assert.Equal(PartyErrors.Full, Error(sara.InviteToParty(OtherFreeBot)));
        Assert.Equal(PartyErrors.AlreadyInTeam, Error(sara.AskToJoinParty(OpenBot)));
        // The asker does not lead the party. The refusal still names the friend it is about.
        var kick = sara.Ask("KickTeamupPlayer", new { FriendId = FreeBot });
        Assert.Equal((PartyErrors.NotAllowed, FreeBot), (Error(kick), (string?)kick["FriendId"]));

        // Written straight into the stored player, so the clash with the leader's hero first comes
        // up when she gets ready.
        sara.Edit(player => player.SelectedHero = 1);
        Assert.Equal(PartyErrors.DoubledHero, Error(sara.SetReady()));
    }

    [Fact]
    public void What_waits_too_long_ends()
    {
        arash.InviteToParty(sara.Id);
        // The invitation has run out after 21 seconds, and a party with nobody else in it ends
        // along with it.
        server.Wait(21);
        Assert.Null(PartyOf(arash));

        arash.InviteToParty(sara.Id);
        sara.AnswerInvitation(accept: false, deny: true);
        Assert.Equal(PartyErrors.FriendRefuses, Error(arash.InviteToParty(sara.Id)));
        // The block set by deny is gone after ten minutes, and the same invitation succeeds again.
        server.Wait(601);
        Form(sara);

        sara.HangUp();
        // A member who hung up is kept for two minutes: the party stands at 119 seconds and is
        // gone at 121.
        server.Wait(119);
        Assert.NotNull(PartyOf(arash));
        server.Wait(2);
        Assert.Null(PartyOf(arash));
        Heard(sara);
        sara.Reconnect();
        // The party ended while she was away, and the signal on her return makes her client look
        // again.
        Assert.Equal([SignalType.TeamUpChange], Heard(sara));
    }

    [Fact]
    public void The_tick_blocks_an_asker_also_when_his_request_has_run_out()
    {
        Form(sara);
        mina.AskToJoinParty(arash.Id);
        // The request has run out by now, so the answer below can accept or reject nothing. The
        // tick to block the asker must count all the same.
        server.Wait(21);
        arash.Ask("AcceptRejectTeamupJoinRequest", new { Accept = false, DenyReceiveFromInviter = true, FriendId = mina.Id });
        Assert.Equal(PartyErrors.FriendRefuses, Error(mina.AskToJoinParty(arash.Id)));
    }

    [Fact]
    public void The_lead_passes_to_a_person_and_bots_are_not_left_by_themselves()
    {
        arash.InviteToParty(FreeBot);
        // The bot joins before the friend does, so being the longest member would make it leader.
        // A person goes first.
        server.Wait(3);
        Form(sara);
        arash.Ask("LeaveTeam");
        Assert.Equal(sara.Id, PartyOf(sara)!.Leader);

        sara.InviteToParty(OtherFreeBot);
        server.Wait(3);
        sara.Ask("LeaveTeam");
        // Two bots remain, and a party without a person is dissolved.
        Assert.Null(server.Core.ReadParty(FreeBot));
    }

    [Fact]
    public void The_search_waits_for_every_person_and_keeps_the_party_on_one_side_among_strangers()
    {
        Form(sara);
        arash.SetReady();
        sara.SetReady();
        arash.SearchWithParty();
        // One member has not asked for the search yet, so even 20 seconds bring no result.
        server.Wait(20);
        Assert.Null(arash.SearchResult);

        // The stranger searches alone in the rotating mode and ends up in the same battle as the
        // party.
        mina.Search(rotatingMode: true);
        sara.SearchWithParty();
        server.Wait(6);
        var sides = server.Core.Battles.Running.Single().Setup.Seats.ToDictionary(seat => seat.PlayerId!, seat => seat.Team);
        // Teams are numbered 0 and 1, so 1 minus the side of the party is the other side.
        Assert.Equal((sides[arash.Id], 1 - sides[arash.Id]), (sides[sara.Id], sides[mina.Id]));
        Assert.Equal([sara.Id], arash.SearchResult!["Teammates"]!.AsArray().Select(mate => (string)mate!["playerId"]!));
        Assert.Equal((true, false), ((bool)sara.SearchResult!["HasTeam"]!, (bool)mina.SearchResult!["HasTeam"]!));

        Heard(sara);
        server.Core.Battles.Running.Single().World.Referee.End(winner: 0);
        server.Wait(3);
        Assert.Equal([SignalType.TeamUpChange], Heard(sara).Where(type => type != SignalType.ChangeOnlineStatus));
        // After the battle the party is back in the menu and everyone has to get ready anew.
        Assert.Equal(TeamState.Menu, PartyOf(sara)!.State);
        Assert.DoesNotContain(PartyOf(sara)!.Members, member => member.IsReady);
    }

    [Theory]
    [InlineData(false, 31)]
    [InlineData(true, 7)]
    public void A_silent_member_ends_the_search(bool asksOnce, int seconds)
    {
        // A full minute keeps the search from finding a match before the silence is noticed, which
        // takes up to 31 seconds.
        server.Core.Settings.SearchTime = TimeSpan.FromMinutes(1);
        Form(sara);
        arash.SetReady();
        sara.SetReady();
        arash.SearchWithParty();
        if (asksOnce)
            sara.Ask("FindTeamMatch");
        server.Wait(seconds + 1);

        // A member who never asked is given about 30 seconds, one who asked once and then fell
        // silent about 6.
        Assert.Equal(("canceled", 0), ((string)arash.SearchResult!["Status"]!, (int)arash.SearchResult["Team"]!["State"]!));
        // The silent member loses her readiness, while the leader keeps his.
        Assert.Equal([(arash.Id, true, true), (sara.Id, true, false)], PartyOf(arash)!.Members);
    }

    [Fact]
    public void A_bot_gives_way_on_a_doubled_hero_and_the_others_hear_of_heroes_and_themes()
    {
        Form(sara);
        // The bot is third in the list after the two people, and its hero is read from the answer
        // to the invitation.
        int botHero = (int)arash.InviteToParty(FreeBot)["Team"]!["TeamPlayers"]![2]!["HeroId"]!;
        server.Wait(3);
        Heard(sara);
        arash.Ask("ChangeHero", new { HeroId = botHero, SkinId = 0 });
        // The theme has to be owned before it can be chosen.
        arash.Edit(player => player.Profile.LobbyThemes.Owned.Add(2));
        arash.Ask("SetLobbyTheme", new { LobbyThemeId = 2 });
        server.Wait(1);

        var news = sara.TakeSignals().FindAll(signal => signal.Type != SignalType.ChangeOnlineStatus);
        Assert.Equal(
            [SignalType.TeammateChangedHero, SignalType.TeammateChangeLobbyTheme, SignalType.TeammateChangedHero],
            news.Select(signal => signal.Type));
        // The third signal is the bot moving to another hero, after the leader has taken the one
        // it had.
        Assert.NotEqual(botHero, (int)news[2].Data!["HeroId"]!);
    }

    [Fact]
    public void Whoever_is_ready_cannot_take_a_teammates_hero()
    {
        // Returns the hero the server holds after the request, which is the old one if the change
        // was refused.
        int Choose(int heroId) => (int)arash.Ask("ChangeHero", new { HeroId = heroId, SkinId = 0 })["SelectedHeroId"]!;

        Form(sara);
        sara.SetReady();
        arash.SetReady();
        Assert.Equal(1, Choose(2));

        arash.SetReady(false);
        // Once he is no longer ready, the doubled hero is allowed. It would stop him from getting
        // ready again.
        Assert.Equal(2, Choose(2));
    }

    [Fact]
    public void Bots_call_on_an_idle_player_once_a_login()
    {
        // With both friends offline, a signal that reaches the player here comes from a bot.
        sara.HangUp();
        mina.HangUp();
        server.Core.Settings.Happenings = Happenings.PartyInvitations;
        server.Wait(62);
        Assert.Contains(SignalType.TeamUpInvite, Heard(arash));

        arash.AnswerInvitation();
        server.Wait(32);
        Assert.Contains(SignalType.TeamUpJoinRequest, Heard(arash));

        arash.Ask("LeaveTeam");
        arash.HangUp();
        arash.Reconnect();
        // A new connection alone does not bring another invitation. The login below does.
        server.Wait(70);
        Assert.DoesNotContain(SignalType.TeamUpInvite, Heard(arash));

        arash.Ask("Login");
        server.Wait(62);
        Assert.Contains(SignalType.TeamUpInvite, Heard(arash));
    }

    [Fact]
    public void No_bot_asks_to_join_until_the_player_is_back_from_the_result_page()
    {
        arash.InviteToParty(FreeBot);
        server.Wait(3);
        arash.SetReady();
        server.Wait(2);
        arash.SearchWithParty();
        server.Wait(7);
        // Turned on after the search has begun, so that no bot interferes while the party is being
        // formed.
        server.Core.Settings.Happenings = Happenings.PartyInvitations;
        server.Fight(arash, GameMode.KillPoint, place: 1);
        server.Core.Battles.Running.Single().World.Referee.End(winner: 0);
        server.Wait(50);
        Assert.DoesNotContain(SignalType.TeamUpJoinRequest, Heard(arash));

        // Fetching the player's data tells the server that he is back in the lobby, and requests
        // may come again.
        arash.Ask("GetPlayerData");
        server.Wait(32);
        Assert.Contains(SignalType.TeamUpJoinRequest, Heard(arash));
    }

    [Fact]
    public void A_party_that_fights_on_without_seeing_the_lobby_plays_a_rematch()
    {
        arash.InviteToParty(FreeBot);
        server.Wait(3);
        // The tuple is evaluated from left to right, so the second value belongs to the battle
        // that follows the first without a look at the lobby.
        Assert.Equal((false, true), (IsRematch(), IsRematch()));
        arash.Ask("GetPlayerData");
        Assert.False(IsRematch());

        // Plays one whole round, from getting ready to the end of the battle, and returns the mark
        // on the player's seat. The final wait lets the party return to the menu, which the next
        // round needs.
        bool IsRematch()
        {
            arash.SetReady();
            server.Wait(2);
            arash.SearchWithParty();
            server.Wait(7);
            // Held on to before it ends, because the seat is read after the battle is over.
            var battle = server.Core.Battles.Running.Single();
            server.Fight(arash, GameMode.KillPoint, place: 1);
            battle.World.Referee.End(winner: 0);
            server.Wait(3);
            return battle.Setup.Seats.Single(seat => seat.PlayerId == arash.Id).IsRematch;
        }
    }

    [Fact]
    public void A_member_who_also_searches_alone_gets_one_seat()
    {
        Form(sara);
        arash.SetReady();
        sara.SetReady();
        arash.SearchWithParty();
        sara.SearchWithParty();
        sara.Ask("FindMatch", new { FirstRequest = true, Default = false, TournamentId = "", IsCalendarEventMatch = false });
        server.Wait(12);

        // Seats are counted over all running battles, so a second battle from the lone search
        // would be noticed as well.
        Assert.Single(server.Core.Battles.Running.SelectMany(battle => battle.Setup.Seats), seat => seat.PlayerId == sara.Id);
    }

    /// <summary>
    /// Takes the signals away as it reads them, so a call whose result is dropped clears what came
    /// before.
    /// </summary>
    private static List<SignalType> Heard(TestClient client) => client.TakeSignals().ConvertAll(signal => signal.Type);

    private static string? Error(JsonNode answer) => (string?)answer["Error"];

    private TestClient Player(int heroId) => server.NewPlayer(player => player.SelectedHero = heroId);

    private PartySummary? PartyOf(TestClient client) => server.Core.ReadParty(client.Id);

    private void Form(TestClient mate)
    {
        // Null means that the invitation went through. Without this check a refused one would show
        // up later as a puzzling failure.
        Assert.Null(Error(arash.InviteToParty(mate.Id)));
        mate.AnswerInvitation();
    }
}
