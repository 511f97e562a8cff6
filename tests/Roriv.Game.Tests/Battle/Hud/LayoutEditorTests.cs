using Roriv.Game.Battle;
using static Roriv.Game.Tests.Battle.Hud.Garden;

namespace Roriv.Game.Tests.Battle.Hud;

public sealed class LayoutEditorTests : IDisposable
{
    private readonly Playtest game = Playtest.InPractice().Click("EditControls").Wait(0.3f);

    private static JoystickConfig Layout => Data.Instance.SCostumeInput.JoystickCurrentConfig;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_saved_layout_applies_at_once_and_is_there_in_the_next_battle()
    {
        game.Click("Mirror").Drag("PlaceUltimate", new(80, 120)).Click("AutoFire");
        var placed = Middle("PlaceUltimate");

        game.Click("Save").Wait(1);
        Assert.InRange(Vector2.Distance(placed, Middle("UltimateStick")), 0, 1);

        game.Click("Leave").WaitForLobby().Arrange(new()).Restart().WaitForBattle().WaitForOpening().Wait(0.6f);
        Assert.InRange(Vector2.Distance(placed, Middle("UltimateStick")), 0, 1);
        Assert.True(placed.X < Screen.Size.X / 2 && Layout.AutoFire);
    }

    [Fact]
    public void A_saved_layout_applies_also_when_the_editor_is_left_before_the_answer()
    {
        game.Wires.Delay = 1;

        game.Click("Mirror").Click("Save").Press(Key.Escape).Wait(3);

        Assert.True(Middle("UltimateStick").X < Screen.Size.X / 2);
    }

    [Fact]
    public void A_control_keeps_to_its_half_and_off_the_others_and_leaving_discards_the_changes()
    {
        var before = Layout.Entry(ControlLayout.Ultimate).Position;

        game.Drag("PlaceUltimate", Middle("PlaceFire") - Middle("PlaceUltimate"));
        Assert.False(game.Find("PlaceFire").ScreenRect().Contains(Middle("PlaceUltimate")));
        game.Drag("PlaceUltimate", new(-700, 0));
        Assert.Equal(Screen.Size.X / 2, game.Find("PlaceUltimate").ScreenRect().Left, 1f);

        game.Press(Key.Escape).Wait(0.6f);
        Assert.Equal(before, Layout.Entry(ControlLayout.Ultimate).Position);
        Assert.True(Controls.shootJs.IsUsable);
        Assert.True(game.Click("EditControls").Wait(0.3f).CanClick("Save"));
    }

    [Fact]
    public void The_emoji_wheel_does_not_outlast_the_editor()
    {
        Assert.True(game.Press(Key.Escape).Wait(0.6f).Press(Key.T).Wait(0.4f).IsVisible("Wheel"));

        game.Click("EditControls").Wait(0.6f).Press(Key.Escape).Wait(0.6f);

        Assert.False(game.IsVisible("Wheel"));
        Assert.True(game.Press(Key.T).Wait(0.4f).IsVisible("Wheel"));
    }

    [Fact]
    public void A_control_that_was_dropped_on_the_size_slider_can_be_taken_off_again()
    {
        game.Click("PlaceReload").Drag("PlaceReload", Middle("Size") + new Vector2(60, 0) - Middle("PlaceReload"));
        var dropped = Middle("PlaceReload");

        game.Drag("PlaceReload", new(100, -150));

        Assert.Equal(dropped.Y - 150, Middle("PlaceReload").Y, 2f);
    }

    private Vector2 Middle(string name) => game.Find(name).ScreenRect().Center;
}
