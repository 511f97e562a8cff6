/*
 * Gives the catalogue the one set of offer rules behind OffersData.Settings.
 */
using Roriv.Game.Shop.Offers;

namespace Roriv.Game.Session.Catalogues;

public sealed partial class VisualDataMenu
{
    public readonly OffersData OffersData = new();
}
