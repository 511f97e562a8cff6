/*
 * Holds a battle at full intensity for as long as someone keeps calling KeepGoing. Most calls
 * return at once; when a move is due, it changes the walking key and presses an attack, and at
 * every eighth move it gathers the heroes again. Keys go through the game's own input, while
 * changes to the server's battle are handed to the server's Arrange.
 */
using Roriv.Game.Battle;
using Roriv.Server;
using Roriv.Server.Matches;
using ServerBattle = Roriv.Server.Battles.Battle;

namespace Roriv.Tools.Bench;

/// <summary>A battle that is kept at its busiest: all six heroes on the player's screen, fighting, and he among them.</summary>
internal sealed class Brawl
{
    private const float MoveSeconds = 0.6f;
    /// <summary>
    /// At 0.6 seconds a move, the heroes are gathered every 4.8 seconds.
    /// </summary>
    private const int MovesPerGathering = 8;

    private static readonly Key[] Round = [Key.W, Key.D, Key.S, Key.A];

    private readonly PracticeServer server;
    private readonly ServerBattle battle;
    private double nextMove;
    private int moves;

    public Brawl(PracticeServer server)
    {
        this.server = server;
        var staging = new Staging("killpoint-rose-walk", 0, [2, 3, 4, 5, 6]);
        battle = server.StartBattle(server.PlayerIds[0], GameMode.KillPoint, staging);
    }

    public static bool HasBegun =>
        BattleManager.Existing is { isJoinComplete: true, camera_Battle.cameraTransitionDoneState: true };

    public void KeepGoing()
    {
        if (Clock.Time < nextMove)
            return;
        nextMove = Clock.Time + MoveSeconds;
        // The count is still 0 at the first move, so the fight starts with a gathering.
        if (moves % MovesPerGathering == 0)
            server.Arrange(Gather);
        // The old key is let go before the count goes up and the next is pressed, so only one is
        // held. The round leads through four directions and back to where he began.
        InputFeed.Current.KeyUp(Round[moves % Round.Length]);
        InputFeed.Current.KeyDown(Round[++moves % Round.Length]);
        // The count has gone up by now. One move in eight presses F, the other seven Space.
        WindowPlayer.Press(moves % MovesPerGathering == 4 ? Key.F : Key.Space);
    }

    public void End() => server.Arrange(() => battle.World.Referee.End(winner: 0));

    private void Gather()
    {
        var terrain = battle.World.Terrain;
        var middle = new Vector2(terrain.Grid.Width, terrain.Grid.Height) / 2;
        // Index comes before Where, so each hero keeps his number, and a dead one leaves his place
        // empty instead of shifting the others.
        foreach (var (index, hero) in battle.World.Heroes.Index().Where(each => each.Item.IsAlive))
        {
            // Team 0 stands 3 to the left of the middle and team 1 as far to the right, at heights
            // -2, 0 and 2. NearestFree moves those whose place is taken by terrain.
            hero.Motion.PlaceAt(terrain.NearestFree(middle + new Vector2(hero.Team * 6 - 3, index % 3 * 2 - 2)));
            hero.Health = hero.MaxHealth;
        }
    }
}
