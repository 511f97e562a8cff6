using Roriv.Server.Clans;
using Roriv.Server.Storage;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    private void AddClans()
    {
        ClanTables.Define(ground.Database);
        People.ClanTagOf = person => person.Store.ClanTagOf(person.Id);
        Boards.Clans = store => store.AllClans().ConvertAll(ClanAnswers.ForBoard);

        var (rules, answers, news) = (ground.Content.Clans, new ClanAnswers(People, Boards), new ClanNews(Signals));
        var bots = new ClanBots(news, Residents, Work, ground.Random);
        new ClanRequests(rules, answers, news, bots, Till, ground.Random).Register(Router);
        new MemberRequests(rules, answers, news, bots).Register(Router);

        // Not by Begin, which may close a board before the remaining features are there.
        using var store = new Store(ground.Database, CatchUp);
        ResidentClan.FoundAll(store, ground.Content.ResidentClans, Residents, ground.Time.GetUtcNow());
        bots.Resume(store);
        store.Commit();
    }
}
