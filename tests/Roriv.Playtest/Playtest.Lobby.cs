using Roriv.Game;
using Roriv.Game.Framework.Saving;
using Roriv.Server.Accounts;

namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    /// <summary>The id that is saved on the device.</summary>
    public string PlayerId => SaveManager.Load<string>("id") ?? throw Failure("No player is signed up on this device.");

    /// <summary>A copy of what the server stores of this device's player.</summary>
    public Player Account => Server.Read(PlayerId);

    /// <summary>The game from its start, on a device that holds the id and code of an account past the name step.</summary>
    public static Playtest Returning(Action<Player>? arrange = null, Setup? setup = null) => new(setup, GameStart.Run, game =>
    {
        var credentials = game.Server.AddPlayer(arrange: arrange);
        SaveManager.Save("id", credentials.PlayerId);
        SaveManager.Save("publicId", credentials.PublicId);
        SaveManager.Save("authentication", credentials.Code);
    });

    // Not built yet: waiting until the lobby page has its answers and takes clicks.
    /// <summary>A known player who has just arrived in the lobby.</summary>
    public static Playtest InLobby(Action<Player>? arrange = null, Setup? setup = null) =>
        Returning(arrange, setup).WaitForScene("MainMenu");
}
