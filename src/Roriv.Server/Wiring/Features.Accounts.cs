using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Lobby;
using Roriv.Server.Profiles;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    public NewPlayers NewPlayers => field ??= new(ground.Content, ground.Settings, ground.Random, ground.Options.Log);

    private void AddAccounts()
    {
        var content = ground.Content;
        StartingGoods.Add("cosmetics", (_, player, _) => player.Profile.Equip(content.Accounts.Cosmetics));
        new CatalogueRequests(content, Releases, ground.Settings, ground.Addresses).Register(Router);
        new SignIn(content, NewPlayers, People, MatchRequests).Register(Router);
        new AccountLinks(ground.Outbox).Register(Router);
        new PlayerData(Rotation).Register(Router);
        new TutorialRequests(content.Tutorials).Register(Router);
        ProfileRequests.Register(Router);
    }
}
