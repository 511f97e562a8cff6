/*
 * Produces the stops that show a party: in the lobby, on its page, in its chat and in the pop-ups
 * that ask about it. Apart from team-lobby-locked and team-page-empty, they all start from Veteran
 * and differ in who then joins, invites or asks. Other players act through the objects returned by
 * AddFriend, AddOtherPlayer and AddTeammate, while the player mostly acts by clicks. Some scenes
 * extend others, as PendingOfAnother does AsMember, and FillParty takes a running game so that
 * code outside this class can use it too.
 */
using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The party in the lobby, its page, its chats and its questions.</summary>
internal sealed class TeamUpStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("team-lobby-locked", setup => Playtest.InLobby(setup)),
        new("team-lobby-alone", Veteran),
        new("team-lobby-inviting", Inviting),
        new("team-lobby-waiting", Waiting),
        new("team-lobby-one", setup => Veteran(setup).TeamUpWithBots(1)),
        new("team-lobby-third-pending", AsMember),
        new("team-lobby-left-pending", PendingOfAnother),
        new("team-lobby-full", Full),
        new("team-lobby-ready", ReadyAndOffline),
        new("team-lobby-actions", setup => Veteran(setup).TeamUpWithBots().Click("TeammateLeft/Hero")),
        new("team-page", setup => Veteran(setup).OpenTeamUp()),
        new("team-page-busy", setup => Veteran(setup).OpenTeamUp().Wheel("MyTeam", -10)),
        new("team-page-empty", setup => Playtest.InLobby(player => player.Unlocked.Add(EventType.TeamUp), setup).OpenTeamUp()),
        new("team-page-full", FullPage),
        new("team-page-offline", setup => ReadyAndOffline(setup).OpenTeamUp()),
        new("team-invitation", setup => Invited(setup).Wait(3)),
        new("team-request", Asked),
        new("team-kick", setup => Inviting(setup).Click("JoiningLeft/Kick")),
        new("team-leave", setup => Waiting(setup).Click("JoiningLeft/Kick")),
        new("team-switch", setup => Veteran(setup).TeamUpWithBots(1).OpenTeamUp().Click("Join")),
        new("team-rematch", setup => new MadeUpResult(GameMode.KillPoint, Place: 1) { InParty = true }
            .ShowIn(Veteran(setup).TeamUpWithBots()).Wait(1).Click("Next").Wait(6)),
        new("team-chat-quick", setup => Veteran(setup).TeamUpWithBots().Click("TeamChatButton")),
        new("team-chat", setup => Full(setup).Click("TeamChatButton").Click("TypeMessage")
            .Fill("MessageInput", "On my way").Click("Send")),
        new("team-chat-own-bubble", setup => Veteran(setup).TeamUpWithBots().Click("TeamChatButton").Click("Quick 1").Wait(2)),
    ];

    private static Playtest Veteran(Setup setup) => Playtest.InLobby(setup with { StartAs = StartAs.Veteran });

    /// <summary>
    /// AddFriend without a name gives the friend listed as Sara, on which the click path depends.
    /// Going back at the end shows the open invitation in the lobby, where team-kick then clicks it
    /// away.
    /// </summary>
    private static Playtest Inviting(Setup setup)
    {
        var game = Veteran(setup);
        game.AddFriend();
        return game.OpenTeamUp().Click("Friend Sara/Invite").Click("Back");
    }

    private static Playtest Waiting(Setup setup)
    {
        var game = Veteran(setup);
        var (sara, kaveh) = (game.AddFriend(), game.AddOtherPlayer("Kaveh"));
        // Sara and Kaveh become friends, then one invites and the other accepts, so Sara already
        // has a party when the player's request reaches her. Sent earlier, the request would not
        // concern a party of two.
        sara.Befriend(kaveh);
        sara.InviteToParty(kaveh.Id);
        kaveh.AnswerInvitation();
        SocketIOController.Instance.SendTeamupJoinRequestToPlayer(sara.Id);
        return game.Wait(1);
    }

    private static Playtest Invited(Setup setup)
    {
        var game = Veteran(setup);
        game.AddFriend().InviteToParty(game.PlayerId);
        return game.WaitForPage("TeamUpInvitePopUp");
    }

    /// <summary>
    /// The single bot leaves one of the party's three places open for the friend who asks. The stop
    /// shows what follows the denial, not the question itself.
    /// </summary>
    private static Playtest Asked(Setup setup)
    {
        var game = Veteran(setup).TeamUpWithBots(1);
        game.AddFriend().AskToJoinParty(game.PlayerId);
        return game.WaitForPage("TeamUpRequestPopUp").Click("Deny");
    }

    /// <summary>Sara leads, and has invited somebody over whom the player has no say.</summary>
    private static Playtest AsMember(Setup setup)
    {
        var game = Veteran(setup);
        var (sara, kaveh) = (game.AddFriend(arrange: player => player.SelectedHero = 4), game.AddOtherPlayer("Kaveh"));
        sara.Befriend(kaveh);
        sara.InviteToParty(game.PlayerId);
        // The player must be in Sara's party before she invites Kaveh, hence the wait after the
        // click. The party then holds two members and one open invitation that is not the
        // player's.
        game.WaitForPage("TeamUpInvitePopUp").Click("Confirm").Wait(1);
        sara.InviteToParty(kaveh.Id);
        return game;
    }

    /// <summary>Our server would hand the player the lead in such a party, so the record is made by hand.</summary>
    private static Playtest PendingOfAnother(Setup setup)
    {
        // The extra second gives Sara's invitation to Kaveh time to reach the player's own record
        // of the party, which is edited next.
        var game = AsMember(setup).Wait(1);
        var team = Party.Team;
        // Only the leader's entry goes; Leader still holds her id. The player and the invited
        // Kaveh remain, and SetTeamUpUI is called so that the menu shows the changed list.
        team.TeamPlayers.RemoveAll(member => member.Id == team.Leader);
        game.Find<Game.Clans.TeamUp.TeamUpUIMenu>().SetTeamUpUI(Data.Instance.SFriends.FriendsList.Friends, changeOnline: false);
        return game;
    }

    private static Playtest Full(Setup setup) => FillParty(Veteran(setup), setup);

    /// <summary>Two friends join, and each says something.</summary>
    internal static Playtest FillParty(Playtest game, Setup setup)
    {
        // Mina is set ready and Kaveh is not, so the party shows both states. Her text is Persian
        // for the Persian locale and English for any other, and Kaveh's "1" is sent as an emoji,
        // not as text.
        var (mina, kaveh) = (game.AddTeammate("Mina", heroId: 4), game.AddTeammate("Kaveh", heroId: 5));
        mina.SetReady();
        mina.WriteToParty(
            setup.Language == Locale.Persian ? "نزدیک من بمان، سمت چپ با من!" : "Stay close to me, I’ll take the left!");
        kaveh.WriteToParty("1", MessageType.Emoji);
        return game;
    }

    private static Playtest ReadyAndOffline(Setup setup)
    {
        var game = Veteran(setup);
        var mina = game.AddTeammate("Mina");
        game.AddTeammate("Kaveh", heroId: 5);
        // Mina gets ready while still connected and only then hangs up, so the order matters. The
        // click on the battle button comes last, when one teammate is offline and the other has
        // not been set ready.
        mina.SetReady();
        mina.HangUp();
        return game.Click("BattleButton").Wait(1);
    }

    /// <summary>
    /// Player, Mina and the invited Sara make three, so the page is full although one place is only
    /// promised.
    /// </summary>
    private static Playtest FullPage(Setup setup)
    {
        var game = Veteran(setup);
        game.AddTeammate("Mina");
        game.AddFriend();
        return game.OpenTeamUp().Click("Friend Sara/Invite");
    }
}
