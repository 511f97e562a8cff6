using System.Net;
using System.Text.Json.Nodes;
using Roriv.Server;
using Roriv.Server.Battles;
using Roriv.Server.Battles.Simulation;
using Roriv.Server.Bots;

namespace Roriv.Tools.Careers;

/// <summary>A battle of the real server in which a bot's hands steer the person's hero, so that he counts as present.</summary>
/// <param name="odds">Decides the battles by chance, when they needn't be fought.</param>
internal sealed class Duel(PracticeServer server, ManualTime time, Random? odds)
{
    /// <summary>From the search to the result.</summary>
    private static readonly TimeSpan UsualLength = TimeSpan.FromSeconds(125);

    private static readonly IPEndPoint Address = new(IPAddress.Loopback, 1);

    private readonly Wire wire = new();

    /// <summary>Gives how it ended, once its result is out.</summary>
    /// <param name="invitation">The answer of a search.</param>
    public BattleOutcome Play(string playerId, JsonNode invitation, float skill)
    {
        var battle = server.Battles.RunningBattleOf(playerId)!;
        battle.KicksIdlers = false;
        var gameId = (string)invitation["Game"]!["GameId"]!;
        server.ReceiveDatagram(Address, ClientDatagrams.Join(wire, new JoinRequest(playerId, gameId, Part: 0)).ToArray());
        if (odds is null)
            Fight(battle, battle.HeroOf(playerId), skill);
        else
            Draw(battle, battle.HeroOf(playerId), skill, odds);
        return battle.Outcome!;
    }

    private void Fight(Battle battle, HeroFighter hero, float skill)
    {
        var world = battle.World;
        var hands = new Bot(hero, new Navigator(world.Terrain), skill);
        while (battle.Outcome is null)
        {
            ShowPresence();
            hands.Step();
            PassSteps(hands.StepsToNextThought);
        }
    }

    private void Draw(Battle battle, HeroFighter hero, float skill, Random random)
    {
        ShowPresence();
        Odds.End(battle.World, hero, skill, random);
        PassSteps(1);
        time.Advance(UsualLength);
    }

    private void ShowPresence() =>
        server.ReceiveDatagram(Address, ClientDatagrams.Input(wire, new InputDatagram()).ToArray());

    private void PassSteps(int steps)
    {
        time.Advance(TimeSpan.FromSeconds((double)steps / World.StepsPerSecond));
        server.TickBattles();
    }
}
