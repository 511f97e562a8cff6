using System.Net;
using System.Text.Json.Nodes;
using Roriv.Server;
using Roriv.Server.Battles;
using Roriv.Server.Battles.Simulation;
using Roriv.Server.Bots;

namespace Roriv.Tools.Careers;

/// <summary>A battle of the real server in which a bot's hands steer the person's hero, so that he counts as present.</summary>
internal sealed class Duel(PracticeServer server, ManualTime time)
{
    private const int StepsPerThought = 4, StepsPerSign = 40;

    private static readonly IPEndPoint Address = new(IPAddress.Loopback, 1);

    private readonly Wire wire = new();

    /// <summary>Gives how it ended, once its result is out.</summary>
    /// <param name="invitation">The answer of a search.</param>
    public BattleOutcome Play(string playerId, JsonNode invitation, float skill)
    {
        var battle = server.Battles.RunningBattleOf(playerId)!;
        var (world, hero) = (battle.World, battle.HeroOf(playerId));
        var hands = new Bot(hero, new Navigator(world.Terrain), skill);
        battle.KicksIdlers = false;

        var gameId = (string)invitation["Game"]!["GameId"]!;
        server.ReceiveDatagram(Address, ClientDatagrams.Join(wire, new JoinRequest(playerId, gameId, Part: 0)).ToArray());
        while (battle.Outcome is null)
        {
            if (world.Steps % StepsPerSign < StepsPerThought)
                server.ReceiveDatagram(Address, ClientDatagrams.Input(wire, new InputDatagram()).ToArray());
            hands.Step();

            // The hands think at every fourth step, and only what a client sees would need the steps between them.
            var steps = StepsPerThought - (world.Steps + hero.Pid) % StepsPerThought;
            time.Advance(TimeSpan.FromSeconds((double)steps / World.StepsPerSecond));
            server.TickBattles();
        }

        return battle.Outcome;
    }
}
