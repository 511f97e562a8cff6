namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataMenu
{
    public readonly HeroSelectSceneScriptsData heroSelectSceneScriptsData = new();
}

/// <summary>The animations that the hero preview offers.</summary>
public sealed class HeroSelectSceneScriptsData
{
    public readonly List<string> menuAnimationList =
    [
        "menu_idle", "menu_idle2", "menu_select", "menu_portal", "menu_powerup",
        "menu_happy", "menu_happyLoop", "menu_sad", "menu_sadLoop",
    ];

    /// <summary>The first is played when a figure is shown, and the first two loop.</summary>
    public readonly List<string> battleAnimationList =
        ["idle", "moveForward", "aim", "fire", "rage", "Reload", "active01", "active02", "empowered", "death", "death_idle"];
}
