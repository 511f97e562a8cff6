/*
 * Gives each VisualDataMenu its own ShopData, created with it.
 */
using Roriv.Game.Shop;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataMenu
{
    public readonly ShopData ShopData = new();
}
