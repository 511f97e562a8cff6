/*
 * Gives the shared catalogue object its lists of clan icons and banners.
 */
using Roriv.Game.Clans.Emblems;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataMenu
{
    public readonly ClanIconData ClanIconData = new();
    public readonly ClanBannerData ClanBannerData = new();
}
