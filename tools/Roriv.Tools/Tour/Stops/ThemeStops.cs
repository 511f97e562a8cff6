using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The lobby's themes with their toys at play.</summary>
internal sealed class ThemeStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("theme-funfair", setup => Throw(In(1, setup), knives: 2)),
        new("theme-funfair-resting", setup => Throw(In(1, setup), knives: 5)) { SettleSeconds = 3 },
        new("theme-stadium", setup => In(2, setup)) { SettleSeconds = 3 },
        new("theme-orchard", setup => In(3, setup).Wait(4).Click("Scarecrow")) { SettleSeconds = 0.2f },
        new("theme-ruins", setup => Enumerable.Repeat("OldChest", 5).Aggregate(In(4, setup), (game, name) => game.Click(name))),
        new("theme-ruins-lock", setup => In(4, setup).Open("WheekLockPopup").Click("Wheel 1/Up")),
        new("theme-stall", setup => Cut(In(5, setup).Wait(7))) { SettleSeconds = 0.1f },
        new("theme-stars", setup => In(6, setup)),
        new("theme-lair", setup => In(7, setup)) { SettleSeconds = 1.4f },
    ];

    private static Playtest In(int theme, Setup setup) => Playtest.InLobby(player =>
    {
        player.Profile.LobbyThemes.Owned.Add(theme);
        player.Profile.LobbyThemes.Chosen[0] = theme;
    }, setup with { StartAs = StartAs.Veteran });

    /// <summary>At the hub, which never counts.</summary>
    private static Playtest Throw(Playtest game, int knives)
    {
        for (var i = 0; i < knives; i++)
            game.ClickAt(game.PointOf("Wheel") + new Vector2(16 * Canvas.ScaleFactor, 0)).Wait(0.6f);
        return game;
    }

    private static Playtest Cut(Playtest game)
    {
        var middle = game.PointOf("Meat 1") - new Vector2(0, 130 * Canvas.ScaleFactor);
        var reach = new Vector2(70, 30) * Canvas.ScaleFactor;
        return game.Drag(middle - reach, middle + reach, 0.1f);
    }
}
