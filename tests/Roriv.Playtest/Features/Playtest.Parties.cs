using Roriv.Game.Session;
using Roriv.Server;

namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    public PartySummary? ServerParty => Server.ReadParty(PlayerId);

    public Playtest OpenTeamUp() => Click("TeamUpButton").WaitForPage("TeamUpPopUp").Wait(0.5f);

    /// <summary>From a veteran's lobby, and back to it with so many bots in his party.</summary>
    public Playtest TeamUpWithBots(int count = 2)
    {
        OpenTeamUp();
        for (var invited = 1; invited <= count; invited++)
            Click("Invite").WaitUntil(() => Party.Team.TeamPlayers.Count > invited).Wait(0.5f);
        WaitUntil(() => Party.Team.TeamPlayers.TrueForAll(member => member.Joined)).Wait(0.5f);
        return (TopPage == "TeamUpPopUp" ? Click("Back") : this).Wait(1);
    }

    /// <summary>A friend with another hero, who has accepted the player's invitation.</summary>
    public TestClient AddTeammate(string name = "Sara", int heroId = 4)
    {
        var friend = AddFriend(name, player => player.SelectedHero = heroId);
        Game.Messages.SocketIOController.Instance.SendTeamupInviteToPlayer(friend.Id);
        WaitUntil(() => Party.Member(friend.Id) is not null);
        friend.AnswerInvitation();
        WaitUntil(() => Party.Member(friend.Id) is { Joined: true }).Wait(0.5f);
        return friend;
    }

    /// <summary>Asks to join two others, neither of whom answers.</summary>
    public Playtest AskIntoAParty()
    {
        var (sara, mina) = (AddFriend(), AddOtherPlayer("Mina", player => player.UnlockEverything()));
        sara.Edit(player => player.UnlockEverything());
        sara.Befriend(mina);
        sara.InviteToParty(mina.Id);
        mina.AnswerInvitation();
        Game.Messages.SocketIOController.Instance.SendTeamupJoinRequestToPlayer(sara.Id);
        return WaitUntil(() => IsVisible("JoiningLeft")).Wait(1);
    }
}
