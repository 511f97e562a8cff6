using Roriv.Game.Social;

namespace Roriv.Game.Clans.TeamUp.Roster;

/// <summary>A friend's row: the button that invites or removes him, or the reason why there is none.</summary>
public sealed class TeamUpFriend : Component
{
    private const float StateWidth = 230;
    private const string Request = "SendTeamupInviteToPlayer";

    private static readonly TeamUpFriendState[] Order =
    [
        TeamUpFriendState.Offline, TeamUpFriendState.Kick, TeamUpFriendState.Invite, TeamUpFriendState.Inviting,
        TeamUpFriendState.TeamFull, TeamUpFriendState.Busy, TeamUpFriendState.TeamedUp, TeamUpFriendState.Closed,
    ];

    private readonly Box back = Kit.Card();
    private readonly HeroPortrait heroIcon = new(84);
    private readonly Label name = Kit.Title("", 32).Verbatim().AlignedTo(TextAlign.Start);
    private readonly Label trophy = Kit.Title("", 26);
    private readonly Node trophyObject = Kit.Icon("trophy", 32);
    private readonly Label reason = Kit.Caption("", 26);
    private Node invite = null!, kick = null!, reasonPlate = null!;
    private bool receiveInviteData = true;

    public FriendModel friendData { get; private set; } = new();
    public TeamUpFriendState state { get; private set; }

    private Color TrophyColor => friendData.IsTeamupUnlocked ? Palette.Saffron.Light : Palette.Pomegranate.Light;

    public TeamUpFriend Init(FriendModel friend)
    {
        (friendData, state) = (friend, StateOf(friend));
        Node.Name = $"Friend {friend.FriendMetaData.Name}";
        heroIcon.Show(friend.LastSelectedHero);
        name.ShowName(friend.FriendMetaData);
        (trophy.Text, trophy.Color) = ($"{friend.Trophy}", TrophyColor);
        SetStateData();
        return this;
    }

    public int GetStateOrder() => Array.IndexOf(Order, state);

    public void Invite()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        if (friendData.IsTeamupUnlocked)
        {
            SendInvitation();
            return;
        }

        var reasonWhy = Strings.Get("UI", "FriendTeamUpLock").Replace("{name}", friendData.FriendMetaData.Name);
        Utility.Instance.SetWarningDescription(reasonWhy, TextType.Warning);
        PulseTrophies();
    }

    public void Kick() => Teammates.AskToRemove(new() { playerId = friendData.Id, name = friendData.FriendMetaData.Name });

    protected override Node Build() => Row(gap: 18,
            heroIcon,
            Column(gap: 0, name.Tall(44).FillWidth(), Row(gap: 8, trophyObject, trophy)).Aligned(Align.Start).FillWidth(),
            invite = Kit.ClaimButton(Strings.Entry("TeamUpFriendState", "Invite"), Invite, 72).Wide(StateWidth).Named("Invite"),
            kick = Kit.DangerButton(Strings.Entry("TeamUpFriendState", "Kick"), Kick, 72).Wide(StateWidth).Named("Kick"),
            reasonPlate = Group(reason.Fill(12, 0)).Sized(StateWidth, 60).With(Kit.Well()).Named("State"))
        .Padded(16, 0).Tall(112).FillWidth().With(back);

    private static TeamUpFriendState StateOf(FriendModel friend) => Party.Member(friend.Id) switch
    {
        _ when !friend.OnlineState.IsOnline => TeamUpFriendState.Offline,
        { Joined: false } => TeamUpFriendState.Inviting,
        not null => Party.Team.Leader == Teammates.MyId ? TeamUpFriendState.Kick : TeamUpFriendState.TeamedUp,
        _ when !friend.OnlineState.IsInMenu => TeamUpFriendState.Busy,
        _ when friend.IsInAnotherTeam() => TeamUpFriendState.TeamedUp,
        _ when !friend.AllowReceiveTeamupRequest => TeamUpFriendState.Closed,
        _ when Party.Team.TeamPlayers.Count == TeamLimits.MaxPlayers => TeamUpFriendState.TeamFull,
        _ => TeamUpFriendState.Invite,
    };

    private void SetStateData()
    {
        var isActive = state == TeamUpFriendState.Invite;
        (back.Fill, heroIcon.Node.Grey) = isActive ? (Palette.Iris.Face, 0) : (new Gradient(Palette.Indigo, Palette.Dusk), 0.7f);
        invite.SetActive(isActive);
        kick.SetActive(state == TeamUpFriendState.Kick);
        reasonPlate.SetActive(!isActive && state != TeamUpFriendState.Kick);
        reason.Phrase = Strings.Entry("TeamUpFriendState", $"{state}");
    }

    /// <summary>It waits behind the invitations of other rows, but a second tap on this one adds none.</summary>
    private void SendInvitation()
    {
        if (!receiveInviteData && AccountChange.IsUnderWay(Request))
            return;

        receiveInviteData = false;
        var (connection, id, friendName) = (SocketIOController.Instance, friendData.Id, friendData.FriendMetaData.Name);
        TeamUpRequests.Change(this, Request, () => connection.SendTeamupInviteToPlayer(id), WhenBusy.Queue)
            .Start(socket => ref socket.SendTeamupInviteToPlayerComplete, friendName, () => receiveInviteData = true);
    }

    /// <summary>Shows what he still lacks.</summary>
    private void PulseTrophies()
    {
        var pulses = Tween.Sequence();
        for (var i = 0; i < 2; i++)
        {
            pulses.Append(trophy.Node.ScaleTo(1.5f, 0.1f)).Join(trophyObject.ScaleTo(1.5f, 0.1f))
                .Join(trophy.TintTo(Color.White, 0.1f))
                .Append(trophy.Node.ScaleTo(1, 0.15f)).Join(trophyObject.ScaleTo(1, 0.15f))
                .Join(trophy.TintTo(TrophyColor, 0.1f));
        }

        pulses.For(this);
    }
}
