/*
 * Registers medals, profile pages and reports, then furnishes each resident's profile from the
 * achievements. The pages share the MedalRequests that answers the medal requests.
 */
using Roriv.Server.Profiles;
using Roriv.Server.Rewards;

namespace Roriv.Server;

internal sealed partial class Features
{
    private void AddProfiles(Claims claims)
    {
        var medals = new MedalRequests(ground.Content.Achievements, claims);
        medals.Register(Router);
        new ProfilePages(ground.Content, People, Boards, medals).Register(Router);
        new Reports(People, ground.Options.Log).Register(Router);
        foreach (var resident in Residents.All)
            ResidentProfiles.Furnish(resident, ground.Content.Achievements.Values);
    }
}
