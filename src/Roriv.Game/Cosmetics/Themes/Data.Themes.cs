using Roriv.Game.Cosmetics.Themes;

namespace Roriv.Game.Session;

public sealed partial class Data
{
    public readonly LobbyThemeData lobbiesData = new();
}
