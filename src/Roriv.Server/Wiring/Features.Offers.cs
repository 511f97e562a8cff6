using Roriv.Server.Offers;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    /// <summary>Makes the entries of a feature's shelf of bundles.</summary>
    public BundleSales BundleSales => field ??= new(new Appraisal(ground.Content, Till), ground.Addresses);

    private WeeklyBundles AddOffers()
    {
        var weekly = new WeeklyBundles(ground.Content, BundleSales, ground.Settings, ground.Random);
        Shop.Shelves.AddRange(weekly, new PersonalBundles(ground.Content, BundleSales, ground.Settings));
        return weekly;
    }
}
