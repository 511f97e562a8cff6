/*
 * Answers the clan requests of players. The handlers that change something check first, then alter
 * the Clan in memory, and then call ClanNews.Publish, which saves it and signals the members.
 * Publish must follow the last change, and must precede answers.Own, which reads the clan back
 * from the store. ClanBots adds what residents do later: calling on a new clan, or deciding on a
 * request to join.
 */
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Clans;

/// <summary>Finding, founding, editing, joining and leaving a clan. Each bears being asked twice.</summary>
internal sealed class ClanRequests(ClanRules rules, ClanAnswers answers, ClanNews news, ClanBots bots, Till till, Random random)
{
    private const int Suggestions = 20, IdLength = 8;

    // No digits, which Persian shows in other shapes than are typed, and no letters that look like one.
    private const string IdLetters = "ABCDEFGHJKMNPQRSTUVWXYZ";

    public void Register(Router router)
    {
        router.ForPlayer("GetClan", request => Describe(request, request.Store.ClanOf(request.PlayerId)));
        router.ForPlayer("GetClanById", request => Describe(request, request.Store.FindClan(request.Payload.Text("ClanId"))));
        router.ForPlayer("GetSuggestedClans", Suggest);
        router.ForPlayer("CreateClan", Create);
        router.ForPlayer("EditClan", Edit);
        router.ForPlayer("JoinClan", Join);
        router.ForPlayer("LeaveClan", Leave);
    }

    private object Describe(Request request, Clan? clan, string status = Answer.Ok) =>
        clan == null ? new { Status = ClanStatus.NotFound } : new { Status = status, Clan = answers.Whole(request, clan) };

    private object Suggest(Request request)
    {
        var all = request.Store.AllClans();
        var scores = answers.Scores(request, all);
        // False sorts before true, so clans that would take this player come first, whatever their
        // score: an open one with 100 stands above a closed one with 9000. Score only orders the
        // clans within each group.
        var clans = all
            .Where(clan => clan.RoleOf(request.Player.Id) == null)
            .OrderBy(clan => clan.Obstacle(request.Player.Trophies) != null)
            .ThenByDescending(clan => scores[clan.Id])
            .Take(Suggestions);
        return new { Status = Answer.Ok, Clans = clans.Select(clan => ClanAnswers.Row(clan, scores[clan.Id])).ToList() };
    }

    private object Create(Request request)
    {
        var (store, player) = (request.Store, request.Player);
        if (ClanSettings.Read(request) is not { } settings || !player.Unlocked.Contains(EventType.Clan))
            return Refuse(Refusal.Invalid);
        // A repeat is known by its settings, which records compare by value. The same form from
        // the leader gets the same answer without a second payment; anything else is told that he
        // has a clan already.
        if (store.ClanOf(player.Id) is { } own)
            return own.LeaderId == player.Id && own.Settings == settings ? Founded() : Refuse(new Refusal(Answer.Already));
        // The last check, so that nobody pays and is then refused.
        if (!till.Take(player, rules.Price))
            return Refuse(Refusal.NotEnough);

        var clan = new Clan(NewId(store), [], () => new()) { Settings = settings };
        clan.Join(player.Id, ClanRules.Leader, request.Now);
        // Sets the number of expected callers in the clan's life, so it has to come before Publish
        // saves the clan.
        bots.Expect(store, clan);
        news.Publish(store, clan);
        return Founded();

        object Founded() => Answer.WithTotals(player, new { Status = Answer.Ok, Clan = answers.Own(request) });

        Refusal Refuse(Refusal refusal) =>
            refusal.As(after => Answer.WithTotals(after.Player, new { refusal.Status, Clan = answers.Own(after) }));
    }

    private object Edit(Request request)
    {
        if (request.Store.ClanOf(request.Player.Id) is not { } clan)
            return new Refusal(ClanStatus.NotFound);
        if (!rules.MayEdit(clan.RoleOf(request.Player.Id)!.Value))
            return new Refusal(ClanStatus.NoPermission);
        if (ClanSettings.Read(request, oldName: clan.Settings.Name) is not { } settings)
            return Refusal.Invalid;
        // Unchanged settings are neither saved nor signalled to the members.
        if (settings == clan.Settings)
            return new { Status = Answer.Already };

        // Only newcomers are measured by the new settings; members below a raised minimum stay.
        clan.Settings = settings;
        news.Publish(request.Store, clan);
        return new { Status = Answer.Ok };
    }

    private object Join(Request request)
    {
        var (store, player) = (request.Store, request.Player);
        if (store.FindClan(request.Payload.Text("ClanId")) is not { } clan)
            return new Refusal(ClanStatus.NotFound);
        if (clan.RoleOf(player.Id) != null)
            return Describe(request, clan, Answer.Already);
        // His own clan was dealt with above, so a tag here means that he belongs to another one.
        if (!player.Unlocked.Contains(EventType.Clan) || store.ClanTagOf(player.Id) != null)
            return Refusal.Invalid;
        if (clan.Obstacle(player.Trophies) is { } obstacle)
            return new Refusal(obstacle);

        // True only where the clan is open. Otherwise the request is noted, and asking again keeps
        // the first date and so his place in the line.
        bool isIn = clan.Receive(player.Id, request.Now);
        news.Publish(store, clan);
        if (isIn)
            return Describe(request, clan);

        bots.Consider(store, clan);
        return new { Status = "request sended" };
    }

    private object Leave(Request request)
    {
        if (request.Store.ClanOf(request.Player.Id) is { } clan)
        {
            clan.Leave(request.Player.Id, request.Now);
            // He is no longer among the members, so he must be named to get the signal himself.
            news.Publish(request.Store, clan, request.Player.Id);
        }

        return new { Status = Answer.Ok };
    }

    /// <summary>
    /// Draws again while the id is taken. Eight of 23 letters make some 78 billion ids, so a second
    /// draw is rare.
    /// </summary>
    private string NewId(Store store)
    {
        string id = random.GetString(IdLetters, IdLength);
        return store.FindClan(id) == null ? id : NewId(store);
    }
}
