/*
 * Checks the ways through the menus: tab bars, the drawer, the back key and lists that scroll to
 * an item. Clicks and key presses go through the running game, and calls shows which callbacks
 * ran. PhysicalBack keeps static state that components take over or hold, so the tests also check
 * that it is given back when they are hidden or destroyed.
 */
using Roriv.Game.Framework.Fitting;
using Roriv.Game.Lobby.Buttons;

namespace Roriv.Game.Tests.Framework;

public sealed class NavigationTests : EmptyGameTest
{
    [Fact]
    public void A_tab_switches_panels_and_tells_of_it_only_when_it_was_not_selected()
    {
        var bar = Tabs("General", "Clan");
        bar.Listen("SwitchPage", data => calls.Add($"switch {((ActivePanelData)data!).pageName}"));
        // Drops whatever was noted while the bar was being shown, so that only the clicks count.
        calls.Clear();
        game.Click("Clan").Click("Clan");
        // The second click on the selected tab repeats only its open callback; the closing, the
        // event and the analytics entry come once.
        Assert.Equal(["close General", "open Clan", "switch Shop", "open Clan"], calls);
        Assert.Equal(["UI_Menu:Clan"], game.Analytics);
        Assert.Equal((false, true), (game.Shows("General panel"), game.Shows("Clan panel")));

        // Showing the bar again takes it back to its first tab.
        bar.SetActive(false);
        bar.SetActive(true);
        Assert.Equal([true, false], Stage.FindAll<KitTab>().Select(tab => tab.IsSelected));
    }

    [Theory]
    [InlineData("Quest", "Opens at 400 trophies")]
    [InlineData("PreviousBattlePass", "You have no earlier battle pass yet.")]
    [InlineData("Clan", "Something went wrong. Please try again.")]
    public void Five_fast_clicks_on_a_locked_tab_give_one_toast(string name, string toast)
    {
        const RewardsType unlock = RewardsType.Event;
        Data.Instance.STrophyRoad.receiveData = true;
        // The Quest row expects 400, the milestone of the second entry, so the unlock has to be
        // found by its event and not by coming first.
        Data.Instance.STrophyRoad.Road = [Unlock(eventId: 1, trophies: 100), Unlock(eventId: 2, trophies: 400)];
        var bar = Tabs("General", name);
        bar.SetButtonStateByName(name, false);
        for (var click = 0; click < 5; click++)
            game.ClickAt(game.PointOf(name));
        Assert.Equal([toast], Toasts);
        Assert.Equal("General", bar.activeButtonName);

        static BaseTrophyModel Unlock(int eventId, int trophies) =>
            new() { TrophyMilestone = trophies, Type = unlock, Reward = new EventRewardModel(unlock, new(eventId)) };
    }

    [Fact]
    public void The_back_key_closes_the_drawer_which_then_gives_back_what_it_hid()
    {
        var neighbour = game.Show(Kit.Text("Neighbour").At(0, 300));
        var drawer = game.Show(new AnimationController(Kit.Text("Inside")) { rightButton = neighbour });
        drawer.SetNotification(3);
        Assert.Equal(["Inside"], game.Click("Drawer").Wait(0.3f).Texts);
        // After 0.3 seconds the drawer's badge is back, but the neighbour it hid is not yet.
        Assert.Equal(["3"], game.Press(Key.Escape).Wait(0.3f).Texts);
        Assert.Equal(["Inside"], game.Click("Drawer").Wait(1).Texts);

        // Hiding the open drawer has to undo everything without waiting for an animation: the
        // neighbour returns and the back action is cleared.
        drawer.SetActive(false);
        drawer.SetActive(true);
        Assert.Equal(["Neighbour", "3"], game.Frames().Texts);
        Assert.Null(PhysicalBack.replaceBackAction);
    }

    [Fact]
    public void The_back_key_is_off_until_its_last_holder_has_released_it_hidden_or_died()
    {
        var (releases, hides, dies) = (Holder(), Holder(), Holder());
        PhysicalBack.replaceBackAction = Note("back");

        PhysicalBack.Release(releases);
        hides.SetActive(false);
        // One of the three holders is left, which is enough to keep the key off.
        game.Press(Key.Escape);
        Assert.Empty(calls);

        // Being shown again must not renew the hold, or the key would stay off after the last
        // holder is destroyed.
        hides.SetActive(true);
        dies.Node.Destroy();
        game.Press(Key.Escape);
        Assert.Equal(["back"], calls);

        Component Holder() => game.Show(Kit.Text("Holder")).Set(PhysicalBack.Hold);
    }

    [Theory]
    [InlineData(5, 510)]
    [InlineData(29, 2600)]
    public void A_hidden_list_scrolls_to_the_last_item_asked_for_and_no_further_than_its_end(int item, float offset)
    {
        // Thirty items of 100 in a view of 400 can scroll to 3000 - 400 = 2600, where item 29
        // stops. Item 5 begins at 500 and is brought to 510.
        var list = Kit.Scroll(Column(gap: 0, Enumerable.Range(0, 30).Select(_ => Space(100))));
        var helper = new ScrollComponentHelper(list).Hidden();
        game.Show(Group(helper).Sized(300, 400));
        // Nothing can scroll while the helper is hidden; the later request replaces this one,
        // whose callback never runs.
        helper.ScrollToTarget(list.Content.Children[1], Note("dropped"));
        helper.ScrollToTarget(list.Content.Children[item], Note("done"));
        helper.SetActive(true);
        game.Wait(0.5f);
        Assert.Equal(offset, list.Offset, 0.1f);
        Assert.Equal(["done"], calls);
    }

    /// <summary>
    /// Makes one tab and one panel for each name. The first name is the tab that starts selected,
    /// which the tests rely on.
    /// </summary>
    private PageButtonUI Tabs(params string[] names) => game.Show(new PageButtonUI("Shop", names.Select(name =>
        new ButtonState(name, $"{name} tab", game.Show(Kit.Text($"{name} panel").At(0, -200)))
        {
            OnPanelOpen = Note($"open {name}"),
            OnPanelClose = Note($"close {name}"),
        })));
}
