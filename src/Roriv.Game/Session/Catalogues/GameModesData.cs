/*
 * Pairs each listed mode with its battle icon and its menu picture, both loaded by Look when the
 * object is created.
 */
namespace Roriv.Game.Session.Catalogues;

/// <summary>The modes as the menus show them.</summary>
public sealed class GameModesData
{
    public readonly List<GameModeType> gameModeTypes =
    [
        Look(GameMode.Hunt, "hunt"),
        Look(GameMode.KillPoint, "killpoint"),
        Look(GameMode.Fuse, "fuse"),
        Look(GameMode.CaptureTheFlag, "flag"),
        Look(GameMode.Football, "football"),
        Look(GameMode.OutLast, "outlast"),
        Look(GameMode.Try, "try"),
        Look(GameMode.Tutorial2, "killpoint"),
    ];

    /// <summary>Played when no mode was chosen, or while choosing is locked.</summary>
    public GameMode stableMode = GameMode.Hunt;

    /// <summary>
    /// Searches for the mode that ModeRules.PlayedAs gives, not the one passed in, and returns null
    /// if that one isn't listed.
    /// </summary>
    public Picture? GetGameModeIcon(GameMode mode) => gameModeTypes.Find(look => look.type == ModeRules.PlayedAs(mode))?.icon;

    private static GameModeType Look(GameMode mode, string name)
    {
        var icon = Picture.Load($"battle/hud/mode-{name}");
        // Try shows its battle icon in the menus too, so no menu/modes/try is loaded.
        var picture = mode == GameMode.Try ? icon : Picture.Load($"menu/modes/{name}");
        return new GameModeType { type = mode, icon = icon, modeImage = picture };
    }
}
