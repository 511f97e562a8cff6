using Roriv.Server.Profiles;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    private void AddProfiles()
    {
        var medals = new MedalRequests(ground.Content.Achievements, Claims);
        medals.Register(Router);
        new ProfilePages(ground.Content, People, Boards, medals).Register(Router);
        new Reports(People, ground.Options.Log).Register(Router);
        foreach (var resident in Residents.All)
            ResidentProfiles.Furnish(resident, ground.Content.Achievements.Values);
    }
}
