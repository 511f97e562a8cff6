using Roriv.Game.Clans.TeamUp.Chat;
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Stand;

namespace Roriv.Game.Clans.TeamUp;

/// <summary>The party beside the lobby's hero. It also sets the caption of the battle button.</summary>
public sealed partial class TeamUpUIMenu : Component
{
    /// <summary>The way to the page, and out of the party. The lobby puts them beside the chat's button.</summary>
    public readonly Node partyButtons;

    private readonly TeammatePlace left = new("Left", outward: -1), right = new("Right", outward: 1);
    private readonly TeamUpLeave TeamUpLeave = new();

    /// <summary>The lobby has been brought to the front for this full party.</summary>
    private bool forceToShowMenu;

    public TeamUpUIMenu() => partyButtons = Row(gap: 16,
        Kit.IconButton("team-up", () => LobbyPage.TeamUp(), 76).Named("TeamUpButton"),
        Kit.Button(Palette.Pomegranate, Leave, 76, Kit.Icon("leave", 34), Kit.Title(Strings.Entry("UI", "TeamUpLeave"), 28))
            .Wide(160).With(new ButtonLocker()).Named("LeaveTeamUp")).Unmirrored().Hidden();

    private static bool IsUnlocked => Data.Instance.SPlayerData.PlayerData.UnlockedEvents.TeamUp;

    private UIManager LobbyPage => Utility.Instance.GetUIManager(Node)!;

    /// <param name="changeOnline">Only marks and counts have changed, so that the teammates' figures can stay.</param>
    public void SetTeamUpUI(List<FriendModel> friends, bool changeOnline)
    {
        var me = IsUnlocked && Party.Exists ? Party.Me : null;
        var caption = me is null ? "Battle" : me.IsReady ? "CancelReady" : "Ready";
        LobbyPage.battleButtonUI.battleButtonName.Phrase = Strings.Entry("UI", caption);
        LobbyPage.battleButtonUI.Tone = me?.IsReady == true ? Palette.Pomegranate : Palette.Saffron;
        if (!IsUnlocked)
            return;

        // In a party the lobby's own button would stand in the right teammate's place.
        LobbyPage.teamUpButtonUI.SetActive(me is null);
        partyButtons.SetActive(me is not null);

        var (others, invitable) = (Teammates.Others(), friends.Count(CanBeInvited));
        if (me is not null)
        {
            left.Show(others[0], invitable, changeOnline);
            if (others.Count > 1)
                right.Show(others[1], invitable, changeOnline);
            else
                right.ShowEmpty(left.OffersAdding ? null : invitable);
        }
        else
        {
            if (Party.IsAskedFor && Party.Me is { } asker)
                left.ShowOwnWait(asker, InviterOf(asker, Party.Team) ?? others[0]);
            else
                left.ShowEmpty(invitable);
            right.ShowEmpty(invitable: null);
        }

        ComeForwardOnce(isComplete: me is not null && others is [_, { Joined: true }, ..]);
    }

    public void ShowReadyHeroAnimation(string id)
    {
        if (!IsUnlocked)
            return;

        var isMe = id == Teammates.MyId;
        var hero = isMe ? MenuCharacterController.Instance.GetSelectedHero() : left.FigureOf(id) ?? right.FigureOf(id);
        hero?.PlayReadyAnimation(isMe);
    }

    public void Leave()
    {
        if (!IsUnlocked || Teammates.RefusesWhileReady())
            return;

        AudioManager.Sfx("SFX_Correct_Button");
        TeamUpLeave.Leave();
    }

    protected override Node Build() =>
        Group(left, right, new TeamUpHeroDialogePopup { isPlayer = true }.At(0, 172)).With(TeamUpLeave);

    protected override void OnEnabled()
    {
        if (Data.Instance.STeamUp.receiveData)
            SetTeamUpUI(Teammates.Friends, changeOnline: true);
    }

    private static bool CanBeInvited(FriendModel friend) =>
        friend is { OnlineState: { IsOnline: true, IsInMenu: true }, AllowReceiveTeamupRequest: true }
        && !friend.IsInAnotherTeam() && !Party.Team.Lists(friend.Id);

    private static TeamPlayer? InviterOf(TeamPlayer pending, TeamUpModel team) =>
        team.TeamPlayers.Find(member => member.Id == pending.InviterId)
        ?? team.TeamPlayers.Find(member => member.Id == team.Leader);

    private void ComeForwardOnce(bool isComplete)
    {
        var isNews = isComplete && !forceToShowMenu;
        forceToShowMenu = isComplete;
        if (isNews)
            LobbyPage.ComeForwardAfterShow();
    }
}
