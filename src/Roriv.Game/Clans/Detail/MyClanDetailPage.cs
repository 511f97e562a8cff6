/*
 * Shows the player's stored clan and keeps it current while the page is open. ShowPage takes the
 * clan from ClanManager and fills everything; after that the listeners from OnCreated pass through
 * Update, which takes the newly stored clan, sets the edit button and redraws just the part that
 * the event concerns. The edit form and the chat are reached by slides of ClanPage, while leaving
 * goes through LeaveClanPopup.
 */
using Roriv.Game.Clans.Form;
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Detail;

/// <summary>The details of the player's own clan, from where it is edited and left.</summary>
public sealed class MyClanDetailPage(ClanPage clanPage) : ClanDetailPage
{
    private Button settingButton = null!;

    /// <summary>
    /// OwnRole is null without a clan or when the player is not among its members, and the pattern
    /// then gives false.
    /// </summary>
    public static bool HasEditPermission() => ClanManager.OwnRole is { Edit: true };

    public override void ShowPage(object? data)
    {
        _clan = ClanManager.Clan ?? new();
        Init();
    }

    public void OnClickSettingButton() => clanPage.NextPage("Edit", PageMode.Edit);

    public void OnClickLeaveButton() => PageManager.Instance.ShowPageByName(nameof(LeaveClanPopup), saveLast: true,
        new ClanLeaveData(new CallBacks { confirmCallback = ClanManager.Instance.LeaveClan }, _clan.Info.Name));

    public void HideThisPage() => clanPage.BackToPrevious("Chat");

    protected override void OnCreated()
    {
        base.OnCreated();
        var service = ClanManager.Instance;
        this.Listen(service, clans => ref clans.OnClanChanaged, (Result outcome) => Update(outcome, UpdateClanInfo));
        // This event carries no result, so Success is passed to get past the check in Update.
        this.Listen(service, clans => ref clans.OnLeaderBoardUpdated, () => Update(Result.Success, SetLeaderBoardItem));
        this.Listen(service, clans => ref clans.OnKickPlayer, (Result outcome) => Update(outcome, SetLeaderBoardItem));
        this.Listen(service, clans => ref clans.OnChangeMemeberRole, (Result outcome) => Update(outcome, UpdateRoles));

        // An answer that was given in the chat may arrive here. Its members are stored, so the next fetch finds no change.
        this.Listen(service, clans => ref clans.OnAcceptJoinRequest, (Result outcome) => Update(outcome, UpdateRoles));
        this.Listen(service, clans => ref clans.OnRejectJoinRequest, (Result outcome) => Update(outcome, UpdateRoles));
    }

    protected override void InitializeButtons() => settingButton.SetActive(HasEditPermission());

    protected override Node BuildView() => Sheet(Row(gap: 16,
        Kit.DangerButton(ClanText("Leave"), OnClickLeaveButton, 84).Wide(292).Named("Leave"),
        settingButton = Kit.SecondaryButton(ClanText("Edit"), OnClickSettingButton, 84).Wide(292).Named("Settings")));

    private void Update(Result outcome, Action show)
    {
        // A hidden page can wait, as ShowPage fills it afresh. After a change of clan ClanPage
        // opens another sub-page, so a different ID is ignored here.
        if (outcome == Result.Fail || !isActivated || ClanManager.Clan is not { } clan || clan.ID != _clan.ID)
            return;

        _clan = clan;
        // The answer may have changed the player's own role, and with it the right to edit.
        InitializeButtons();
        show();
    }

    /// <summary>The rows keep their order, unless the same answer tells of someone who came or went.</summary>
    private void UpdateRoles()
    {
        var members = _clan.Members.ToDictionary(member => member.Id);
        // Equal counts alone do not prove the same people: rows A, B, C and members A, B, D are
        // both three, but C is not found, so the list is built again.
        if (members.Count != leaderBoardItems.Count || !leaderBoardItems.TrueForAll(row => members.ContainsKey(row.member.Id)))
            SetLeaderBoardItem();
        else
            leaderBoardItems.ForEach(row => row.Init(ModelOf(members[row.member.Id], row.Rank)));
    }
}
