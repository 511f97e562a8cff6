namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    // Not built yet: an account arranged on the server beforehand, with its id and code saved on the device.
    /// <summary>A known player who has just arrived in the lobby.</summary>
    public static Playtest InLobby(Setup? setup = null) => Launch(setup).WaitForScene("MainMenu");
}
