using Roriv.Server.Tournaments;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    public Cups Cups => field ??= new(ground.Content.Tournaments, ground.Settings, Residents, ground.Addresses);
    public TournamentBattles TournamentBattles => field ??= new(Cups, Work);

    private void AddTournaments()
    {
        Entries.Define(ground.Database);
        Lottery.Define(ground.Database);
        var lottery = new Lottery(ground.Random);
        MatchRequests.AdmitToTournament = TournamentBattles.Admit;
        MatchMaker.Started += (_, match) => TournamentBattles.Follow(match.Battle);
        new TournamentLists(Cups, lottery, People).Register(Router);
        new TournamentRequests(Cups, lottery, Till).Register(Router);
        Shop.Shelves.Add(new CupShelf(Cups, BundleSales));
    }
}
