/*
 * Wires up the tournaments: one Cups is shared by the battles, lists, requests and the shop's
 * shelf. Match admission is handed to TournamentBattles. AddTournaments needs the shop and runs
 * once, from the constructor.
 */
using Roriv.Server.Matches;
using Roriv.Server.Tournaments;

namespace Roriv.Server;

internal sealed partial class Features
{
    public Cups Cups { get; private set; } = null!;
    public TournamentBattles TournamentBattles { get; private set; } = null!;

    private void AddTournaments(MatchRequests matches)
    {
        Entries.Define(ground.Database);
        Cups = new Cups(ground.Content.Tournaments, ground.Settings, Residents, ground.Addresses);
        TournamentBattles = new TournamentBattles(Cups);
        matches.AdmitToTournament = TournamentBattles.Admit;
        new TournamentLists(Cups, People).Register(Router);
        new TournamentRequests(Cups, Till).Register(Router);
        Shop.Shelves.Add(new CupShelf(Cups, BundleSales));
    }
}
