using Roriv.Server.Cosmetics;
using Roriv.Server.Rewards;

namespace Roriv.Server;

internal sealed partial class Features
{
    private void AddCosmetics(Claims claims)
    {
        new ThemeRequests(ground.Content, claims).Register(Router);
        new DeckRequests(ground.Content, claims).Register(Router);
        People.Tagging += (who, tags) => tags["ProfileBG"] = who.Account.Profile.Background.ToString();
    }
}
