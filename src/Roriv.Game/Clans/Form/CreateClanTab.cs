/*
 * Runs the form from opening to answer. ShowPage sets the mode and fills the page, and the buttons
 * check the entries before handing them to ClanManager. Founding goes ahead at once when it is
 * free, and otherwise through a confirming popup. An edit ends in OnEditClanComplete, which copies
 * the sent values into the stored clan and leaves the form.
 */
using Roriv.Game.Shop;
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Form;

public enum PageMode { Create, Edit }

/// <summary>The form that founds a clan, or with <see cref="PageMode.Edit"/> changes the player's own.</summary>
public sealed partial class CreateClanTab(ClanPage clanPage) : Page
{
    /// <summary>
    /// The entries of the last edit that EditClanSetting accepted. The answer brings only a status,
    /// and the fields may have changed since, so the new values are taken from here.
    /// </summary>
    private ClanCreateData editData = new();

    public PageMode Mode { get; private set; }

    private static ClanGeneralSetting Config => ClanManager.ClanGeneralSetting;

    public override void ShowPage(object? data)
    {
        // Anything but a PageMode, null included, opens the form for founding.
        Mode = data as PageMode? ?? PageMode.Create;
        createButton.SetActive(Mode == PageMode.Create);
        EditButton.SetActive(Mode == PageMode.Edit);
        // Must come before FillFields, which selects a location by its index in the list built
        // here.
        GetLocations();
        SetPriceData(Config.CreateClanPrice);
        FillFields();
    }

    public void HideTab() => clanPage.BackToPrevious("ClanDetail");

    public void OnClickCreateButton()
    {
        if (!CheckFields())
            return;

        AudioManager.Sfx("SFX_Correct_Button");
        // The popup gets CreateClan as its callback, so a paid clan's entries are read on
        // confirming and not on this click.
        if (Config.CreateClanPrice.IsFree)
            CreateClan();
        else if (Checkout.CanPay(Config.CreateClanPrice))
            PageManager.Instance.ShowPageByName(
                nameof(CreateClanPopup), saveLast: true, new CallBacks { confirmCallback = CreateClan });
    }

    public void OnClickEditButton()
    {
        var form = Entries();
        if (CheckFields() && ClanManager.Instance.EditClanSetting(form))
            editData = form;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ResetPage();
        this.Listen(ClanManager.Instance, clans => ref clans.OnEditClan, OnEditClanComplete);
    }

    /// <summary>The player may have been let into a clan while he was being asked.</summary>
    private void CreateClan()
    {
        if (!ClanManager.HasClan())
            ClanManager.Instance.CreateNewClan(Entries());
    }

    /// <summary>Both checks run, each with its own warning.</summary>
    private bool CheckFields() => CheckNameLetters() & CheckLocationID();

    /// <summary>An old clan may keep a name that no new one could have.</summary>
    private bool CheckNameLetters()
    {
        if (Mode == PageMode.Edit && nameInput.Text.Trim() == ClanManager.Clan?.Info.Name)
            return true;
        if (!StringUtility.CheckLetters(nameInput.Text, out var warning))
            Utility.Instance.SetWarningDescription("SignUp", $"{warning}");
        return warning == WarningType.None;
    }

    private bool CheckLocationID()
    {
        if (locationId == NoLocation)
            WarnOf("InvalidLocation");
        return locationId != NoLocation;
    }

    private void OnEditClanComplete(string status)
    {
        if (status == "has no permission")
            WarnOf("NoPermissionMessage");
        // An answer of "already" counts as success just like "ok". A refusal for lack of
        // permission has had its warning above and stops here with the other statuses.
        if (status is not ("ok" or "already") || ClanManager.Clan is not { Info: var info } clan)
            return;

        WarnOf("ChangesSaved");
        (info.Name, info.Description, info.LocationId) = (editData.name.Trim(), editData.description, editData.locationId);
        (info.IconId, info.BannerId) = (editData.iconId, editData.BannerId);
        info.MinimumScoreRequired = editData.minimumRequiredTrophy;
        // Entries wrote the type as the enum member's name, so parsing gives back the same member.
        info.MembershipStatus = Enum.Parse<MembershipType>(editData.membershipType);
        // Follows the copying, so that it is handed the clan with its new values.
        ClanManager.SetTag(clan);
        // The answer may come after the player has left the form; the stored clan is still
        // updated, but no page is turned.
        if (isActivated)
            HideTab();
    }
}
