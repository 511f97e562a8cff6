using Roriv.Game.Battle;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines;

/// <summary>One battle from both sides.</summary>
internal sealed class Scene(Playtest game, Line line)
{
    /// <summary>A search through the whole screen is slow, so what was found is kept.</summary>
    private readonly Dictionary<(Node Outer, string Name), Node> parts = [];

    public Playtest Game => game;
    public Line Line => line;
    public World World => game.Match.World;
    public HeroFighter Me => game.ServerHero;
    public BattleManager Battle => BattleManager.Instance;

    /// <summary>How the player sees the server's places.</summary>
    public Mirror Mirror => UDPClient.Instance.Mirror;

    /// <summary>The client has a battle to show, and it goes on.</summary>
    public bool IsOnScreen => BattleManager.Existing is { isJoinComplete: true, kickedBattle: false } && !game.Match.IsOver;

    public PlayerManager? BodyOf(Fighter fighter) => Battle.GetPlayerByPId(fighter.Pid);

    public string NameOf(Fighter fighter) =>
        $"{(fighter == Me ? "The player" : fighter is PetFighter ? "Pet" : fighter.Team == Me.Team ? "Friend" : "Enemy")} "
        + $"{fighter.Pid} ({fighter.Body.Id})";

    /// <summary>Whether or not it is switched on.</summary>
    public Node? PartOf(Node outer, string name)
    {
        if (!parts.TryGetValue((outer, name), out var part) && outer.Find(name) is { } found)
            parts[(outer, name)] = part = found;
        return part;
    }

    public string? TextOf(Node outer, string name) => PartOf(outer, name)?.Get<Label>()?.Text;

    /// <summary>Where the player should see the corner of a fighter's box.</summary>
    public Vector2 PlaceOf(Fighter fighter) =>
        fighter.Motion.Corner with { X = Mirror.Character(fighter.Motion.Corner.X) };

    /// <summary>Where the player should see a point of the map. Everything is drawn half a cell short of the grid.</summary>
    public Vector2 PlaceOf(Vector2 point) => new Vector2(Mirror.X(point.X, MirrorForm.Bullet), point.Y) - new Vector2(0.5f);
}
