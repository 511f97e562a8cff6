using Roriv.Game.Clans.TeamUp.PopUps;

namespace Roriv.Game.Clans.TeamUp.Roster;

/// <summary>The card of one party, with a seat for each possible member and the leader in the first.</summary>
public abstract class BaseTeam : Component
{
    private readonly Box topColorBack = new(Palette.Turquoise, radius: 6);
    private readonly Box centerBack = Kit.Card(24);
    private List<TeamUpMember> teamUpMembers = [];

    /// <summary>What the first empty seat does; null where it offers nothing.</summary>
    protected virtual Action? Join => null;

    public virtual void Init(TeamUpModel team, TeamUpManager teamUpManager)
    {
        var isBusy = team.State != TeamState.Menu && !team.Lists(Teammates.MyId);
        SetBusyTeam(isBusy);

        List<TeamPlayer> members = [.. team.TeamPlayers.OrderByDescending(member => member.Id == team.Leader)];
        if (members.Count == 0)
            members.Add(PlayerAlone());
        foreach (var (i, seat) in teamUpMembers.Index())
        {
            if (i < members.Count)
                seat.Init(members[i], team.Leader, isBusy);
            else
                seat.SetEmpty(state: i == members.Count, isBusy);
        }
    }

    protected override Node Build()
    {
        teamUpMembers = [.. Enumerable.Range(0, TeamLimits.MaxPlayers).Select(_ => new TeamUpMember(Join))];
        return Column(gap: 12, topColorBack.Tall(10).FillWidth(), Row(gap: 14, teamUpMembers).FillWidth())
            .Padded(18, 14, 18, 20).FillWidth().With(centerBack);
    }

    private void SetBusyTeam(bool isBusy) =>
        (topColorBack.Fill, centerBack.Node.Grey) = isBusy ? (Palette.Slate, 0.6f) : (Palette.Turquoise.Base, 0);

    private static TeamPlayer PlayerAlone()
    {
        var player = Data.Instance.SPlayerProfile.player;
        return new TeamPlayer
        {
            Id = player.id,
            TeamMetaData = new() { Name = player.name },
            HeroId = player.selectedHero,
            Trophy = Data.Instance.STrophyRoad.TrophyRoadData.Trophy,
        };
    }
}

/// <summary>The player's own party, or the player alone.</summary>
public sealed class MyTeam : BaseTeam
{
    protected override Node Build() => base.Build().Named("MyTeam");
}

/// <summary>A friend's party, which the player can ask to join.</summary>
public sealed class FriendTeam : BaseTeam
{
    private readonly TeamUpLeave TeamUpLeave = new();
    private TeamUpModel friendTeam = new();
    private TeamUpManager page = null!;

    protected override Action Join => Request;

    public override void Init(TeamUpModel team, TeamUpManager teamUpManager)
    {
        (friendTeam, page) = (team, teamUpManager);
        base.Init(team, teamUpManager);
    }

    public void Request()
    {
        if (Teammates.RefusesWhileReady())
            return;

        if (friendTeam.State != TeamState.Menu)
        {
            Utility.Instance.SetWarningDescription("ErrorTable", "Team is busy");
            return;
        }

        AudioManager.Sfx("SFX_Correct_Button");
        if (Party.Me is null)
        {
            page.SendRequest(friendTeam);
            return;
        }

        PageManager.Instance.ShowPageByName(nameof(TeamUpConfirmJoinAfterLeaveTeamPopUp), saveLast: true,
            new CallBacks { confirmCallback = () => TeamUpLeave.Leave(LeaveDone) });
    }

    protected override Node Build() => base.Build().With(TeamUpLeave).Named("FriendTeam");

    private void LeaveDone(bool hasLeft)
    {
        if (hasLeft)
            page.SendRequest(friendTeam);
    }
}
