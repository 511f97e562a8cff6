using Roriv.Server.Offers;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public OfferRules Offers { get; } = Read<OfferRules>(folder, "offers");
}
