using Roriv.Server.Parties;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    public PartyRoster Parties => field ??= new(People, Signals, MatchMaker);

    private void AddParties()
    {
        var doors = new PartyDoors(Parties, People, Signals, MatchMaker);
        var requests = new PartyRequests(Parties, doors, People);
        requests.Register(Router);
        FriendRequests.Listing += requests.AddParties;
        FriendRequests.Describing += requests.AddStanding;
        new PartyChats(Parties, Work, ground.Random).Register(Router);

        var results = new ResultPages();
        MatchMaker.Started += results.NoteBattle;
        Router.Before("GetPlayerData", results.NoteLobby);
        MatchRequests.ModeToRepeat = results.ModeOf;

        var battles = new PartyBattles(Parties, results, People, MatchMaker, MatchRequests, Rotation);
        battles.Register(Router);
        HeroRequests.IsBarred = battles.WouldDoubleHero;
        MatchMaker.Started += (store, match) => battles.Begin(store, match, ground.Time.GetUtcNow());
        Settled += (store, outcome, _) => battles.End(store, outcome.Setup);

        var bots = new PartyBots(Parties, battles);
        bots.Settle(ground.Content.Parties, Residents, Presences);
        var callers = new PartyCallers(Parties, doors, results, People, MatchMaker, ground.Settings);
        Pushes.Arrived += callers.Notice;
        Pushes.Left += callers.Forget;
        Router.Before("Login", callers.BeginAnew);

        // Whatever a client knew of a party before its connection ended may be untrue by now.
        Presences.Returned += (store, playerId, _) => Signals.Send(store, playerId, SignalType.TeamUpChange);
        new PartyWatch(Parties, battles, bots, callers, People, Pushes, Battles, Work).Start();
    }
}
