/*
 * Lists the stops for starting the game, for being shut out of it, and for the pages around the
 * settings. The start-up stops launch the game without asking for the lobby, and some use Launch
 * to change the connection or the server straight afterwards. Blocked begins in the lobby and has
 * the server act on the player, while the recovery, language, rating and credits stops build on
 * Settings. Phone continues from Settings, and is both a stop and the first step of another.
 */
namespace Roriv.Tools.Tour.Stops;

/// <summary>Start-up, the account's pop-ups and the settings.</summary>
internal sealed class StartUpStops : IStops
{
    /// <summary>
    /// Holds one Latin and one Persian name, so both account-switch pop-ups are given texts of
    /// either writing direction.
    /// </summary>
    private static readonly RecoveryEmail Found = new() { currentEmail = "Arash", recoveryEmail = "رویا" };

    public IEnumerable<Stop> Stops =>
    [
        new("start-splash", setup => Playtest.Launch(setup).Wait(1)),
        new("start-name", setup => Playtest.Launch(setup).WaitForNameStep().Type("ab")),
        new("start-failure", setup => Launch(setup, game => game.Wires.IsOffline = true).WaitForPage("LocalizationPopUp")),
        new("start-out-of-date", setup =>
            Launch(setup, game => game.Server.Settings.Version = "99.0").WaitForPage("DefaultPopUp")),
        new("start-developer", setup => Playtest.Launch(setup with { Settings = build => build.Store.developMode = true })),
        new("account-ban", setup => Blocked(
            setup, "BanPopUp", game => game.Server.Ban(game.PlayerId, SignInErrorReason.Cheat, TimeSpan.FromHours(2)))),
        new("account-maintenance", setup => Blocked(
            setup, "SignInErrorPopUp",
            game => game.Server.Interrupt(game.PlayerId, SignInErrorReason.Maintenance, TimeSpan.FromMinutes(20)))),
        new("account-phone", Phone),
        new("account-phone-code", setup => Phone(setup).Type("09123456789").Click("SendSms")) { SettleSeconds = 4 },
        new("account-recover", setup =>
            Settings(setup).Open("RecoveryAccountPopUp", new RecoveryAccountCallbackModel { name = "Arash" })),
        new("account-none", setup => Settings(setup).Open("NoRecoveryAccountPopUp")),
        new("account-switch", setup => Settings(setup).Open("ReplaceRecoveryAccountPopUp", Found)),
        new("account-switch-unlinked", setup => Settings(setup).Open("ReplaceUnLinkRecoveryAccountPopUp", Found)),
        new("settings", Settings),
        new("settings-language", setup => Settings(setup).Click("MusicSwitch").Click("Language")),
        new("settings-rate", setup => Settings(setup).Open("RatePopUp")),
        new("settings-credits", setup => Settings(setup).Click("Credits")) { SettleSeconds = 4 },
    ];

    private static Playtest Launch(Setup setup, Action<Playtest> arrange)
    {
        // Connection and server belong to the game object, so they can be changed only once the
        // launch has returned. Settings needed earlier go into the Setup, as start-developer does.
        var game = Playtest.Launch(setup);
        arrange(game);
        return game;
    }

    private static Playtest Blocked(Setup setup, string page, Action<Playtest> block)
    {
        var game = Playtest.InLobby(setup);
        // The server needs the player's id, so the player is brought into the lobby first. The
        // page to wait for depends on the act: a ban leads to "BanPopUp", maintenance to
        // "SignInErrorPopUp".
        block(game);
        return game.WaitForPage(page);
    }

    private static Playtest Settings(Setup setup) => Playtest.InLobby(setup).Open("Setting");

    private static Playtest Phone(Setup setup) => Settings(setup).Click("Phone").WaitForPage("MobileNumberSignInPopUp");
}
