/*
 * Gives the menu its weather settings, which WeatherManager reads and marks as received.
 */
using Roriv.Game.Lobby.Ambience;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataMenu
{
    public readonly WeatherData WeatherData = new();
}
