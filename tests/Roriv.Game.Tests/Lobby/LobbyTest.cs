using Roriv.Server;

namespace Roriv.Game.Tests.Lobby;

/// <summary>What the lobby's tests share.</summary>
public abstract class LobbyTest
{
    protected static Setup AsVeteran => new() { StartAs = StartAs.Veteran };

    protected static GameMode ActiveMode => SaveManager.Load<GameMode>("ActiveMode");

    protected static void AssertToast(Playtest game, string text) => game.WaitForText(text).Wait(1);
}
