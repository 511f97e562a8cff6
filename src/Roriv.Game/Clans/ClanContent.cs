using Roriv.Game.Clans.Detail;
using Roriv.Game.Clans.Form;

namespace Roriv.Game.Clans;

/// <summary>The pop-ups about clans, and the page of another's clan. The page "Clan" is part of the lobby's scene.</summary>
public static class ClanContent
{
    public static void Define()
    {
        PageTemplates.Define(OtherClanDetailPage.PageName, () => new OtherClanDetailPage());
        PageTemplates.Define(ChangeRolePlayerPopup.PageName, () => new ChangeRolePlayerPopup());
        PageTemplates.Define(ClanKickPlayerPopup.PageName, () => new ClanKickPlayerPopup());
        PageTemplates.Define<ClanIconSelectPopup>();
        PageTemplates.Define<ClanBannerSelectPopup>();
        PageTemplates.Define<CreateClanPopup>();
        PageTemplates.Define<LeaveClanPopup>();
    }
}
