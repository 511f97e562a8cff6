using Roriv.Game.Cosmetics.Preview;

namespace Roriv.Game.Tests.Cosmetics;

public sealed class HeroPreviewTests
{
    [Theory]
    [InlineData("menu")]
    [InlineData("battle")]
    public void Every_hero_plays_every_animation_in_two_skins(string tab)
    {
        using var game = Preview().Click($"Tab {tab}");
        var lists = VisualDataMenu.Instance.heroSelectSceneScriptsData;
        foreach (var (place, hero) in Cast.Playable.Index())
        {
            game.Click("Hero").Click($"Option {place}");
            foreach (var skin in new[] { 0, 1 })
            {
                game.Click("Skin").Click($"Option {skin}").Wait(0.1f);
                var rig = Assert.Single(Stage.FindAll<Rig>(), each => each.Figure == hero.Figure(skin));
                Assert.NotNull(rig.Current());
                foreach (var animation in tab == "menu" ? lists.menuAnimationList : lists.battleAnimationList)
                {
                    game.Click(animation);
                    Assert.Equal(animation, rig.Current()?.Animation?.Name);
                }
            }
        }

        Assert.Empty(game.Wires.Connections);
    }

    [Fact]
    public void Turning_the_palette_changes_the_background()
    {
        using var game = Preview().Click("PaletteButton");
        var (before, middle) = (Camera.Main.Background, game.PointOf("Palette"));
        game.Drag(middle + new Vector2(-70, 70), middle + new Vector2(70, 70));
        Assert.NotEqual(before, Camera.Main.Background);
    }

    private static Playtest Preview()
    {
        var game = Playtest.Empty();
        Stage.Load(HeroSceneController.Scene);
        return game.WaitForScene(HeroSceneController.Scene);
    }
}
