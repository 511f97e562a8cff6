namespace Roriv.Game.Battle;

/// <summary>Shows under a party member's hero whether that player wants a rematch, once the lineup has made way.</summary>
public sealed class RematchMark(HeroController hero, string playerId) : Component
{
    private bool isShown;
    private bool hasDeclined;

    private bool IsMe => playerId == Data.Instance.SPlayerProfile.player.id;

    protected override void OnCreated()
    {
        var socket = SocketIOController.Instance;
        this.Listen(GameResultManager.NextEvent, SetTeamUpUI);
        this.Listen(socket, s => ref s.GetSignalComplete, GetSignalComplete);
        this.Listen(socket, s => ref s.EndTeamupMatchComplete, FollowParty);
        this.Listen(socket, s => ref s.GetFriendsListComplete, new FriendsListAnswer((_, team, _) => FollowParty(team)));
        this.Listen(socket, s => ref s.SetTeamupReadyComplete, SetTeamupReadyComplete);
        this.Listen(socket, s => ref s.FindTeamMatchComplete, FindTeamMatchComplete);
        this.Listen(socket, s => ref s.CancelFindTeamMatchComplete, CancelFindTeamMatchComplete);
    }

    private void SetTeamUpUI()
    {
        isShown = true;
        if (MemberOf(Data.Instance.STeamUp.Team) is not { } member)
            return;
        if (hasDeclined || member.IsReady)
            Mark(accepts: !hasDeclined, cheers: false);
        else
            hero.resultShadow.Set(TeamUpPlayAgainValue.None);
    }

    private void GetSignalComplete(SignalModel signal)
    {
        if (signal is not TeammateChangedReadySignal change || change.PlayerId != playerId)
            return;
        hasDeclined = !change.IsReady;
        Mark(change.IsReady);
    }

    private void FollowParty(TeamUpModel team)
    {
        if (MemberOf(team) is { } member && (hasDeclined || member.IsReady))
            Mark(accepts: !hasDeclined);
    }

    private void SetTeamupReadyComplete(TeamUpModel team, string error)
    {
        // Also in a party that has broken up meanwhile, the player's vote is over.
        if (IsMe && error == "")
            Mark(accepts: MemberOf(team) is { IsReady: true });
    }

    private void FindTeamMatchComplete(Models.MatchMake match, TeamUpModel? team, string error)
    {
        if (MemberOf(team) is { } member)
            Mark(member.IsReady && !hasDeclined, cheers: false);
    }

    private void CancelFindTeamMatchComplete(string status)
    {
        if (status == "ok" && IsMe)
            Mark(accepts: false);
    }

    private TeamPlayer? MemberOf(TeamUpModel? team) => team?.TeamPlayers.Find(member => member.Id == playerId);

    private void Mark(bool accepts, bool cheers = true)
    {
        if (!isShown)
            return;
        if (accepts && cheers)
            hero.PlayReadyAnimation(isMe: false);
        hero.resultShadow.Set(accepts ? TeamUpPlayAgainValue.Accept : TeamUpPlayAgainValue.Cancel);
    }
}
