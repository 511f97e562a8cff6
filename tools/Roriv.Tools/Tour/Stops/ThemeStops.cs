/*
 * Shows the lobby in each of its themes, some with their toys in use, and the pop-ups for
 * choosing, buying and claiming a theme. In starts a veteran's lobby with a given theme, and every
 * stop is built on it, either directly or through Claiming. What follows is a chain of clicks or
 * toy actions, often with a SettleSeconds that times the picture to the movement.
 */
using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The lobby's themes with their toys at play.</summary>
internal sealed class ThemeStops : IStops
{
    /// <summary>
    /// The range adds theme-party-1 to theme-party-7, the same seven themes with bots in the party.
    /// A new theme needs a stop of its own and a longer range.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        new("theme-funfair", setup => In(1, setup).HitWheel().HitWheel().MissWheel()),
        new("theme-funfair-resting", setup => In(1, setup).MissWheel(knives: 5)) { SettleSeconds = 3 },
        new("theme-stadium", setup => In(2, setup)) { SettleSeconds = 3 },
        new("theme-orchard", setup => In(3, setup).Wait(4).Click("Scarecrow")) { SettleSeconds = 0.2f },
        new("theme-ruins", setup => In(4, setup).Tap("OldChest", 5)),
        new("theme-ruins-party", setup => In(4, setup).TeamUpWithBots().Tap("OldChest", 5)),
        new("theme-ruins-lock", setup => In(4, setup).Click("Door").DialCombination()),
        new("theme-stall", setup => In(5, setup).Wait(7).Cut(1)) { SettleSeconds = 0.1f },
        new("theme-stars", setup => In(6, setup)),
        new("theme-lair", setup => In(7, setup)) { SettleSeconds = 1.4f },
        .. Enumerable.Range(1, 7).Select(id => new Stop($"theme-party-{id}", setup => In(id, setup).TeamUpWithBots())),
        new("theme-chooser", setup => In(3, setup).Click("ThemeButton")),
        new("theme-chooser-profile", setup => In(0, setup).OpenProfile().Click("ChangeTheme")),
        new("theme-bought", setup => In(0, setup).Click("ThemeButton").Click("Theme 3/Price")) { SettleSeconds = 2 },
        new("theme-bundle", setup => In(7, setup).Open("LobbyBundleRewardPopup",
            Data.Instance.SShop.Shop.BundlePacks.Find(bundle => bundle.Id == "dragons-hoard"))),
        new("theme-quiz", setup => In(6, setup).Click("Spaceman")),
        new("theme-claim-treasure", setup => Claiming("GreeceRewardPopup", 1, setup)),
        new("theme-claim-night", setup => Claiming("HolloweenRewardPopup", 3, setup)),
        new("theme-claim-butcher", setup => Claiming("SlaughterhouseRewardPopup", 5, setup)),
    ];

    /// <summary>
    /// The theme is set while the account is arranged, so no click in the lobby is needed. StartAs
    /// replaces whatever the given setup held.
    /// </summary>
    private static Playtest In(int theme, Setup setup) =>
        Playtest.InLobby(player => player.UseTheme(theme), setup with { StartAs = StartAs.Veteran });

    /// <summary>
    /// C# evaluates In before the argument of Open, so Data.Instance is read only once the game is
    /// in the lobby. The pop-up gets the data of the theme in use: theme 3 for claim-night.
    /// </summary>
    private static Playtest Claiming(string popUp, int theme, Setup setup) =>
        In(theme, setup).Open(popUp, Data.Instance.SLobbyThemes.GetLobbyThemeData(theme));
}
