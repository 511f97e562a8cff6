using Roriv.Game.Progression.Profile.Medals;
using Roriv.Game.Progression.Profile.Naming;
using Roriv.Game.Progression.Profile.Pictures;
using Roriv.Game.Progression.Profile.Reports;

namespace Roriv.Game.Progression.Profile;

/// <summary>The pages that the profile opens, and the report. The profile itself is a part of the lobby's scene.</summary>
public static class ProfileContent
{
    public static void Define()
    {
        PageTemplates.Define(ChangeNamePopUp.PageName, () => new ChangeNamePopUp());
        PageTemplates.Define(GetMedalPage.PageName, () => new GetMedalPage());
        PageTemplates.Define<AchievementMedalPopup>();
        PageTemplates.Define<MedalSelectPopup>();
        PageTemplates.Define<AvatarSelectPopup>();
        PageTemplates.Define<BannerSelectPopup>();
        PageTemplates.Define<ConfirmReportPopUp>();
    }
}
