/*
 * Builds the frame around the clan sub-pages and keeps its header in step with the one on show.
 * BuildView must have run before a sub-page is shown, since it creates the stage that SubPage adds
 * pages to and the bar that ShowTabs works on. A click on a tab goes through OnTab to ShowSubPage,
 * which ends by calling ShowTabs with the new name.
 */
using Roriv.Game.Clans.Detail;
using Roriv.Game.Clans.Form;
using Roriv.Game.Shop;
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans;

public sealed partial class ClanPage
{
    private readonly Label subtitle = Kit.Subtitle("");
    private Node stage = null!;
    private PageButtonUI buttonsUI = null!;
    private ShopPageAnimation tabsAnimation = null!;

    protected override Node BuildView()
    {
        ButtonState[] tabs =
        [
            new("Chat", ClanText("Chat")), new("Create", ClanText("Create")), new("Search", ClanText("Search")),
            new("ClanDetail", ClanText("ClanDetail")), new("Edit", ClanText("Edit")),
        ];
        buttonsUI = new PageButtonUI(pageName, tabs);
        tabsAnimation = new ShopPageAnimation([.. tabs.Select(tab => tab.control.Node)]) { tabsStartPosX = -24 };
        foreach (var tab in tabs)
            tab.control.Clicked += () => OnTab(tab.name);
        return Kit.FullPage(ClanText("Title"), StepBack, stage = Group().Clipped(), Row(gap: 0, subtitle, buttonsUI)).AtDusk();
    }

    private void OnTab(string name)
    {
        // A second click on the open tab must not reach ShowSubPage, which would hide the sub-page
        // and fill it again.
        if (name != lastVisitedPage?.Name)
            ShowSubPage(name);
    }

    /// <summary>The details and the edit form have no neighbours, so their name stands in the bar's place.</summary>
    private void ShowTabs(string selected)
    {
        // Home follows membership: a player with a clan is offered Chat and Search, one without is
        // offered Create and Search.
        string[] offered = selected is "ClanDetail" or "Edit" ? [selected] : [Home, "Search"];
        subtitle.Phrase = ClanText(selected);
        subtitle.SetActive(offered.Length == 1);
        buttonsUI.SetActive(offered.Length > 1);
        foreach (var tab in buttonsUI.buttonAnimator)
            tab.control.SetActive(offered.Contains(tab.name));
        buttonsUI.TabOnButton(selected);
        tabsAnimation.PlayAnimation();
    }

    /// <summary>The header's button undoes a slide, where the back key leaves at once.</summary>
    private void StepBack()
    {
        if (shown is MyClanDetailPage detail)
            detail.HideThisPage();
        else if (shown is CreateClanTab { Mode: PageMode.Edit } form)
            form.HideTab();
        else
            Back();
    }
}
