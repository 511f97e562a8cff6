/*
 * Holds the lobby visual data, created with the menu and never reassigned.
 */
using Roriv.Game.Cosmetics.Themes;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataMenu
{
    public readonly LobbyVisualData lobbyVisualData = new();
}
