using Roriv.Game.Clans;
using Roriv.Game.Clans.TeamUp.Chat;
using Roriv.Game.Clans.TeamUp.Roster;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>Opens the clan's chat, or for a player without a clan the page that founds one.</summary>
public sealed class ClanButtonUI : LobbyButton
{
    private readonly Image padlock = Padlock();
    private KitButton button = null!;

    public ClanNotificationManager notificationManager => field ??= new(badge);

    public void Init()
    {
        button.LooksLocked = Stores.SPlayerData.receiveData && !Unlocked.Clan;
        padlock.SetActive(button.LooksLocked);
    }

    public void OnClanButtonClick()
    {
        if (MayOpen(Stores.SClan) && IsUnlocked(Unlocked.Clan, EventType.Clan))
            ConfirmAndOpen(ClanPage.PageName, new ClanPageData(ClanManager.HasClan() ? "Chat" : "Create"));
    }

    protected override Node Build() =>
        button = Tile("ClanButton", "clan", "LobbyClan", OnClanButtonClick, onRight: true).Holding(padlock)
            .With(notificationManager);
}

/// <summary>Opens the team-up, also while the player is ready.</summary>
public sealed class TeamUpButtonUI : LobbyButton
{
    private readonly Image padlock = Padlock();
    private Node face = null!;

    /// <summary>The round button that invites a teammate.</summary>
    public static Button AddTeammate(string name, Action onClick) =>
        Medallion(name, Kit.Icon("team-up", 72), Kit.Text(Caption("LobbyTeamUp"), 22), onClick,
            new Box(Palette.Turquoise.Face, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 });

    public void Init()
    {
        var isLocked = Stores.SPlayerData.receiveData && !Unlocked.TeamUp;
        face.Grey = isLocked ? 0.9f : 0;
        padlock.SetActive(isLocked);
    }

    public void TeamUp()
    {
        if (Has(Stores.STeamUp.receiveData) && IsUnlocked(Unlocked.TeamUp, EventType.TeamUp))
            ConfirmAndOpen(TeamUpManager.PageName);
    }

    protected override Node Build() => Row(gap: 0, face = AddTeammate("TeamUpButton", TeamUp), padlock);
}

/// <summary>Opens the party's chat. It is there only while the player is in a party.</summary>
public sealed class TeamChatButtonUI : LobbyButton
{
    public void SetStatus(TeamUpModel team) => Node.SetActive(team.Id != "" && Party.MeIn(team) is { Joined: true });

    public void OnChatButtonClick()
    {
        Confirm();
        if (PageManager.Instance.GetPageByName(TeamUpMiniChatPanel.PageName) is null)
            Open(TeamUpMiniChatPanel.PageName, hidesLobby: false, saveLast: false);
    }

    protected override Node Build() =>
        Kit.Button(Palette.Turquoise, OnChatButtonClick, 76, Kit.Icon("chat", 36), Kit.Title(Caption("LobbyTeamChat"), 26))
            .Wide(230).Named("TeamChatButton").Hidden();
}
