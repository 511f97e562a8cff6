/*
 * Asks for confirmation of a role change or a kick, sends it through ClanManager and closes on the
 * answer. ShowPage fills userData and the question, Confirm marks the pop-up as confirmed and
 * calls the subclass's Send, and the subclass's listener takes the answer. The events are not
 * addressed to one pop-up, so IsConfirmed decides whether an answer counts here.
 */
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Detail;

/// <summary>
/// Asks before something is done to a member. It repeats its request until any answer closes it, and also closes when the
/// member has left.
/// </summary>
public abstract class MemberPopup : PopUpPage
{
    protected readonly Label description = Question();
    protected UserData userData = new();

    /// <summary>An answer that comes before that is owed to an earlier pop-up.</summary>
    protected bool IsConfirmed { get; private set; }

    public override void SetPageEvents() => this.Listen(ClanManager.Instance, clans => ref clans.OnClanChanaged, (Result _) =>
    {
        // Comparing with true also covers a player who has no clan any more: the whole expression
        // is then null, and the pop-up closes.
        if (ClanManager.Clan?.Members.Exists(member => member.Id == userData.playerId) != true)
            Dismiss();
    });

    public override void Back() => BackWithSound();

    protected abstract void Send();

    protected Node View(Phrase title, string icon) => Kit.PopUp(title, onClose: Back,
        Kit.Emblem(icon),
        description,
        Kit.Answers(Strings.Entry("UI", "Cancel"), Back, Strings.Entry("UI", "Confirm"), Confirm));

    private void Confirm()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        // Set before Send, so that an answer is accepted even if it comes while Send is still
        // running.
        IsConfirmed = true;
        Send();
    }
}

/// <summary>Promotes or demotes by one step. It is opened with a <see cref="ChangeRole"/>.</summary>
public sealed class ChangeRolePlayerPopup : MemberPopup
{
    public const string PageName = "ChangeRolePlayerPopUp";

    private Action? callback;
    private int newRole;

    public override void SetPageEvents()
    {
        // The base listens for changes of the clan; without this call the pop-up would stay open
        // for a member who has left.
        base.SetPageEvents();
        this.Listen(ClanManager.Instance, clans => ref clans.OnChangeMemeberRole, ChangeClanMemberRoleComplete);
    }

    public override void ShowPage(object? data)
    {
        if (data is not ChangeRole change)
            return;

        (userData, callback, newRole) = (change.userData, change.callBack, change.userData.clanRole + change.roleChnageAmount);
        // newRole is the present role plus the step, so role 2 with a step of -1 asks about role
        // 1. The number is also the key of the role's name, and a missing name leaves its place
        // empty.
        description.Phrase = ClanText("Are you sure you want to change role?")
            .With("{role}", Strings.Find("ClanRoles", $"{newRole}") ?? "").With("{name}", userData.name);
    }

    protected override void Send() => ClanManager.Instance.ChangeMemberRole(userData.playerId, newRole, this);

    protected override Node BuildView() => View(ClanText("RoleTitle"), "clan");

    private void ChangeClanMemberRoleComplete(Result result)
    {
        if (!IsConfirmed)
            return;
        callback?.Invoke();
        Dismiss();
    }
}

/// <summary>Removes a member. It is opened with a <see cref="KickData"/>.</summary>
public sealed class ClanKickPlayerPopup : MemberPopup
{
    public const string PageName = "ClanKickPlayerPopUp";

    public override void SetPageEvents()
    {
        base.SetPageEvents();
        this.Listen(ClanManager.Instance, clans => ref clans.OnKickPlayer, KickCLanMemberComplete);
    }

    public override void ShowPage(object? data)
    {
        if (data is not KickData kick)
            return;

        // The base's listener needs this as well: it looks for this playerId among the members.
        userData = kick.userData;
        description.Phrase = ClanText("Are you sure you want to kick player from clan?").With("{name}", userData.name);
    }

    protected override void Send() => ClanManager.Instance.KickPlayer(userData.playerId, this);

    protected override Node BuildView() => View(ClanText("KickTitle"), "leave");

    private void KickCLanMemberComplete(Result result)
    {
        if (!IsConfirmed)
            return;
        AudioManager.Sfx("SFX_Back_Menu");
        Dismiss();
    }
}
