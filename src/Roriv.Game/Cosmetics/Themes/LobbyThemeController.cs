/*
 * Keeps at most two themes, the player's own and the party leader's, each under its own holder,
 * and lets the leader's hide the other. Socket answers about the party lead to SetThemeByTeam,
 * which either builds the leader's theme or goes back through RevertToMyTheme. Replace only builds
 * a theme and gives it its model; the theme takes no input and starts no music until
 * InitializeTheme runs. For the player's own theme that call waits while a leader's is shown, and
 * RevertToMyTheme makes up for it.
 */
using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Lobby.Stand;

namespace Roriv.Game.Cosmetics.Themes;

/// <summary>
/// Shows a theme behind the lobby: the player's own, that of the party's leader, or a preview for the battle pass. A theme is
/// built within the call that asks for it, so two of them can never overtake each other.
/// </summary>
public sealed class LobbyThemeController : SceneSingleton<LobbyThemeController>
{
    public Action? OnSetMyTheme;
    public Action? OnSetThemeByTeam;
    public Action? OnLobbyThemeChanged;

    private readonly RepeatedRequest ownedThemesRequest = new();
    private readonly Node myThemeContent = Group().Fill();
    private readonly Node otherThemeContent = Group().Fill();
    private Node root = null!;
    private LobbyTheme? myTheme;
    private LobbyTheme? teamTheme;

    /// <summary>The party leader's hides the player's own.</summary>
    public LobbyTheme? Shown => teamTheme ?? myTheme;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    /// <summary>A preview has neither music nor hidden actions. The shop covers the lobby, so it brings the holder.</summary>
    public static void SetBattlePassTheme(int Id, Node battlepassThemecontent) =>
        Data.Instance.lobbiesData.InstantiateLobbyTheme(Id, battlepassThemecontent).Get<LobbyTheme>()?.MuteTheme();

    public void SetVisible(bool show) => root.SetActive(show);

    public Task SetInitialLobbyTheme() => SetLobbyTheme(Player.SelectedLobbyThemeId);

    /// <summary>
    /// InitializeTheme compares the id with SelectedLobbyThemeId, so the profile must hold the new
    /// id before this call. Otherwise the theme doesn't count as the player's own and offers no
    /// reward.
    /// </summary>
    public Task<bool> SetLobbyTheme(int id)
    {
        myTheme = Replace(myTheme, id, myThemeContent);
        if (teamTheme is null)
            myTheme.InitializeTheme();

        return Task.FromResult(true);
    }

    public void ChangeLobbyTheme(int Id)
    {
        // The theme is already built when this returns, so the task can be dropped and the
        // listeners find the new theme in place.
        SetLobbyTheme(Id);
        OnLobbyThemeChanged?.Invoke();
        MenuCharacterController.Instance.PlayPortalAnimationOnThemeChange();
    }

    public void SetThemeByTeam(TeamUpModel myTeam)
    {
        // A party of one, the player's own lead or an invitation not yet joined leaves no other
        // theme to show.
        if (myTeam.Id == "" || myTeam.TeamPlayers.Count < 2 || myTeam.Leader == Player.id
            || Party.MeIn(myTeam) is { Joined: false })
        {
            RevertToMyTheme();
        }
        else if (myTeam.TeamPlayers.Find(member => member.Id == myTeam.Leader) is { } leader
            && leader.LobbyThemeId != teamTheme?.themeModel.Id)
        {
            // Reached only if the leader's id differs from that of the team theme, or there is
            // none yet, so repeated party updates don't rebuild it or restart its music. Listeners
            // are called while the former theme still stands.
            OnSetThemeByTeam?.Invoke();
            teamTheme = Replace(teamTheme, leader.LobbyThemeId, otherThemeContent);
            teamTheme.InitializeTheme();
            myThemeContent.SetActive(false);
        }
    }

    /// <summary>
    /// Without a leader's theme to remove, the music isn't started again, but OnSetMyTheme is still
    /// raised.
    /// </summary>
    public void RevertToMyTheme()
    {
        myThemeContent.SetActive(true);
        if (teamTheme is not null)
        {
            teamTheme.Node.Destroy();
            teamTheme = null;
            myTheme?.InitializeTheme();
        }

        OnSetMyTheme?.Invoke();
    }

    public void ResumeMusic() => Shown?.PlayMusic();

    public void OpenThemeSelectPopup()
    {
        if (Data.Instance.SBattlePass.HasData)
            PageManager.Instance.ShowPageByName(
                nameof(LobbyThemeSelectPopup), saveLast: true, this, changeBeforePageState: false);
        else
            Utility.Instance.SetWarningDescription();
    }

    public void GetPlayerLobbyThemeData() =>
        ownedThemesRequest.Start(this, () => SocketIOController.Instance.GetPlayerLobbyThemes());

    /// <summary>
    /// SetVisible switches the inner root, which leaves the controller's own node as it is.
    /// </summary>
    protected override Node Build() => Group(root = Group(myThemeContent, otherThemeContent).Fill()).Fill();

    protected override void OnCreated()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetPlayerLobbyThemesComplete, OnOwnedThemes);
        this.Listen(connection, socket => ref socket.GetSignalComplete, OnSignal);
        this.Listen(
            connection, socket => ref socket.GetFriendsListComplete, (FriendsListAnswer)((_, team, _) => SetThemeByTeam(team)));
        this.Listen(
            connection, socket => ref socket.LeaveTeamComplete, (TeamLeaveAnswer)((team, _, error) => OnTeam(team, error)));
        this.Listen(
            connection, socket => ref socket.KickTeamupPlayerComplete, (TeamKickAnswer)((team, _, error) => OnTeam(team, error)));
        this.Listen(connection, socket => ref socket.AcceptRejectTeamupInviteComplete, (TeamAnswer)OnTeam);
        this.Listen(connection, socket => ref socket.AcceptRejectTeamupJoinRequestComplete, (TeamAnswer)OnTeam);

        // It fills the first frames, until the lobby sets its theme.
        myTheme = Replace(null, Player.SelectedLobbyThemeId, myThemeContent);
    }

    protected override void OnFirstFrame() => GetPlayerLobbyThemeData();

    private static LobbyTheme Replace(LobbyTheme? old, int id, Node holder)
    {
        // The old theme goes only after the new one is built, so it stays if building throws.
        var theme = Data.Instance.lobbiesData.InstantiateLobbyTheme(id, holder).Get<LobbyTheme>()!;
        old?.Node.Destroy();
        // An unlisted id is built as the first theme, but the model is looked up by the id that
        // was asked for. SetThemeByTeam therefore doesn't see a change at each update.
        theme.SetThemeModel(id);
        return theme;
    }

    private void OnOwnedThemes(List<PlayerThemeModel> themes)
    {
        ownedThemesRequest.Stop();
        Data.Instance.SPlayerProfile.themes = themes;
    }

    /// <summary>A refusal carries an empty party, which is not the player's.</summary>
    private void OnTeam(TeamUpModel myTeam, string error)
    {
        if (string.IsNullOrEmpty(error))
            SetThemeByTeam(myTeam);
    }

    private void OnSignal(SignalModel signal)
    {
        if (signal is not TeammateChangeLobbyTheme change || Party.Member(change.PlayerId) is not { } member)
            return;

        // SetThemeByTeam reads the theme from the party's members, so the new id is stored first.
        // A change by someone other than the leader rebuilds nothing.
        member.LobbyThemeId = change.LobbyThemeId;
        SetThemeByTeam(Party.Team);
    }
}
