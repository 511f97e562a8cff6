namespace Roriv.Game.Lobby;

// The server's signals about friends and the party. The others belong to their own features.
public sealed partial class UIManager
{
    private void OnSignal(SignalModel signal)
    {
        switch (signal)
        {
            case OnlineStatusSignal status:
                OnFriendStatus(status);
                break;
            case TeamUpInviteSignal invitation when !IsSearching:
                OnInvitation(invitation);
                break;
            case TeammateChangedHeroSignal change:
                OnTeammateHero(change);
                break;
            case TeammateChangedReadySignal change:
                OnTeammateReady(change);
                break;
            case { Type: SignalType.TeamUpChange }:
                AskForFriends();
                break;
        }
    }

    private void OnFriendStatus(OnlineStatusSignal signal)
    {
        if (Friends.Find(friend => friend.Id == signal.Id)?.OnlineState is not { } state)
            return;

        (state.Status, state.Place, state.LastSeen) = (signal.Status, signal.Place, Clock.Now);
        RedrawParty(changeOnline: true);
    }

    private void OnInvitation(TeamUpInviteSignal signal)
    {
        var isInvite = signal.Type == SignalType.TeamUpInvite;
        var sender = new TeamPlayer
        {
            Id = isInvite ? signal.TeamId : signal.PlayerId,
            TeamMetaData = new() { Name = signal.Name },
            HeroId = signal.HeroId,
            SkinId = signal.SkinId,
            IsInvite = isInvite,
        };
        if (isInvite)
            TeamUpUIMenu.ShowTeamUpInvitePopUp(signal.TeamId, sender);
        else
            TeamUpUIMenu.ShowTeamUpRequestPopUp(signal.TeamId, sender);

        modeButtonUI.SetModeButtonData();
    }

    private void OnTeammateHero(TeammateChangedHeroSignal signal)
    {
        if (Party.Member(signal.PlayerId) is not { } member || (member.HeroId, member.SkinId) == (signal.HeroId, signal.SkinId))
            return;

        (member.HeroId, member.SkinId) = (signal.HeroId, signal.SkinId);
        (member.HeroLevel, member.ItemLevels) = (signal.HeroLevel, signal.ItemLevels);
        RedrawParty(changeOnline: false);
    }

    private void OnTeammateReady(TeammateChangedReadySignal signal)
    {
        Party.Team.State = signal.TeamState;
        if (Party.Member(signal.PlayerId) is not { } member)
            return;

        if (!member.IsReady && signal.IsReady)
            TeamUpUIMenu.ShowReadyHeroAnimation(member.Id);

        member.IsReady = signal.IsReady;
        RedrawParty(changeOnline: true);
    }
}
